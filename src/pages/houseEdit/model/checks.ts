/*
 * Builds validation rules in two steps: a check takes a field's label and the field map, and
 * returns a rule that judges a value against the form. A rule returns a message on failure and
 * undefined on success. Checks made with `whenFilled` ignore empty values, while `seat` deals with
 * its pair of values, and with their being required, by itself.
 */
import { atMost, type Rule } from '@/composables/form';
import type { EntryFieldMap } from '@/services/house/entry';
import { isEmpty } from '@/utils/emptiness';

/** What a check may read of the rest of the form. */
interface Listing {
  houseType: string;
  floor?: unknown;
}

/** Makes a rule whose messages use the company's name of the field. */
export type Check = (name: string, fieldMap: EntryFieldMap) => Rule<Listing>;

/** An empty value passes; the test gets any other as text. */
const whenFilled =
  (test: (text: string, name: string, form: Listing, fieldMap: EntryFieldMap) => string | false | undefined): Check =>
  (name, fieldMap) =>
  (value, form) =>
    (!isEmpty(value) && test(String(value), name, form, fieldMap)) || undefined;

/**
 * Accepts "12", "12.5", ".5" and empty text, but neither "5." nor "-1".
 */
export const decimalPattern = /^\d*(\.\d+)?$/;

export const longest =
  (length: number): Check =>
  (name) =>
    atMost(length, `${name}最多${length}个字符`);

/**
 * Negating `<=` instead of testing `>` also refuses text that is no number, since NaN fails every
 * comparison.
 */
export const upTo = (most: number) => whenFilled((text, name) => !(Number(text) <= most) && `${name}不能大于${most}`);

export const amount = whenFilled((text, name) => {
  if (!decimalPattern.test(text)) return `请输入正确${name}格式`;
  const [whole, decimals = ''] = text.split('.');
  if (Number(whole) > 99_999_999) return `${name}不能大于99999999`;
  return decimals.length > 2 && `${name}最多两位小数`;
});

export const cell = whenFilled((text, name, { houseType }) => {
  const limit = ['商铺', '厂房', '仓库', '土地'].includes(houseType) ? 50 : 200;
  return text.length > limit && `${name}不能超出${limit}字`;
});

export const floor = whenFilled((text, name) => (Number(text) < -9 || Number(text) > 999) && `${name}不低于-9且不超过999`);

export const totalFloor = whenFilled((text, name, form, fieldMap) => {
  if (Number(text) < -9) return `${name}不能小于-9`;
  if (Number(text) > 999) return `${name}不超过999`;
  // With 10 floors in all and floor 12 the check fails, and the message names the other field by
  // its own label.
  return !isEmpty(form.floor) && Number(form.floor) > Number(text) && `${fieldMap.floor?.fieldName ?? '楼层'}不能大于${name}`;
});

export const buildYear = whenFilled((text) => {
  if (!/^\d{4}$/.test(text)) return '请输入正确的建筑年代格式';
  if (Number(text) < 1900) return '建筑年代不能小于1900';
  return Number(text) > new Date().getFullYear() && '建筑年代不能大于今年';
});

export const seat: Check = (name, fieldMap) => (pair) => {
  // Empty ends are dropped first, so a single number is left without a partner; the last
  // comparison is then with NaN and passes.
  const ends = ((pair ?? []) as unknown[]).filter((end) => !isEmpty(end)).map(String);
  if (!ends.length && fieldMap.seat?.required) return `请输入${name}`;
  if (ends.some((end) => !/^[1-9]\d*$/.test(end))) return `${name}请输入数字`;
  if (ends.some((end) => end.length > 5)) return `${name}不能大于99999`;
  return Number(ends[0]) > Number(ends[1]) ? '最大工位需大于最小工位' : undefined;
};
