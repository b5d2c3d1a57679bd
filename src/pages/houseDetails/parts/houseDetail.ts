import { inject, provide, shallowReactive, watchEffect, type InjectionKey } from 'vue';
import { $toast } from '@/app/overlay';
import { usePage } from '@/app/page';
import { useDetailParts } from '@/composables/detailParts';
import { useFresh } from '@/composables/fresh';
import type { FollowUpDue } from '@/services/follow/guardedView';
import { houseApi } from '@/services/house/api';
import type { House, HouseMedium, HouseRank, PinState } from '@/services/house/record';
import type { HouseDetailPage } from '@/services/house/detailPage';
import { mediaOf } from './media';
import { recordOf, type HouseRecord } from './record';

/** Everything the page knows of its listing, and how to load each part of it again. */
export type HouseDetail = ReturnType<typeof provideHouseDetail>;

const key: InjectionKey<HouseDetail> = Symbol('houseDetail');

/** The listing of the page that a block stands on. */
export const useHouseDetail = () => inject(key)!;

const pollGap = 2000;

/** What is shown instead of the listing, by the reply's code. */
export const closedStates: Record<number, { emptyTitle: string; emptySubTitle?: string } | undefined> = {
  98: { emptyTitle: '已删除', emptySubTitle: '该房源已被删除' },
  94: { emptyTitle: '已封盘', emptySubTitle: '该房源已被封盘' },
  80: { emptyTitle: '无权限' },
};

const blank = () => ({
  /** 0 until the record's reply has come, then its code. */
  stateCode: 0,
  /** Why the last reply had no record. */
  refusal: '',
  /** Filled when `stateCode` is set; the blocks are drawn only after that. */
  ...({ house: {}, houseAuth: {}, fieldMap: {}, customFields: [], customFieldMap: {}, currentUser: {} } as unknown as HouseRecord),
  ...mediaOf({}),
  /** The media lists have been loaded, even if they are empty. */
  hasMedia: false,
  /** The error text if they could not be loaded. */
  mediaFailed: '',
  /** The pictures of a gathered listing are still being imported. */
  cloudImgLoad: false,
  /** Certificate pictures, once they are known. */
  housePapers: undefined as HouseMedium[] | undefined,
  houseTop: undefined as PinState | undefined,
  rankDetail: {} as HouseRank,
  /** Customers to whom the user has shown the listing. */
  lookCustCount: 0,
  /** Up to three pictures that were just added, to offer a poster with them. */
  updateImgs: [] as string[],
  /** Grow when the listing has been changed from here, or when the follow-ups or the portal texts must be loaded again. */
  houseChanges: 0,
  followLogsChanges: 0,
  portalChanges: 0,
});

export function provideHouseDetail() {
  const page = usePage<'/pages/houseDetails/index', 'houseId' | 'bizType' | 'gatherId'>();
  const { houseId = '', bizType = '', gatherId } = page.query;
  const state = shallowReactive({ houseId, bizType: bizType as House['bizType'], ...blank() });

  const record = useFresh('detail', 'house', () => loadRecord());
  // What changes here is told to the part that it concerns, so the others are loaded again only when they are old.
  const others = useFresh('detail', [], () => void loadOthers());

  const part = useDetailParts(state);

  const loadRecord = part(
    () => {
      record.begins();
      return houseApi.getHouseDetail({ houseId });
    },
    ({ house, ...reply }) => {
      // The reply's code tells why there is no listing.
      if (!house) throw { ...reply, ok: false };
      return { ...recordOf({ ...reply, house }), bizType: house.bizType, stateCode: reply.code, refusal: '' };
    },
    {
      failed: '房源加载失败，请检查网络',
      onFailure(words, refusal) {
        record.fails();
        if (refusal) state.stateCode = refusal.code;
        const told = refusal ? refusal.msg || '暂时无法查看该房源' : words;
        if (!state.house.houseId) state.refusal = told;
        else if (!closedStates[state.stateCode]) $toast(told);
      },
    },
  );
  function initHouseDetail() {
    state.houseChanges++;
    return loadRecord();
  }
  const initHouseImg = part(
    () => {
      state.mediaFailed = '';
      return houseApi.getHouseImgs({ houseId, imgType: '1,3,4,5,6' });
    },
    (reply) => ({ ...mediaOf(reply), hasMedia: true }),
    {
      failed: '图片加载失败',
      onFailure(words) {
        if (state.hasMedia) $toast(words);
        else state.mediaFailed = words;
      },
    },
  );
  const initHousePapers = part(
    () => houseApi.getHouseImgs({ houseId, imgType: 2 }),
    ({ cardImg = [] }) => ({ housePapers: cardImg }),
    {
      failed: '证件加载失败',
      onFailure: (words) => {
        if (state.housePapers) $toast(words);
      },
    },
  );
  const initHouseTop = part(
    () => houseApi.getHouseTop({ houseId }),
    (houseTop) => ({ houseTop }),
    {
      failed: '置顶信息加载失败',
      onFailure: (words) => {
        if (state.houseTop) $toast(words);
      },
    },
  );
  const initHouseRank = part(
    () => houseApi.getHouseRank({ houseId, type: 2 }),
    ({ data }) => ({ rankDetail: data ?? {} }),
  );
  const initRecentlyLook = part(
    () => houseApi.countRecentlyLookCust(houseId),
    ({ data }) => ({ lookCustCount: data?.lookCustCount ?? 0 }),
  );

  /** Waits until the pictures of a gathered listing have been imported, or until the service cannot say. */
  async function initGatheredImg() {
    if (state.cloudImgLoad) return;
    const isImporting = () =>
      houseApi.checkCloudImg({ houseId }).then(
        ({ ok, upload }) => ok && !upload,
        () => false,
      );
    while (page.isOpen() && (await isImporting())) {
      state.cloudImgLoad = true;
      await new Promise((done) => setTimeout(done, pollGap));
    }
    state.cloudImgLoad = false;
    await initHouseImg();
  }

  const detail = Object.assign(state, {
    loadAll,
    refresh: record.check,
    initHouseDetail,
    initHouseImg,
    initHousePapers,
    initHouseTop,
    /** There is a new log entry: a follow-up, or a viewing, which may also change the number of customers. */
    initFollowLogs() {
      record.knows();
      state.followLogsChanges++;
      void initRecentlyLook();
    },
    initHousePortal: () => void state.portalChanges++,
    /** The data of the listing for the page that requires a follow-up. */
    followUpDue: (followType: FollowUpDue['followType']): FollowUpDue => ({
      followType,
      houseId,
      bizType: state.house.bizType,
      minWord: state.houseAuth.minWordOfHouseWriteFollow,
      visitSysConfig: state.houseAuth.visitSysConfig,
    }),
    onUpdateImg: (images: string[]) => void (state.updateImgs = images),
  });
  provide(key, detail);
  // The pages opened from here read the listing of the page beneath them.
  watchEffect(() => page.expose({ ...detail } satisfies HouseDetailPage));

  function loadOthers() {
    others.begins();
    const papers = initHousePapers();
    void (gatherId ? initGatheredImg() : initHouseImg());
    void initHouseTop();
    void initHouseRank();
    void initRecentlyLook();
    return papers;
  }

  function loadAll() {
    state.refusal = '';
    // If the address names a page that is opened from this one, that page opens now.
    void Promise.all([initHouseDetail(), loadOthers()]).then(() => {
      if (state.house.houseId) page.answer('loaded', { ...detail, update: initHouseDetail, save: initHouseDetail });
    });
  }
  loadAll();

  return detail;
}
