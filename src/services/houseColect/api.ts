/*
 * Describes the offers and requests gathered from outside portals and the calls that list, open
 * and mark them. A city from the initial data supplies the `cityId` for the district and list
 * queries. A record's `id` then leads to its detail and its mark.
 */
import { form, unread, wholeJson, type Id } from '@/utils/api';
import type { ApiReply } from '@/utils/request';

export type GatherBizType = 'sell' | 'rent' | 'wantSell' | 'wantRent';

/**
 * These texts and those of `DetailTexts` are all optional in `Gathered`, so one type serves both
 * the list and the detail reply; code that reads them must allow for gaps.
 */
type Texts = 'houseType' | 'title' | 'districtName' | 'caseName' | 'room' | 'priceStr' | 'createTime' | 'updateTime';
type DetailTexts = 'floor' | 'toward' | 'fitType' | 'tel';

/** An offer or a request that was published on an outside portal. */
export interface Gathered
  extends Partial<Record<Texts | DetailTexts, string>>, Partial<Record<'buildArea' | 'price' | 'unitPrice', number>> {
  id: number;
  bizType?: GatherBizType;
  /** The zone's name. */
  area?: string;
  /** Its mark; 0 once it has been converted. */
  tagType?: number | string;
}

/**
 * Comes in the reply's own `detail` field, beside the record and not within it.
 */
export interface GatherDetail {
  description?: string;
  imgList?: string[];
}

/** What the filter bar asks for; `null` where nothing is chosen. */
export interface GatherFields extends Record<'areaBegin' | 'areaEnd' | 'totalPriceBegin' | 'totalPriceEnd', string | null> {
  /**
   * Unlike the filters below, this and `orderBy` cannot be `null`. No field here may be left out
   * either: an unused filter has to be given as `null`.
   */
  bizType: string;
  orderBy: string;
  /**
   * Each place needs both names, district and zone.
   */
  positionIn: { districtName: string; zoneName: string }[] | null;
  filterType: string[] | null;
  houseTypeRanges: string[] | null;
  roomRanges: string[] | null;
}

export interface GatherSearch {
  searchStr: string;
  /** "section" or "title". */
  searchType: string;
}

interface City {
  cityId: Id;
  cityName?: string;
}

/**
 * The list query merges filter fields, search text, city and page number into one flat object, so
 * their names must not clash. The detail call takes the record's key as `id`, while the two mark
 * calls take it as `gatherId`.
 */
export const gatherApi = {
  getGatherListInitData: form<ApiReply<{ cityList?: City[]; defaultCity?: City }>>('/gatherData/get-gather-list-init-data.json'),
  getGatherListDistrict: form<
    ApiReply & { districtList?: { districtName?: string }[]; zoneList?: { zoneName?: string }[] },
    { cityId: Id; district?: string }
  >('/gatherData/get-gather-list-district.json'),
  getHouseListByConditions: wholeJson<
    ApiReply & { page?: { records?: Gathered[] } },
    GatherFields & GatherSearch & { cityId: Id; current: number }
  >('/gatherData/list-gather-data-by-conditions.json'),
  listGatherSection: form<ApiReply<string[]>, { section: string; cityId?: Id }>('/gatherData/list-gather-section.json'),
  getGatherDetail: form<ApiReply<Gathered> & { detail?: GatherDetail }, { id: Id }>('/gatherData/get-gather-detail.json'),
  markGatherData: unread<ApiReply, { gatherId: Id; type: string }>('/gatherData/mark-gather-data.json'),
  markGatherClear: unread<ApiReply, { gatherId: Id }>('/gatherData/clear-gather-tag-data.json'),
  getQuickAddAuth: form<ApiReply<{ quickAddSellHouse?: boolean; quickAddRentHouse?: boolean }>>('/auth/get-quickAddHouse-auth.json'),
  getVelmoraStatisticsData: form<ApiReply<Partial<Record<'coreNetNum' | 'trueHouseNum' | 'fakeHouseNum', number | string>>>>(
    '/gatherData/get-velmora-statistics-data.json',
  ),
};
