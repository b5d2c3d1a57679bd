/*
 * Builds the rows of small sample listings and checks single rows, the order at the end and the
 * result for an unknown use. `rowsOf` joins the two halves into one list, so these tests do not
 * tell which half a row is in.
 */
import { expect, test } from 'vitest';
import type { House } from '@/services/house/record';
import { infoRows } from './infoRows';

/** Every field is in use and labelled by its own name. */
const fieldMap = new Proxy({}, { get: (_, field) => ({ fieldName: String(field), enabled: true }) });
const custom = (id: number) => ({ id, field: `c${id}`, fieldName: `自定义${id}`, enabled: true });

const rowsOf = (house: Partial<House>, { customFieldMap = {} } = {}) => {
  // The right to the private remark is needed for the last row in the order test. Only c3 has a
  // value, so c7 shows how an empty field of the company looks.
  const source = { houseAuth: { viewHousePrivateRemark: true }, housePapers: [{}, {}, {}], customFields: [{ field: 'c3', value: '有' }] };
  const { base, more } = infoRows({
    ...source,
    fieldMap,
    customFieldMap,
    house: { houseType: '住宅', bizType: 'sell', ...house } as House,
  });
  return [...base, ...more];
};

// A case that names no use or business is a home for sale. The lift case needs an office, because
// homes list `tihu` instead of `ti`.
test.each<[row: string, Partial<House>, label: string, value: string]>([
  ['price', { price: 0 }, '价格', ''],
  ['price', { bizType: 'rent', price: 5200 }, '价格', '5200元/月'],
  ['lookType', {}, '看房方式', '无钥匙'],
  ['lookType', { lookType: '预约' }, '看房方式', '无钥匙:预约'],
  ['lookType', { lookType: '有钥匙', keyDeptName: '东门店' }, '看房方式', '钥匙在东门店'],
  ['trust', { trustType: '独家', trustTimeRemain: '剩3天' }, '委托情况', '独家 · 剩3天'],
  ['check', { ownerCertNo: '1' }, '核验信息', '查看核验'],
  ['loaning', { loaning: true, loaningAmount: 80 }, '抵押金额', '80万'],
  ['loaning', { loaning: true }, 'loaning', '有抵押'],
  ['loaning', { loaning: 'true' as never }, 'loaning', ''],
  ['propertyDate', { propertyDate: '2019-05-01' }, 'propertyDate', '2019.05.01'],
  ['canSplit', { houseType: '商铺', bizType: 'rent', canSplit: false }, 'canSplit', '不可以'],
  ['canSplit', { houseType: '商铺', bizType: 'rent' }, 'canSplit', ''],
  ['seat', { houseType: '写字楼', bizType: 'rent', seatMin: 10 }, 'seat', '10 ~ '],
  ['ti', { houseType: '写字楼', ti: 4 }, '电梯数量', '4'],
])('%s of %j', (key, house, label, value) => {
  // A row that was left out gives an undefined label here, so the comparison fails instead of
  // passing unnoticed.
  const row = rowsOf(house).find((found) => found.key === key);
  expect([row?.label, String(row?.value)]).toEqual([label, value]);
});

test('the company’s own fields stand in the order of their ids, before the remarks', () => {
  // c7 is given before c3, so the expected order cannot come from the order of the map. The last
  // four rows are these two and the two remarks.
  const last = rowsOf({}, { customFieldMap: { c7: custom(7), c3: custom(3) } }).slice(-4);
  expect(last.map(({ key, value }) => [key, value])).toEqual([
    ['c3', '有'],
    ['c7', ''],
    ['remark', ''],
    ['privateRemark', ''],
  ]);
});

// 自建房_sell is no key of `infoLists`, so even the remarks are left out, although all fields are in
// use.
test('a use that nobody knows has no rows', () => {
  expect(rowsOf({ houseType: '自建房' })).toEqual([]);
});
