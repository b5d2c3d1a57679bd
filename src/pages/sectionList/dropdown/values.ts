/*
 * Describes the filter menus of the section list and turns the chosen values into a query. Single
 * choices are kept as lists too, so both the titles and the query read their first element. The
 * sorting is stored as a position in the list of orders, which ties the default value, the menu
 * and the query to the sequence of that list.
 */
import type { FilterMenu, FilterOption } from '@/composables/filter';
import type { SectionCondition } from '@/services/estate/api';
import { asOptions } from '@/utils/choices';

interface SectionValues {
  positionIn: { name: string; districtName: string; zoneName?: string }[];
  filter: string[];
  sectionType: string[];
  orderBy: string[];
}

/**
 * The empty strings select 不限, and '0' selects the first order.
 */
export const defaultValues = (): SectionValues => ({ positionIn: [], filter: [''], sectionType: [''], orderBy: ['0'] });

const filters = { 不限: '', 责任盘: '1', 已标注楼盘: '4', 未标注楼盘: '2', 已锁定楼盘: '5', 未锁定楼盘: '3' };

const types = ['公寓', '住宅', '别墅', '写字楼', '商铺'];

/**
 * The position of an entry is its option value and is also sent as orderBy, so inserting or moving
 * an entry changes the numbers in the query.
 */
const orders: [name: string, sorting: SectionCondition][] = [
  ['默认排序', { orderBySectionSpell: 'ASC' }],
  ['按建筑年代由远到近', { orderByBuildYear: 'ASC' }],
  ['按建筑年代由近到远', { orderByBuildYear: 'DESC' }],
  ['均价由高到低', { orderByAvgPrice: 'DESC' }],
  ['均价由低到高', { orderByAvgPrice: 'ASC' }],
];

export const firstCondition = orders[0]![1];

export function menusFor(values: SectionValues): FilterMenu<keyof SectionValues>[] {
  const oneOf = (name: string, field: 'filter' | 'sectionType' | 'orderBy', options: FilterOption[]) => ({
    name,
    instant: true,
    fields: [{ name: field, rows: true, options }],
    title: () => options.find(({ value }) => value === values[field][0])?.name ?? '',
  });
  // At most two places are named in the title, each by its zone or, without one, by its district.
  const places = values.positionIn.slice(0, 2).map(({ zoneName, districtName }) => zoneName || districtName);
  return [
    { name: '区域', fields: [{ name: 'positionIn' }], title: () => places.join(',') },
    oneOf(
      '显示',
      'filter',
      Object.entries(filters).map(([name, value]) => ({ name, value })),
    ),
    oneOf('类型', 'sectionType', [{ name: '不限', value: '' }, ...asOptions(types)]),
    oneOf(
      '排序',
      'orderBy',
      orders.map(([name], position) => ({ name, value: String(position) })),
    ),
  ];
}

/**
 * Number('') is 0, so 不限 is sent as an empty string, while '4' becomes 4. An orderBy of '2' sends
 * the number 2 together with orderByBuildYear DESC; a position outside the list adds no sorting
 * member.
 */
export const conditionOf = ({ positionIn, filter, sectionType, orderBy }: SectionValues): SectionCondition => ({
  ...(positionIn.length > 0 && { positionIn }),
  filter: Number(filter[0]) || '',
  sectionType: sectionType[0],
  orderBy: Number(orderBy[0]),
  ...orders[Number(orderBy[0])]?.[1],
});
