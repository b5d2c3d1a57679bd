import { open, topRoute } from '@/app/stack';
import { HttpFailure, interceptUrl, send } from '@/platform/http';
import { restart } from '@/platform/lifecycle';
import { networkType, onNetworkChange } from '@/platform/network';
import { getStorage, removeStorage, setStorage } from '@/platform/storage';
import { hosts } from './config';
import { hasAnsweredSince } from './request';

/** The storage keys for when the app changed to the backup host, and when it last changed hosts. */
const backupKey = 'domain-balance2';
const switchKey = 'domain-reload';
const backupLasts = 48 * 3600_000;
const switchRest = 60_000;
const patience = 2000;
/** In ms. The app is busy at its start, so a probe could time out although the host has answered. */
const startTakes = 1000;
const checkPage = '/pages/networkBalance/index';
const probePath = '/hello.json';

const isWithin = (key: string, time: number) => Date.now() - (getStorage<number>(key) || 0) < time;

export const isEnableBackDomain = () => isWithin(backupKey, backupLasts);

interface Probe {
  /** The host answered, whatever it said. */
  success: boolean;
  /** False only if the host did not answer in time. */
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

/** Changes to the other host if the current one does not answer. Call it before the first request. */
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
  // On a busy phone the probes may be late. If any other call was answered, the app stays on its host, as a change restarts it.
  if (hasAnsweredSince(began)) return;
  if (!isWithin(switchKey, switchRest)) return onBackup ? resetDomain() : useSecondDomain();
  if (topRoute() !== checkPage.slice(1)) open(checkPage);
}
