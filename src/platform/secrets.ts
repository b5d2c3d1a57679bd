import { native } from './native';
import { getStorage, removeStorage, setStorage } from './storage';

/**
 * Secret texts, such as the login token. A phone keeps them in its keystore, which is slow. So they are read once at the start,
 * and after that memory has the same content as the keystore.
 */
const secrets = new Map<string, string>();

const keystore = () => import('@aparajita/capacitor-secure-storage');

function report(error: unknown) {
  console.warn('The keystore does not answer', error instanceof Error ? error.message : '');
}

/** Set by the first start of an installation. */
const installedKey = 'installed';

/** This entry belongs to the phone and not to its user, so a new installation keeps it. */
const deviceKey = 'deviceId';

/** To be awaited before the first `getSecret`. */
export async function loadSecrets(): Promise<void> {
  if (!native) return;
  try {
    const { SecureStorage: store } = await keystore();
    const keys = (await store.keys()).filter((key) => key !== deviceKey);
    // On an iPhone the keychain stays when the app is deleted. A new installation must not start signed in as the former user.
    if (!getStorage(installedKey)) {
      for (const key of keys.splice(0)) await store.remove(key);
      setStorage(installedKey, true);
    }
    for (const key of keys) {
      const value = await store.get(key);
      if (typeof value === 'string') secrets.set(key, value);
    }
  } catch (error) {
    report(error);
  }
}

export function getSecret(key: string): string | undefined {
  return native ? secrets.get(key) : getStorage<string>(key);
}

export function setSecret(key: string, value: string) {
  if (!native) return setStorage(key, value);
  secrets.set(key, value);
  keystore()
    .then(({ SecureStorage }) => SecureStorage.set(key, value))
    .catch(report);
}

export function removeSecret(key: string) {
  if (!native) return removeStorage(key);
  secrets.delete(key);
  keystore()
    .then(({ SecureStorage }) => SecureStorage.remove(key))
    .catch(report);
}

/** Returns the id that this phone had first; stores the current one if there is none. No backup takes it to another phone. */
export async function firstDeviceId(current: string): Promise<string> {
  try {
    const { SecureStorage, KeychainAccess } = await keystore();
    const first = await SecureStorage.get(deviceKey);
    if (typeof first === 'string') return first;
    await SecureStorage.set(deviceKey, current, false, false, KeychainAccess.afterFirstUnlockThisDeviceOnly);
  } catch (error) {
    report(error);
  }
  return current;
}
