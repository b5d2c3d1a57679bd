import { useGlobal } from '@/modules/global';
import { readClipboard, writeClipboard } from '@/platform/clipboard';
import { onShown } from '@/platform/lifecycle';
import { lockOrientation } from '@/platform/orientation';
import { closeSplash } from '@/platform/splash';
import { native } from '@/platform/native';
import { system, systemInfo } from '@/platform/system';
import { globalData } from './globalData';

const longestSplash = 4000;

const isAndroidPhone = () => native && system.platform === 'android';

async function readSystem() {
  const info = await systemInfo();
  globalData.systemInfo = info;
  globalData.platform = info.platform;
  globalData.statusBar = info.statusBarHeight;
  globalData.customBar = info.statusBarHeight + 45;
  document.documentElement.style.setProperty('--status-bar', `${info.statusBarHeight}px`);
}

/** Once per start; no step waits for another. */
export function launch() {
  setTimeout(closeSplash, longestSplash);
  void useGlobal().initUserInfo();
  void readSystem();
  void lockOrientation('portrait-primary');
  onShown(show);
  void show();
}

/** Each time the app comes to the foreground. */
async function show() {
  // Written back as plain text. An iPhone or a browser would ask the user each time.
  if (!isAndroidPhone()) return;
  const text = await readClipboard();
  if (text) void writeClipboard(text);
}
