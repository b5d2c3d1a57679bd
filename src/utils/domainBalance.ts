import { open, topRoute } from '@/app/stack';
import { HttpFailure, interceptUrl, send } from '@/platform/http';
import { restart } from '@/platform/lifecycle';
import { networkType, onNetworkChange } from '@/platform/network';
import { getStorage, removeStorage, setStorage } from '@/platform/storage';
import { hosts } from './config';
import { hasAnsweredSince } from './request';

/** When the backup host was taken, and when the app last changed hosts, in ms. */
const backupKey = 'domain-balance2';
const switchKey = 'domain-reload';
const backupLasts = 48 * 3600_000;
const switchRest = 60_000;
const patience = 2000;
/** While the app is still busy starting, the time would run out on a host that has answered. */
const startTakes = 1000;
const checkPage = '/pages/networkBalance/index';
const probePath = '/hello.json';

const isWithin = (key: string, time: number) => Date.now() - (getStorage<number>(key) || 0) < time;

export const isEnableBackDomain = () => isWithin(backupKey, backupLasts);

interface Probe {
  /** The host answered, whatever it said. */
  success: boolean;
  /** False only when the host kept silent. */
  useful: boolean;
}

const probe = (root: string): Promise<Probe> =>
  send({ url: root + probePath, timeout: patience }).response.then(
    () => ({ success: true, useful: true }),
    (failure: HttpFailure) => ({ success: false, useful: failure.reason !== 'timeout' }),
  );

export const checkFirstDomain = () => probe(hosts.mainApi);
export const checkSecondDomain = () => probe(hosts.backupApi);

export function useSecondDomain() {
  setStorage(backupKey, Date.now());
  setStorage(switchKey, Date.now());
  restart();
}

export function resetDomain() {
  removeStorage(backupKey);
  setStorage(switchKey, Date.now());
  restart();
}

/** Goes over to the other host while the one in use keeps silent. To be called before the first request. */
export async function domainBalance() {
  const began = Date.now();
  const onBackup = isEnableBackDomain();
  if (onBackup) {
    // The main host can still be probed.
    interceptUrl((url) => (url.includes(probePath) ? url : url.replace(hosts.mainApi, hosts.backupApi)));
  }

  let isOnline = true;
  void networkType().then((type) => (isOnline = !['none', '2g'].includes(type)));
  onNetworkChange((type) => (isOnline = type !== 'none'));

  await new Promise((resolve) => setTimeout(resolve, startTakes));
  const check = onBackup ? checkSecondDomain : checkFirstDomain;
  const probes = await Promise.all([check(), check(), check()]);
  if (!isOnline || probes.some(({ useful }) => useful)) return;
  // A busy phone may be late for the probes. The change restarts the app, whatever the user is doing by then.
  if (hasAnsweredSince(began)) return;
  if (!isWithin(switchKey, switchRest)) return onBackup ? resetDomain() : useSecondDomain();
  if (topRoute() !== checkPage.slice(1)) open(checkPage);
}
