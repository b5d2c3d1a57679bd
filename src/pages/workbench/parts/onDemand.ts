import { ref, shallowRef, watch } from 'vue';

/** A popup whose code loads at its first use: `<Popup v-if="popup.wanted.value" :ref="popup.take" />`. */
export function useOnDemand<Popup extends object>(show: (popup: Popup) => void) {
  const wanted = ref(false);
  const popup = shallowRef<Popup>();
  watch(popup, (loaded) => {
    if (loaded) show(loaded);
  });
  return {
    wanted,
    take: (instance: unknown) => void (popup.value = (instance as Popup | null) ?? undefined),
    show: () => (popup.value ? show(popup.value) : void (wanted.value = true)),
  };
}
