import { inject, onScopeDispose } from 'vue';
import { pageKey } from '@/app/page';

const words = { picture: '图片上传中', video: '视频上传中' };

const uploaders = new Set<{ page: unknown; kind: keyof typeof words; isRunning: () => boolean }>();

/** Said by whatever uploads: while `isRunning`, no `act` of the same page saves. */
export function holdSaves(kind: keyof typeof words, isRunning: () => boolean) {
  const uploader = { page: inject(pageKey, undefined), kind, isRunning };
  uploaders.add(uploader);
  onScopeDispose(() => uploaders.delete(uploader));
}

/** Answers what the user is told while an upload of this page runs, else nothing. */
export function useRunningUpload() {
  const own = inject(pageKey, undefined);
  return () => {
    const running = [...uploaders].find(({ page, isRunning }) => page === own && isRunning());
    return running && words[running.kind];
  };
}
