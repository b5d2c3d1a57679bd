import type { InjectionKey } from 'vue';

export interface Menu {
  props: {
    title?: string;
    /** The menu holds something other than its default. */
    activeText?: boolean;
    /** Replaces the title. */
    icon?: string;
    disabled?: boolean;
  };
  show: (shown: boolean) => void;
  place: () => Node;
}

export const menuKey: InjectionKey<(menu: Menu) => () => void> = Symbol('menu');
