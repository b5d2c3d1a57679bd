import dayjs from 'dayjs';
import type { Gathered } from '@/services/houseColect/api';
import { isEmpty } from '@/utils/emptiness';

/** By their ids; a colour is the name of a token. */
export const tagTypeList = [
  { label: '已转入', color: 'accent' },
  { label: '中介', color: 'warning' },
  { label: '虚假', color: 'text-second' },
  { label: '已售', color: 'success' },
  { label: '已租', color: 'success' },
  { label: '无意向', color: 'text-second' },
  { label: '可疑', color: 'warning' },
  { label: '重复', color: 'text-second' },
  { label: '新上', color: 'danger' },
];

/** "新上" is not stored: an entry without a mark shows it on its first day. */
export function tagOf({ tagType, createTime }: Gathered) {
  if (!isEmpty(tagType)) return tagTypeList[Number(tagType)];
  return createTime && dayjs(createTime).isAfter(dayjs().subtract(24, 'hour')) ? tagTypeList.at(-1) : undefined;
}

export const isConverted = ({ tagType }: Gathered) => String(tagType) === '0';

const tagMapper: Record<string, number[] | undefined> = { sell: [1, 3, 5], rent: [1, 4, 5] };

export const marksFor = ({ bizType = 'sell' }: Gathered) =>
  (tagMapper[bizType] ?? [1, 5]).map((id) => ({ label: tagTypeList[id]!.label, value: String(id) }));

export const isSale = (bizType?: string) => bizType === 'sell' || bizType === 'wantSell';

export function priceOf({ bizType, price, priceStr = '面议' }: Gathered) {
  if (isSale(bizType)) return price ? `${price}万` : '面议';
  return price ? `${price}元/月` : priceStr;
}

export const timeOf = ({ updateTime, createTime = '-' }: Gathered, byUpdate = true) =>
  byUpdate && updateTime ? `${updateTime}更新` : `${createTime}发布`;
