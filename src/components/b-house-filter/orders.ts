/*
 * Holds one list of sort orders and narrows it to those that suit the uses, the business type and
 * the company's ranking. A value is unique only after that narrowing: '2' sorts by total price for
 * a sale but by rent for a rental, so names have to be looked up in the result of `createOrderBy`.
 */
import type { BizType } from '@/services/houseList';
import type { FilterOption } from '@/composables/filter';

interface Order extends FilterOption {
  only?: BizType;
  /**
   * Without it an order suits all uses.
   */
  fits?: (uses: string[]) => boolean;
  /** Needs the company's ranking by points. */
  points?: boolean;
}

/** In the order in which they are offered. */
const orders: Order[] = [
  { name: '按最新挂牌时间排序', value: '0' },
  { name: '房源分由高到低', value: '18', only: 'sell', points: true, fits: (uses) => uses.join() === '住宅' },
  { name: '按等级排序', value: '1' },
  { name: '按最新改价排序', value: '16' },
  { name: '按到期时间排序', value: '15', only: 'rent' },
  { name: '按小区名称排序', value: '14' },
  { name: '收藏从多到少', value: '17' },
  { name: '总价从高到低', value: '2', only: 'sell' },
  { name: '总价从低到高', value: '3', only: 'sell' },
  { name: '租金从高到低', value: '2', only: 'rent' },
  { name: '租金从低到高', value: '3', only: 'rent' },
  { name: '单价从高到低', value: '4', only: 'sell' },
  { name: '单价从低到高', value: '5', only: 'sell' },
  { name: '面积从大到小', value: '6' },
  { name: '面积从小到大', value: '7' },
  { name: '维护人跟进时间由近到远', value: '8' },
  { name: '维护人跟进时间由远到近', value: '9' },
  { name: '全员跟进时间由近到远', value: '12' },
  { name: '全员跟进时间由远到近', value: '13' },
  ...[
    { name: '层数从低到高', value: '10' },
    { name: '层数从高到低', value: '11' },
  ].map((order) => ({ ...order, fits: (uses: string[]) => uses.length !== 2 || !uses.includes('车位') || !uses.includes('土地') })),
];

/**
 * The first order carries no condition, so the result is never empty, and `order.text` in own.ts
 * falls back on that first entry. The conditions are stripped from what is returned.
 */
export const createOrderBy = (uses: string[], bizType: BizType, enableHousePoint?: boolean): FilterOption[] =>
  orders
    .filter(({ only, fits, points }) => (!only || only === bizType) && (!points || enableHousePoint) && (fits?.(uses) ?? true))
    .map(({ name, value }) => ({ name, value }));
