import { onScopeDispose, watch } from 'vue';

/** What lies open above the page, the newest last: the back key closes it before the page. */
const layers: (() => void)[] = [];

export function addLayer(close: () => void) {
  layers.push(close);
  return () => {
    const position = layers.indexOf(close);
    if (position >= 0) layers.splice(position, 1);
  };
}

/** Lets the back key close a popup of a component while it is shown. */
export function useLayer(shown: () => boolean, close: () => void) {
  let remove: (() => void) | undefined;
  watch(
    shown,
    (isShown) => {
      remove?.();
      remove = isShown ? addLayer(close) : undefined;
    },
    { immediate: true },
  );
  onScopeDispose(() => remove?.());
}

export function closeTopLayer() {
  const close = layers.at(-1);
  close?.();
  return !!close;
}
