import { chromium, type Browser, type Page } from 'playwright-core';
import { findChromium } from '../../scripts/setup.mjs';
import type { NetworkType } from '../../src/platform/network';

const accounts = { admin: '13800000001', manager: '13800000002', broker: '13800000003' };
export type Role = keyof typeof accounts;

export interface Visit {
  /** The app's address. By default it is that of the local back office. */
  url: string;
  /** The role that is signed in. If it is missing, nobody is. */
  as?: Role;
  /** Address of the first page: "/pages/houseBatch/index?contentId=1". */
  address?: string;
  width?: number;
  height?: number;
  /** On a slow network the app does not change its host. Otherwise it would take a busy machine for a silent host. */
  network?: NetworkType;
  /** Pages slide in as they do for a user. Without this they appear at once. */
  moving?: boolean;
  /** Runs before the app loads: for listeners, and for faults that meet its first calls. */
  before?: (page: Page) => unknown;
}

/** Each test file starts one browser; each visit is a new phone. */
export const startBrowser = () =>
  chromium.launch({ executablePath: findChromium(), args: ['--disable-background-networking', '--disable-component-update'] });

async function signIn(url: string, role: Role) {
  const post = async (path: string, fields: Record<string, string>) => {
    const response = await fetch(`${url}/api${path}`, { method: 'POST', body: new URLSearchParams(fields) });
    return { header: response.headers, data: (await response.json()).data };
  };
  const { data } = await post('/applogin/login-by-tel.json', { tel: accounts[role], password: 'kestrum123' });
  const { userId } = data.users[0];
  const signedIn = await post('/applogin/login-user.json', { preToken: data.preToken, userId: String(userId) });
  const cookie = signedIn.header.get('x-app-set-cookie') ?? '';
  return {
    userId: userId as number,
    stored: { Authorization: signedIn.data.appLoginToken as string, JSESSIONID: /JSESSIONID=([^;]*)/.exec(cookie)?.[1] ?? '' },
  };
}

/** An iPhone has one `Touch` for a finger and changes it as the finger moves. Here too, so that the app cannot rely on copies. */
function touchLikeIPhone() {
  const fingers = new Map<number, object>();
  for (const name of ['touches', 'targetTouches', 'changedTouches'] as const) {
    const read = Object.getOwnPropertyDescriptor(TouchEvent.prototype, name)!.get!;
    Object.defineProperty(TouchEvent.prototype, name, {
      get() {
        return Array.from(read.call(this) as TouchList, ({ identifier, target, clientX, clientY, pageX, pageY }) => {
          if (!fingers.has(identifier)) fingers.set(identifier, {});
          return Object.assign(fingers.get(identifier)!, { identifier, target, clientX, clientY, pageX, pageY });
        });
      },
    });
  }
}

export async function visit(
  browser: Browser,
  { url, as, address = '', width = 375, height = 812, network = '2g', moving = false, before }: Visit,
): Promise<Page> {
  const context = await browser.newContext({
    viewport: { width, height },
    deviceScaleFactor: 2,
    hasTouch: true,
    isMobile: true,
    locale: 'zh-CN',
    timezoneId: Intl.DateTimeFormat().resolvedOptions().timeZone,
    reducedMotion: moving ? 'no-preference' : 'reduce',
  });
  const page = await context.newPage();
  // These scripts also run in frames, where there may be no storage.
  await page.addInitScript(
    (settings) => {
      if (window === top) sessionStorage.device ??= JSON.stringify({ settings });
    },
    { networkType: network },
  );
  await page.addInitScript(touchLikeIPhone);
  if (as) {
    const { stored } = await signIn(url, as);
    await page.addInitScript((entries) => {
      if (window !== top || sessionStorage.getItem('visited')) return;
      sessionStorage.setItem('visited', '1');
      for (const [key, value] of Object.entries(entries)) localStorage.setItem(key, JSON.stringify(value));
    }, stored);
  }
  await before?.(page);
  await page.goto(`${url}/${address && `#${address}`}`);
  return page;
}

/** The page on top. The pages below it stay in the document. */
export const topPage = (page: Page) => page.locator('.page:not(.covered)').last();
