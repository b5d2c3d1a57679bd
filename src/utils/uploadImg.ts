import { $toast, busy, tell } from '@/app/overlay';
import { currentPage, type PageEntry } from '@/app/stack';
import type { FilePath } from '@/platform/files';
import type { ChosenFile } from '@/platform/picker';
import { Cancelled, chooseImage, type PictureSource } from './overwrite';
import { shrink } from './files/shrink';
import { isStorageFull, tellStorageFull, uploadFile, type FileUpload, type StoredFile, type UploadFailure } from './files/uploadFile';

export interface PictureChoice {
  count?: number;
  sourceType?: PictureSource[];
}

/** A chosen picture and the file to upload instead; the same file if it could not be made smaller. */
export interface CompressedImg {
  temp: FilePath;
  compress: FilePath;
}

export type CompressStep = (event: 'startCompress' | 'endCompress', detail?: { imgLen: number }) => void;

const largest = 20 * 2 ** 20;

/** If one of the pictures is too large, all of them are refused. */
export function refuseTooLarge(pictures: ChosenFile[], limit = largest) {
  if (!pictures.some(({ size }) => size >= limit)) return;
  setTimeout(() => $toast(`上传图片不能超过${Math.round(limit / 2 ** 20)}M`), 1000);
  throw '取消上传';
}

async function chooseAndShrink(choice: PictureChoice, tell: CompressStep, page?: PageEntry): Promise<CompressedImg[]> {
  const pictures = await chooseImage(choice);
  const idle = busy('处理图片...', { page });
  try {
    refuseTooLarge(pictures);
    tell('startCompress', { imgLen: pictures.length });
    const files = await Promise.all(pictures.map(async (picture) => ({ temp: picture.path, compress: await shrink(picture) })));
    if (page?.closed) throw new Cancelled();
    tell('endCompress');
    return files;
  } finally {
    idle();
  }
}

/** Lets the user choose pictures and makes them smaller. `error` also runs if the user closes the chooser or leaves the page. */
export async function compressImg({
  callback = () => {},
  success,
  error,
  ...choice
}: PictureChoice & {
  callback?: CompressStep;
  /** Gets the page on which they were chosen, too. */
  success?: (files: CompressedImg[], page?: PageEntry) => void;
  error?: (cause: unknown) => void;
}) {
  const page = currentPage();
  await chooseAndShrink(choice, callback, page).then((files) => success?.(files, page), error);
}

/** Uploads pictures one after the other. Stops when one fails, which the user is told, or when their page closes. */
export async function uploadImg({
  files,
  page = currentPage(),
  options,
  success,
  error,
  complete,
}: {
  files: Pick<CompressedImg, 'compress'>[];
  page?: PageEntry;
  options?: FileUpload;
  success?: (stored: StoredFile) => void;
  error?: (failure: UploadFailure | '存储空间不足') => void;
  complete?: () => void;
}) {
  const idle = files.length ? busy('上传中...', { page }) : () => {};
  let failure: UploadFailure | undefined;
  for (const { compress } of files) {
    if (page?.closed) break;
    const stored = await uploadFile(compress, options).catch((cause: UploadFailure) => void (failure = cause));
    if (!stored || page?.closed) break;
    success?.(stored);
  }
  idle();
  if (page?.closed) return;
  if (failure && isStorageFull(failure)) {
    error?.('存储空间不足');
    void tellStorageFull();
  } else if (failure) {
    error?.(failure);
    void tell(failure.msg);
  }
  complete?.();
}
