import { appSchemes, type AppScheme } from './appSchemes';
import { bench } from './bench';
import { native } from './native';

const schemeOf = (link: string) => link.slice(0, link.indexOf(':')).toLowerCase();

/** Whether an app that answers to this scheme is on the phone. */
export async function isInstalled(scheme: AppScheme): Promise<boolean> {
  if (!native) return bench ? (bench.setting('apps')?.includes(scheme) ?? true) : false;
  const { AppLauncher } = await import('@capacitor/app-launcher');
  const { value } = await AppLauncher.canOpenUrl({ url: `${scheme}://` });
  return value;
}

/** Opens another app by a link of its own; false when it is missing or none of the known apps. */
export async function launchApp(link: string): Promise<boolean> {
  const scheme = appSchemes.find((known) => known === schemeOf(link));
  if (!scheme) return false;
  bench?.record('launch', link);
  if (!native) return isInstalled(scheme);
  const { AppLauncher } = await import('@capacitor/app-launcher');
  return AppLauncher.openUrl({ url: link }).then(
    ({ completed }) => completed,
    () => false,
  );
}

/** Opens a web address in the phone's own browser; false for any other kind of address. */
export async function openInBrowser(address: string): Promise<boolean> {
  if (!['http', 'https'].includes(schemeOf(address))) return false;
  bench?.record('browser', address);
  if (!native) {
    window.open(address, '_blank', 'noopener');
    return true;
  }
  const { AppLauncher } = await import('@capacitor/app-launcher');
  return AppLauncher.openUrl({ url: address }).then(
    ({ completed }) => completed,
    () => false,
  );
}
