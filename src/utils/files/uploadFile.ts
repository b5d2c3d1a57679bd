import { tell } from '@/app/overlay';
import type { FilePath } from '@/platform/files';
import { dropNulls } from '../replies';
import { uploadErpFile, type ApiReply } from '../request';

/** The service's answer to a file that it has stored. */
export interface StoredFile extends ApiReply {
  /** The address of the stored file, which a form saves. */
  imgUrl: string;
  fileName: string;
}

/** Why a file is not stored; `msg` is for the user. */
export interface UploadFailure {
  error: unknown;
  msg: string;
  data: Pick<ApiReply, 'ok'> & Partial<ApiReply>;
}

export interface FileUpload {
  /** A path of the service, or a full address. */
  url?: string;
  /** Form field that carries the file. */
  name?: string;
  /** Further form fields. */
  data?: Record<string, string | number>;
}

const fileEndpoint = '/common/upload-file.json';
const storageFull = 96;

export const isStorageFull = ({ data }: Partial<UploadFailure>) => data?.code === storageFull;

const failure = (error: unknown, msg: string, data: UploadFailure['data'] = { ok: false }): UploadFailure => ({ error, msg, data });

/** Returns the reply for a stored file, or throws the failure. */
function judge(body: string): StoredFile {
  if (!body) throw failure('res.data is null', '返回值异常');
  let reply: StoredFile;
  try {
    reply = dropNulls(JSON.parse(body));
  } catch {
    throw failure(body, '服务异常');
  }
  if (!reply?.ok) throw failure('业务异常', reply?.msg || '上传失败', reply ?? undefined);
  return reply;
}

/** Sends one file to the service; every way to fail is an `UploadFailure`. */
export async function uploadFile(
  filePath: FilePath,
  { url = fileEndpoint, name = 'file', data }: FileUpload = {},
  onProgress?: (percent: number) => void,
): Promise<StoredFile> {
  const body = await new Promise<string>((answered, failed) => {
    uploadErpFile({
      url,
      name,
      filePath,
      formData: data,
      success: (response) => answered(response.data),
      fail: (cause) => failed(failure(cause, '上传失败')),
    }).onProgressUpdate(({ progress }) => onProgress?.(progress));
  });
  const reply = judge(body);
  // Other endpoints add the file to a record themselves, so their reply need not have an address.
  if (url === fileEndpoint && !reply.imgUrl) throw failure('no address', '返回值异常');
  return reply;
}

export const tellStorageFull = () => tell('请联系贵公司管理员升级储存空间', '储存空间不足，上传失败');
