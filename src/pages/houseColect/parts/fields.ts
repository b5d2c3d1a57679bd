/*
 * Converts the choices of the filter bar between the values that its menus edit, the fields that
 * are sent and saved, and a description in words. `defaultValues` or `valuesOf` gives the starting
 * values, `menusFor` describes the menus for them and `fieldsOf` makes the fields. `fieldsOf` and
 * `valuesOf` undo each other, so a change to one needs its counterpart in the other.
 */
import { anyOption } from '@/components/b-house-filter/kinds';
import { openRange, type FilterMenu, type FilterOption, type Range } from '@/composables/filter';
import type { Choice } from '@/modules/houseList';
import type { GatherFields, GatherSearch } from '@/services/houseColect/api';
import { asOptions } from '@/utils/choices';
import { rangeText } from '@/utils/rangeText';
import { isSale, tagTypeList } from './texts';

/**
 * Choices are lists even where one value counts: `fieldsOf` sends only the first entry of
 * `bizType` and `orderBy`.
 */
interface GatherValues extends Record<'bizType' | 'orderBy' | 'filterType' | 'houseTypeRanges' | 'roomRanges', string[]> {
  zones: [district: Choice, zone: Choice][];
  price: Range;
  area: Range;
}

/**
 * The choices as the bar sends them; the phone and saved searches keep them in this form. Other clients may have left out any of
 * them.
 */
export type SavedFields = Partial<GatherFields & GatherSearch>;

/** The values that a change of city resets. */
export const narrowing = (): Omit<GatherValues, 'bizType' | 'orderBy'> => ({
  zones: [],
  filterType: [],
  houseTypeRanges: [],
  roomRanges: [],
  price: openRange(),
  area: openRange(),
});

/**
 * Makes new lists on each call, so changing one set of values does not change the defaults of the
 * next.
 */
export const defaultValues = (): GatherValues => ({ bizType: ['sell'], orderBy: ['2'], ...narrowing() });

/**
 * `Object.entries` puts keys that look like whole numbers in ascending order, so moving the lines
 * of `orders` or `rooms` does not reorder their options.
 */
const named = (names: Record<string, string>) => Object.entries(names).map(([value, name]) => ({ name, value }));

const bizTypes = named({ sell: '出售', rent: '出租', wantSell: '求购', wantRent: '求租' });
const orders = named({ 1: '发布时间降序', 2: '更新时间降序' });
const rooms = named({ 1: '1室', 2: '2室', 3: '3室', 4: '4室', 5: '5室', 6: '5室以上' });
const uses = asOptions(['住宅', '别墅', '写字楼', '商铺', '厂房']);
/**
 * '新上' cannot be chosen because `tagOf` derives it from the time of creation; it is not a stored
 * mark.
 */
const marks = asOptions(
  Object.values(tagTypeList)
    .map(({ label }) => label)
    .filter((label) => label !== '新上'),
);

/**
 * Stands for a whole district in the zone's place. `fieldsOf` turns it into an empty `zoneName`,
 * and `valuesOf` turns that back into this choice.
 */
const whole: Choice = { name: '全部', value: '-1' };

/**
 * Walks the options, not the chosen values, so the names come in menu order and a value without an
 * option disappears.
 */
const namesOf = (options: FilterOption[], chosen: string[]) =>
  options.flatMap(({ name, value }) => (chosen.includes(value) ? name : [])).join();
/**
 * Shows the narrowest name: 西湖区 with the whole district gives "西湖区", while 滨江区 with 长河 gives "长河".
 */
const placesOf = ({ zones }: GatherValues) => zones.map(([district, zone]) => (zone.value === whole.value ? district : zone).name).join();
export const unitOf = ({ bizType }: GatherValues) => (isSale(bizType[0]) ? '万' : '元/月');

export const menusFor = (values: GatherValues): FilterMenu<keyof GatherValues>[] => [
  { name: '类型', heading: namesOf(bizTypes, values.bizType), fields: [{ name: 'bizType', rows: true, options: bizTypes }] },
  { name: '区域', heading: placesOf(values), fields: [{ name: 'zones' }] },
  {
    name: '过滤',
    heading: values.filterType.length ? `过滤(${values.filterType.length})` : '',
    fields: [{ name: 'filterType', title: '不看带这些标记的房源', options: marks }],
  },
  {
    name: '更多',
    fields: [
      { name: 'price', title: `价格(${unitOf(values)})`, bounds: ['最低价格', '最高价格'] },
      { name: 'area', title: '面积(㎡)', bounds: ['最小面积', '最大面积'] },
      { name: 'houseTypeRanges', title: '用途', options: [anyOption, ...uses] },
      { name: 'roomRanges', title: '户型', options: [anyOption, ...rooms] },
    ],
  },
  { name: '排序', fields: [{ name: 'orderBy', rows: true, options: orders }], title: () => '发布时间' },
];

/**
 * An empty list is sent as null, which `valuesOf` reads as an empty list again.
 */
const orNull = <Item>(list: Item[]) => (list.length ? list : null);

/**
 * `bizType` and `orderBy` must not be empty: the `!` only quiets the type check, and the field
 * would be undefined. An empty bound of a range is sent as null.
 */
export const fieldsOf = ({ price, area, ...values }: GatherValues): GatherFields => ({
  bizType: values.bizType[0]!,
  orderBy: values.orderBy[0]!,
  positionIn: orNull(
    values.zones.map(([district, zone]) => ({ districtName: district.name, zoneName: zone.value === whole.value ? '' : zone.name })),
  ),
  filterType: orNull(values.filterType),
  houseTypeRanges: orNull(values.houseTypeRanges),
  roomRanges: orNull(values.roomRanges),
  areaBegin: area.begin || null,
  areaEnd: area.end || null,
  totalPriceBegin: price.begin || null,
  totalPriceEnd: price.end || null,
});

/** Undefined if the saved fields don't have the format of this bar. */
export function valuesOf(saved: SavedFields): GatherValues | undefined {
  // Saved lists may hold numbers, but `namesOf` compares strictly with the text values of the
  // options; without `String`, a saved 6 would match no room option.
  const texts = (list?: string[] | null) => (list ?? []).map(String);
  // Null becomes an empty text here, and `fieldsOf` makes it null again.
  const range = (begin?: string | null, end?: string | null) => ({ ...openRange(), begin: begin ?? '', end: end ?? '' });
  const choice = (name: string) => (name ? { name, value: name } : whole);
  // The saved value has only a claimed type. If `positionIn` is a text, for example, it has no
  // `map` and the call throws, which counts as a format that the bar cannot read.
  try {
    // `bizType` is the one field that must be present and known; the others fall back to a default
    // or to no choice.
    if (!bizTypes.some(({ value }) => value === saved.bizType)) return undefined;
    return {
      bizType: [saved.bizType!],
      orderBy: [String(saved.orderBy ?? 2)],
      zones: (saved.positionIn ?? []).map(({ districtName, zoneName }) => [choice(districtName), choice(zoneName)]),
      filterType: texts(saved.filterType),
      houseTypeRanges: texts(saved.houseTypeRanges),
      roomRanges: texts(saved.roomRanges),
      price: range(saved.totalPriceBegin, saved.totalPriceEnd),
      area: range(saved.areaBegin, saved.areaEnd),
    };
  } catch {
    return undefined;
  }
}

/** A saved search in words, with a line for each field. */
export function wordsFor(saved: SavedFields) {
  const values = valuesOf(saved);
  if (!values) return '搜索条件解析异常';
  const { price, area } = values;
  // The lines keep the order of these keys, and a field with empty text gets no line. `filterType`
  // and `houseTypeRanges` are joined as they are because their values are already words, while
  // rooms are stored as ids and need `namesOf`.
  return Object.entries({
    类型: namesOf(bizTypes, values.bizType),
    [saved.searchType === 'title' ? '标题' : '小区']: saved.searchStr,
    区域: placesOf(values),
    过滤: values.filterType.join(),
    价格: rangeText(price.begin, price.end, unitOf(values)),
    面积: rangeText(area.begin, area.end, '㎡'),
    用途: values.houseTypeRanges.join(),
    户型: namesOf(rooms, values.roomRanges),
  })
    .flatMap(([label, text]) => (text ? `${label}：${text}` : []))
    .join('<br/>');
}
