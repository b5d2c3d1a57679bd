import { reactive, ref, shallowRef } from 'vue';
import { usePage } from '@/app/page';
import { $toast } from '@/app/toast';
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
import { recallHome, rememberHome } from './lastHome';

/** What decides where things stand on the page. */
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
/** In ms: the tools wait no longer for what is advertised; a later banner comes with the next show. */
const offersWithin = 1500;
/** In ms. */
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

/** Everything that the workbench shows, as the phone remembers it and then as the service answers. */
export function useHome() {
  const global = useGlobal();
  const houseList = useHouseList();
  const custList = useCustList();

  const last = recallHome();
  const today = reactive<Today>({ ...last.today });
  const layout = shallowRef(last.layout);
  const loading = ref(false);
  const loads = newest();
  let loadedAt = 0;

  const banner = answerOf(workbenchApi.listXcxWorkbenchAd());
  const announcement = answerOf(workbenchApi.getAdminAd());
  const tooLate = new Promise<undefined>((resolve) => setTimeout(resolve, offersWithin));
  // News wait for no next show.
  void announcement.then((reply) => {
    if (reply && layout.value) layout.value = { ...layout.value, adminAd: unlessClosed(reply.data) };
  });
  void answerOf(dailyPosterApi.getLoginPoster()).then((reply) => (today.loginPoster = reply?.data?.loginPoster ?? today.loginPoster));

  async function latestLayout(): Promise<Layout> {
    await Promise.race([Promise.all([banner, announcement]), tooLate]);
    const [ad, news] = await Promise.all([Promise.race([banner, tooLate]), Promise.race([announcement, tooLate])]);
    return { ...ownRights(), workbenchAd: ad?.data, adminAd: unlessClosed(news?.data) };
  }

  /** While the user looks at the page, a changed layout waits for the next show: nothing moves under the thumb. */
  const arrange = async () => void (layout.value = await latestLayout());

  async function load(force = false) {
    const isNewest = loads.start();
    const figures = async () => {
      const [statistics, gains] = await Promise.all([answerOf(workbenchApi.getTodayCorpBizData()), answerOf(gainApi.getMineInitData())]);
      if (!isNewest()) return;
      if (force && !(statistics && gains)) $toast('加载失败');
      // Without an answer the figures stay, with their time.
      if (statistics) today.rptDetail = statistics.data ?? {};
      if (gains) today.gainData = gains.data ?? {};
      if (statistics || gains) today.updateDateText = new Date().toTimeString().slice(0, 5);
    };
    const rights = async () => {
      // At the first start the tools that are known by then stand there; the others join them.
      const first = layout.value ? undefined : setTimeout(arrange, toolsWithin);
      await settle(global.initUserAuth(force), houseList.getHouseListAccess(), houseList.gethouseListInit(), custList.getCustListInit());
      clearTimeout(first);
      if (force || first) await arrange();
    };
    // The app's start and the sign-in load the user by themselves.
    const user = loadedAt || global.update ? global.initUserInfo() : undefined;
    // A load that nobody asked for shows no indicator: it would push the page down.
    loading.value = force;
    await settle(figures(), rights(), global.initWorkbenchCount(), user);
    if (!isNewest()) return;
    loading.value = false;
    // Without the rights the next show asks again.
    if (!global.update) return;
    loadedAt = Date.now();
    rememberHome(await latestLayout(), today);
  }

  function show() {
    if (global.update) void arrange();
    if (Date.now() - loadedAt > freshFor) void load();
  }
  usePage().onShow(show);

  return {
    today,
    layout,
    loading,
    /** Reads the user's rights again too, whatever their age. */
    refresh: () => load(true),
    /** The next show of the page loads. */
    expire: () => (loadedAt = 0),
    closeAnnouncement(adminAd: Announcement) {
      setStorage(closedKey(adminAd), '1');
      layout.value = { ...layout.value!, adminAd: undefined };
      rememberHome(layout.value, today);
    },
  };
}
