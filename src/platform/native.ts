import { Capacitor } from '@capacitor/core';
import { bench } from './bench';

/**
 * The app runs on a phone, not in a browser.
 *
 * A plug-in must never be what an async function returns: it takes every name for a method of the phone,
 * "then" as well. Hand on the module that holds it.
 */
export const native = Capacitor.isNativePlatform();

/** A browser counts as an Android phone unless the bench says otherwise. */
export function phoneSystem(): 'android' | 'ios' {
  if (native) return Capacitor.getPlatform() === 'ios' ? 'ios' : 'android';
  return bench?.setting('platform') ?? 'android';
}
