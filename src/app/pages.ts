/*
 * Builds the app's route table when the module loads and answers lookups in it. The folder lists
 * become names such as `houseList/index`, and each name is joined with its window settings and
 * flags to form a `Route`. The constants are computed from those above them, so their order
 * matters. `RoutePath` derives the same paths as a type, which lets the compiler check routes
 * written in code, while addresses known only at run time go through `findRoute`.
 */
import { bench } from '@/platform/bench';
import type { Words } from '@/utils/words';
import { pageFolders } from './pageFolders';

export interface WindowSettings {
  navigationStyle?: 'custom';
  navigationBarTitleText?: string;
  navigationBarTextStyle?: 'black';
  navigationBarBackgroundColor?: string;
  backgroundColor?: string;
  /** Only for the written configuration. In the app, the lists on the pages handle the pull. */
  enablePullDownRefresh?: boolean;
  disableScroll?: boolean;
  popGesture?: 'none' | 'close';
  titleNView?: false;
  softinputNavBar?: 'none';
  bounce?: 'none';
  background?: 'transparent';
  backgroundColorTop?: 'transparent';
  scrollIndicator?: boolean;
  animationType?: 'fade-in' | 'slide-in-bottom';
  animationDuration?: number;
}

type Folders = typeof pageFolders;

/** Every route of the page table. */
export type RoutePath =
  { [Area in keyof Folders]: `/pages/${Area}/${Words<Folders[Area]>}` }[keyof Folders] | typeof consolePage | typeof kitPage;

export interface Route {
  /** With a leading slash, as pages are opened. */
  path: RoutePath;
  meta: { isTabBar?: true; isQuit?: true; isNativeView?: true };
  window: WindowSettings;
}

export const entryPage = '/pages/workbench/index';
export const consolePage = '/pages/debugConsole/index';

/**
 * `as const` keeps the literal names, from which `TabArea` is made and the paths below are
 * checked. The order counts: the stack's tests take `tabPages[2]` as the workbench.
 */
const tabAreas = ['houseList', 'custList', 'workbench', 'message', 'gainList'] as const;
export type TabArea = (typeof tabAreas)[number];
export const tabPages = tabAreas.map((area): RoutePath => `/pages/${area}/index`);

/**
 * Written without `/pages/`, because they are compared with `name` while the routes are built.
 * They are plain strings, so a misspelled one raises no error and merely leaves its page without
 * `isNativeView`.
 */
const nativeViewPages = ['dialog/index', 'houseMap/index', 'newHouseDetails/mapDetail/index', 'newHouseEdit/mapPoint/index'];

/**
 * The transparent background keeps the page beneath visible, and together with an `animationType`
 * it makes the stack choose the `fade` motion. `jointSale/detail/index` is transparent without an
 * animation, so it slides.
 */
const popup: WindowSettings = {
  disableScroll: true,
  popGesture: 'none',
  background: 'transparent',
  backgroundColorTop: 'transparent',
  titleNView: false,
  scrollIndicator: false,
  animationType: 'fade-in',
  animationDuration: 200,
};
/**
 * Pages of one group share a single settings object, so changing the `window` of one route at run
 * time would change it for the whole group.
 */
const fixedFrame: WindowSettings = { disableScroll: true };
const editing: WindowSettings = { popGesture: 'none' };
const untitled: WindowSettings = { navigationBarTitleText: '' };

/** Window settings that differ from the defaults, and the pages that have them. */
const ownWindows: [WindowSettings, string][] = [
  [{ disableScroll: true, enablePullDownRefresh: false, bounce: 'none' }, 'workbench/index gainList/index'],
  [{ enablePullDownRefresh: true, bounce: 'none' }, 'houseList/index custList/index'],
  [popup, 'upgradePopup/upgrade-popup login/logoutInfo/index calculator/result/result dialog/index'],
  [{ background: 'transparent', backgroundColorTop: 'transparent', titleNView: false }, 'jointSale/detail/index'],
  [
    editing,
    `custEdit/index contractEdit/index houseEdit/index houseDetails/manageLog/editFollow/index
     houseDetails/manageLog/editFollowTask/index houseDetails/editOwner/index houseDetails/correction/imgCorrection
     houseDetails/correction/videoCorrection`,
  ],
  [
    fixedFrame,
    `houseList/searchSelect/index houseList/forwardingHouseList custDetails/follow/follow
     custDetails/changePerson/changePerson custDetails/newsfilter/newsfilter custDetails/tip/tip
     custDetails/turnInvalid/turnInvalid takeLook/editLook/index message/messageDetail/index message/messageDefault/index
     message/messageTalk/index houseColect/houseColectNoAuth/index houseColect/houseColectList/index
     houseColect/houseColectList/searchSelect/index notice/noticeList/index houseWash/washDisk/index`,
  ],
  [{ enablePullDownRefresh: true }, 'awemeHotList/awemeHotList'],
  [
    { navigationBarTitleText: '', enablePullDownRefresh: false },
    'awemeHotList/bloggerDetail/bloggerDetail awemeHotList/videoPlay/videoPlay awemeHotList/extractVideoText/extractVideoText',
  ],
  [untitled, 'payment/payment payment/paymentInfo payment/editPayment payment/paymentList facePrint/facePrint'],
  [{ navigationStyle: 'custom', background: 'transparent', animationType: 'slide-in-bottom', popGesture: 'none' }, 'debugConsole/index'],
];

const words = (text: string) => text.split(/\s+/);

/**
 * Turns the groups into one entry per page. Settings are not merged: if a name stood in two
 * groups, the later one would win. A name must equal one in `ordered`, or its settings are never
 * used.
 */
const windowOf = new Map(ownWindows.flatMap(([settings, names]) => words(names).map((name) => [name, settings] as const)));

/**
 * An area `houseDetails` that lists `searchAgent/index` gives `houseDetails/searchAgent/index`.
 */
const names = Object.entries(pageFolders).flatMap(([area, pages]) => words(pages).map((page) => `${area}/${page}`));

/** The entry page stands first, the debug console's page last. */
const ordered = ['workbench/index', ...names.filter((name) => name !== 'workbench/index'), 'debugConsole/index'];

export const routes: Route[] = ordered.map((name) => {
  const path = `/pages/${name}` as RoutePath;
  const meta: Route['meta'] = {};
  // `isTabBar` makes the stack switch to this page and keep it alive instead of putting another
  // copy on top.
  if (tabPages.includes(path)) Object.assign(meta, { isTabBar: true, isQuit: true });
  if (nativeViewPages.includes(name)) meta.isNativeView = true;
  // A page in no group gets an empty object, so readers of `window` need no check for undefined.
  return { path, meta, window: windowOf.get(name) ?? {} };
});

/** Shows developers the component kit; release builds don't have it. */
export const kitPage = '/pages/kit/index';

const routeOf = new Map<string, Route>(routes.map((route) => [route.path, route]));
// Added to the lookup only: with `bench` the kit can be opened, but it never appears in `routes`.
if (bench) routeOf.set(kitPage, { path: kitPage, meta: {}, window: {} });

/**
 * Matches the whole path, leading slash included, so a query must be cut off first, as
 * `splitAddress` does. An unknown path gives undefined.
 */
export const findRoute = (path: string) => routeOf.get(path);
