import { nextTick, onScopeDispose, reactive, watch } from 'vue';
import { $toast } from '@/app/toast';
import type { FilePath } from '@/platform/files';

/**
 * Makes pictures of the blocks inside `<f-html2canvas v-bind="bind">`, one at a time. A popup says by `isShown` whether its
 * blocks are there: when it closes, or its page does, the drawing ends with nothing.
 */
export function useDrawing(isShown = () => true) {
  let finish: (path?: FilePath) => void = () => {};
  const bind = reactive({ key: 0, domId: '', onRenderFinish: (path?: FilePath) => finish(path) });
  let last: { block: string; picture: Promise<FilePath | undefined> } | undefined;

  /** With the key the renderer is a new one, so what the former still draws never arrives. */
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

  /** Resolves with nothing when it failed, which the user has been told. With `keep`, the last picture of that block serves again. */
  async function draw(block: string, keep = false) {
    const own = keep && last?.block === block ? last : (last = { block, picture: render(block, last?.picture) });
    const path = await own.picture;
    if (!path && last === own) last = undefined;
    return path;
  }

  return { bind, draw };
}
