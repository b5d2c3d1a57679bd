import { inject, onScopeDispose } from 'vue';
import { pageKey } from '@/app/page';

/** Why files keep a page from saving, and what the user is told. */
const words = { picture: '图片上传中', video: '视频上传中', failed: '有图片上传失败，请重试或删除' };
type Hold = keyof typeof words;

const uploaders = new Set<{ page: unknown; kind: Hold; isHeld: () => boolean }>();

/** Called by all components that upload: while `isHeld` returns true, no `act` of the same page saves. */
export function holdSaves(kind: Hold, isHeld: () => boolean) {
  const uploader = { page: inject(pageKey, undefined), kind, isHeld };
  uploaders.add(uploader);
  onScopeDispose(() => uploaders.delete(uploader));
}

/**
 * Returns a function that tells why this page cannot save its files yet, or nothing. `uploading` is the page's own text for an
 * upload that is still running.
 */
export function useHeldFiles() {
  const own = inject(pageKey, undefined);
  return (uploading?: string) => {
    const held = [...uploaders].find(({ page, isHeld }) => page === own && isHeld());
    if (!held) return undefined;
    return (held.kind !== 'failed' && uploading) || words[held.kind];
  };
}
