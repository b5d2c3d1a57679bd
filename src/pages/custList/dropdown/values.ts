import { byLevel, type Scope } from '@/components/b-scope-field/scope';
import { openRange, type Range } from '@/composables/filter';
import type { CustCondition } from '@/modules/custList';
import type { CustQuery, CustTag } from '@/services/cust/listApi';
import { defaultPriceUnit, type CustBizType } from '@/services/cust/record';
import { daysOf } from '@/utils/periods';
import { notFollowDays } from './options';

export const ownTag = '我的客源';
export const companyScope = byLevel('全公司', 127);
export const scopeFields = { 按管理权限: 'custRangeAuth', 按部门人员: 'custRangeDeptList', 按经纪人: 'custRangeUser' } as const;

type Choices = 'rooms' | 'district' | 'zone' | 'section' | 'status' | 'openType' | 'source' | 'level' | 'look' | 'custType' | 'decoration';

/** The values of the customers' filter. A single choice is a list with one item. */
export interface CustValues
  extends Record<Choices | 'orderBy' | 'tags', string[]>, Record<'area' | 'price' | 'floor' | 'createTime' | 'followTime', Range> {
  scope: Scope;
  tagIntersection: boolean;
}

export const defaultValues = (openTypes: string[] = []): CustValues => ({
  rooms: [],
  district: [],
  zone: [],
  section: [],
  source: [],
  level: [],
  look: [],
  custType: [],
  decoration: [],
  tags: [],
  area: openRange(),
  price: openRange(),
  floor: openRange(),
  createTime: openRange(),
  followTime: openRange(),
  status: ['有效'],
  openType: openTypes.slice(0, 1),
  orderBy: ['1'],
  scope: companyScope,
  tagIntersection: false,
});

/** An area or a price of 0 means no limit. */
export const bound = (text: string) => (Number(text) ? text : undefined);

/** Only valid customers have an open type, a source and a level. */
export const mayBeValid = ({ status: [status] }: CustValues) => status === '有效' || status === '全部';

const some = (list: string[]) => (list.length ? list : undefined);

/** The query of the list. Its status may still be "全部", as a saved search keeps it. */
export function conditionOf(values: CustValues, bizType: CustBizType, tagList: CustTag[]): CustQuery {
  const { price, area, floor, scope } = values;
  const [priceBegin, priceEnd] = [bound(price.begin), bound(price.end)];
  const entered = daysOf(values.createTime);
  return {
    bizType,
    district: values.district[0],
    zone: values.zone[0],
    section: values.section[0],
    priceBegin,
    priceEnd,
    priceUnit: priceBegin || priceEnd ? defaultPriceUnit(bizType) : undefined,
    areaBegin: bound(area.begin),
    areaEnd: bound(area.end),
    floorBegin: floor.begin || undefined,
    floorEnd: floor.end || undefined,
    createTimeBegin: entered.begin || undefined,
    createTimeEnd: entered.end || undefined,
    allLatestFollowTimeBegin: values.followTime.begin || undefined,
    allLatestFollowTimeEnd: values.followTime.end || undefined,
    allLatestNotFollowDays: notFollowDays[values.followTime.chosen[0] ?? ''],
    roomRanges: values.rooms,
    status: values.status[0] ?? '有效',
    lookStatus: values.look[0],
    ...(mayBeValid(values) && { levelRanges: some(values.level), source: some(values.source), openType: values.openType[0] }),
    custType: values.custType[0],
    decoration: values.decoration[0],
    orderBy: Number(values.orderBy[0] ?? 1),
    tagRanges: tagList.filter(({ tag }) => tag !== ownTag && values.tags.includes(tag)),
    tagIntersection: values.tagIntersection,
    custRangeAuth: '',
    custRangeDeptList: '',
    custRangeUser: '',
    [scopeFields[scope.houseRangeType]]: scope.scopeValue ?? '',
    custRangeType: scope.houseRangeType,
    custRangeUserType: scope.houseRangeUserType,
  };
}

/** Turns a listing's price into the unit of the filter. A price per square metre says nothing about the whole price, so it gives 0. */
const priceFactors: Record<string, number> = { '元/平/月': 0, '元/平/天': 0, '万元/年': 10_000 / 12, '元/年': 1 / 12 };

const figure = (value: number) => (value > 0 ? String(Number(value.toFixed(2))) : '');
const between = (begin: number, end: number): Range => ({ ...openRange(), begin: figure(begin), end: figure(end) });
const about = (value = 0) => between(value * 0.9, value * 1.1);

/** The customers whom a listing would fit. */
export const matchValues = ({ room, area, price = 0, priceUnit = '', floor, custType, district }: CustCondition): Partial<CustValues> => ({
  rooms: room ? [String(Math.min(room, 6))] : [],
  area: about(area),
  price: about(price * (priceFactors[priceUnit] ?? 1)),
  floor: floor ? between(floor - 5, floor + 5) : openRange(),
  custType: custType ? [custType] : [],
  district: district ? [district] : [],
});
