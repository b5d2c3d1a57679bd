import { nextTick, watch, type ShallowRef } from 'vue';
import type { Menu } from './menus';

/** All menus scroll in the same panel. A menu with a choice opens where the user left it, any other at its top. */
export function usePlaces(panel: Readonly<ShallowRef<HTMLElement | null>>, current: () => Menu | undefined) {
  const left = new WeakMap<Menu, number>();

  watch(current, async (menu, former) => {
    if (former && panel.value) left.set(former, panel.value.scrollTop);
    await nextTick();
    if (menu && panel.value) panel.value.scrollTop = (menu.props.activeText && left.get(menu)) || 0;
  });
}
