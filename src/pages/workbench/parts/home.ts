import { reactive, ref, shallowRef, watch } from 'vue';
import { usePage } from '@/app/page';
import { $toast } from '@/app/toast';
import { freshness } from '@/composables/fresh';
import { useCustList } from '@/modules/custList';
import { useGlobal } from '@/modules/global';
import { useHouseList } from '@/modules/houseList';
import { getStorage, setStorage } from '@/platform/storage';
import { dailyPosterApi, type LoginPoster } from '@/services/poster/dailyPoster';
import { gainApi, type GainFigures } from '@/services/gain/api';
import { workbenchApi, type Ad, type Announcement, type TodayFigures } from '@/services/workbench/api';
import { ownRights, type MenuRights } from '@/services/workbench/menu';
import { newest } from '@/utils/newest';
import type { ApiReply } from '@/utils/request';
import { dateOf, recallHome, rememberHome } from './lastHome';

/** The data that decides how the page is arranged. */
export interface Layout extends Required<MenuRights> {
  workbenchAd?: Ad;
  adminAd?: Announcement;
}

/** What has happened today; each part is missing until its first reply. */
export interface Today {
  rptDetail?: TodayFigures;
  gainData?: GainFigures;
  loginPoster?: LoginPoster;
  /** "09:30", when the figures were loaded. */
  updateDateText?: string;
}

const freshFor = 120_000;
/** In ms. The tools wait at most this long for the banner and the news; a later banner is shown when the page is shown again. */
const offersWithin = 1500;
/** In ms. At the first start, the page waits at most this long for the rights. */
const toolsWithin = 4000;

const closedKey = ({ id }: Announcement) => `adminAd-${id}`;
const unlessClosed = (adminAd?: Announcement) => (adminAd && !getStorage(closedKey(adminAd)) ? adminAd : undefined);

/** Nothing after a refusal or a failure. */
async function answerOf<Data>(call: Promise<ApiReply<Data>>) {
  try {
    const reply = await call;
    return reply.ok ? reply : undefined;
  } catch (error) {
    console.warn('工作台', error);
    return undefined;
  }
}

async function settle(...loads: (Promise<unknown> | undefined)[]) {
  for (const load of await Promise.allSettled(loads)) if (load.status === 'rejected') console.warn('工作台', load.reason);
}

/** All data of the workbench: first what the phone remembers, then what the service returns. */
export function useHome() {
  const global = useGlobal();
  const houseList = useHouseList();
  const custList = useCustList();

  const last = recallHome();
  const today = reactive<Today>({ ...last.today });
  /** The day to which `today` belongs. */
  let date = dateOf();
  const layout = shallowRef(last.layout);
  const loading = ref(false);
  const loads = newest();
  let loadedAt = 0;
  const figureLoads = newest();
  let hasFigures = false;
  const counts = freshness('detail', ['audit', 'house', 'cust', 'contract', 'sign', 'look']);

  const banner = answerOf(workbenchApi.listXcxWorkbenchAd());
  const announcement = answerOf(workbenchApi.getAdminAd());
  const tooLate = new Promise<undefined>((resolve) => setTimeout(resolve, offersWithin));
  // News is shown at once, even while the user looks at the page.
  void announcement.then((reply) => {
    if (reply && layout.value) layout.value = { ...layout.value, adminAd: unlessClosed(reply.data) };
  });

  async function latestLayout(): Promise<Layout> {
    await Promise.race([Promise.all([banner, announcement]), tooLate]);
    const [ad, news] = await Promise.all([Promise.race([banner, tooLate]), Promise.race([announcement, tooLate])]);
    return { ...ownRights(), workbenchAd: ad?.data, adminAd: unlessClosed(news?.data) };
  }

  /** The layout changes only when the page is shown again, so that nothing moves while the user is about to tap. */
  const arrange = async () => void (layout.value = await latestLayout());

  // If the tools were drawn before the rights were known, the missing ones are added as soon as they are.
  watch(
    () => global.update,
    () => {
      if (layout.value && !Object.keys(layout.value.auth).length) void arrange();
    },
  );

  /** Counts the approvals and tasks that wait for the user. */
  function count() {
    counts.begins();
    return global.initWorkbenchCount();
  }

  async function loadPoster() {
    const reply = await answerOf(dailyPosterApi.getLoginPoster());
    today.loginPoster = reply?.data?.loginPoster ?? today.loginPoster;
  }

  async function loadFigures(force = false) {
    const isNewest = figureLoads.start();
    const [statistics, gains] = await Promise.all([answerOf(workbenchApi.getTodayCorpBizData()), answerOf(gainApi.getMineInitData())]);
    if (!isNewest()) return;
    hasFigures = !!(statistics && gains);
    if (force && !hasFigures) $toast('加载失败');
    // Without a reply, the old figures and their time stay.
    if (statistics) today.rptDetail = statistics.data ?? {};
    if (gains) today.gainData = gains.data ?? {};
    if (statistics || gains) today.updateDateText = new Date().toTimeString().slice(0, 5);
  }

  async function load(force = false) {
    const isNewest = loads.start();
    if (date !== dateOf()) {
      date = dateOf();
      Object.assign(today, { rptDetail: undefined, gainData: undefined, loginPoster: undefined, updateDateText: undefined });
    }
    if (!loadedAt || !today.loginPoster) void loadPoster();
    const rights = async () => {
      // At the first start, the page shows the tools that are known by then, and adds the others later.
      const first = layout.value ? undefined : setTimeout(arrange, toolsWithin);
      await settle(global.initUserAuth(force), houseList.getHouseListAccess(), houseList.gethouseListInit(), custList.getCustListInit());
      clearTimeout(first);
      if (force || first) await arrange();
    };
    // The start of the app and the sign-in have already loaded the user.
    const user = loadedAt || global.update ? global.initUserInfo() : undefined;
    // If the user did not ask for the load, there is no indicator: it would move the page down.
    loading.value = force;
    await settle(loadFigures(force), rights(), count(), user);
    if (!isNewest()) return;
    loading.value = false;
    // If the rights are missing, they are loaded again when the page is next shown.
    if (!global.update) return;
    loadedAt = Date.now();
    rememberHome(await latestLayout(), today);
  }

  function show() {
    if (global.update) void arrange();
    if (date !== dateOf() || Date.now() - loadedAt > freshFor) return void load();
    if (counts.isOld()) void count();
    // In the morning, the phone may have had no network yet.
    if (!today.loginPoster) void loadPoster();
    if (!hasFigures) void loadFigures();
  }
  usePage().onShow(show);

  return {
    today,
    layout,
    loading,
    /** Loads the user's rights too, even if they are new. */
    refresh: () => load(true),
    /** The page loads its data again when it is next shown. */
    expire: () => (loadedAt = 0),
    closeAnnouncement(adminAd: Announcement) {
      setStorage(closedKey(adminAd), '1');
      layout.value = { ...layout.value!, adminAd: undefined };
      rememberHome(layout.value, today);
    },
  };
}
