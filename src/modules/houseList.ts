import { defineStore } from 'pinia';
import { forgetWithUser } from '@/app/memory';
import { getStorage, removeStorage, setStorage } from '@/platform/storage';
import { houseListApi, type BizType, type FieldMap, type HouseListInit } from '@/services/houseList';
import { getHouseTypes } from '@/services/house/uses';
import { asOptions } from '@/utils/choices';
import { having } from '@/utils/lists';
import { accepted } from '@/utils/replies';

/** What the tab shows: homes for sale or for rent, or new-house projects. */
export type TabType = BizType | 'new';

export interface Choice {
  name: string;
  value: string;
  checked?: boolean;
}

export interface Zone extends Choice {
  zoneName: string;
  district: string;
}

/** What a customer looks for. The customer's page sets it, and the filter bar uses it once. */
export interface MatchCondition {
  bizType: BizType;
  houseType?: string;
  areaBegin?: string | number;
  areaEnd?: string | number;
  priceBegin?: string | number;
  priceEnd?: string | number;
  priceUnit?: string;
  /** Joined by commas, like the decorations. */
  room?: string;
  decoration?: string;
  district?: { district: string; zoneList?: string[] }[];
  floorBegin?: string | number;
  floorEnd?: string | number;
}

const typeKey = 'lastUseBizType';
const freshFor = 300_000;

const anywhere = (): Choice => ({ name: '不限', value: '', checked: true });

const state = () => ({
  /** The user may open the lists of listings and customers on the phone. */
  houseListAccess: true,
  bizType: '' as TabType | '',
  fieldMap: {} as FieldMap,
  mapAuth: {} as NonNullable<HouseListInit['mapAuth']>,
  /** The user may see no kind of listing at all. */
  permissionHouse: false,
  singleType: true,
  pureType: true,
  quickAddHouse: null as Record<BizType, boolean> | null,
  houseTypes: { sell: [], rent: [] } as Record<BizType, Choice[]>,
  sellOpenTypeOptions: [] as string[],
  rentOpenTypeOptions: [] as string[],
  config: {} as NonNullable<HouseListInit['config']>,
  auth: {} as HouseListInit['auth'],
  res: {} as Partial<HouseListInit>,
  districts: [anywhere()],
  citys: [anywhere()],
  districtMap: {} as Record<string, Choice[]>,
  zoneMap: {} as Record<string, Zone[]>,
  houseRangeUserTypeList: {
    1: '维护人',
    2: '录入人',
    3: '图片人',
    4: '钥匙人',
    5: '委托人',
    6: '开盘人',
    7: '视频人',
    8: '约拍人',
    9: 'VR人',
    10: '议价人',
  } as Record<string, string>,
  custRangeUserTypeList: { 1: '维护人', 2: '录入人', 3: '合作人' } as Record<string, string>,
  /** Until when the rights and settings count as fresh, in ms; 0 before the first load. */
  upDateTime: 0,
  houseNewAuth: {} as NonNullable<HouseListInit['houseNewAuth']>,
  condition: null as MatchCondition | null,
  isInit: false,
  /** The uses last chosen in each filter bar; an empty list is "不限". */
  chosenUses: {} as Partial<Record<TabType, string[]>>,
});

type State = ReturnType<typeof state>;

/** The open types that the company works with, and how the filter offers them. */
function openTypesOf({ openTypeAuth = {}, config = {} }: HouseListInit) {
  const { usePrivateMode, usePublicMode, useRushMode } = openTypeAuth;
  const plain = [usePrivateMode && '私盘', usePublicMode && '公盘'].filter((type) => !!type) as string[];
  const withRush = (inSteps: unknown) => [...plain, ...(useRushMode ? (inSteps ? ['全部抢盘', '可抢抢盘'] : ['抢盘']) : [])];
  const count = plain.length + Number(!!useRushMode);
  return {
    sellOpenTypeOptions: withRush(config.enableSellHouseGradualDrop),
    rentOpenTypeOptions: withRush(config.enableRentHouseGradualDrop),
    singleType: count <= 1,
    pureType: count === 2 && !!useRushMode,
  };
}

/** What the listings tab has loaded, shared with its pages and with other areas. */
export const useHouseList = defineStore('houseList', {
  state,
  getters: {
    /** The kinds of list that the user may see. */
    tabs: ({ houseTypes, houseNewAuth }) =>
      [
        { label: '二手房', value: 'sell' as TabType, offered: houseTypes.sell.length > 0 },
        { label: '租房', value: 'rent' as TabType, offered: houseTypes.rent.length > 0 },
        { label: '新房', value: 'new' as TabType, offered: houseNewAuth.visitHouseNew },
      ].filter(({ offered }) => offered),
  },
  actions: {
    isFresh() {
      return this.upDateTime > Date.now();
    },

    /** Loads rights, uses and settings; rejects when that fails. */
    async gethouseListInit(callback?: () => void) {
      const res = await houseListApi.fetchInitData();
      const { auth, mapAuth = {}, houseNewAuth = {}, config = {} } = res;
      const houseTypes = getHouseTypes(auth);
      const upDateTime = Date.now() + freshFor;
      if (!houseTypes.sell.length && !houseTypes.rent.length && !houseNewAuth.visitHouseNew) {
        this.update({ permissionHouse: true, upDateTime });
      } else {
        const first = houseTypes.sell.length ? 'sell' : houseTypes.rent.length ? 'rent' : 'new';
        this.update({
          ...openTypesOf(res),
          isInit: true,
          bizType: this.condition?.bizType ?? (getStorage<TabType>(typeKey) || first),
          permissionHouse: false,
          houseTypes,
          houseNewAuth,
          quickAddHouse: { sell: !!config.quickAddSellHouse, rent: !!config.quickAddRentHouse },
          config,
          auth,
          mapAuth,
          res,
          upDateTime,
        });
        void this.initDistrict();
      }
      callback?.();
    },

    /** Loads the districts of the company's city, and the cities with new houses, if they are missing. */
    async initDistrict() {
      const load = async (key: 'districts' | 'citys', call: () => Promise<Choice[]>) => {
        if (this[key].length > 1) return;
        try {
          this.update({ [key]: [anywhere(), ...(await call())] });
        } catch (error) {
          console.warn(key, error);
        }
      };
      await Promise.all([
        load('districts', async () => asOptions(accepted(await houseListApi.fetchDistrict()).map(({ districtName }) => districtName))),
        load('citys', async () =>
          having(accepted(await houseListApi.fetchCitys()).data, 'cityName').map(({ cityName, cityId }) => ({
            name: cityName,
            value: String(cityId),
          })),
        ),
      ]);
    },

    async getHouseListAccess() {
      const { ok, visitSomeModuleFromPhone } = await houseListApi.fetchVisitAuth();
      if (ok) this.updateHouseListAccess(!!visitSomeModuleFromPhone);
    },

    /** Once for each city. */
    async getDistrictByCity({ cityId }: { cityId: string }) {
      if (this.districtMap[cityId]) return;
      const { data } = accepted(await houseListApi.getDistrictByCity({ cityId }));
      this.districtMap[cityId] = having(data, 'districtName').map(({ districtName, districtId }) => ({
        name: districtName,
        value: String(districtId),
      }));
    },

    /** Once for each district. An empty list is loaded again: it may have been a refusal. */
    async getZoneListByDistrict({ districtName }: { districtName: string }) {
      if (this.zoneMap[districtName]?.length) return;
      const found = accepted(await houseListApi.getZoneListByDistrict(districtName));
      this.zoneMap[districtName] = having(found, 'zoneName').map((zone) => ({
        ...zone,
        district: districtName,
        name: zone.zoneName,
        value: zone.zoneName,
      }));
    },

    /** Passes what a customer looks for to the listings tab; `callback` runs after that. */
    setListCondition({ condition, callback }: { condition: MatchCondition | null; callback?: () => void }) {
      this.update({ condition, ...(condition && this.isInit && { bizType: condition.bizType }) });
      callback?.();
    },

    update(fields: Partial<State>) {
      this.$patch((current) => void Object.assign(current, fields));
      if (fields.bizType) setStorage(typeKey, fields.bizType);
    },
    updateHouseListAccess(houseListAccess: boolean) {
      this.houseListAccess = houseListAccess;
    },

    /** The uses that a filter bar starts with: those chosen last, or the first two that the user may see. */
    usesOf(bizType: BizType) {
      return this.chosenUses[bizType] ?? this.houseTypes[bizType].slice(0, 2).map(({ value }) => value);
    },
  },
});

forgetWithUser(() => removeStorage(typeKey));
