import { send, type HttpResponse } from '@/platform/http';
import { getSignature, type OssCredentials } from '../aliOss';
import { bucketName, hosts } from '../config';

interface BucketCall {
  method: 'POST' | 'PUT';
  /** Of the object. */
  key: string;
  /** What is asked about the object: "uploads", "uploadId=7". */
  query: string;
  type: string;
  headers?: Record<string, string>;
  data?: string;
}

/** Calls the object store itself. The signature covers everything but the body. */
export function callBucket(
  { accessKeyId, accessKeySecret, securityToken }: OssCredentials,
  { method, key, query, type, headers, data }: BucketCall,
): Promise<HttpResponse> {
  const date = new Date().toUTCString();
  const own: Record<string, string> = { ...headers, 'x-oss-date': date, ...(securityToken && { 'x-oss-security-token': securityToken }) };
  const ownLines = Object.entries(own)
    .map(([name, value]) => `${name}:${value}`)
    .sort();
  const text = [method, '', type, date, ...ownLines, `/${bucketName}/${key}?${query}`].join('\n');
  return send({
    url: `${hosts.bucket}/${key}?${query}`,
    method,
    headers: { ...own, 'content-type': type, authorization: `OSS ${accessKeyId}:${getSignature(text, accessKeySecret)}` },
    data,
  }).response.catch((failure) => Promise.reject(Object.assign(failure, { msg: '上传失败' })));
}

/** The text of an element in the store's answer; empty when there is none. */
export const answerOf = ({ data }: HttpResponse, element: string) =>
  new DOMParser().parseFromString(String(data), 'text/xml').getElementsByTagName(element)[0]?.textContent ?? '';
