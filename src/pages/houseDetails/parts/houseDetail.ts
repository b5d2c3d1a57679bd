import { inject, provide, shallowReactive, watchEffect, type InjectionKey } from 'vue';
import { usePage } from '@/app/page';
import type { FollowUpDue } from '@/services/guardedView';
import { houseApi } from '@/services/house';
import type { HouseRank, PinState } from '@/services/houseRecord';
import { newest } from '@/utils/newest';
import { mediaOf } from './media';
import { recordOf, type HouseRecord } from './record';

/** Everything the page knows of its listing, and how to load each part of it again. */
export type HouseDetail = ReturnType<typeof provideHouseDetail>;

const key: InjectionKey<HouseDetail> = Symbol('houseDetail');

/** The listing of the page that a block stands on. */
export const useHouseDetail = () => inject(key)!;

const pollGap = 2000;

const blank = () => ({
  /** 0 until the record has answered, then the reply's code. */
  stateCode: 0,
  /** Filled once `stateCode` is set: the blocks stand only then. */
  ...({ house: {}, houseAuth: {}, fieldMap: {}, customFields: [], customFieldMap: {}, currentUser: {} } as unknown as HouseRecord),
  ...mediaOf({}),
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

  const loads = {
    async initHouseDetail() {
      const isNewest = records.start();
      const reply = await houseApi.getHouseDetail({ houseId });
      if (!isNewest()) return;
      if (reply.ok) Object.assign(state, recordOf(reply));
      state.stateCode = reply.code;
    },
    async initHouseImg() {
      Object.assign(state, mediaOf(await houseApi.getHouseImgs({ houseId, imgType: '1,3,4,5,6' })));
    },
    async initHousePapers() {
      state.housePapers = (await houseApi.getHouseImgs({ houseId, imgType: 2 })).cardImg ?? [];
    },
    async initHouseTop() {
      state.houseTop = await houseApi.getHouseTop({ houseId });
    },
    async initHouseRank() {
      const { ok, data } = await houseApi.getHouseRank({ houseId, type: 2 });
      if (ok) state.rankDetail = data ?? {};
    },
    async initRecentlyLook() {
      const { ok, data } = await houseApi.countRecentlyLookCust(houseId);
      if (ok) state.lookCustCount = data?.lookCustCount ?? 0;
    },
    /** Waits until the pictures of a gathered listing have been imported. */
    async initGatheredImg() {
      state.cloudImgLoad = true;
      while (page.isOpen() && !(await houseApi.checkCloudImg({ houseId })).upload) await new Promise((done) => setTimeout(done, pollGap));
      state.cloudImgLoad = false;
      await loads.initHouseImg();
    },
  };

  const detail = Object.assign(state, loads, {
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

  const { initHouseDetail, initHouseImg, initGatheredImg, initHousePapers, initHouseTop, initHouseRank, initRecentlyLook } = loads;
  for (const load of [initHouseDetail, gatherId ? initGatheredImg : initHouseImg, initHousePapers, initHouseTop, initHouseRank, initRecentlyLook])
    load().catch((error: unknown) => console.warn('房源详情', load.name, error));

  return detail;
}
