import type { DeviceInfo } from '@capacitor/device';
import { version } from '../../package.json';
import { bench } from './bench';
import { native, phoneSystem } from './native';

export interface SystemInfo {
  platform: 'android' | 'ios';
  /** All lengths in CSS px. */
  statusBarHeight: number;
  windowWidth: number;
  windowHeight: number;
  screenHeight: number;
  brand: string;
  model: string;
  osVersion: string;
  /** Version of the app's pages and scripts. */
  appVersion: string;
  /** Version of the installed package around them. */
  packageVersion: string;
  /** Names the edition of the app: "cn.tarnwick.direderiv" is the main one. */
  packageName: string;
}

/** On a desktop the app is a column as wide as a phone. */
const widestWindow = 480;

const asked = { statusBarHeight: 0, brand: '', model: 'browser', osVersion: '', packageVersion: version };

/** What is known of the phone now; the status bar and the model are known once `systemInfo` has answered. */
export const system: Readonly<SystemInfo> = {
  get platform() {
    return phoneSystem();
  },
  get statusBarHeight() {
    return bench?.setting('statusBarHeight') ?? asked.statusBarHeight;
  },
  get windowWidth() {
    return Math.min(window.innerWidth, widestWindow);
  },
  get windowHeight() {
    return window.innerHeight;
  },
  get screenHeight() {
    return native ? window.screen.height : window.innerHeight;
  },
  get brand() {
    return asked.brand;
  },
  get model() {
    return asked.model;
  },
  get osVersion() {
    return asked.osVersion;
  },
  get packageVersion() {
    return asked.packageVersion;
  },
  get appVersion() {
    return bench?.setting('appVersion') ?? version;
  },
  packageName: import.meta.env.VITE_PACKAGE_NAME || 'cn.tarnwick.direderiv',
};

/** On Android, a web view before Chromium 140 does not lie under the system's bars. */
const liesUnderStatusBar = ({ platform, webViewVersion }: DeviceInfo) => platform === 'ios' || parseInt(webViewVersion) >= 140;

async function askPhone() {
  const [{ StatusBar }, { Device }, { App }] = await Promise.all([
    import('@capacitor/status-bar'),
    import('@capacitor/device'),
    import('@capacitor/app'),
  ]);
  const [bar, device, app] = await Promise.all([StatusBar.getInfo(), Device.getInfo(), App.getInfo()]);
  Object.assign(asked, {
    statusBarHeight: liesUnderStatusBar(device) ? bar.height : 0,
    brand: device.manufacturer,
    model: device.model,
    osVersion: device.osVersion,
    packageVersion: app.version,
  });
}

/** The whole record as it is now, once the phone has answered. */
export async function systemInfo(): Promise<SystemInfo> {
  if (native) await askPhone();
  return { ...system };
}
