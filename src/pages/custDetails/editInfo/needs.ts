/*
 * Turns a customer's stored needs into a form, checks it, and turns it back into the data to save.
 * Comma-separated texts become lists and pairs of begin and end become ranges, which the way back
 * undoes. Custom fields are not part of the form: both the check and the saved data read them from
 * the settings.
 */
import { customFieldsOf } from '@/services/corp/customFields';
import type { ChangedNeeds } from '@/services/cust/detailApi';
import { defaultPriceUnit, type CustBizType, type CustFields, type CustNeeds } from '@/services/cust/record';
import { isEmpty } from '@/utils/emptiness';
import { commaList } from '@/utils/lists';

type Range = (string | number | null)[];

/**
 * formOf and changedNeeds both go through these names, so a name added here is read and saved
 * alike.
 */
const lists = ['custType', 'district', 'zone', 'section', 'roomRange', 'decoration', 'reason'] as const;

/** What a customer looks for, while it is edited. */
export type NeedsForm = Record<(typeof lists)[number], string[]> & Record<'price' | 'area' | 'floor', Range> & { priceUnit: string };

/**
 * A missing end becomes null and keeps its place, so index 0 stays the lower end and 1 the upper.
 */
export const formOf = (needs: CustNeeds, bizType: CustBizType): NeedsForm => ({
  ...(Object.fromEntries(lists.map((name) => [name, commaList(needs[name])])) as Pick<NeedsForm, (typeof lists)[number]>),
  price: [needs.priceBegin ?? null, needs.priceEnd ?? null],
  area: [needs.areaBegin ?? null, needs.areaEnd ?? null],
  floor: [needs.floorBegin ?? null, needs.floorEnd ?? null],
  priceUnit: needs.priceUnit || defaultPriceUnit(bizType),
});

/** Places that are picked on a separate page. */
export const placeNames = { zone: '商圈', section: '小区' };

export const priceLabel = (bizType: CustBizType) => (bizType === 'buy' ? '总价' : '租金');

/** The first error of the form, by the company's settings. */
export function errorOf(form: NeedsForm, settings: CustFields, bizType: CustBizType) {
  const { fieldMap = {} } = settings;

  for (const name of ['zone', 'section'] as const) {
    // A field that the settings do not mention yields an empty object and is therefore not
    // required.
    const { enabled, required, optionList, fieldName = placeNames[name] } = fieldMap[name] ?? {};
    if (enabled && required && !form[name].length) return `${optionList ? '请选择' : '请输入'}${fieldName}`;
  }

  const lacking = customFieldsOf(settings).find(({ required, value }) => required && isEmpty(value));
  if (lacking) return `请输入自定义字段${lacking.fieldName ?? ''}`;

  for (const [name, label] of [
    ['price', priceLabel(bizType)],
    ['area', '面积'],
    ['floor', '楼层'],
  ] as const) {
    // Empty ends are dropped before the conversion, since Number('') would be 0. Thus ['', '200']
    // becomes [200], and a range that is open on one side skips the comparison.
    const ends = form[name].filter((end) => !isEmpty(end)).map(Number);
    if (ends.some(Number.isNaN)) return `请输入正确的${label}`;
    // The ends are numbers by now. As texts, "90" would count as greater than "120".
    if (ends.length === 2 && ends[0]! > ends[1]!) return `最低${label}不能大于最高${label}`;
    if (!ends.length && fieldMap[name]?.required) return `请输入${label}`;
  }
  return undefined;
}

export function changedNeeds(form: NeedsForm, settings: CustFields): ChangedNeeds {
  const { price, area, floor, priceUnit } = form;
  // The entries below the spread override it: `reason` is saved as its first choice, or undefined
  // if there is none, instead of the joined list. The ends of ranges go out as entered, without
  // conversion to numbers.
  return {
    ...Object.fromEntries(lists.map((name) => [name, form[name].join()])),
    reason: form.reason[0],
    priceBegin: price[0] ?? null,
    priceEnd: price[1] ?? null,
    priceUnit,
    areaBegin: area[0] ?? null,
    areaEnd: area[1] ?? null,
    floorBegin: floor[0] ?? null,
    floorEnd: floor[1] ?? null,
    fields: customFieldsOf(settings).map(({ field, value }) => ({ field, value: value ?? null })),
  };
}
