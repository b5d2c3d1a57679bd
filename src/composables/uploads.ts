import { inject, onScopeDispose } from 'vue';
import { pageKey } from '@/app/page';

/** What keeps files out of a save, and what the user is told of it. */
const words = { picture: '图片上传中', video: '视频上传中', failed: '有图片上传失败，请重试或删除' };
type Hold = keyof typeof words;

const uploaders = new Set<{ page: unknown; kind: Hold; isHeld: () => boolean }>();

/** Said by whatever uploads: while `isHeld`, no `act` of the same page saves. */
export function holdSaves(kind: Hold, isHeld: () => boolean) {
  const uploader = { page: inject(pageKey, undefined), kind, isHeld };
  uploaders.add(uploader);
  onScopeDispose(() => uploaders.delete(uploader));
}

/** Answers what the user is told while a file of this page is not stored, else nothing. `uploading` are the page's own words for a running upload. */
export function useHeldFiles() {
  const own = inject(pageKey, undefined);
  return (uploading?: string) => {
    const held = [...uploaders].find(({ page, isHeld }) => page === own && isHeld());
    if (!held) return undefined;
    return (held.kind !== 'failed' && uploading) || words[held.kind];
  };
}
