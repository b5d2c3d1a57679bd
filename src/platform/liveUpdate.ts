import { bench } from './bench';
import { restart } from './lifecycle';
import { native } from './native';

const updater = () => import('@capawesome/capacitor-live-update');

/** The app's pages and scripts, to run in place of those that came with the installed app. */
interface ResourcePackage {
  url: string;
  version: string;
  /** Needed where the build holds a key: the plug-in then takes no package that the key did not sign. */
  signature?: string;
}

/** Makes a package ready for the next start. Fails when it cannot be had, is not signed or broke an earlier start. */
export async function installResources({ url, version, signature }: ResourcePackage) {
  bench?.record('resources', { url, version, signature });
  if (!native) {
    if (!bench || bench.setting('resourceRefusal')) throw new Error(bench?.setting('resourceRefusal') ?? 'A browser installs nothing');
    window.device!.set('appVersion', version);
    return;
  }
  const { LiveUpdate } = await updater();
  const { bundleIds } = await LiveUpdate.getBlockedBundles();
  if (bundleIds.includes(version)) throw new Error(`${version} did not start`);
  await LiveUpdate.downloadBundle({ url, bundleId: version, signature });
  await LiveUpdate.setNextBundle({ bundleId: version });
}

export async function startInstalledResources() {
  if (!native) return restart();
  bench?.record('restart');
  const { LiveUpdate } = await updater();
  await LiveUpdate.reload();
}

/** Without this word after a start the phone goes back to the resources that came with the installed app. */
export async function confirmStart() {
  if (!native) return;
  const { LiveUpdate } = await updater();
  await LiveUpdate.ready();
}
