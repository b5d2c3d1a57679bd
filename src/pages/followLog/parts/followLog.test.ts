/*
 * Checks how entries of both logs are read into rows, and how the filter limits and orders its
 * days. The entry cases cover JSON of several kinds, plain text and broken JSON.
 */
import { expect, test, vi } from 'vitest';
import { conditionOf, defaultValues, menusFor } from './filter';
import { custLogRow, houseLogRow } from './rows';

// The kind decides how content is read: the same JSON is unpacked for "房源降价" but shown as it
// stands for "跟进", which has no reader.
test.each([
  ['退还钥匙', '{"content":"已退还","keyNo":"A-1"}', { content: '已退还;钥匙编号：A-1' }],
  ['退还钥匙', '{"content":"已退还"}', { content: '已退还' }],
  ['房源降价', '{"content":"降价5万"}', { content: '降价5万' }],
  ['房源降价', '降价5万', { content: '降价5万' }],
  ['隐号拨打', '{"title":"拨打业主"}', { audio: { title: '拨打业主' } }],
  ['隐号拨打', '{"title":', { content: '该动态内容无法读取' }],
  ['跟进', '{"content":"x"}', { content: '{"content":"x"}' }],
])('an entry "%s" with %s', (logSubType, content, read) => {
  // The cut-off JSON makes the reader warn; this keeps the expected warning out of the test
  // output.
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  expect(houseLogRow({ houseId: 1, logSubType, content })).toMatchObject(read);
});

// Customers' entries have compound kinds such as "跟进-隐号拨打", so an exact comparison would miss the
// call.
test("a customer's call is known by a part of its kind", () => {
  expect(custLogRow({ custId: 1, logType: '跟进-隐号拨打', content: '{"result":"已接通"}' }).audio).toEqual({ result: '已接通' });
});

// The first two cases lie on either side of the limit, with 32 and 33 days between them. The third
// is the second reversed, and must not pass because its difference is negative.
test.each([
  ['2026-01-01', '2026-02-02', undefined],
  ['2026-01-01', '2026-02-03', '时间范围不能超过32天'],
  ['2026-02-03', '2026-01-01', '时间范围不能超过32天'],
])('the period from %s to %s: %s', (begin, end, error) => {
  expect(menusFor({ ...defaultValues(), days: { begin, end, chosen: [] } }, [])[0]!.error).toBe(error);
});

test('days are asked for in their order, and a scope in the field of its type', () => {
  const days = { begin: '2026-01-09', end: '2026-01-02', chosen: [] };
  // A scope value of 0 shows that it is sent as a value and not taken for a missing one.
  const asked = (houseRangeType: string) => conditionOf({ ...defaultValues(), days, range: { houseRangeType, scopeValue: 0 } });
  expect(asked('按管理权限')).toMatchObject({ beginTime: '2026-01-02', endTime: '2026-01-09', houseRangeAuth: 0 });
  expect(asked('按经纪人')).toMatchObject({ houseRangeUser: 0 });
  expect(asked('按经纪人')).not.toHaveProperty('houseRangeAuth');
});
