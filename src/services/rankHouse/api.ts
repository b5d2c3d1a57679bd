import type { SharedPage } from '@/services/house/replies';
import type { ShownHouse } from '@/services/share/listingCards';
import { form, json, type Id } from '@/utils/api';
import type { ApiReply } from '@/utils/request';

export type RankKind = 'secondHouse' | 'newHouse';

/** The query of the filter bar; `null` removes an earlier choice. */
export interface RankFields extends Partial<
  Record<'rooms' | 'priceBegin' | 'priceEnd' | 'district' | 'zone' | 'cityId' | 'cityName', string | null>
> {
  houseTypeRanges?: string[];
  areaRanges?: { begin: string; end: string }[];
}

export interface RankCondition extends RankFields {
  type?: number;
  bizType?: RankKind;
}

/** The condition as JSON, with who shares it and in which layout. */
export type RankParam = { param: string };

export const rankApi = {
  getRankList: json<ApiReply<ShownHouse[]>, RankCondition & { current: number }>('/rankingHouse/list.json'),
  saveRankCondition: form<ApiReply<Id>, RankParam>('/rankingHouse/save-param.json'),
  getShareInitData: form<ApiReply<{ shareText?: string; qrCode?: string }>, RankParam>('/rankingHouse/get-share-init-data.json'),
  getShareUrl: form<ApiReply<SharedPage>, RankParam>('/rankingHouse/get-share-url.json'),
};
