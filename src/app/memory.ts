import type { PiniaPluginContext, Store } from 'pinia';
import { removeStorage } from '@/platform/storage';

const stores = new Set<Store>();
const resets = new Set<() => void>();

/** Lets the state modules be found when the user changes. */
export const rememberStores = ({ store }: PiniaPluginContext) => void stores.add(store);

/** What a module remembers outside the state modules and must forget with the user. */
export function forgetWithUser(reset: () => void) {
  resets.add(reset);
}

/** The first page draws what it showed last before any module that could forget it has been loaded. */
export const lastHomeKey = 'lastHome';

/** The next user must not inherit anything. */
export function forgetUser() {
  removeStorage(lastHomeKey);
  stores.forEach((store) => store.$reset());
  resets.forEach((reset) => reset());
}
