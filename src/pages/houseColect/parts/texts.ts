/*
 * Derives the tag, price and time texts of a gathered entry, and the marks that can be set on it.
 * `tagTypeList` is the shared source of labels, which the filter bar also uses.
 */
import dayjs from 'dayjs';
import type { Gathered } from '@/services/houseColect/api';
import { isEmpty } from '@/utils/emptiness';

/** By the ids that the service stores; a colour is the name of a token. */
export const tagTypeList: Record<number, { label: string; color: string }> = {
  0: { label: '已转入', color: 'accent' },
  1: { label: '中介', color: 'warning' },
  2: { label: '虚假', color: 'text-second' },
  3: { label: '已售', color: 'success' },
  4: { label: '已租', color: 'success' },
  5: { label: '无意向', color: 'text-second' },
  6: { label: '可疑', color: 'warning' },
  7: { label: '重复', color: 'text-second' },
  8: { label: '新上', color: 'danger' },
};

/** "新上" is not stored: an entry without a mark shows it on its first day. */
export function tagOf({ tagType, createTime }: Gathered) {
  // `Number` lets 0 and '0' find the same tag. An unknown id gives undefined and does not reach
  // the check of age below.
  if (!isEmpty(tagType)) return tagTypeList[Number(tagType)];
  return createTime && dayjs(createTime).isAfter(dayjs().subtract(24, 'hour')) ? tagTypeList[8] : undefined;
}

export const isConverted = ({ tagType }: Gathered) => String(tagType) === '0';

/**
 * Ids from `tagTypeList`: a sale can be marked as sold (3) and a rental as let (4). Other kinds
 * get only 1 and 5.
 */
const tagMapper: Record<string, number[] | undefined> = { sell: [1, 3, 5], rent: [1, 4, 5] };

export const marksFor = ({ bizType = 'sell' }: Gathered) =>
  (tagMapper[bizType] ?? [1, 5]).map((id) => ({ label: tagTypeList[id]!.label, value: String(id) }));

export const isSale = (bizType?: string) => bizType === 'sell' || bizType === 'wantSell';

/**
 * The default of `priceStr` applies only when it is undefined; null or an empty text would be
 * returned as it is.
 */
export function priceOf({ bizType, price, priceStr = '面议' }: Gathered) {
  if (isSale(bizType)) return price ? `${price}万` : '面议';
  return price ? `${price}元/月` : priceStr;
}

/**
 * Without an `updateTime`, the time of creation is shown even if `byUpdate` is true.
 */
export const timeOf = ({ updateTime, createTime = '-' }: Gathered, byUpdate = true) =>
  byUpdate && updateTime ? `${updateTime}更新` : `${createTime}发布`;
