/*
 * Checks the customers' filter from its values to the query, from a listing to matching values,
 * and through a saved search and back. Small tables give the edge cases, and one longer test sends
 * a filled filter through `conditionOf`, `createQuickSeachFrom` and `restoredValues` in turn.
 * `formatJson` is checked on the same saved data, so that the words and the restored filter agree.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { openRange } from '@/composables/filter';
import { formatJson } from './formatJson';
import { createQuickSeachFrom, restoredValues, type Saved } from './saved';
import { conditionOf, defaultValues, matchValues, type CustValues } from './values';

// One group below sets the clock; without this, its date would carry over into later tests.
afterEach(() => vi.useRealTimers());

const range = (begin: string, end = '', chosen: string[] = []) => ({ begin, end, chosen });
/**
 * The first tag is the filter's name for the user's own customers, which `conditionOf` keeps out
 * of `tagRanges`; the second is an ordinary tag.
 */
const tagList = [
  { tag: '我的客源', tagType: 'mine' },
  { tag: '急', tagType: 'custom' },
];
/**
 * Each case names only what differs from the defaults, which here include the status "有效" and the
 * open type "私客".
 */
const queryOf = (values: Partial<CustValues>) => conditionOf({ ...defaultValues(['私客']), ...values }, 'buy', tagList);

test.each<[string, Partial<CustValues>, object]>([
  [
    'a bound of 0 is none',
    { price: range('0', '0'), area: range('0', '90') },
    { priceUnit: undefined, areaBegin: undefined, areaEnd: '90' },
  ],
  ['never followed up', { followTime: range('', '', ['无跟进']) }, { allLatestNotFollowDays: 0 }],
  ['all statuses keep the level', { status: ['全部'], level: ['A类'] }, { levelRanges: ['A类'], openType: '私客' }],
  ['the own customers are no tag', { tags: ['我的客源', '急'] }, { tagRanges: [tagList[1]] }],
  [
    'a scope fills one of three fields',
    { scope: { scopeName: '陆', scopeValue: 3, houseRangeType: '按经纪人', houseRangeUserType: 2 } },
    { custRangeUser: 3, custRangeAuth: '', custRangeDeptList: '', custRangeUserType: 2 },
  ],
])('the query: %s', (_, values, sent) => expect(queryOf(values)).toMatchObject(sent));

// `mayBeValid` looks at the first status only: an empty list has none, and "无效-暂缓" is neither "有效"
// nor "全部", so the level given here must not reach the query.
test.each([[[]], [['无效-暂缓']]])('with the status %j no open type or level is asked for', (status) => {
  const { openType, levelRanges } = queryOf({ status, level: ['A类'] });
  expect([openType, levelRanges]).toEqual([undefined, undefined]);
});

// Prices and areas are widened by a tenth each way: 500 gives 450 to 550. Yearly prices are first
// brought to a month, so 12 万元 a year is 10000 a month and gives 9000 to 11000. Floor 3 less 5 is
// below zero and leaves the lower bound open, and 8 rooms are capped at 6.
test.each([
  [{ price: 500, priceUnit: '万' }, { price: range('450', '550') }],
  [{ price: 80, priceUnit: '元/平/月' }, { price: openRange() }],
  [{ price: 12, priceUnit: '万元/年' }, { price: range('9000', '11000') }],
  [{ price: 120_000, priceUnit: '元/年' }, { price: range('9000', '11000') }],
  [
    { area: 89, floor: 3, room: 8 },
    { area: range('80.1', '97.9'), floor: range('', '8'), rooms: ['6'] },
  ],
])('a listing of %j is matched by %j', (listing, values) =>
  expect(matchValues({ bizType: 'buy', custType: '住宅', ...listing })).toMatchObject(values),
);

test('a saved search brings its filter back, and tells it in words', () => {
  const values: CustValues = {
    ...defaultValues(['私客']),
    rooms: ['2', '6'],
    district: ['西湖区'],
    source: ['上门', '电话'],
    orderBy: ['9'],
    price: range('100', '200'),
    floor: range('', '8'),
    createTime: range('2026-01-02'),
    followTime: range('2026-02-01', '2026-02-03'),
    scope: { scopeName: '武林店', scopeValue: [4], houseRangeType: '按部门人员', houseRangeUserType: 3 },
  };
  // The trip through JSON drops undefined fields and leaves plain data, as storing the search
  // would.
  const saved: Saved = JSON.parse(JSON.stringify(createQuickSeachFrom(conditionOf(values, 'buy', []), values)));
  // The defaults are made without open types here, so "私客" can only have come from the saved
  // search.
  expect({ ...defaultValues(), ...restoredValues(saved) }).toEqual(values);
  expect(formatJson({ ...saved, searchType: '备注', searchStr: '学区' }, 'buy').split('<br/>')).toEqual([
    ...['备注：学区', '区域：西湖区', '总价：100-200万', '户型：2室、5室以上', '状态：有效', '范围：合作人 - 武林店', '客别：私客'],
    ...['来源：上门、电话', '录入时间：2026-01-02～', '跟进：2026.02.01～2026.02.03', '楼层：8层以下', '排序：按最近带看时间'],
  ]);
});

// With "本月" the stored December days are ignored: on 2 January 2027 the text gives that month up
// to the day itself. "不限" is no period, so the stored days count.
test.each([
  [{ begin: '2026-12-01', end: '2026-12-31' }, range('2026-12-01', '2026-12-31'), '2026-12-01～2026-12-31'],
  [{ begin: '2026-12-01', end: '2026-12-31', value: ['不限'] }, range('2026-12-01', '2026-12-31'), '2026-12-01～2026-12-31'],
  [{ begin: '2026-12-01', end: '2026-12-31', value: ['本月'] }, range('', '', ['本月']), '2027-01-01～2027-01-02'],
])('the entry time of a saved search %j comes back as %j', (createTime, restored, told) => {
  vi.useFakeTimers({ now: new Date(2027, 0, 2, 9) });
  expect(restoredValues({ createTime }).createTime).toEqual(restored);
  expect(formatJson({ createTime }, 'buy')).toBe(`录入时间：${told}`);
});

test('a price in a unit that the filter lacks is neither told nor restored', () => {
  // Neither side may show the bare number, which would be read in the wrong unit; `knownPrice`
  // drops the whole price.
  const saved = { price: { begin: 3, unit: '元/平/月' } };
  expect([formatJson(saved, 'findRent'), restoredValues(saved)]).toEqual(['', {}]);
});
