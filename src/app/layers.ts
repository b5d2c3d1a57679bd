import { inject, onScopeDispose, watch } from 'vue';
import { pageKey } from './page';
import { topPage } from './stack';

/** What lies open above the page, the newest last: the back key closes it before the page. */
const layers: (() => void)[] = [];

export function addLayer(close: () => void) {
  layers.push(close);
  return () => {
    const position = layers.indexOf(close);
    if (position >= 0) layers.splice(position, 1);
  };
}

/** Lets the back key close a popup of a component while it is shown and no other page covers it. */
export function useLayer(shown: () => boolean, close: () => void) {
  const page = inject(pageKey, undefined);
  let remove: (() => void) | undefined;
  watch(
    () => shown() && (!page || topPage() === page),
    (isShown) => {
      remove?.();
      remove = isShown ? addLayer(close) : undefined;
    },
    { immediate: true },
  );
  onScopeDispose(() => remove?.());
}

export const hasLayers = () => layers.length > 0;

export function closeTopLayer() {
  const close = layers.at(-1);
  close?.();
  return !!close;
}
