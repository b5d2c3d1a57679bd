import { ref } from 'vue';
import type { FilePath } from '@/platform/files';

/** The picture of a block of `<f-html2canvas v-bind="bind" :key>`: drawn at its first use, and used again until `renew`. */
export function useDrawnOnce(block: string) {
  const domId = ref('');
  /** Each has a renderer of its own, so a late picture of the one before never arrives. */
  const key = ref(0);
  let picture: Promise<FilePath | undefined> | undefined;
  let finish: (path?: FilePath) => void = () => {};

  function renew() {
    finish();
    picture = undefined;
    domId.value = '';
    key.value++;
  }

  async function draw() {
    picture ??= new Promise((resolve) => {
      finish = resolve;
      domId.value = block;
    });
    const own = picture;
    const path = await own;
    // After a failure the next use draws again.
    if (!path && picture === own) renew();
    return path;
  }

  return { key, domId, renderFinish: (path?: FilePath) => finish(path), draw, renew };
}
