/*
 * Builds the filter bar of the customer list from the chosen values, the kind of business and the
 * store. `menusFor` is computed afresh from its arguments and changes none of them, so it must be
 * called again when they change. The rights in the store decide which types, orders and fields are
 * offered, and `mayBeValid` decides whether the fields that suit only valid customers are hidden.
 */
import type { FilterMenu } from '@/composables/filter';
import type { useCustList } from '@/modules/custList';
import { custDecorations, type CustBizType } from '@/services/cust/record';
import { roomName } from '@/services/cust/texts';
import { everyUse } from '@/services/house/uses';
import { asOptions } from '@/utils/choices';
import { rangeText } from '@/utils/rangeText';
import { countText, isGiven } from '../parts/headings';
import * as options from './options';
import { bound, defaultValues, mayBeValid, type CustValues } from './values';

type Store = ReturnType<typeof useCustList>;

const { anyOr } = options;

/**
 * The types follow the company's settings. With gradual drop, 抢客 is split in two: those that can
 * be taken now and all of them. Without `useRushCust` the setting for gradual drop has no effect.
 */
export const openTypesOf = ({ usePrivateCust, usePublicCust, useRushCust, enableCustGradualDrop }: Store) => [
  ...(usePrivateCust ? ['私客'] : []),
  ...(usePublicCust ? ['公客'] : []),
  ...(!useRushCust ? [] : enableCustGradualDrop ? ['可抢抢客', '全部抢客'] : ['抢客']),
];

/**
 * Gives the heading of 更多 from flags and lengths: two districts add a 2, a given floor adds a
 * flag. The status and scope count only if they differ from 有效 and from the first range in the
 * store; without ranges the scope does not count.
 */
function moreCount(values: CustValues, { userRangeList: [widest] }: Store) {
  const { district, zone, section, custType, decoration, look } = values;
  // These three fields are hidden when the customers cannot be valid, so their defaults are
  // counted instead of choices the user no longer sees.
  const { level, source, openType } = mayBeValid(values) ? values : defaultValues();
  return countText([
    ...[values.createTime, values.followTime, values.floor].map(isGiven),
    ...[district, zone, section, custType, decoration, level, source, look].map((chosen) => chosen.length),
    openType.some((type) => type !== '私客'),
    values.status[0] !== '有效',
    widest && values.scope.scopeName !== widest.name,
  ]);
}

/** The five menus of the bar for some values. */
export function menusFor(values: CustValues, bizType: CustBizType, store: Store): FilterMenu<keyof CustValues>[] {
  // The heading shows the chosen range with its unit, from the same scale that names the menu.
  const boundsMenu = (name: 'area' | 'price', scale: options.BoundsScale) => ({
    name: scale.name,
    heading: rangeText(bound(values[name].begin), bound(values[name].end), scale.unit),
    fields: [{ name }],
  });
  // Hides type, source and level together, in step with `moreCount`.
  const hidden = !mayBeValid(values);
  // Sorting by the latest visit needs the right to see visits, as does the field `look` below.
  const orders = options.orderByRanges.filter(({ value }) => value !== options.byLatestLook || store.viewCustListLookLog);
  // The rooms are copied before sorting, because `sort` works in place and would reorder the
  // user's values.
  return [
    { name: '户型', heading: [...values.rooms].sort().map(roomName).join(), fields: [{ name: 'rooms', options: options.roomOptions }] },
    boundsMenu('area', options.areaScale),
    boundsMenu('price', options.priceScales[bizType]),
    {
      name: '更多',
      heading: moreCount(values, store),
      fields: [
        { name: 'district', title: '区域', single: true, options: anyOr(store.districtList) },
        { name: 'zone' },
        { name: 'section' },
        { name: 'status', title: '状态', single: true, options: asOptions(options.statuses) },
        { name: 'scope' },
        { name: 'openType', title: '客别', single: true, options: anyOr(openTypesOf(store)), hidden },
        { name: 'source', title: '来源', options: store.sourceList, hidden },
        { name: 'level', title: '等级', options: store.levelList, hidden },
        { name: 'followTime', title: '跟进', dates: true, options: anyOr(Object.keys(options.notFollowDays)) },
        { name: 'look', title: '带看', single: true, options: options.lookOptions, hidden: !store.viewCustListLookLog },
        { name: 'createTime', title: '录入时间', dates: true, options: anyOr(['本日', '本周', '本月', '本年']) },
        { name: 'custType', title: '类型', single: true, options: anyOr(everyUse) },
        { name: 'floor', title: '楼层（层）', bounds: ['最低楼层', '最高楼层'], max: 3 },
        { name: 'decoration', title: '装修', single: true, options: anyOr(custDecorations) },
      ],
    },
    { name: '排序', heading: options.orderName(values.orderBy[0]), fields: [{ name: 'orderBy', rows: true, options: orders }] },
  ];
}
