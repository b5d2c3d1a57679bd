import { uniqueName } from './files';
import { native } from './native';

/** A text that stays the same for this phone; a browser gets a new one each time. */
export async function deviceId(): Promise<string> {
  if (!native) return uniqueName();
  const { Device } = await import('@capacitor/device');
  return (await Device.getId()).identifier;
}
