/*
 * Holds the filter for new houses, from its empty state to the query. `defaultValues` starts a set
 * of values, `menusFor` describes the fields that edit them and titles the menus from them, and
 * `conditionOf` turns them into the condition for the service. Fields and values are tied by name,
 * as the menus are typed with the keys of `NewHouseValues`. Fields with a single choice keep a
 * list too, and are read at index 0.
 */
import type { Choice } from '@/modules/houseList';
import type { ProjectCondition } from '@/services/houseList/condition';
import { openRange, type FilterField, type FilterMenu, type FilterOption, type Range } from '@/composables/filter';
import { asOptions } from '@/utils/choices';
import { createFastSelectArea } from '../b-house-filter/areas';
import { anyOption, boundsOf } from '../b-house-filter/kinds';

export interface NewHouseValues {
  /**
   * Also decides which areas the filter offers, so `menusFor` has to run again when it changes.
   */
  uses: string[];
  /** Pairs of a city and one of its districts, or "全部". */
  zones: [city: Choice, district: Choice][];
  /**
   * In 万元, while the unit price is in 元 per 平.
   */
  totalPrice: Range;
  unitPrice: Range;
  struct: string[];
  cooperationStatus: string[];
  status: string[];
  distributionStatus: string[];
  area: Range;
  orderBy: string[];
}

/**
 * A function, so that each filter gets lists of its own and none changes the defaults of another.
 */
export const defaultValues = (): NewHouseValues => ({
  uses: [],
  zones: [],
  totalPrice: openRange(),
  unitPrice: openRange(),
  struct: [],
  cooperationStatus: [],
  status: [],
  distributionStatus: [],
  area: openRange(),
  orderBy: ['0'],
});

export const useOptions: FilterOption[] = [anyOption, ...asOptions(['商办', '住宅', '别墅', '写字楼', '商铺', '公寓'])];

export const structs = [
  anyOption,
  ...['1', '2', '3', '4', '5'].map((value) => ({ name: `${value}室`, value })),
  { name: '5室以上', value: '5+' },
];

/**
 * The value is the position in this list, and goes to the service as `orderBy`. Moving or
 * inserting an entry changes what the later ones ask for.
 */
const orders = [
  '按新增时间由近到远排序',
  '总价从高到低 ',
  '总价从低到高',
  '单价从高到低',
  '单价从低到高',
  '开盘时间由近到远',
  '开盘时间由远到近',
].map((name, position) => ({ name, value: String(position) }));

const statusField = (
  name: 'cooperationStatus' | 'distributionStatus',
  title: string,
  off: string,
  on: string,
): FilterField<keyof NewHouseValues> => ({
  name,
  title,
  single: true,
  options: [anyOption, { name: off, value: '0' }, { name: on, value: '1' }],
});

/**
 * With 100 and 200 it gives "100-200万", with 100 alone "100万以上", with 200 alone "200万以下". Without
 * bounds the result is falsy, which the title of the price menu relies on.
 */
const priceText = ({ begin, end }: Range, unit: string) => {
  if (begin && end) return `${begin}-${end}${unit}`;
  return begin ? `${begin}${unit}以上` : end && `${end}${unit}以下`;
};

/** The menus of the bar with what is chosen in them as their titles. */
export const menusFor = (values: NewHouseValues, withDistribution: boolean): FilterMenu<keyof NewHouseValues>[] => [
  { name: '区域', fields: [{ name: 'zones' }], title: () => values.zones.map(([, district]) => district.name).join() },
  {
    name: '价格',
    fields: [
      { name: 'totalPrice', title: '总价(万元)', bounds: ['最低总价', '最高总价'] },
      { name: 'unitPrice', title: '单价(元/平)', bounds: ['最低单价', '最高单价'] },
    ],
    // The total price goes first; the unit price is told only if the total has no bounds.
    title: () => priceText(values.totalPrice, '万') || priceText(values.unitPrice, '元/平'),
  },
  { name: '户型', fields: [{ name: 'struct', options: structs }], title: () => values.struct.join() },
  {
    name: '更多',
    fields: [
      statusField('cooperationStatus', '合作状态', '非合作', '合作中'),
      { name: 'status', title: '销售状态', options: [anyOption, ...asOptions(['在售', '待售', '售罄'])] },
      ...(withDistribution ? [statusField('distributionStatus', '分销状态', '未分销', '分销中')] : []),
      {
        name: 'area',
        title: '面积(平)',
        options: createFastSelectArea(values.uses),
        narrow: values.uses.join() !== '写字楼',
        bounds: ['最小面积', '最大面积'],
      },
    ],
    title: (count) => `${count} 项`,
  },
  {
    name: '排序',
    fields: [{ name: 'orderBy', rows: true, options: orders }],
    // An empty or unknown order finds no entry and leaves the title empty.
    title: () => orders[Number(values.orderBy[0])]?.name ?? '',
  },
];

const joined = (list: string[]) => (list.length ? list.join() : null);

/**
 * Empty bounds and lists become null, but an unset `distributionStatus` is an empty string.
 * `cooperationStatus` is left out when unset; its "0" is a non-empty string, so it passes the test
 * and is sent as 0. Zones whose city has no value are dropped, and a district of "-1" is sent with
 * an empty id, which leaves the city alone to narrow the list.
 */
export const conditionOf = (values: NewHouseValues): ProjectCondition => ({
  size: 20,
  current: 1,
  ...(values.cooperationStatus[0] && { cooperationStatus: Number(values.cooperationStatus[0]) }),
  distributionStatus: values.distributionStatus[0] ?? '',
  status: joined(values.status),
  orderBy: values.orderBy[0] ?? '0',
  areaBegin: values.area.begin || null,
  areaEnd: values.area.end || null,
  totalPriceBegin: values.totalPrice.begin || null,
  totalPriceEnd: values.totalPrice.end || null,
  unitPriceBegin: values.unitPrice.begin || null,
  unitPriceEnd: values.unitPrice.end || null,
  layouts: joined(values.struct),
  houseTypes: joined(values.uses),
  districtList: values.zones
    .filter(([city]) => city.value)
    .map(([{ value: cityId }, { value }]) => ({ cityId, districtId: value === '-1' ? '' : value })),
  areaRangeList: values.area.chosen.length ? values.area.chosen.map(boundsOf) : null,
});
