/*
 * Defines the requests behind the house list and its filters, with the types of their queries and
 * replies. Members of `houseListApi` that are not bare calls add a small step: `fetchInitData`
 * merges the start data with the user's scopes, `getHouseListFieldMap` rewrites the uses first,
 * and `addShareLog` picks its path by the kind of house. Searching and counting take the same
 * `HouseCondition`, so one condition object can serve both; new-house projects have their own. The
 * module keeps no state.
 */
import { form, list, wholeJson, type Id } from '@/utils/api';
import type { ApiReply } from '@/utils/request';
import type { ListedHouse } from '@/services/house/disposeShowData';
import type { HouseCondition, ProjectCondition } from './condition';
import type { CorpSwitch, Granted, HouseRight } from '@/services/account/rights';

export type BizType = 'sell' | 'rent';

/** The company's configuration of one listing field. */
export interface FieldConfig {
  enabled?: boolean;
  /**
   * Both a missing list and null can arrive, so readers have to cover the two cases.
   */
  optionList?: string[] | null;
  /** The company's own name for the field. */
  fieldName?: string;
}
/**
 * `undefined` is part of the value type so that looking up a field the company has not configured
 * must be checked before use.
 */
export type FieldMap = Record<string, FieldConfig | undefined>;

/** What listings can be marked with. */
export interface HouseTag {
  tag: string;
  tagType: string;
}

/** A tag as the service lists it. */
export type GivenTag = Pick<HouseTag, 'tagType'> & { tag?: string };

/** How far a list may reach: the whole company, the own store … */
export interface UserRange {
  name?: string;
  level?: number | string;
}

export interface HouseRow extends ListedHouse {
  houseId: number;
  houseType: string;
}

/**
 * The rows come in `page`, next to the payload described by the type argument and not inside it.
 */
interface HousePage extends ApiReply<{ searchByPrivateCellTip?: string; empty?: boolean }> {
  page?: { records?: HouseRow[] };
}

export interface NewHouseRow {
  houseId: number;
  section?: string;
}

export interface School {
  schoolId: number;
  name?: string;
  /** 幼儿园, 小学 or 中学. */
  type: string;
}

export interface Department {
  deptId: number;
  deptName?: string;
  /** How many departments lie beneath it. */
  count?: number;
}

type Rights = Granted<HouseRight>;

export interface HouseListInit extends ApiReply {
  auth?: { sell?: Rights; rent?: Rights };
  mapAuth?: { findHouseInTheMap?: boolean };
  houseNewAuth?: { addHouseNew?: boolean; visitHouseNew?: boolean };
  openTypeAuth?: { usePrivateMode?: boolean; usePublicMode?: boolean; useRushMode?: boolean };
  config?: Granted<CorpSwitch>;
  /**
   * Optional in the raw reply, but `fetchInitData` always fills it, with an empty array if need
   * be.
   */
  rangeList?: UserRange[];
}

/** Units are loaded for one building. */
interface DoorQuery {
  section?: string;
  keyword: string;
  /**
   * The block query runs before a block is known, so this stays optional; the unit query is the
   * one that narrows by it.
   */
  blockNo?: string;
}

const fetchInit = form<HouseListInit>('/house/get-house-list-init-data.json');
/**
 * The bare call, which can reject. The method of the same name in `houseListApi` wraps it; inside
 * that method the name still means this constant, so it does not call itself.
 */
export const listUserRange = form<ApiReply & { rangeList?: UserRange[] }>('/house/list-user-range.json');
const fetchFieldMap = form<
  ApiReply & { fieldMap?: FieldMap; tags?: { optionList?: GivenTag[] } },
  { bizType: string; houseTypeRanges: string }
>('/field-config/get-field-map-with-tags.json');

/** For the service, self-built homes are villas. */
const asServiceUses = (uses: string[]) =>
  uses.includes('自建房') ? [...new Set([...uses.filter((use) => use !== '自建房'), '别墅'])] : uses;

export const houseListApi = {
  fetchVisitAuth: form<ApiReply & { visitSomeModuleFromPhone?: boolean }>('/auth/visitSomePhoneModule.json'),

  /** The data for the start of the tab. It starts even if the scopes could not be loaded. */
  async fetchInitData(): Promise<HouseListInit> {
    // Both requests run at once. The scopes go through the wrapped method, so only a rejection of
    // `fetchInit` can make `Promise.all` reject.
    const [init, range] = await Promise.all([fetchInit(), houseListApi.listUserRange()]);
    // A reply that is not `ok` is thrown as it is, so callers catch a reply object here and not an
    // `Error`.
    if (!init.ok) throw init;
    // Later spreads win: fields of a good scope reply replace those of the same name in `init`,
    // while a failed one spreads `false`, which adds nothing. `rangeList` comes last and is then
    // [], even if `init` brought a list of its own.
    return { ...init, ...(range.ok && range), rangeList: (range.ok && range.rangeList) || [] };
  },

  /** Never rejects: after a failure, the reply is not `ok`. */
  listUserRange: (): Promise<Partial<ApiReply> & { rangeList?: UserRange[] }> =>
    listUserRange().catch((error: unknown) => ({ ok: false, msg: error as string })),

  // The uses are sent as one text joined by commas. ['住宅', '自建房'] becomes "住宅,别墅"; if '别墅' was
  // chosen too, the set keeps it from being sent twice.
  getHouseListFieldMap: (uses: string[], bizType: string) => fetchFieldMap({ bizType, houseTypeRanges: asServiceUses(uses).join() }),

  fetchDistrict: list<{ districtName?: string }[]>('/dict/getDistrict'),
  fetchCitys: form<ApiReply<{ cityName?: string; cityId: number }[]>>('/houseNew/list-house-new-city.json'),
  // Asks for a single page of up to 999 schools; no further page is requested.
  getSchoolListByType: (type: string) =>
    form<ApiReply<{ records?: School[] }>, { size: number; type: string }>('/school/list-for-search.json')({ size: 999, type }),
  getZoneListByDistrict: list<{ zoneName?: string; district?: string }[], [district: string]>('/zone/getZoneListByDistrict', 'district'),
  getDistrictByCity: form<ApiReply<{ districtName?: string; districtId: number }[]>, { cityId: string }>(
    '/newDistrict/list-district-by-city.json',
  ),

  getHouseList: wholeJson<HousePage, HouseCondition>('/house/pc-list-by-condition.json'),
  countHouseList: wholeJson<ApiReply<number>, HouseCondition>('/house/count-house-list.json'),
  getNewHouseList: wholeJson<ApiReply<{ records?: NewHouseRow[] }>, ProjectCondition>('/houseNew/list-house-new.json'),

  searchSection: wholeJson<
    ApiReply<{ searchType?: string; list?: { section?: string; address?: string }[] }>,
    { searchStr: string; houseType?: string[]; bizType?: string }
  >('/house/list-section-or-address.json'),
  searchNewSection: form<ApiReply<string[]>, [sectionName: string]>('/houseNew/list-house-new-section.json', 'sectionName'),
  listBlockNo: form<ApiReply<string[]>, DoorQuery>('/house/list-blockNo-by-section.json'),
  listUnitNo: form<ApiReply<string[]>, DoorQuery>('/house/list-unitNo-by-section-and-blockNo.json'),

  listOrgByDeptId: form<ApiReply & { deptList?: Department[] }, [deptId?: Id]>('/dept/list-org-by-dept-id.json', 'deptId'),

  // The path depends on the argument, so the request function is built anew on each call and used
  // at once.
  addShareLog: (isNewHouse: boolean, share: object) =>
    form<ApiReply, [share: object]>(isNewHouse ? '/houseNewBatchShareLog/add-share-log.json' : '/houseBatchShareLog/add-share-log.json')(
      share,
    ),
};
