/*
 * Defines the requests of the house map and the shapes they exchange. A map starts with
 * `initHouseMap` and a centre, then asks for the estates or projects within a `Region`, and for
 * the homes of a section page by page. `bizType` decides between the two families of paths: 'new'
 * goes to the new-house service, anything else to that for listings.
 */
import type { Place } from '@/platform/location';
import type { ListedHouse } from '@/services/house/disposeShowData';
import type { GivenTag, HouseListInit, HouseTag } from '@/services/houseList';
import { form, json } from '@/utils/api';
import type { ApiReply } from '@/utils/request';

export type MapBizType = 'sell' | 'rent' | 'new';

export interface MapInit extends Pick<HouseListInit, 'openTypeAuth'> {
  auth?: HouseListInit['auth'] & { visitHouseNew?: boolean };
  sellTags?: GivenTag[];
  rentTags?: GivenTag[];
}

/** The south-west and the north-east corner of what a map shows. */
export type Region = Record<`${'min' | 'max'}${'Longitude' | 'Latitude'}`, number>;

/**
 * The template type spells out six optional keys, from `areaBegin` to `unitPriceEnd`. Their values
 * are texts, not numbers.
 */
export interface MapCondition extends Partial<Record<`${'area' | 'totalPrice' | 'unitPrice'}${'Begin' | 'End'}`, string>> {
  orderBy?: number;
  roomRangeList?: string[];
  tagList?: HouseTag[];
  tagIntersection?: boolean;
  priceUnit?: string;
  /** Of projects, joined by commas. */
  status?: string;
}

/** An estate, or a project: that has `houseId`, `section` and what its card shows. */
export interface MapSection extends Partial<Place> {
  sectionId?: number;
  sectionName?: string;
  houseCount?: number;
  avgPrice?: number;
  buildYear?: number;
  houseId?: number;
  section?: string;
  unitPrice?: number;
}

export interface MapHouse extends ListedHouse, Partial<Record<'houseImg' | 'openType' | 'level' | 'keyStatus', string>> {
  houseId: number;
  vrStatus?: number;
  videoStatus?: number;
  groupLook?: boolean;
  top?: number;
}

type OfType = { bizType?: MapBizType };
type RegionQuery = MapCondition & Region & OfType;

/**
 * Only the types are fixed here; `centerAt` and `sectionsAt` still expect a path and then return
 * the request function.
 */
const centerAt = form<ApiReply & Partial<Place>, OfType>;
const sectionsAt = json<ApiReply<MapSection[]>, RegionQuery>;

export const mapApi = {
  initHouseMap: form<ApiReply<MapInit>>('/house/map-init-data.json'),
  // A query without `bizType` takes the path for listings. The query is passed on whole, so
  // `bizType` is sent as well.
  getCenterCoordinate: (query: OfType) =>
    centerAt(query.bizType === 'new' ? '/houseNew/get-center-coordinate.json' : '/house/get-center-coordinate.json')(query),
  getRegionSectionList: (query: RegionQuery) =>
    sectionsAt(query.bizType === 'new' ? '/houseNew/list-map-section.json' : '/house/list-map-section.json')(query),
  getRegionHouseList: json<ApiReply<{ records?: MapHouse[] }>, MapCondition & OfType & { current: number; size: number; section?: string }>(
    '/house/list-map-house.json',
  ),
};
