import { entryPage, routes, tabPages, type WindowSettings } from './pages';

const withoutSlash = (path: string) => path.slice(1);

const windowDefaults: WindowSettings = {
  navigationStyle: 'custom',
  titleNView: false,
  navigationBarTitleText: 'Ostvale',
  navigationBarTextStyle: 'black',
  navigationBarBackgroundColor: '#F8F8F8',
  backgroundColor: '#F8F8F8',
  enablePullDownRefresh: false,
  bounce: 'none',
  softinputNavBar: 'none',
};

/** Keys about the window of a phone app. The written configuration has them in a separate block. */
const phoneKeys = [
  'titleNView',
  'softinputNavBar',
  'bounce',
  'background',
  'backgroundColorTop',
  'scrollIndicator',
  'animationType',
  'animationDuration',
] as const satisfies (keyof WindowSettings)[];

function written(settings: WindowSettings) {
  const entries = Object.entries(settings);
  const isPhoneKey = ([key]: [string, unknown]) => (phoneKeys as readonly string[]).includes(key);
  const phone = Object.fromEntries(entries.filter(isPhoneKey));
  return {
    ...Object.fromEntries(entries.filter((entry) => !isPhoneKey(entry))),
    ...(Object.keys(phone).length ? { phone } : {}),
  };
}

/** What is fixed for the whole app. The phone reads none of it: its own settings are in `capacitor.config.ts` and `build/phone`. */
export const appConfig = {
  appname: 'Kestrum',
  entryPagePath: withoutSlash(entryPage),
  pages: routes.map(({ path }) => withoutSlash(path)),
  window: windowDefaults,
  tabBar: tabPages.map(withoutSlash),
  networkTimeout: { request: 60_000, uploadFile: 600_000, downloadFile: 60_000, connectSocket: 60_000 },
};

/** The same configuration in the form in which it is written by hand. */
export const pageConfig = {
  pages: routes.map(({ path, window, meta }) => ({
    path: withoutSlash(path),
    ...(Object.keys(window).length ? { style: written(window) } : {}),
    ...(meta.isNativeView ? { isNativeView: true } : {}),
  })),
  globalStyle: written(windowDefaults),
  tabBar: appConfig.tabBar,
  condition: { current: 0, list: [{ name: '', path: '', query: '' }] },
};
