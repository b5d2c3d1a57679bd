import { useHouseList } from '@/modules/houseList';
import type { BizType } from '@/services/houseList';
import type { FilterField } from '@/composables/filter';
import { asOptions } from '@/utils/choices';
import { createFastSelectArea } from './areas';
import { anyOption, one, pair, several, sizes, type Context, type KeyBefore, type Kind, type Saved } from './kinds';
import * as own from './own';
import { createOrderBy } from './orders';
import { door, zones } from './places';
import { countText, rooms } from './rooms';
import { scope } from './scope';
import { tagIntersection, tags } from './tags';

/** The menus of the bar, from left to right. */
export const menuNames = ['门牌', '区域', '常用', '更多', '排序'] as const;

interface HouseField<Value> extends Kind<Value>, Omit<FilterField, 'name' | 'options'> {
  /** Without it, the field has no control of its own. */
  menu?: (typeof menuNames)[number];
  /** Its name in the company's settings, which give its options and title, and may switch it off. */
  key?: string;
  options?: (context: Context) => FilterField['options'];
  /** How it is drawn, if that depends on more than its options. */
  drawn?: (context: Context) => Partial<Omit<FilterField, 'name'>>;
  /** Shown only if one of these uses is chosen; "不限" means that none is chosen. */
  uses?: string | Record<BizType, string>;
  only?: BizType;
  /** Sent to the service for these uses only. */
  sentFor?: string;
  shown?: (values: { status: string[]; toilet: string[] }) => boolean;
  /** Its line in the text of a saved search. */
  line?: string | ((bizType: BizType) => string);
}

const field = <Value>(kind: Kind<Value>, more: Omit<HouseField<Value>, keyof Kind<Value>> = {}): HouseField<Value> => ({
  ...kind,
  ...more,
});

const configured = (key: string) => ({
  key,
  options: ({ fieldMap }: Context) => [anyOption, ...asOptions(fieldMap[key]?.optionList ?? [])],
});

/** Several options of a list that the company configures. */
const choice = (key: KeyBefore<'Ranges'>, more: Omit<HouseField<string[]>, keyof Kind<string[]>>) =>
  field(several(key), { menu: '更多', ...configured(key), ...more });

const fixed =
  (...names: string[]) =>
  () => [anyOption, ...asOptions(names)];

const homes = '住宅 别墅 自建房';
const anyUse = `${homes} 写字楼 商铺 厂房 仓库 车位 土地`;
/** Only then are the open type and the level sent. */
const isValid = ({ status }: { status: string[] }) => status[0] === '有效';

const statuses = ['全部', '有效', '无效', '无效-暂缓', '无效-内成交', '无效-外成交', '无效-信息有误', '无效-其他'];
const toiletTexts: Record<string, string> = { '1': '一卫', '2': '二卫', '3': '三卫', '3+': '四卫及以上' };

/**
 * Everything by which listings are filtered. The defaults of the bar, the query, the saved search and its text, the menus
 * and the numbers in their titles all come from this table.
 */
export const fields = {
  uses: field(own.uses, { line: '用途' }),
  door: field(door, { menu: '门牌', line: '门牌号' }),
  zones: field(zones, { menu: '区域', line: '区域' }),

  rooms: field(rooms, { menu: '常用', key: 'room', uses: `${homes} 不限`, line: '户型' }),
  area: field(sizes('area', 'areaBegin', 'areaEnd'), {
    menu: '常用',
    key: 'area',
    title: '面积(平)',
    options: ({ uses }) => createFastSelectArea(uses),
    drawn: ({ uses }) => ({ narrow: !uses.length || uses.includes('住宅') || uses.includes('车位') }),
    bounds: ['最小面积', '最大面积'],
    line: '面积',
  }),
  coverArea: field(sizes('coverArea', 'coverAreaBegin', 'coverAreaEnd'), {
    menu: '常用',
    title: '占地面积(平)',
    uses: '别墅',
    options: () => createFastSelectArea(['别墅']),
    bounds: ['最小面积', '最大面积'],
    line: '占地面积',
  }),
  gardenArea: field(sizes('gardenArea', 'gardenAreaMin', 'gardenAreaMax'), {
    menu: '常用',
    title: '花园面积(平)',
    uses: '别墅',
    options: () => createFastSelectArea(['别墅']),
    bounds: ['最小面积', '最大面积'],
    line: '花园面积',
  }),
  price: field(own.price, {
    menu: '常用',
    drawn: ({ bizType }) =>
      bizType === 'sell'
        ? { title: '总价(万元)', bounds: ['最低总价', '最高总价'] }
        : { title: '价格区间', bounds: ['最低租金', '最高租金'], units: ['元/月', '元/平/月', '元/平/天', '万元/年', '元/年'] },
    line: (bizType) => (bizType === 'sell' ? '总价' : '租金'),
  }),
  unitPrice: field(pair('unitPrice', '元/平'), {
    menu: '常用',
    only: 'sell',
    title: '单价(元/平)',
    bounds: ['最低单价', '最高单价'],
    line: '单价',
  }),
  floor: field(own.floor, {
    menu: '常用',
    key: 'floor',
    uses: '住宅 写字楼 商铺 不限',
    title: '楼层（层）',
    options: () => [anyOption, { name: '1层', value: '1' }, { name: '顶层', value: 'top' }],
    bounds: ['最低楼层', '最高楼层'],
    clean: own.floorRule,
    line: '楼层',
  }),

  trustType: field(own.trust, {
    menu: '更多',
    title: '委托',
    single: true,
    options: () => [
      ...fixed('普通委托')(),
      { name: '速销委托', value: '速销' },
      { name: '独家委托', value: '独家' },
      ...asOptions(['有核验编码', '无核验编码']),
    ],
    line: '委托',
  }),
  manageLevel: choice('manageLevel', { title: '物业评级', uses: '写字楼', sentFor: '写字楼', line: '物业等级' }),
  suitBiz: choice('suitBiz', { title: '适合经营', uses: '商铺', sentFor: '商铺 别墅 写字楼 厂房 住宅', line: '适合经营' }),
  paymode: choice('paymode', { title: '付款方式', only: 'rent', uses: anyUse, line: '付款方式' }),
  rentType: field(one('rentType', ''), {
    menu: '更多',
    ...configured('rentType'),
    title: '出租方式',
    single: true,
    only: 'rent',
    uses: '住宅 不限',
    line: '出租方式',
  }),
  minRentTerm: choice('minRentTerm', { title: '最短租期', only: 'rent', uses: anyUse, line: '最短租期' }),
  checkInTime: field(one('checkInTime', null), {
    menu: '更多',
    title: '入住时间',
    single: true,
    only: 'rent',
    options: fixed('立即入住', '近7天内', '近14天内', '近30天内'),
    line: '入住时间',
  }),
  propertyCert: choice('propertyCert', { title: '产证', uses: '厂房', sentFor: '厂房 仓库', line: '产证' }),
  hallStruct: choice('hallStruct', { title: '厅结构', uses: '别墅 自建房', sentFor: '别墅', line: '厅结构' }),
  towards: choice('towards', { uses: `${homes} 写字楼 商铺`, line: '朝向' }),
  basementType: choice('basementType', { title: '地下室', uses: '别墅 自建房', sentFor: '别墅', line: '地下室' }),
  totalFloor: field(
    several('totalFloor', (count) => countText(count, '层')),
    {
      menu: '更多',
      key: 'totalFloor',
      title: '层数',
      uses: '别墅 自建房 厂房 不限',
      sentFor: '别墅 厂房 仓库',
      options: () => [anyOption, ...['1', '2', '3', '4', '5', '6', '6+'].map((value) => ({ name: countText(value, '层'), value }))],
      line: '层数',
    },
  ),
  decoration: choice('decoration', { title: '装修', uses: `${homes} 写字楼 商铺 不限`, line: '装修' }),
  houseAge: field(several('houseAge'), {
    menu: '更多',
    title: '房龄',
    only: 'sell',
    uses: homes,
    options: fixed('5年以内', '10年以内', '15年以内', '20年以内', '20年以上'),
    line: '房龄',
  }),
  fitment: choice('fitment', {
    title: '配套',
    uses: { sell: '商铺', rent: `${homes} 写字楼 商铺` },
    sentFor: '商铺 别墅 写字楼 厂房 住宅',
    line: '配套',
  }),
  houseSubType: choice('houseSubType', { title: '类型', uses: `${homes} 写字楼 商铺 仓库 车位 土地 不限`, line: '类型' }),
  seat: field(pair('seat', '个'), {
    menu: '更多',
    key: 'seat',
    only: 'rent',
    uses: '写字楼',
    sentFor: '写字楼',
    bounds: ['最少工位', '最多工位'],
    max: 5,
    line: '工位数量',
  }),
  compartment: field(pair('compartment', '个'), {
    menu: '更多',
    key: 'compartment',
    only: 'rent',
    uses: '写字楼',
    sentFor: '写字楼',
    bounds: ['最少隔间', '最多隔间'],
    max: 5,
    line: '现有隔间',
  }),
  status: field(one('status', [], ['有效']), {
    menu: '更多',
    title: '状态',
    single: true,
    options: () => asOptions(statuses),
    line: '状态',
  }),
  scope: field(scope, { menu: '更多', title: '范围', line: '范围' }),
  openType: field(several('openType'), {
    menu: '更多',
    title: '盘别',
    options: ({ openTypes }) => [anyOption, ...asOptions(openTypes)],
    shown: (values) => isValid(values) && !useHouseList().singleType,
    line: '盘别',
  }),
  level: choice('level', { title: '房源等级', shown: isValid, line: '等级' }),
  createTime: field(own.createTime, {
    menu: '更多',
    title: '录入时间',
    dates: true,
    options: fixed('本日', '本周', '本月', '本年'),
  }),
  // Only saved searches of other clients set it. Here the user can see it and remove it.
  toilet: field(
    { ...one('toilet'), text: ({ toilet = '' }: Saved) => toiletTexts[toilet] ?? '' },
    {
      menu: '更多',
      title: '卫生间',
      single: true,
      options: () => [anyOption, ...Object.entries(toiletTexts).map(([value, name]) => ({ name, value }))],
      shown: ({ toilet }) => toilet.length > 0,
      line: '卫生间',
    },
  ),

  order: field(own.order, {
    menu: '排序',
    rows: true,
    options: ({ uses, bizType, enableHousePoint }) => createOrderBy(uses, bizType, enableHousePoint),
    line: '排序',
  }),
  tags: field(tags, { line: '标签' }),
  tagIntersection: field(tagIntersection),
};

export type FieldName = keyof typeof fields;
export type HouseValues = { [Name in FieldName]: ReturnType<(typeof fields)[Name]['empty']> };

/** The fields as one list. Each gets the value with its own name. */
export const table = Object.entries(fields) as [FieldName, HouseField<unknown>][];
