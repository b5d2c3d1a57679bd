/*
 * Holds the filter choices of the house map and translates them in two directions: into menus for
 * the filter bar and into the condition sent to the server. `MapValues` is the common form of the
 * choices, and an `Offer` says which options the business type has. One saved set lives in this
 * module, so whoever sets it determines what later readers start with.
 */
import { anyOption } from '@/components/b-house-filter/kinds';
import { openRange, type FilterMenu, type FilterOption, type Range } from '@/composables/filter';
import type { MapBizType, MapCondition, MapInit } from '@/services/houseMap/api';
import { asOptions } from '@/utils/choices';
import { clone } from '@/utils/clone';
import { having } from '@/utils/lists';
import { rangeText } from '@/utils/rangeText';

export interface MapValues extends Record<'tagData' | 'saleData' | 'structData', string[]>, Record<'total' | 'unit' | 'areaData', Range> {
  sortData: string[];
}

const rentUnits = ['元/月', '元/平/月', '元/平/天', '万元/年', '元/年'];
const usualOrder = '1';

/**
 * A function, so that each caller gets its own lists and ranges.
 */
export const defaultValues = (): MapValues => ({
  tagData: [],
  saleData: [],
  structData: [],
  sortData: [usualOrder],
  total: openRange(rentUnits[0]),
  unit: openRange(),
  areaData: openRange(),
});

/**
 * Shared by all importers. `getCondition` hands out a clone, and `setCondition` always puts the
 * order back to the usual one.
 */
let saved = defaultValues();

/** Stores the choices of the map's own bar. The bar of the estate sheet starts with them. */
export const setCondition = (values = defaultValues()) => void (saved = { ...values, sortData: [usualOrder] });
export const getCondition = () => clone(saved);
export const clearCondition = () => setCondition();

/**
 * New projects offer one to five rooms and '5+', the others one to eight and '8+'. The value comes
 * from the position: 三 is '3'.
 */
function layoutsOf(bizType?: MapBizType): FilterOption[] {
  const rooms = [...(bizType === 'new' ? '一二三四五' : '一二三四五六七八')].map((count, position) => ({
    name: `${count}室`,
    value: String(position + 1),
  }));
  const most = rooms.at(-1)!;
  return [...rooms, { name: `${most.name}以上`, value: `${most.value}+` }];
}

/**
 * Without a third entry the name serves for rent too; `false` drops the order for rent. Code '3'
 * thus becomes 租金从低到高, and '5' disappears.
 */
const orders: [code: string, name: string, forRent?: string | false][] = [
  [usualOrder, '默认排序'],
  ['8', '最新发布'],
  ['3', '总价从低到高', '租金从低到高'],
  ['2', '总价从高到低', '租金从高到低'],
  ['5', '单价从低到高', false],
  ['4', '单价从高到低', false],
  ['7', '面积从小到大'],
  ['6', '面积从大到小'],
];

const ordersOf = (isRent: boolean): FilterOption[] =>
  orders.flatMap(([value, name, forRent = name]) => (isRent ? (forRent ? { name: forRent, value } : []) : { name, value }));

export interface Offer {
  bizType?: MapBizType;
  baseDetail: MapInit;
  sort?: boolean;
}

/**
 * The value joins type and text, so tags with the same text but different types stay apart. The
 * menu and `conditionOf` must both use it to recognise a chosen tag.
 */
const tagsOf = ({ bizType, baseDetail: { sellTags = [], rentTags = [] } }: Offer) =>
  having(bizType === 'sell' ? sellTags : rentTags, 'tag').map((tag) => ({ ...tag, name: tag.tag, value: `${tag.tagType},${tag.tag}` }));

/**
 * Names follow the order of the options, not of choosing; a value without an option is left out.
 */
const namesOf = (options: FilterOption[], chosen: string[]) =>
  options.filter(({ value }) => chosen.includes(value)).map(({ name }) => name);

type Menu = FilterMenu<keyof MapValues>;

const chips = (
  name: string,
  field: 'tagData' | 'saleData' | 'structData',
  options: FilterOption[],
  values: MapValues,
  between = ',',
): Menu => ({
  name,
  fields: [{ name: field, options: [anyOption, ...options] }],
  heading: namesOf(options, values[field]).join(between),
});

/**
 * Rent has one range with a choice of units. A sale has two, and the heading shows the unit price
 * only if the total price gives no text.
 */
function priceMenu({ total, unit }: MapValues, isRent: boolean): Menu {
  if (isRent) {
    const heading = rangeText(total.begin, total.end, total.unit!);
    return { name: '租金', heading, fields: [{ name: 'total', bounds: ['最低租金', '最高租金'], units: rentUnits }] };
  }
  return {
    name: '售价',
    heading: rangeText(total.begin, total.end, '万元') || rangeText(unit.begin, unit.end, '元/m²'),
    fields: [
      { name: 'total', title: '总价(万元)', bounds: ['最低总价', '最高总价'] },
      { name: 'unit', title: '单价(元/m²)', bounds: ['最低单价', '最高单价'] },
    ],
  };
}

export function menusFor(values: MapValues, offer: Offer): Menu[] {
  const { bizType, sort } = offer;
  const { areaData, sortData } = values;
  const options = ordersOf(bizType === 'rent');
  // The usual order leaves the heading empty.
  const order: Menu = {
    name: '排序',
    instant: true,
    fields: [{ name: 'sortData', rows: true, options }],
    heading: sortData[0] === usualOrder ? '' : namesOf(options, sortData).join(),
  };
  return [
    priceMenu(values, bizType === 'rent'),
    chips('户型', 'structData', layoutsOf(bizType), values, '/'),
    {
      name: '面积',
      fields: [{ name: 'areaData', title: '面积(m²)', bounds: ['最小面积', '最大面积'] }],
      heading: rangeText(areaData.begin, areaData.end, 'm²').replace('-', ' - '),
    },
    bizType === 'new'
      ? chips('销售状态', 'saleData', asOptions(['在售', '待售', '售罄']), values)
      : chips('标签', 'tagData', tagsOf(offer), values),
    ...(sort ? [order] : []),
  ];
}

/**
 * Chosen tags are looked up among those on offer to regain type and text, so a tag the offer lacks
 * is not sent. Only the first sort code counts: ['3'] becomes 3. `priceUnit` is sent for rent
 * alone and `status` for new projects alone, there as one text such as '在售,待售'.
 */
export const conditionOf = ({ total, unit, areaData, ...values }: MapValues, offer: Offer, tagIntersection: boolean): MapCondition => ({
  orderBy: Number(values.sortData[0]),
  roomRangeList: values.structData,
  tagList: tagsOf(offer)
    .filter(({ value }) => values.tagData.includes(value))
    .map(({ tagType, tag }) => ({ tagType, tag })),
  tagIntersection,
  areaBegin: areaData.begin,
  areaEnd: areaData.end,
  totalPriceBegin: total.begin,
  totalPriceEnd: total.end,
  unitPriceBegin: unit.begin,
  unitPriceEnd: unit.end,
  ...(offer.bizType === 'rent' && { priceUnit: total.unit }),
  ...(offer.bizType === 'new' && { status: values.saleData.join() }),
});
