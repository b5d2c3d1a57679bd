/*
 * Runs the device id and the secrets against a make-believe iPhone whose keychain is a map.
 * `install` empties localStorage and sets the id that the system gives, then calls `start`, which
 * loads the modules anew as a launch of the app would. The `phone` object outlives both, so the
 * keychain carries its entries from one installation to the next.
 */
import { beforeEach, expect, test, vi } from 'vitest';

/** An iPhone. Its keychain stays when the app is deleted, and the new installation gets another id from the system. */
const phone = vi.hoisted(() => ({ keychain: new Map<string, string>(), isSilent: false, id: '' }));

vi.mock('./native', () => ({ native: true, phoneSystem: () => 'ios' }));
vi.mock('@capacitor/device', () => ({ Device: { getId: async () => ({ identifier: phone.id }) } }));
vi.mock('@aparajita/capacitor-secure-storage', () => {
  // The flag is read at the call, so a test can make the keychain fail after the mock is set up.
  const answer = <Answer>(result: Answer) => (phone.isSilent ? Promise.reject(new Error('An OS error occurred')) : Promise.resolve(result));
  const SecureStorage = {
    keys: () => answer([...phone.keychain.keys()]),
    get: (key: string) => answer(phone.keychain.get(key) ?? null),
    set: (key: string, value: string) => answer(undefined).then(() => phone.keychain.set(key, value)),
    remove: (key: string) => answer(phone.keychain.delete(key)),
  };
  return { SecureStorage, KeychainAccess: {} };
});

async function start() {
  // Drops what the modules hold in memory. Both imports below follow this one reset, so deviceId
  // works with the very instance of secrets that loadSecrets has run on.
  vi.resetModules();
  const secrets = await import('./secrets');
  await secrets.loadSecrets();
  return { ...secrets, ...(await import('./deviceId')) };
}

async function install(id: string) {
  localStorage.clear();
  phone.id = id;
  return start();
}

beforeEach(() => {
  phone.keychain.clear();
  phone.isSilent = false;
});

test('an iPhone keeps its first id when the app is installed again, but not the user’s session', async () => {
  const first = await install('A');
  first.setSecret('Authorization', 'token');
  expect(await first.deviceId()).toBe('A');
  expect((await start()).getSecret('Authorization')).toBe('token');

  const second = await install('B');
  expect(second.getSecret('Authorization')).toBeUndefined();
  // The system now says B, and localStorage is empty, so A can only come from the keychain.
  expect(await second.deviceId()).toBe('A');
  expect(await (await start()).deviceId()).toBe('A');
});

test('without a keychain the phone has the id that the system gives it', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  phone.isSilent = true;
  expect(await (await install('A')).deviceId()).toBe('A');
  expect(await (await start()).deviceId()).toBe('A');
});
