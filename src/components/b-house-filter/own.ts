/*
 * Defines how single fields behave through their whole life: the default, the part of the query,
 * what a saved search keeps, how that is read back and how it is put into words. `save` gets the
 * field's value and also the finished query, so a kind can store either. A `restore` that yields
 * undefined makes the caller use `empty`.
 */
import { everyUse } from '@/services/house/uses';
import type { HouseCondition } from '@/services/houseList/condition';
import { isEmpty } from '@/utils/emptiness';
import { daysOf } from '@/utils/periods';
import { rangeText } from '@/utils/rangeText';
import { openRange, type Range } from '@/composables/filter';
import { filled, one, pair, type Context, type Kind } from './kinds';
import { createOrderBy } from './orders';

/** The kinds of value that no other field shares. */

export const price: Kind<Range> = {
  empty: ({ bizType }) => openRange(bizType === 'rent' ? '元/月' : undefined),
  query: ({ begin, end, unit }): HouseCondition => ({ totalPriceBegin: begin, totalPriceEnd: end, ...(unit && { priceUnit: unit }) }),
  // Only the bounds decide whether a price is kept, since a rental has a unit even when no price
  // is entered.
  save: ({ begin, end, unit }) => ({ totalPrice: filled({ begin, end }) && { begin, end, unit } }),
  // A saved unit counts only for rentals. Numeric bounds become strings, 2000 to "2000", and a
  // missing one becomes ''.
  restore: ({ totalPrice }, { bizType }) =>
    totalPrice && {
      ...openRange(bizType === 'rent' ? totalPrice.unit || '元/月' : undefined),
      begin: String(totalPrice.begin ?? ''),
      end: String(totalPrice.end ?? ''),
    },
  text: ({ totalPrice }, bizType) =>
    totalPrice ? rangeText(totalPrice.begin, totalPrice.end, bizType === 'sell' ? '万' : totalPrice.unit || '元/月') : '',
};

export const floor: Kind<Range> = {
  ...pair('floor', '层'),
  query: ({ begin, end, chosen }): HouseCondition => ({ floorBegin: begin, floorEnd: end, floorList: chosen.length ? chosen : null }),
  // Reads the query instead of the value, because a half-typed "-" has already been blanked there.
  save: (_, { floorBegin, floorEnd, floorList }) => ({ floor: filled({ floorBegin, floorEnd, floorList }) }),
  restore({ floor: saved }) {
    if (!saved) return undefined;
    const [begin, end] = [saved.floorBegin ?? '', saved.floorEnd ?? ''];
    // Typed bounds win over presets: a saved begin of 3 beside ['top'] restores with nothing
    // chosen.
    return { begin, end, chosen: begin === '' && end === '' ? (saved.floorList ?? []) : [] };
  },
  text({ floor: saved }) {
    if (!saved) return '';
    const names = { '1': '1层', top: '顶层' };
    return rangeText(saved.floorBegin, saved.floorEnd, '层') || (saved.floorList ?? []).map((one) => names[one]).join('、');
  },
};

/** Floors are whole numbers from -9 upward without 0. A single "-" is allowed, as the user is still typing. */
export function floorRule(text: string) {
  // Has to come before the conversion, as `Number('-')` is NaN and would erase the sign being
  // typed.
  if (text === '-') return text;
  // Cuts toward zero, then applies the lower limit: "12.8" gives 12 and "-15" gives -9. "0.4" ends
  // as 0 and "abc" as NaN; both are falsy and give ''.
  const number = Math.max(-9, Math.trunc(Number(text)));
  return number ? String(number) : '';
}

const checks: Record<string, boolean> = { 有核验编码: true, 无核验编码: false };
/**
 * Filter values on the left, the wording used in saved searches on the right. Values without an
 * entry are saved as they are.
 */
const savedTrusts: Record<string, string> = { 速销: '速销委托', 独家: '独家委托' };

/** Kinds of entrustment, and whether the listing was verified. */
export const trust: Kind<string[]> = {
  ...one('trustType'),
  // Both keys are set in either case, so a choice about verification clears the entrustment and
  // the other way round. With nothing chosen they are '' and null.
  query: ([value = '']): HouseCondition =>
    value in checks ? { trustType: '', checkStatus: checks[value] } : { trustType: value, checkStatus: null },
  save: ([value = '']) => ({ trustType: savedTrusts[value] ?? value }),
  restore: ({ trustType }) =>
    trustType ? [Object.keys(savedTrusts).find((value) => savedTrusts[value] === trustType) ?? trustType] : undefined,
};

/** When the listing was entered; not kept in saved searches. */
export const createTime: Kind<Range> = {
  empty: () => openRange(),
  query(value): HouseCondition {
    const { begin, end } = daysOf(value);
    return { createTimeBegin: begin, createTimeEnd: end };
  },
  save: () => ({}),
  restore: () => undefined,
  text: () => '',
};

export const order: Kind<string[]> = {
  ...one('orderBy', '0', ['0']),
  // The order by points depends on the uses, so it is not kept.
  save: ([value]) => ({ orderBy: value === '18' ? undefined : value }),
  text({ orderBy, houseTypeRanges }, bizType) {
    if (isEmpty(orderBy) || String(orderBy) === '0') return '';
    // The ranking is assumed to be on, as only a name is wanted here. An unknown value such as
    // '99' reads as the first order.
    const options = createOrderBy(houseTypeRanges ?? everyUse, bizType, true);
    return (options.find(({ value }) => value === String(orderBy)) ?? options[0]!).name;
  },
};

export const uses: Kind<string[]> = {
  empty: (context: Context) => context.uses,
  query: (houseTypeRanges): HouseCondition => ({ houseTypeRanges }),
  save: (houseTypeRanges) => ({ houseTypeRanges }),
  // Gives [] and not undefined when nothing was saved, so the context's uses are not filled in.
  restore: ({ houseTypeRanges = [] }) => houseTypeRanges,
  text: ({ houseTypeRanges = [] }) => houseTypeRanges.join('、'),
};
