import { form, json } from '@/utils/api';
import type { ApiReply } from '@/utils/request';
import type { ListedHouse } from '@/services/house/disposeShowData';

export type BizType = 'sell' | 'rent';

/** The company's configuration of one listing field. */
export interface FieldConfig {
  enabled?: boolean;
  optionList?: string[] | null;
  /** The company's own name for the field. */
  fieldName?: string;
}
export type FieldMap = Record<string, FieldConfig | undefined>;

export interface HouseTag {
  tag: string;
  tagType: string;
}

/** How far a list may reach: the whole company, the own store … */
export interface UserRange {
  name: string;
  level: number | string;
}

/** A list query; the filter bars know its fields. */
export type HouseCondition = Record<string, unknown>;

export interface HouseRow extends ListedHouse {
  houseId: number;
  houseType: string;
}

interface HousePage extends ApiReply<{ searchByPrivateCellTip?: string; empty?: boolean } | undefined> {
  page?: { records?: HouseRow[] };
}

export interface NewHouseRow {
  houseId: number;
  section?: string;
}

export interface School {
  schoolId: number;
  name: string;
  /** 幼儿园, 小学 or 中学. */
  type: string;
}

export interface Department {
  deptId: number;
  deptName: string;
  /** How many departments lie beneath it. */
  count: number;
}

type Rights = Partial<Record<string, boolean>>;

export interface HouseListInit extends ApiReply {
  auth: { sell?: Rights; rent?: Rights };
  mapAuth?: { findHouseInTheMap?: boolean };
  houseNewAuth?: { addHouseNew: boolean; visitHouseNew: boolean };
  openTypeAuth?: { usePrivateMode?: boolean; usePublicMode?: boolean; useRushMode?: boolean };
  // eslint-disable-next-line @typescript-eslint/no-explicit-any -- the company's settings as answered
  config?: Record<string, any>;
  rangeList: UserRange[];
}

const fetchInit = form<HouseListInit>('/house/get-house-list-init-data.json');
const fetchRange = form<ApiReply & { rangeList?: UserRange[] }>('/house/list-user-range.json');
const fetchFieldMap = form<ApiReply & { fieldMap?: FieldMap; tags?: { optionList?: HouseTag[] } }>(
  '/field-config/get-field-map-with-tags.json',
);

/** These endpoints tell an empty field (null) from one that is not asked for, so the record goes as it is. */
function record<Reply>(path: string) {
  const call = json<Reply, [text: string]>(path);
  return (fields: object = {}) => call(JSON.stringify(fields));
}

/** The service knows self-built homes as villas. */
const asServiceUses = (uses: string[]) =>
  uses.includes('自建房') ? [...new Set([...uses.filter((use) => use !== '自建房'), '别墅'])] : uses;

export const houseListApi = {
  fetchVisitAuth: form<ApiReply & { visitSomeModuleFromPhone?: boolean }>('/auth/visitSomePhoneModule.json'),

  /** What the tab starts with. Without the scopes it still starts. */
  async fetchInitData(): Promise<HouseListInit> {
    const [init, range] = await Promise.all([fetchInit(), houseListApi.listUserRange()]);
    if (!init.ok) throw init;
    return { ...init, ...(range.ok && range), rangeList: (range.ok && range.rangeList) || [] };
  },

  /** Never rejects: a failure is a reply that is not `ok`. */
  listUserRange: (): Promise<Partial<ApiReply> & { rangeList?: UserRange[] }> =>
    fetchRange().catch((error: unknown) => ({ ok: false, msg: error as string })),

  getHouseListFieldMap: (uses: string[], bizType: string) => fetchFieldMap({ bizType, houseTypeRanges: asServiceUses(uses).join() }),

  fetchDistrict: form<{ districtName: string }[]>('/dict/getDistrict'),
  fetchCitys: form<ApiReply<{ cityName: string; cityId: number }[]>>('/houseNew/list-house-new-city.json'),
  getSchoolListByType: (type: string) => form<ApiReply<{ records?: School[] }>>('/school/list-for-search.json')({ size: 999, type }),
  getZoneListByDistrict: form<{ zoneName: string; district?: string }[], [district: string]>('/zone/getZoneListByDistrict', 'district'),
  getDistrictByCity: form<ApiReply<{ districtName: string; districtId: number }[] | undefined>, [city: { cityId: string }]>(
    '/newDistrict/list-district-by-city.json',
  ),

  getHouseList: record<HousePage>('/house/pc-list-by-condition.json'),
  countHouseList: record<ApiReply<number>>('/house/count-house-list.json'),
  getNewHouseList: record<ApiReply<{ records?: NewHouseRow[] } | undefined>>('/houseNew/list-house-new.json'),

  searchSection: record<ApiReply<{ searchType: string; list?: { section: string; address: string }[] } | undefined>>(
    '/house/list-section-or-address.json',
  ),
  searchNewSection: form<ApiReply<string[] | undefined>, [sectionName: string]>('/houseNew/list-house-new-section.json', 'sectionName'),
  listBlockNo: form<ApiReply<string[] | undefined>>('/house/list-blockNo-by-section.json'),
  listUnitNo: form<ApiReply<string[] | undefined>>('/house/list-unitNo-by-section-and-blockNo.json'),

  listOrgByDeptId: form<ApiReply & { deptList?: Department[] }, [deptId?: string | number]>('/dept/list-org-by-dept-id.json', 'deptId'),
  searchAgent: form<ApiReply & { userList?: { userId: number; userName: string; avatarUrl?: string }[] }>('/user/search-user-by-name.json'),

  addShareLog: (isNewHouse: boolean, share: object) =>
    form(isNewHouse ? '/houseNewBatchShareLog/add-share-log.json' : '/houseBatchShareLog/add-share-log.json')(share),
};
