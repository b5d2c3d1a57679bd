/*
 * Checks the customer form without drawing it: the field rules, the contact checks, and the way
 * from a stored record to the form and back to the request body. The tests build a `Setup` with
 * `setupOf` and run the real functions on it. Only the lookup of repeated numbers is replaced, so
 * no request is sent.
 */
import { reactive } from 'vue';
import { beforeEach, expect, test, vi } from 'vitest';
import { failureOf } from '@/composables/form';
import { custEditApi, type CustFormInit } from '@/services/cust/editApi';
import type { CustContact } from '@/services/cust/record';
import { useContacts } from './contacts';
import { initField, transCustToForm, transToForm, type Setup } from './custForm';

/**
 * One level and one source are on offer, so a test can store others to stand for withdrawn ones.
 * Without `custId` the setup describes a new customer.
 */
const setupOf = (init: Partial<CustFormInit>, custId?: string): Setup => ({
  purpose: { bizType: 'buy', custId },
  config: { custLevelSetting: ['A类'], custFromSetting: ['上门'] },
  init: { ok: true, ...init } as CustFormInit,
});

// Exactly 13700000001 belongs to somebody else; an empty object is enough, as the check asks only
// whether there is a customer. A number with spaces matches only if it was made plain before the
// lookup.
beforeEach(() => {
  vi.spyOn(custEditApi, 'getRepeatCust').mockImplementation(async ({ tel }) => ({
    ok: true,
    code: 1,
    msg: '',
    cust: tel === '13700000001' ? {} : undefined,
  }));
});

// The pair 9 and 10 guards against comparing as text, where '9' would be greater than '10'. For a
// required area one end is enough.
test.each([
  ['price', ['0', ''], '请输入正确的最低价'],
  ['price', ['100', '50'], '最低价不能大于最高价'],
  ['price', ['9', '10'], undefined],
  ['floor', ['-1', null], '楼层必须为整数'],
  ['floor', ['0', '2.5'], '请输入正确的最高楼层'],
  ['area', [null, ''], '请输入面积'],
  ['area', [null, '80'], undefined],
  ['tags', '', '请选择标签'],
])('%s of %j: %s', async (name, value, message) => {
  // Only area and tags are required here, so the price and floor rows show the rules that hold for
  // all customers.
  const demanded = { enabled: true, required: true };
  const rules = initField(setupOf({ fieldMap: { area: demanded, tags: { ...demanded, fieldName: '标签', optionList: [] } } }));
  expect(await failureOf(rules[name]!, value, {})).toBe(message);
});

const person = (tel: string, more: CustContact = {}) => ({ custName: '周', tel, ...more });

// Rights that are not named count as granted, so 12345 passes only where `enableCustTelLimit` is
// false. In the last row both the number and the WeChat name would fail, but the contact is
// locked.
test.each<[CustContact[], Partial<CustFormInit>, string | undefined]>([
  [[{ custName: ' ' }], {}, '请输入客户称呼'],
  [[person('')], {}, '客户电话或者微信号，必须填写一个。'],
  [[person('', { wechat: 'wx_home_1' })], {}, undefined],
  [[person('12345')], {}, '请输入正确固话或电话号码'],
  [[person('12345')], { enableCustTelLimit: false }, undefined],
  [[person('13900000002'), person('\u202d+86 139 0000 0002\u202c')], {}, '请勿输入相同号码'],
  [[person('137 0000 0001')], {}, '客户电话重复'],
  [[person('137****0001', { protected: true })], {}, undefined],
  [[person('13700000001', { wechat: '旧号' })], { editCustContact: false }, undefined],
])('the contacts %j under %j: %s', async (custContactList, rights, message) => {
  const setup = setupOf({ ...rights, cust: { custContactList } }, '7');
  expect(await useContacts(reactive(transCustToForm(setup)), setup).validateContract()).toBe(message);
});

// With a `custId` the text is kept as stored, with its space. Without one the two numbers come out
// in plain form, joined by a bar.
test.each([
  ['7', 'goes back as it is stored', '13900000001 13900000002'],
  [undefined, 'is plain in the new customer of a gathered request', '13900000001|13900000002'],
])('for customer %s a number that nobody has changed %s', async (custId, _, tel) => {
  const setup = setupOf({ cust: { custContactList: [person('13900000001 13900000002')] } }, custId);
  const form = reactive(transCustToForm(setup));
  expect(await useContacts(form, setup).validateContract()).toBeUndefined();
  expect(transToForm(form, setup).custContactList).toEqual([person(tel)]);
});

test('an edit keeps its unit, and a level and source that are no longer offered; it sends no source that the user may not change', () => {
  // The stored level and source are both missing from the config, so the form itself holds neither
  // and the body must take them from the record.
  const bodyWith = (editCustSource: boolean) => {
    const cust = { level: 'Z类', source: '地推', priceEnd: 300, priceUnit: '元/平', zone: '武林,大关' };
    const setup = setupOf({ editCustSource, cust }, '7');
    return transToForm(transCustToForm(setup), setup);
  };
  expect(bodyWith(true)).toMatchObject({
    custId: '7',
    level: 'Z类',
    source: '地推',
    priceBegin: null,
    priceEnd: '300',
    priceUnit: '元/平',
    zone: '武林,大关',
    district: '',
  });
  // The property must be absent: a null would be sent as a value.
  expect(bodyWith(false)).not.toHaveProperty('source');
});
