/*
 * Checks that `shown` follows the current values when fields are checked and sent.
 */
import { expect, test } from 'vitest';
import { required, useForm } from './form';

test('a field that is not on the form is neither checked nor sent', () => {
  const { values, firstError, payload } = useForm({ way: '贷款', bank: '', note: '急' }, [
    { name: 'way', label: '付款方式' },
    { name: 'bank', label: '银行', rules: [required('请选择银行')], shown: ({ way }) => way === '贷款' },
  ]);
  expect(firstError()).toBe('请选择银行');
  values.way = '全款';
  expect(firstError()).toBeUndefined();
  values.bank = '工商银行';
  // `bank` is filled but hidden, and `note` has no field, so neither is sent.
  expect(payload()).toStrictEqual({ way: '全款' });
});
