import { appConfig } from '@/app/appConfig';
import { globalData } from '@/app/globalData';
import { hasLayers } from '@/app/layers';
import { $toast, busy, isWorking } from '@/app/overlay';
import { open, topPage, topRoute } from '@/app/stack';
import { overHttps } from '@/platform/http';
import { installResources, isRunning, startInstalledResources } from '@/platform/liveUpdate';
import { removeStorage, setStorage } from '@/platform/storage';
import { system } from '@/platform/system';
import { versionApi, type Release } from '@/services/system/version';

const offerKey = '__package_info__';
const offerPage = '/pages/upgradePopup/upgrade-popup';
const offerAfter = 1500;

/** Compares major, minor and patch. If one version lacks a part, that part is not compared. */
function isHigher(installed: string, published: string) {
  const [own, other] = [installed, published].map((version) => version.split('.').slice(0, 3).map(Number));
  const position = own!.findIndex((part, index) => part !== other![index]);
  return position >= 0 && own![position]! > other![position]!;
}

/**
 * A new version takes the page that the user is on, so it waits while entries could be lost: on a page above a tab, in a popup, and
 * during a save or an upload. The next return to the app checks again.
 */
function mayInterrupt() {
  const isResting = topPage()?.route.meta.isTabBar && !hasLayers() && !isWorking();
  return isResting || topRoute() === 'pages/login/index';
}

let installing = false;

async function install({ wgtUrl = '', version = '', signature }: Release) {
  // Otherwise a package whose pages report an older version would be started again and again.
  if (await isRunning(version)) return;
  if (installing || !mayInterrupt()) return;
  installing = true;
  const idle = busy('更新中...');
  try {
    const url = overHttps(wgtUrl);
    if (!/^https:/i.test(url)) throw new Error('Resources come over HTTPS only');
    await installResources({ url, version, signature });
    idle();
    // A push message may have opened a page during the download.
    if (!mayInterrupt()) return;
    $toast('更新完成', { icon: 'success' });
    await startInstalledResources();
  } catch (error) {
    console.warn('更新失败', error);
    $toast('更新失败', { icon: 'error' });
  } finally {
    idle();
    installing = false;
  }
}

function offer(release: Release) {
  setStorage(offerKey, release);
  // Not asked again after the delay: otherwise a quick tap would put off a version that the user must install.
  if (!mayInterrupt()) return;
  setTimeout(() => {
    if (topRoute() === offerPage.slice(1)) return;
    if (!open(offerPage, { local_storage_key: offerKey })) removeStorage(offerKey);
  }, offerAfter);
}

/** Asks for a newer version. New resources are installed at once; a new version of the whole app is offered to the user. */
export async function update(platform: string) {
  try {
    const { ok, msg, data } = await versionApi.checkVersion({
      appid: system.packageName,
      apKversion: system.packageVersion,
      version: system.appVersion,
      name: appConfig.appname,
      operationSystem: platform === 'android' ? 2 : 1,
    });
    if (!ok || !data || data.status === -1) throw new Error(msg);
    if (data.version) globalData.versionHigher = isHigher(system.appVersion, data.version);
    if (data.status === 1 && data.wgtUrl) await install(data);
    if (data.status === 2) offer(data);
  } catch (error) {
    console.warn('检查更新失败', error);
  }
}
