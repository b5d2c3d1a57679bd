import { Capacitor } from '@capacitor/core';
import { bench } from './bench';

/** The app runs on a phone, not in a browser. */
export const native = Capacitor.isNativePlatform();

/** A browser counts as an Android phone unless the bench says otherwise. */
export function phoneSystem(): 'android' | 'ios' {
  if (native) return Capacitor.getPlatform() === 'ios' ? 'ios' : 'android';
  return bench?.setting('platform') ?? 'android';
}
