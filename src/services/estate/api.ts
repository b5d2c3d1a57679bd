/*
 * Declares the calls for estates, their buildings and rooms, and schools, as three objects of
 * typed functions. A builder from `@/utils/api` makes each entry from a path, and the type
 * arguments state the reply and what the caller passes. Where these are a tuple, the values go by
 * position and the names after the path must stand in the same order: `listZone` takes the zone
 * before the district. The other entries with parameters take one object.
 */
import type { Paging } from '@/composables/pagedList';
import { form, json, list, wholeJson, type Id } from '@/utils/api';
import type { ApiReply } from '@/utils/request';
import type { Block, Cell, CellFacts, Layout, School, Section, SectionFacts, SectionHouse, Unit, Zone } from './records';

/**
 * The rows lie under `data.records` and may be missing, so callers need a fallback for an absent
 * list.
 */
type Records<Row> = ApiReply<{ records?: Row[] }>;

export type SectionSortKey = 'orderBySectionSpell' | 'orderByBuildYear' | 'orderByAvgPrice';

/**
 * The column to sort by is itself a key of the request, with the direction as its value, for
 * example `orderByAvgPrice: 'DESC'`. All three keys are optional, so the type does not stop a
 * caller from setting several at once; clear the old one when the order changes.
 */
export interface SectionCondition extends Partial<Record<SectionSortKey, 'ASC' | 'DESC'>> {
  /** Whole districts, and zones. */
  positionIn?: { districtName: string; zoneName?: string }[];
  /**
   * An empty string is allowed beside a number, so a test for undefined alone does not tell
   * whether a filter is set.
   */
  filter?: number | '';
  sectionType?: string;
  orderBy?: number;
}

/**
 * `searchStr` is required, so a search without text still has to pass an empty string.
 */
export interface SchoolCondition {
  searchStr: string;
  /** Without a district the whole city is meant. */
  districtList?: { cityId: Id; district?: string }[];
  type?: string;
}

interface SharedPage {
  url?: string;
  title?: string;
  description?: string;
  thumb_url?: string;
}

/**
 * Makes a call whose single argument is sent as `sectionId`. The caller names the reply type, and
 * nothing compares it with the real reply at run time.
 */
const aboutSection = <Reply>(path: string) => form<Reply, [sectionId: Id]>(path, 'sectionId');

/** What entry forms look up. Buildings, units, rooms, districts and zones come as bare lists. */
export const placeApi = {
  listSection: form<Records<Section>, [sectionName: string]>('/section/searchSectionList.json', 'sectionName'),
  searchSectionById: aboutSection<ApiReply & { section?: Section }>('/section/searchSectionById.json'),
  getBuildYear: aboutSection<ApiReply<{ buildYear?: number }>>('/section/get-for-save-house.json'),
  listBlock: list<Block[], [sectionId: Id]>('/section/listSectionBlockBySectionId.json', 'sectionId'),
  listUnitsByBlockNo: list<Unit[], [sectionId: Id, blockNo: string]>('/section/listUnit.json', 'sectionId', 'blockNo'),
  listCellsByBlockNo: list<Cell[], [sectionId: Id, blockNo: string, unitNo?: string | null]>(
    '/section/listCells.json',
    'sectionId',
    'blockNo',
    'unitNo',
  ),
  listDistrict: list<{ districtName?: string }[], [district: string]>('/district/listDistrictByPage', 'district'),
  listZone: list<{ zoneName?: string }[], [zone: string, district?: string]>('/zone/listZoneByPage', 'zone', 'district'),
};

/**
 * Replies differ in where their content stands: `searchSection` has `searchRes` beside `data`, and
 * `getSectionDetail` has the facts in `data` but `bizTypeMap` and `newKeHouse` beside it.
 * `listDistrict` is not the one of `placeApi`: it takes no search text, and its list stands in
 * `data` instead of coming bare.
 */
export const sectionApi = {
  listDistrict: form<ApiReply<{ districtName?: string }[]>>('/district/listDistrict.json'),
  searchZoneList: form<ApiReply<Zone[]>, { districtName: string }>('/zone/searchZoneList.json'),
  searchSection: json<ApiReply & { searchRes?: string[] }, { searchStr: string; bizType?: string; size: number; houseType: string[] }>(
    '/house/search-section.json',
  ),
  getSectionList: json<Records<Section>, SectionCondition & Paging>('/section/list.json'),
  getSectionListByName: form<Records<Section>, Paging & { sectionName: string }>('/section/list-by-name.json'),

  getSectionDetail: aboutSection<ApiReply<SectionFacts> & { bizTypeMap?: { sell?: number; rent?: number }; newKeHouse?: boolean }>(
    '/section/detailSection.json',
  ),
  getSectionImgs: aboutSection<ApiReply<{ vr?: string; list?: { url?: string }[] }>>('/section/sectionImgList.json'),
  getSectionHouses: aboutSection<ApiReply<{ sellList?: SectionHouse[]; rentList?: SectionHouse[] }>>(
    '/section/get-section-house-data.json',
  ),
  getSectionLayouts: aboutSection<ApiReply<Layout[]>>('/section/sectionLayoutList.json'),
  getSectionSchools: form<Records<School>, { sectionId: Id; type?: string }>('/school/list-mapperd-section.json'),
  getXcxUrlLink: aboutSection<ApiReply<string>>('/section/get-xcx-url-link.json'),
  getShareUrl: aboutSection<ApiReply<SharedPage>>('/section/get-share-url.json'),

  getBlocks: aboutSection<ApiReply<{ blocks?: Block[] }>>('/section/list-blocks.json'),
  /** `cellMap` holds the rooms by the id of their unit. */
  getUnitsAndCells: form<ApiReply<{ units?: Unit[]; cellMap?: Record<string, Cell[]> }>, { sectionId: Id; blockId: Id }>(
    '/section/list-units-and-cells.json',
  ),
  getCellDetail: form<ApiReply<CellFacts>, { sectionId: Id; cellId: Id }>('/section/get-cell-detail.json'),
};

/**
 * Districts are asked for per city, so `listDistrictFromSchool` needs a `cityId`, which
 * `listCitiesFromSchool` supplies; its names come in `districtList`, beside `data`.
 * `searchSchoolSection` takes the page number as `current` but no page size.
 */
export const schoolApi = {
  getSchoolManageList: wholeJson<Records<School>, SchoolCondition & Paging>('/school/list-school-for-manage.json'),
  listCitiesFromSchool: form<ApiReply<{ cityId: number; cityName?: string }[]>>('/school/list-cities-from-school.json'),
  listDistrictFromSchool: form<ApiReply & { districtList?: string[] }, { cityId: Id }>('/school/list-district-from-school.json'),
  searchSchoolSection: form<Records<Section>, { current: number; schoolId: Id }>('/section/list-mapperd-school.json'),
};
