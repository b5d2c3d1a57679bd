import { useGlobal } from '@/modules/global';
import { readClipboard, writeClipboard } from '@/platform/clipboard';
import { deviceId } from '@/platform/deviceId';
import { removeFormerRun } from '@/platform/files';
import { loadSecurely } from '@/platform/http';
import { showKeyboardBar } from '@/platform/keyboard';
import { onHidden, onShown } from '@/platform/lifecycle';
import { lockOrientation } from '@/platform/orientation';
import { closeSplash } from '@/platform/splash';
import { native } from '@/platform/native';
import { system, systemInfo } from '@/platform/system';
import { getConfig } from '@/utils/config';
import { isDebugger } from '@/utils/debug/debugLock';
import { domainBalance } from '@/utils/domainBalance';
import { getToken, hasAnsweredSince } from '@/utils/request';
import { globalData } from './globalData';
import { topPage } from './stack';

const longestSplash = 4000;
/** In ms. Some phones hide and show the app several times in a row. */
const settledAfter = 1000;

const isAndroidPhone = () => native && system.platform === 'android';

/** The first page is drawn without these. */
const push = () => import('@/utils/push');
const checkNetwork = async () => (await import('@/utils/checkNetwork')).initNetworkAuth();
const checkVersion = async () => (await import('@/utils/update')).update(system.platform);
const closeForgottenView = async () => (await import('@/platform/webView')).closeForgottenView();
const confirmStart = async () => (await import('@/platform/liveUpdate')).confirmStart();

async function readSystem() {
  const info = await systemInfo();
  globalData.systemInfo = info;
  globalData.platform = info.platform;
  globalData.statusBar = info.statusBarHeight;
  globalData.customBar = info.statusBarHeight + 45;
  document.documentElement.style.setProperty('--status-bar', `${info.statusBarHeight}px`);
}

let asking: ReturnType<typeof setTimeout>;

/**
 * Not every message that came in the background was pushed to the app. Some pages ask for them by themselves when they show. Without a
 * network, the question would use up the one refresh of an expired session, so it waits until the service has answered another call.
 */
function askForUnread(returned = Date.now()) {
  clearTimeout(asking);
  asking = setTimeout(() => {
    if (!hasAnsweredSince(returned)) return askForUnread(returned);
    const global = useGlobal();
    if (getToken() && global.unreadAsked < returned) void global.initMessageUnread();
  }, settledAfter);
}

/** Runs once per start. The steps don't wait for each other. */
export function launch() {
  setTimeout(closeSplash, longestSplash);
  // This comes before the first request, which may have to go to the backup host.
  void domainBalance();
  void checkNetwork();
  void useGlobal().initUserInfo();
  // The version check needs the version of the installed app, which only the phone knows.
  void readSystem().then(show, show);
  void lockOrientation('portrait-primary');
  onShown(() => {
    askForUnread();
    // The page may have been open since yesterday.
    if (topPage()?.mounted) topPage()?.run('show');
    void push().then(({ onShow }) => onShow());
    void show();
  });
  onHidden(() => {
    clearTimeout(asking);
    void push().then(({ onHide }) => onHide());
  });
  if (native) {
    // The phone allows plain HTTP only if the service itself needs it.
    if (getConfig().root?.startsWith('https:')) loadSecurely();
    void closeForgottenView();
    void removeFormerRun();
    void confirmStart();
    void showKeyboardBar();
    // Those who signed in with an earlier version have no stored id yet.
    void deviceId();
  }
  if (isDebugger()) void import('@/utils/debug/debugConsole');
}

/** Each time the app comes to the foreground. */
async function show() {
  void checkVersion();
  // Replaces the clipboard's content by its plain text. Only on Android: iPhones and browsers would ask the user each time.
  if (!isAndroidPhone()) return;
  const text = await readClipboard();
  if (text) void writeClipboard(text);
}
