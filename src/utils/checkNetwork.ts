import { back, open, topRoute } from '@/app/stack';
import { useGlobal } from '@/modules/global';
import { networkType } from '@/platform/network';
import { askPermission, permissionState } from '@/platform/permissions';
import { system } from '@/platform/system';

const page = '/pages/noNetwork/index';
const isOpen = () => topRoute() === page.slice(1);

let opened = false;

/** Shows that there is no network, once per start of the app: "noAuth" if the app may not use it. */
export function setNoNetwork(type?: 'noAuth' | 'noNet') {
  if (opened || isOpen()) return;
  opened = true;
  if (type === 'noAuth') useGlobal().showNoNetAuth(true);
  open(page, { type });
}

/** The permission for the network's state decides. If the system has no answer for it, the one for the wireless network does. */
async function isGranted(answer: typeof permissionState) {
  const [network, wifi] = await Promise.all([answer('ACCESS_NETWORK_STATE'), answer('ACCESS_WIFI_STATE')]);
  return (network === 'undecided' ? wifi : network) === 'granted';
}

/** At start: may the app use the network at all? */
export async function initNetworkAuth() {
  if (system.platform === 'ios') {
    if ((await networkType()) === 'none') setNoNetwork('noAuth');
    return;
  }
  if (await isGranted(permissionState)) return;
  if (!(await isGranted(askPermission))) return setNoNetwork('noAuth');
  // The start has tried to load this before the user gave the permission.
  void useGlobal().initUserInfo();
  if (isOpen()) back();
}
