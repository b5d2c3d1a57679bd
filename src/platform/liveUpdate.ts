import { bench } from './bench';
import { restart } from './lifecycle';
import { native } from './native';

const updater = () => import('@capawesome/capacitor-live-update');

/** A new version of the app's pages and scripts, which replaces those of the installed app. */
interface ResourcePackage {
  url: string;
  version: string;
  /** Required if the build has a key: the plug-in then refuses packages that were not signed with it. */
  signature?: string;
}

/** In a browser: the version that the next start would have on a phone. */
let prepared = '';

/** The app runs on this package, whatever version the package's pages report. */
export async function isRunning(version: string) {
  if (!native) return false;
  const { LiveUpdate } = await updater();
  return (await LiveUpdate.getCurrentBundle()).bundleId === version;
}

/** Prepares a package for the next start. Fails if it cannot be downloaded, is not signed, or has failed to start before. */
export async function installResources({ url, version, signature }: ResourcePackage) {
  bench?.record('resources', { url, version, signature });
  if (!native) {
    if (!bench || bench.setting('resourceRefusal')) throw new Error(bench?.setting('resourceRefusal') ?? 'A browser installs nothing');
    prepared = version;
    return;
  }
  const { LiveUpdate } = await updater();
  const { bundleIds: blocked } = await LiveUpdate.getBlockedBundles();
  if (blocked.includes(version)) throw new Error(`${version} did not start`);
  const { bundleIds: downloaded } = await LiveUpdate.getDownloadedBundles();
  if (!downloaded.includes(version)) await LiveUpdate.downloadBundle({ url, bundleId: version, signature });
  await LiveUpdate.setNextBundle({ bundleId: version });
}

export async function startInstalledResources() {
  if (!native) {
    if (bench) window.device!.set('appVersion', prepared);
    return restart();
  }
  bench?.record('restart');
  const { LiveUpdate } = await updater();
  await LiveUpdate.reload();
}

/** Must be called after each start. Otherwise the phone goes back to the resources of the installed app. */
export async function confirmStart() {
  if (!native) return;
  const { LiveUpdate } = await updater();
  await LiveUpdate.ready();
}
