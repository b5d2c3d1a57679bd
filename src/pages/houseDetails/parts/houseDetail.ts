import { inject, provide, shallowReactive, watchEffect, type InjectionKey } from 'vue';
import { $toast } from '@/app/overlay';
import { usePage } from '@/app/page';
import type { FollowUpDue } from '@/services/guardedView';
import { houseApi } from '@/services/house';
import type { HouseRank, PinState } from '@/services/houseRecord';
import { newest } from '@/utils/newest';
import { mediaOf } from './media';
import { recordOf, type HouseRecord } from './record';

/** A part that cannot be loaded stays as it was. */
const kept = (load: () => Promise<void>, told?: string) => () =>
  load().catch((error: unknown) => {
    console.warn('房源详情', error);
    if (told) $toast(told);
  });

/** Everything the page knows of its listing, and how to load each part of it again. */
export type HouseDetail = ReturnType<typeof provideHouseDetail>;

const key: InjectionKey<HouseDetail> = Symbol('houseDetail');

/** The listing of the page that a block stands on. */
export const useHouseDetail = () => inject(key)!;

const pollGap = 2000;

const blank = () => ({
  /** 0 until the record has answered, then the reply's code. */
  stateCode: 0,
  /** Why the last reply brought no record. */
  refusal: '',
  /** Filled once `stateCode` is set: the blocks stand only then. */
  ...({ house: {}, houseAuth: {}, fieldMap: {}, customFields: [], customFieldMap: {}, currentUser: {} } as unknown as HouseRecord),
  ...mediaOf({}),
  /** The media lists have been loaded, even if they are empty. */
  hasMedia: false,
  /** The pictures of a gathered listing are still being imported. */
  cloudImgLoad: false,
  /** Certificate pictures. */
  housePapers: [] as { url: string }[],
  houseTop: {} as PinState,
  rankDetail: {} as HouseRank,
  /** Customers to whom the user has shown the listing. */
  lookCustCount: 0,
  /** Up to three pictures just added: a poster with them is offered. */
  updateImgs: [] as string[],
  /** Grow when the follow-ups or the portal texts must be loaded again. */
  followLogsChanges: 0,
  portalChanges: 0,
});

export function provideHouseDetail() {
  const page = usePage<'houseId' | 'bizType' | 'gatherId'>();
  const { houseId = '', bizType = '', gatherId } = page.query;
  const state = shallowReactive({ houseId, bizType, ...blank() });
  const records = newest();

  const initHouseDetail = kept(async () => {
    const isNewest = records.start();
    const reply = await houseApi.getHouseDetail({ houseId });
    if (!isNewest()) return;
    if (reply.ok) Object.assign(state, recordOf(reply), { bizType: reply.house.bizType });
    state.stateCode = reply.code;
    state.refusal = reply.ok ? '' : reply.msg || '暂时无法查看该房源';
  }, '房源加载失败，请检查网络');

  const initHouseImg = kept(async () => {
    const reply = await houseApi.getHouseImgs({ houseId, imgType: '1,3,4,5,6' });
    if (reply.ok) Object.assign(state, mediaOf(reply), { hasMedia: true });
  });

  /** Waits until the pictures of a gathered listing have been imported. */
  const initGatheredImg = kept(async () => {
    while (page.isOpen() && !(await houseApi.checkCloudImg({ houseId })).upload) {
      state.cloudImgLoad = true;
      await new Promise((done) => setTimeout(done, pollGap));
    }
    state.cloudImgLoad = false;
    await initHouseImg();
  });

  const initHousePapers = kept(async () => {
    const { ok, cardImg = [] } = await houseApi.getHouseImgs({ houseId, imgType: 2 });
    if (ok) state.housePapers = cardImg;
  });

  const initHouseTop = kept(async () => {
    const reply = await houseApi.getHouseTop({ houseId });
    if (reply.ok) state.houseTop = reply;
  });

  const initHouseRank = kept(async () => {
    const { ok, data } = await houseApi.getHouseRank({ houseId, type: 2 });
    if (ok) state.rankDetail = data ?? {};
  });

  const initRecentlyLook = kept(async () => {
    const { ok, data } = await houseApi.countRecentlyLookCust(houseId);
    if (ok) state.lookCustCount = data?.lookCustCount ?? 0;
  });

  const detail = Object.assign(state, {
    initHouseDetail,
    initHouseImg,
    initHousePapers,
    initHouseTop,
    initFollowLogs: () => void state.followLogsChanges++,
    initHousePortal: () => void state.portalChanges++,
    /** What the page that demands a follow-up must know of the listing. */
    followUpDue: (followType: FollowUpDue['followType']): FollowUpDue => ({
      followType,
      houseId,
      bizType: state.house.bizType,
      minWord: state.houseAuth.minWordOfHouseWriteFollow,
      visitSysConfig: state.houseAuth.visitSysConfig as boolean,
    }),
    onUpdateImg: (images: string[]) => void (state.updateImgs = images),
  });
  provide(key, detail);
  // The pages opened from here read the listing of the page beneath them.
  watchEffect(() => page.expose({ ...detail }));

  // An address may name a page that stands on this one and reads it.
  void Promise.all([initHouseDetail(), initHousePapers()]).then(() => {
    if (state.house.houseId) page.answer('loaded', { ...detail, update: initHouseDetail, save: initHouseDetail });
  });
  void (gatherId ? initGatheredImg() : initHouseImg());
  void initHouseTop();
  void initHouseRank();
  void initRecentlyLook();

  return detail;
}
