/*
 * Holds the fixed choices of the customer list's filters: names to show with the values that stand
 * for them, and the scales for area and price. The menus and the text of a saved search both read
 * them, so a changed name shows in both places.
 */
import type { FilterOption } from '@/composables/filter';
import { custRooms } from '@/services/cust/record';
import { asOptions } from '@/utils/choices';

export const anyOr = (names: readonly string[]) => asOptions(['不限', ...names]);

/**
 * `anyOr([])` gives just the choice 不限. The room value '6' reads 5 室以上, and others read as their
 * own number.
 */
export const roomOptions = [...anyOr([]), ...custRooms.map((value) => ({ name: value === '6' ? '5 室以上' : `${value} 室`, value }))];

export const statuses = ['全部', '有效', '无效', '无效-暂缓', '无效-内成交', '无效-外成交', '无效-信息有误', '无效-其他'];

/** The days that each choice asks for. */
export const notFollowDays: Record<string, number> = { 无跟进: 0, 近3日无跟进: 3, 近7日无跟进: 7, 近14日无跟进: 14, 近30日无跟进: 30 };

/**
 * The names are the keys because an object lists number-like keys in ascending order; keyed by
 * value, this order would be lost.
 */
export const lookOptions = Object.entries({ 有带看: '4', 一看: '1', 二看: '2', 复看: '3', 未带看: '0' }).map(([name, value]) => ({
  name,
  value,
}));

/**
 * Named because menus.ts removes this order for users who may not see visits.
 */
export const byLatestLook = '9';

export const orderByRanges: FilterOption[] = [
  { name: '按最新录入时间', value: '1' },
  { name: '按最早录入时间', value: '11' },
  { name: '按最近带看时间', value: byLatestLook },
  { name: '按最近互动时间', value: '10' },
  { name: '带看次数从多到少', value: '5' },
  { name: '带看次数从少到多', value: '6' },
  { name: '客源等级', value: '2' },
  { name: '维护人跟进时间由近到远', value: '3' },
  { name: '维护人跟进时间由远到近', value: '4' },
  { name: '全员跟进时间由近到远', value: '7' },
  { name: '全员跟进时间由远到近', value: '8' },
];

/**
 * A saved order may be a number or text: 11 and '11' both find 按最早录入时间. An unknown one gives
 * undefined.
 */
export const orderName = (orderBy: unknown) => orderByRanges.find(({ value }) => value === String(orderBy))?.name;

/** What a menu of two bounds asks for, and the bounds that it offers. */
export interface BoundsScale {
  name: string;
  unit: string;
  words: Record<'begin' | 'end', string>;
  /**
   * The lower and upper bounds offered. The two lists may differ in length, so their positions do
   * not match up.
   */
  begin: number[];
  end: number[];
}

export const areaScale: BoundsScale = {
  name: '面积',
  unit: 'm²',
  words: { begin: '最小面积', end: '最大面积' },
  begin: [0, 50, 60, 70, 80, 90, 100, 120, 140, 160],
  end: [0, 70, 90, 100, 120, 140, 160, 180, 200],
};

/**
 * Keyed by the kind of business, since a purchase is priced in 万 in total and a rent in yuan a
 * month.
 */
export const priceScales: Record<'buy' | 'findRent', BoundsScale> = {
  buy: {
    name: '总价',
    unit: '万',
    words: { begin: '最低总价', end: '最高总价' },
    begin: [0, 25, 50, 75, 100, 125, 150, 175, 200, 250],
    end: [25, 50, 75, 100, 125, 150, 175, 200, 250],
  },
  findRent: {
    name: '租金',
    unit: '元/月',
    words: { begin: '最低租金', end: '最高租金' },
    begin: [0, 1000, 1200, 1500, 2000, 3000, 5000, 7000, 10000, 13000],
    end: [1000, 2000, 3000, 5000, 7000, 10000, 13000, 16000, 19000],
  },
};
