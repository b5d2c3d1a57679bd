import { nextTick, reactive } from 'vue';
import { $toast } from '@/app/toast';
import type { FilePath } from '@/platform/files';

/** Makes pictures of the blocks inside `<f-html2canvas v-bind="bind">`, one at a time. */
export function useDrawing() {
  let finish: (path?: FilePath) => void;
  const bind = reactive({ domId: '', onRenderFinish: (path?: FilePath) => finish(path) });
  let last: { block: string; picture: Promise<FilePath | undefined> } | undefined;

  async function render(block: string, earlier?: Promise<unknown>) {
    await earlier;
    await nextTick();
    const path = await new Promise<FilePath | undefined>((resolve) => {
      finish = resolve;
      bind.domId = block;
    });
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
