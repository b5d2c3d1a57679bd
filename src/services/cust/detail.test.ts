/*
 * Compares the texts that shownCust builds with those expected for partial customers;
 * toMatchObject ignores the members that a row does not name.
 */
import { expect, test } from 'vitest';
import { shownCust } from './detail';
import type { Cust } from './record';

const both = { usePublicCust: true, usePrivateCust: true };
/**
 * Exactly one of public and private is in use, so featureOf leaves out 私客 but still names 抢客.
 */
const onlyPrivate = { usePrivateCust: true, useRushCust: true };

// Source 3 is looked up as 转介绍, an unlisted name such as 社区驻守 is kept as it is, and 0 is dropped
// as falsy. An invalid customer shows its status in place of type, level and source.
test.each<[Partial<Cust>, object, object]>([
  [{ custNo: 7, openType: '私客', level: 'A类', source: 3 }, both, { feature: '000007、私客、A类、转介绍' }],
  [{ custNo: 123, status: '无效', level: 'A类', tags: '急,学区' }, both, { feature: '000123、无效、急、学区' }],
  [{ openType: '私客', source: '社区驻守' }, onlyPrivate, { feature: '社区驻守' }],
  [{ openType: '抢客', source: 0 }, onlyPrivate, { feature: '抢客' }],
  [{ priceBegin: 100, areaEnd: 90 }, both, { priceText: '100 万以上', areaText: '90 ㎡ 以下', floorText: '' }],
  [{ priceBegin: 100, priceEnd: 200, priceUnit: '万' }, both, { priceText: '100 - 200万' }],
  [{ bizType: 'findRent', priceBegin: 0, priceEnd: 3000 }, both, { priceText: '3000 元/月以下' }],
  [{ roomRange: '2,6,7,不限' }, both, { roomRangeStr: '2室,5室以上' }],
])('the texts of %j', (cust, modes, texts) => {
  expect(shownCust({ custId: 1, bizType: 'buy', ...cust }, modes)).toMatchObject(texts);
});
