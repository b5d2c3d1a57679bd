/*
 * Runs the rule table of the listing form against single values and compares the resulting message
 * with the expected one. A helper builds the table from a made-up field map, puts the value into a
 * blank sale form and hands both to `failureOf`. Since each built-in label is the field's name in
 * brackets, an expected text also shows which label a rule used.
 */
import { expect, it } from 'vitest';
import { failureOf } from '@/composables/form';
import type { EntryConfig } from './entry';
import { fields } from './fields';
import { blankForm, type ListingForm } from './form';
import { rules } from './rules';

/**
 * `compartment` is the one optional field, so its empty value may pass; `tel` is added by hand to
 * the keys of `fields`.
 */
const fieldMap = Object.fromEntries(
  [...Object.keys(fields), 'tel'].map((name) => [name, { fieldName: `[${name}]`, required: name !== 'compartment' }]),
);

/**
 * The tested value is spread in last, so rules that compare fields see it in the form too:
 * `totalFloor` '10' fails beside `floor` '12' and passes beside '9'.
 */
function messageOf(name: string, value: unknown, rest: Partial<ListingForm> = {}, config: EntryConfig = {}) {
  const table = rules({ fieldMap, customFieldMap: { view: { enabled: true, fieldName: '景观' } }, config });
  return failureOf(table[name]!, value, { ...blankForm('sell', '住宅'), ...rest, [name]: value });
}

it.each<[string, unknown, string | undefined, Partial<ListingForm>?]>([
  ['price', '.5', undefined],
  ['price', '5.', '请输入正确[price]格式'],
  ['price', 12.345, '[price]最多两位小数'],
  ['price', '100000000', '[price]不能大于99999999'],
  ['level', '', '请选择[level]'],
  ['hall', 0, undefined],
  ['hu', '100', undefined],
  ['ti', '一', '[ti]不能大于10'],
  ['totalFloor', '10', '[floor]不能大于[totalFloor]', { floor: '12' }],
  ['totalFloor', '10', undefined, { floor: '9' }],
  ['buildYear', new Date().getFullYear() + 1, '建筑年代不能大于今年'],
  ['seat', ['', null], '请输入[seat]'],
  ['seat', ['10', '5'], '最大工位需大于最小工位'],
  ['seat', ['', 5], undefined],
  ['seat', ['0', ''], '[seat]请输入数字'],
  ['cell', '1'.repeat(51), '[cell]不能超出50字', { houseType: '商铺' }],
  ['cell', '1'.repeat(200), undefined],
  ['compartment', '', undefined],
  ['loaningAmount', '', undefined],
  ['view', '景'.repeat(101), '景观最多100个字符'],
])('%s: %s', async (name, value, message, rest) => {
  expect(await messageOf(name, value, rest)).toBe(message);
});

it('checks only the owners whom the user can change', async () => {
  const stored = { ownerId: 1, ownerName: '周先生', tel: '139****0001' };
  const adding = { addHouseOwnerInfo: true };
  // The stored row has an `ownerId`, so the right to add alone leaves it unchecked.
  expect(await messageOf('ownerList', [stored], {}, adding)).toBeUndefined();
  expect(await messageOf('ownerList', [stored, { ownerName: '', tel: 'x' }], {}, adding)).toBe('请输入正确固话或电话号码');
  // With the right to edit the row is checked, but `protected` skips its number.
  expect(await messageOf('ownerList', [{ ...stored, protected: true }], {}, { editHouseOwnerInfo: true })).toBeUndefined();
});
