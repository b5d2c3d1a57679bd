import { nextTick, onScopeDispose, reactive, watch } from 'vue';
import { $toast } from '@/app/toast';
import type { FilePath } from '@/platform/files';

/**
 * Makes pictures of the blocks inside `<f-html2canvas v-bind="bind">`, one at a time. For a popup, `isShown` tells whether its
 * blocks are there: when the popup or its page closes, the drawing ends without a picture.
 */
export function useDrawing(isShown = () => true) {
  let finish: (path?: FilePath) => void = () => {};
  const bind = reactive({ key: 0, domId: '', onRenderFinish: (path?: FilePath) => finish(path) });
  let last: { block: string; picture: Promise<FilePath | undefined> } | undefined;

  /** The new key makes a new renderer, so a drawing that still runs in the old one has no effect. */
  function end() {
    last = undefined;
    bind.domId = '';
    bind.key++;
    finish();
  }
  watch(isShown, end);
  onScopeDispose(end);

  async function render(block: string, earlier?: Promise<unknown>) {
    const { key } = bind;
    await earlier;
    await nextTick();
    if (key !== bind.key || !isShown()) return undefined;
    const path = await new Promise<FilePath | undefined>((resolve) => {
      finish = resolve;
      bind.domId = block;
    });
    if (key !== bind.key) return undefined;
    bind.domId = '';
    if (!path) $toast('保存失败', { icon: 'error' });
    return path;
  }

  /** Resolves with nothing if it failed; the user has been told. With `keep`, the last picture of the same block is used again. */
  async function draw(block: string, keep = false) {
    const own = keep && last?.block === block ? last : (last = { block, picture: render(block, last?.picture) });
    const path = await own.picture;
    if (!path && last === own) last = undefined;
    return path;
  }

  return { bind, draw };
}
