import { CapacitorCookies } from '@capacitor/core';
import { native } from './native';

/** A phone sends the cookies of former answers by itself, whatever a call says. */
export async function forgetCookies() {
  if (native) await CapacitorCookies.clearAllCookies().catch(() => {});
}
