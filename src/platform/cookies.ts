import { CapacitorCookies } from '@capacitor/core';
import { native } from './native';

/** A phone sends the cookies of earlier replies by itself, even if a call sets others. */
export async function forgetCookies() {
  if (native) await CapacitorCookies.clearAllCookies().catch(() => {});
}
