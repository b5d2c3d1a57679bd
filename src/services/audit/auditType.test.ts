/*
 * Checks how approval codes are resolved, by mode for titles and by side of the deal for
 * operations.
 */
import { expect, test } from 'vitest';
import { checkedCode, getAuditType } from './auditType';
import { auditTitle } from './businesses';

test('a code means one thing among filed approvals and another among open tasks', () => {
  // "06" has no entry for this mode and none in the general table, so its title falls back to
  // empty text.
  expect(['04', '05', '06'].map((code) => auditTitle(code, 'audit'))).toEqual(['转为无效', '查看资料盘', '']);
  expect(['04', '05', '06'].map((code) => auditTitle(code, 'pending'))).toEqual(['', '转为无效', '查看资料盘']);
});

test('every change of the open type goes by one code, and buyers may have the higher one', () => {
  expect((['转公盘', '转私盘', '转换盘别'] as const).map((operation) => checkedCode(operation, 'rent'))).toEqual([77, 77, 77]);
  expect([getAuditType('客源', '批量转换客别', 'buy'), getAuditType('客源', '批量转换客别', 'findRent')]).toEqual([96, 95]);
});
