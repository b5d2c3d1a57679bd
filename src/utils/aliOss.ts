import { hmac } from '@noble/hashes/hmac.js';
import { sha1 } from '@noble/hashes/legacy.js';
import { utf8ToBytes } from '@noble/hashes/utils.js';
import { tell } from '@/app/overlay';
import { fileName } from '@/platform/files';
import { upload, type HttpResponse, type Running, type TransferProgress, type Upload } from '@/platform/http';
import { hosts } from './config';

/** Temporary keys to the object store. */
export interface OssCredentials {
  accessKeyId: string;
  accessKeySecret: string;
  securityToken?: string;
  /** Where forms are posted; the file host when left out. */
  aliyunServerURL?: string;
}

export interface OssObject {
  baseUrl: string;
  /** The object's key: its address is `baseUrl/filaPath`. */
  filaPath: string;
}

interface OssUpload extends Pick<Upload, 'filePath' | 'part'> {
  /** Folder without slashes at its ends. */
  dir?: string;
  /** Name without extension. */
  objectId: string | number;
  success: (stored: OssObject) => void;
  error: (cause: unknown) => void;
  onProgress?: (progress: TransferProgress) => void;
}

/** The store's answer if it refuses an upload. */
export class OssRefusal extends Error {
  /** For the user. */
  readonly msg = '上传失败';
  constructor(readonly response: HttpResponse) {
    super(`上传错误:${JSON.stringify(response)}`);
  }
}

export const objectUrl = ({ baseUrl, filaPath }: OssObject) => `${baseUrl}/${filaPath}`;

export const getExtName = (path: string) => (path.includes('.') ? path.slice(path.lastIndexOf('.') + 1) : '');

/** "erp/video" and 7 of a file "room.mp4" make "erp/video/7.mp4". */
export function objectKey(dir: string | undefined, name: string | number, path: string) {
  const extension = getExtName(fileName(path));
  return `${dir ? `${dir}/` : ''}${name}${extension ? `.${extension}` : ''}`;
}

const largest = 2 ** 30;
const policyAge = 87_600 * 3_600_000;

/** A fresh policy: what a signed form may store, and until when. */
export function getPolicyBase64() {
  const expiration = new Date(Date.now() + policyAge).toISOString();
  return btoa(JSON.stringify({ expiration, conditions: [['content-length-range', 0, largest]] }));
}

export const getSignature = (text: string, secret: string) =>
  btoa(String.fromCharCode(...hmac(sha1, utf8ToBytes(secret), utf8ToBytes(text))));

function formFields(key: string, { accessKeyId, accessKeySecret, securityToken }: OssCredentials) {
  const policy = getPolicyBase64();
  return {
    key,
    OSSaccessKeyId: accessKeyId,
    policy,
    Signature: getSignature(policy, accessKeySecret),
    success_action_status: '200',
    ...(securityToken ? { 'x-oss-security-token': securityToken } : {}),
  };
}

/** Posts one file to the object store; the returned task can be aborted. */
export default function aliOss(
  credentials: OssCredentials,
  { filePath, part, dir, objectId, success, error, onProgress }: OssUpload,
): Running<HttpResponse<string>> | undefined {
  const refuse = (reason: string) => void error(reason);
  if (!credentials.accessKeyId) return refuse('accessKeyId不能未空');
  if (!credentials.accessKeySecret) return refuse('accessKeySecret不能未空');
  if (!filePath || filePath.length < 9) {
    void tell('请重试', '视频错误');
    return refuse('视频错误');
  }
  if (!objectId) return refuse('请传入objectId,唯一ID');

  const baseUrl = credentials.aliyunServerURL || hosts.file;
  const filaPath = objectKey(dir, objectId, filePath);
  const task = upload({ url: baseUrl, filePath, part, name: 'file', formData: formFields(filaPath, credentials), onProgress });
  task.response.then(
    (response) => (response.statusCode === 200 ? success({ baseUrl, filaPath }) : error(new OssRefusal(response))),
    (failure) => error(Object.assign(failure, { wxaddinfo: baseUrl, msg: '上传失败' })),
  );
  return task;
}

/** The same as a promise; `signal` stops the upload. */
export function storeObject(
  credentials: OssCredentials,
  { signal, ...object }: Omit<OssUpload, 'success' | 'error'> & { signal?: AbortSignal },
) {
  return new Promise<OssObject>((success, error) => {
    const task = aliOss(credentials, { ...object, success, error });
    signal?.addEventListener('abort', () => task?.abort());
  });
}
