/*
 * Checks the first error that the form of a customer's needs reports, and that the price unit
 * comes through unchanged.
 */
import { expect, test } from 'vitest';
import type { CustFields } from '@/services/cust/record';
import { changedNeeds, errorOf, formOf, type NeedsForm } from './needs';

const needed = { enabled: true, required: true };
const job = { job: { id: 1, field: 'job', fieldName: '职业', ...needed } };

// Each case gives the entered part of the form, the settings and the error. One end of a range
// satisfies a required price, and a required zone is ignored unless it is also enabled.
test.each<[Partial<NeedsForm>, CustFields, string | undefined]>([
  [{ price: ['300', 200] }, {}, '最低租金不能大于最高租金'],
  [{ area: ['90', '120'] }, {}, undefined],
  [{ floor: ['三', null] }, {}, '请输入正确的楼层'],
  [{ price: ['', null] }, { fieldMap: { price: needed } }, '请输入租金'],
  [{ price: ['', '200'] }, { fieldMap: { price: needed } }, undefined],
  [{}, { fieldMap: { zone: { ...needed, fieldName: '商圈' } } }, '请输入商圈'],
  [{}, { fieldMap: { zone: { required: true }, district: needed } }, undefined],
  [{}, { customFieldMap: job }, '请输入自定义字段职业'],
  [{}, { customFieldMap: job, customFields: [{ field: 'job', value: '教师' }] }, undefined],
])('%j under %j', (entered, settings, error) => {
  // This unit is stored, so it must win over the default of the rental.
  const form = { ...formOf({ priceUnit: '元/平/月' }, 'findRent'), ...entered };
  expect(errorOf(form, settings, 'findRent')).toBe(error);
  expect(changedNeeds(form, settings).priceUnit).toBe('元/平/月');
});
