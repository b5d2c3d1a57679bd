import { reactive } from 'vue';
import { having } from '@/utils/lists';
import type { LookFile, SavedLookFile } from './record';

/** The photos and videos of a viewing while it is written; `b-look-files` edits them. */
export function useLookFiles() {
  const files = reactive({
    photos: [] as { url: string }[],
    videos: [] as { url: string; status: 'uploading' | 'done' }[],

    take(saved: SavedLookFile[] = []) {
      const readable = having(saved, 'url');
      files.photos = readable.filter(({ type }) => type === 1).map(({ url }) => ({ url }));
      files.videos = readable.filter(({ type }) => type === 2).map(({ url }) => ({ url, status: 'done' }));
    },

    toSave: (): LookFile[] => [
      ...files.photos.map(({ url }) => ({ type: 1 as const, url })),
      ...files.videos.filter(({ status }) => status === 'done').map(({ url }) => ({ type: 2 as const, url })),
    ],

    /** If the company requires proof from the place, a viewing needs at least one file. */
    errorOf: (onSite: boolean): string | undefined => (onSite && !files.toSave().length ? '照片或视频至少上传1个' : undefined),
  });
  return files;
}
