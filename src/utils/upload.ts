import type { FilePath } from '@/platform/files';
import { uploadFile, type FileUpload, type StoredFile } from './files/uploadFile';
import { compressImg, uploadImg, type PictureChoice } from './uploadImg';

/**
 * Lets the user choose pictures, makes them smaller and uploads them. `success` gets the reply for each stored picture, `fail` the
 * first failure; the user has already been told of it.
 */
export function upload(
  { options, ...target }: FileUpload & { options?: PictureChoice },
  success: (stored: StoredFile) => void,
  fail?: (failure: unknown) => void,
) {
  void compressImg({
    ...options,
    success: (files, page) => void uploadImg({ files, page, options: target, success, error: fail }),
    error: fail,
  });
}

/** Sends a recording and resolves with its address; rejects with an `UploadFailure`. */
export async function uploadAudio({ path }: { path: FilePath }): Promise<string> {
  return (await uploadFile(path, { data: { type: 'other' } })).imgUrl;
}
