/*
 * Runs filter values through the whole chain: into a query, into a saved search and back, into
 * words and into menus. Cases start from `filter`, which lays a few values over the defaults, so
 * each spells out only what matters to it. The remaining tests cover sort orders, preset areas,
 * floors and dates. Variants of the shared context are spread copies, so no test changes what
 * another one sees.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { createFastSelectArea } from './areas';
import type { HouseValues } from './fields';
import type { Context, Saved } from './kinds';
import { createOrderBy } from './orders';
import { daysOf } from '@/utils/periods';
import { ownScope } from '../b-scope-field/scope';
import { matchValues } from './match';
import { floorRule } from './own';
import { conditionOf, defaultValues, formatJson, menusFor, restoredValues, savedForm } from './values';

/**
 * The field name is the same whatever the key, so titles taken from it tell nothing here.
 */
const enabled = (...options: string[]) => ({ enabled: true, optionList: options, fieldName: '朝向' });
/**
 * `floor` is absent from `fieldMap` on purpose: the menu test relies on it not being offered.
 */
const context: Context = {
  bizType: 'sell',
  uses: ['住宅', '别墅'],
  permittedUses: ['住宅', '别墅', '写字楼'],
  fieldMap: { room: enabled(), area: enabled(), towards: enabled('南', '北'), decoration: enabled('精装'), level: enabled('A') },
  tags: [
    { tag: '我的房源', tagType: 'own' },
    { tag: '有钥匙', tagType: 'key' },
  ],
  ranges: [{ name: '全公司', level: 127 }],
  openTypes: ['公盘', '私盘'],
};
const rent: Context = { ...context, bizType: 'rent' };
/** While the company's fields are unknown, all fields are offered. */
const everyField = {};
/**
 * Pass the same context here as to the function under test; otherwise the defaults, such as the
 * uses or the price unit, come from another one.
 */
const filter = (values: Partial<HouseValues> = {}, of = context) => ({ ...defaultValues(of), ...values });
/**
 * Sets no `unit`, so a rental price has to add one.
 */
const range = (begin = '', end = '', chosen: string[] = []) => ({ begin, end, chosen });

test('a query starts with all valid listings of the company, newest first', () => {
  // `toMatchObject` ignores further keys. The 127 is the level of the context's first range, which
  // the default scope takes up.
  expect(conditionOf(filter(), context)).toMatchObject({
    current: 1,
    size: 10,
    bizType: 'sell',
    houseTypeRanges: ['住宅', '别墅'],
    status: '有效',
    orderBy: '0',
    houseRangeType: '按管理权限',
    houseRangeAuth: 127,
    houseRangeUserType: 1,
    hallStructRanges: [],
    areaRangeList: null,
  });
  expect(conditionOf(filter(), context)).not.toHaveProperty('manageLevelRanges');
  // With no uses chosen, the permitted ones decide what is sent. They include '写字楼', which the
  // chosen uses above lack, and that brings the key in.
  expect(conditionOf(filter({}, { ...context, uses: [] }), { ...context, uses: [] })).toHaveProperty('manageLevelRanges');
  // The unit comes from the default price of a rental, although no price was entered.
  // `unitPriceBegin` is present because `always` has a blank for it.
  expect(conditionOf(filter({}, rent), rent)).toMatchObject({ priceUnit: '元/月', paymodeRanges: [], unitPriceBegin: '' });
});

// Each row gives the values laid over the defaults and the part of the query that they must lead
// to.
test.each<[name: string, values: Partial<HouseValues>, expected: object]>([
  ['what a self-built home offers is asked for', { hallStruct: ['挑高'] }, { hallStructRanges: ['挑高'] }],
  ['verified listings are no kind of entrustment', { trustType: ['无核验编码'] }, { trustType: '', checkStatus: false }],
  ['an entrustment', { trustType: ['速销'] }, { trustType: '速销', checkStatus: null }],
  ['a typed ground area counts as a range', { coverArea: range('100') }, { coverAreaRangeList: [{ areaBegin: '100', areaEnd: '' }] }],
  [
    'preset areas',
    { area: range('', '', [',50', '70,90']) },
    {
      areaRangeList: [
        { areaBegin: '', areaEnd: '50' },
        { areaBegin: '70', areaEnd: '90' },
      ],
    },
  ],
  [
    'no status: neither level nor open type',
    { status: [], level: ['A'], openType: ['公盘'] },
    { status: [], levelRanges: '', openTypeRanges: '' },
  ],
  [
    'a floor and a room that have only begun',
    { floor: range('-'), door: { blockNo: '3', unitNo: '', cell: '-', exactBlockSearch: false } },
    { floorBegin: '', blockNo: '3', cell: '' },
  ],
  ['a whole district', { zones: [{ name: '全部', districtName: '西湖区' }] }, { positionIn: [{ districtName: '西湖区' }] }],
  [
    'own listings are a scope, not a tag',
    { scope: ownScope, tags: ['我的房源', '有钥匙'] },
    { houseRangeAuth: 0, pcTagRanges: [{ tag: '有钥匙', tagType: 'key' }] },
  ],
])('%s', (_, values, expected) => {
  // '自建房' counts as '别墅' when deciding what to send. The empty `fieldMap` means that the company's
  // fields are unknown, so only the uses and the values limit what is asked for.
  const built = { ...context, uses: ['自建房', '别墅'], fieldMap: everyField };
  expect(conditionOf(filter(values, built), built)).toMatchObject(expected);
});

test('what no menu shows is neither asked for nor saved', () => {
  // Switches `floor` on, so the company's settings can't be the reason why it is left out below.
  const villas = { ...context, uses: ['别墅'], fieldMap: { ...context.fieldMap, floor: enabled() } };
  const wish = filter({ floor: range('3', '5'), openType: ['公盘'], level: ['A'], status: ['无效'] }, villas);
  expect(conditionOf(wish, villas)).toMatchObject({ floorBegin: '', floorEnd: '', openTypeRanges: '', levelRanges: '' });
  // `savedForm` drops empty values, so the key is absent, whereas the query has it blank.
  expect(savedForm(wish, villas)).not.toHaveProperty('floor');
  const more = menusFor(wish, villas).find(({ name }) => name === '更多');
  // A field that the status rules out stays in its menu and is only marked as hidden.
  expect(more?.fields.filter(({ hidden }) => hidden).map(({ name }) => name)).toEqual(expect.arrayContaining(['openType', 'level']));
});

test('a saved search brings the whole filter back', () => {
  // Shadows the outer `rent`: with an empty `fieldMap`, no value is lost for want of a switched-on
  // field.
  const rent: Context = { ...context, bizType: 'rent', fieldMap: everyField };
  const values = filter(
    {
      door: { blockNo: '3,5', unitNo: '2', cell: '', exactBlockSearch: true },
      zones: [
        { name: '全部', districtName: '西湖区' },
        { name: '黄龙', districtName: '西湖区', zoneName: '黄龙' },
      ],
      rooms: { roomRanges: ['3', '8+'], hallRanges: [], toiletRanges: ['1'], balconyRanges: [] },
      area: range('', '', ['70,90', '150,']),
      floor: range('', '', ['top']),
      price: { ...range('2000', '5000'), unit: '元/月' },
      trustType: ['无核验编码'],
      decoration: ['精装'],
      paymode: ['押一付三'],
      checkInTime: ['近7天内'],
      totalFloor: ['3', '6+'],
      scope: ownScope,
      tags: ['有钥匙'],
      order: ['3'],
    },
    rent,
  );
  // The trip through JSON removes undefined keys, as storing the search as text would.
  const saved = JSON.parse(JSON.stringify(savedForm(values, rent))) as Saved;
  const restored = restoredValues(saved, rent);
  // Compares queries, not values, since values may differ in form and still ask for the same.
  expect(conditionOf(restored, rent)).toEqual(conditionOf(values, rent));
  // The own tag was saved because of the scope, and the words below show it, but restoring doesn't
  // put it among the tags.
  expect(restored.tags).toEqual(['有钥匙']);
  // The lines follow the fixed order in `formatJson`, not the order in which the values were
  // given.
  expect(formatJson(saved, 'rent').split('<br/>')).toEqual([
    '门牌号：3,5栋2单元',
    '用途：住宅、别墅',
    '状态：有效',
    '范围：维护人-本人',
    '标签：有钥匙、我的房源',
    '委托：无核验编码',
    '区域：整个西湖区、黄龙',
    '户型：3室、8室以上 1卫',
    '面积：70-90m²、150m²以上',
    '租金：2000-5000元/月',
    '付款方式：押一付三',
    '入住时间：近7天内',
    '楼层：顶层',
    '层数：3层、6层以上',
    '装修：精装',
    '排序：租金从低到高',
  ]);
});

test('saved searches of other clients: sparse, with bounds beside presets, or unreadable', () => {
  // Bounds win over the presets beside them, and the saved numbers stay numbers.
  expect(restoredValues({ area: { areaBegin: 50, areaEnd: 80, areaRangeList: [{ areaBegin: '1', areaEnd: '2' }] } }, context).area).toEqual(
    { begin: 50, end: 80, chosen: [] },
  );
  // A bare '2' becomes a list, and keys that were not saved get their defaults.
  expect(restoredValues({ toilet: '2' }, context)).toMatchObject({ toilet: ['2'], order: ['0'], zones: [], status: ['有效'] });
  // An end without a begin reads as "以下", and the unknown order '99' falls back to the first one.
  expect(formatJson({ toilet: '2', totalPrice: { end: 300 }, orderBy: '99' }, 'sell')).toBe(
    '卫生间：二卫<br/>总价：300万以下<br/>排序：按最新挂牌时间排序',
  );
  // A number has no `map`, so wording it throws; the catch returns one fixed text in place of all
  // lines. The cast is needed to get such a value past the types.
  expect(formatJson({ zone: 5 as never }, 'sell')).toBe('解析异常');
});

test('a customer who wants more than five rooms finds all larger homes', () => {
  // "3" stays as it is, while "6" widens to four values.
  expect(matchValues({ bizType: 'sell', room: '3,6' }).rooms?.roomRanges).toEqual(['3', '6', '7', '8', '8+']);
});

test('menus offer what fits the uses, the business and the status', () => {
  // Lists the names of visible fields over all menus. Hidden ones are filtered out, as `menusFor`
  // still returns them.
  const offered = (values: Partial<HouseValues>, of: Context) =>
    menusFor(filter(values, of), of).flatMap((menu) => menu.fields.filter(({ hidden }) => !hidden).map(({ name }) => name));
  expect(offered({}, context)).toEqual(expect.arrayContaining(['rooms', 'coverArea', 'unitPrice', 'houseAge', 'level']));
  for (const status of ['无效-暂缓', '全部']) expect(offered({ status: [status] }, context)).not.toContain('level');
  expect(offered({}, context)).not.toContain('toilet');
  // The field appears once it holds a value, so a restored choice can be seen and changed.
  expect(offered({ toilet: ['2'] }, context)).toContain('toilet');
  const shops = offered({}, { ...context, uses: ['商铺'] });
  expect(shops).not.toContain('rooms');
  expect(shops).not.toContain('coverArea');
  // The same fields are switched on as for a sale, so the business type alone takes the unit price
  // away.
  expect(offered({}, rent)).not.toContain('unitPrice');
  // Not switched on by the company.
  expect(offered({}, context)).not.toContain('floor');
});

test('orders and preset areas follow the uses', () => {
  const values = (...args: Parameters<typeof createOrderBy>) => createOrderBy(...args).map(({ value }) => value);
  // '18' needs a sale, the ranking and '住宅' as the only use; a second use removes it in the next
  // check.
  expect(values(['住宅'], 'sell', true).slice(0, 2)).toEqual(['0', '18']);
  expect(values(['住宅', '别墅'], 'sell', true)).not.toContain('18');
  // The floor orders go only when the uses are exactly these two; '土地' alone keeps '10', as the
  // next check shows.
  expect(values(['车位', '土地'], 'sell')).not.toContain('10');
  expect(values(['土地'], 'rent')).toEqual(expect.arrayContaining(['10', '15']));
  expect(values([], 'rent')).not.toContain('4');
  // A value is "begin,end" with an open side left empty: ',50' is up to 50 and '12000,' is from
  // 12000.
  expect(createFastSelectArea(['别墅', '住宅'])[1]).toEqual({ name: '50m²以下', value: ',50' });
  expect(createFastSelectArea(['厂房', '仓库']).at(-1)).toEqual({ name: '12000m²以上', value: '12000,' });
});

test('floors are whole numbers from -9 upward without 0', () => {
  // Keys are the typed texts and values the results. "-2.5" gives "-2", as the cut goes toward
  // zero and not down.
  const cases = { '': '', '0': '', abc: '', '-': '-', '-15': '-9', '12.8': '12', '-2.5': '-2', '0.4': '' };
  expect(Object.fromEntries(Object.keys(cases).map((text) => [text, floorRule(text)]))).toEqual(cases);
});

// Applies to the tests above as well, since hooks are registered before any test runs. `void`
// discards the result, because Vitest would call a returned function as cleanup.
beforeEach(() => void vi.useRealTimers());
test('a week begins on Monday', () => {
  // Months count from 0, so this is 15 March 2026, a Sunday. It is the last day of a week that
  // began on Monday the 9th; with weeks starting on Sunday, the begin would be the 15th.
  vi.useFakeTimers({ now: new Date(2026, 2, 15, 9) });
  expect(daysOf(range('', '', ['本周']))).toEqual({ begin: '2026-03-09', end: '2026-03-15' });
  // Typed dates pass through unchanged, and an open end stays ''.
  expect(daysOf(range('2026-01-02'))).toEqual({ begin: '2026-01-02', end: '' });
});
