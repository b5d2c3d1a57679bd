import { uniqueName } from './files';
import { native, phoneSystem } from './native';
import { firstDeviceId } from './secrets';

/**
 * A text that stays the same for this phone; a browser gets a new one each time. An iPhone may give the app another id after it has
 * been deleted and installed again, so the first one is kept.
 */
export async function deviceId(): Promise<string> {
  if (!native) return uniqueName();
  const { Device } = await import('@capacitor/device');
  const { identifier } = await Device.getId();
  return phoneSystem() === 'ios' ? firstDeviceId(identifier) : identifier;
}
