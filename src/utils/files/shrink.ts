import { fileName, fileOf, pathOf, type FilePath } from '@/platform/files';
import { jpegOf } from '@/platform/heic';
import type { ChosenFile } from '@/platform/picker';
import type { ShrinkAnswer, ShrinkTask } from './shrink.worker';

/** A picture above this size that is not a JPEG loses quality, depending on its size. */
const target = 2 * 2 ** 20;
const usualQuality = 0.8;

let worker: Worker | undefined;
let count = 0;

/** Scales and encodes in a worker. Only one picture at a time, since an uncompressed picture needs much memory. */
function inWorker(task: Omit<ShrinkTask, 'id'>): Promise<Blob | undefined> {
  worker ??= new Worker(new URL('./shrink.worker.ts', import.meta.url), { type: 'module' });
  const own = worker;
  const id = ++count;
  return new Promise((done, failed) => {
    const end = new AbortController();
    const { signal } = end;
    own.addEventListener(
      'message',
      ({ data }: MessageEvent<ShrinkAnswer>) => {
        if (data.id !== id) return;
        end.abort();
        if (data.error) failed(new Error(data.error));
        else done(data.picture);
      },
      { signal },
    );
    own.addEventListener(
      'error',
      () => {
        worker = undefined;
        failed(new Error('no worker'));
      },
      { signal },
    );
    own.postMessage({ id, ...task });
  });
}

/**
 * A smaller copy for the upload, with the lines of a watermark, if any. Returns the original if it cannot be read or is already
 * small.
 */
export async function shrink({ path, size, type }: ChosenFile, watermark: string[] = []): Promise<FilePath> {
  const quality = size > target && type !== 'image/jpeg' ? target / size : usualQuality;
  async function draw(source: FilePath) {
    const copy = await inWorker({ picture: await fileOf(source), quality, watermark });
    if (!copy) return source;
    return pathOf(copy, fileName(source).replace(/(\.\w+)?$/, copy.type === 'image/png' ? '.png' : '.jpg'));
  }
  // Photos of an iPhone may come as HEIC, which not every web view reads.
  return draw(path)
    .catch(async () => draw(await jpegOf(path)))
    .catch(() => path);
}
