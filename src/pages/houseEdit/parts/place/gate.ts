import { provide, ref, type InjectionKey, type Ref } from 'vue';
import { useEntry } from '../../model/entry';

export const placeShown: InjectionKey<Ref<boolean>> = Symbol('placeShown');

/** The place of a stored listing is hidden until the user asks for it. For that they may have to write a follow-up. */
export function usePlaceGate() {
  const { config, toWriteFollow } = useEntry();
  const shown = ref(!(config.hideCoreInfo && config.editHouseCellInfo));
  provide(placeShown, shown);

  const show = () => void (shown.value = true);
  return { shown, unlock: () => (config.viewCellForceWriteFollow ? toWriteFollow?.(show) : show()) };
}
