import { shallowRef, reactive } from 'vue';
import type { FilePath } from '@/platform/files';
import { Cancelled, downloadFile, saveImageToPhotosAlbum } from '@/utils/overwrite';

export interface AlbumRun {
  total: number;
  /** The number of pictures saved so far. */
  saved: number;
  running: boolean;
}

export async function fetched(url: string) {
  const { statusCode, tempFilePath } = await downloadFile({ url });
  return statusCode === 200 ? tempFilePath : undefined;
}

/** Saves pictures in the given order, even if they arrive in another one, since the user picks them from the album in that order. */
export function useAlbumRun() {
  const run = shallowRef<AlbumRun>({ total: 0, saved: 0, running: false });

  async function saveAll(pictures: Promise<FilePath | undefined>[]) {
    const own = reactive<AlbumRun>({ total: pictures.length, saved: 0, running: true });
    run.value = own;
    for (const arriving of pictures.map((picture) => picture.catch(() => undefined))) {
      try {
        const path = await arriving;
        if (!path) continue;
        await saveImageToPhotosAlbum(path);
        own.saved++;
      } catch (refusal) {
        console.warn('图片未能保存', refusal);
        // Without access to the album, the phone would ask again for every picture.
        if (refusal instanceof Cancelled || (refusal as { code?: number } | undefined)?.code === 2) break;
      }
    }
    own.running = false;
  }

  return { run, saveAll };
}
