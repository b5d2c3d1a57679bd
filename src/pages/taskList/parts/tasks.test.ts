/*
 * Checks which label and page belong to a kind of task, and how the remaining time is written.
 * Navigation is replaced by a mock, so the route is read from its last call.
 */
import { expect, test, vi } from 'vitest';
import { open } from '@/app/stack';
import { taskKind } from '@/services/audit/businesses';
import { clockText, openTask, withDeadline } from './tasks';

// Vitest moves this above the imports, so `tasks` already receives the mock.
vi.mock('@/app/stack', () => ({ open: vi.fn() }));

test.each([
  ['20', '新增房源', undefined],
  ['21', '新增房源', '/pages/houseEdit/index'],
  ['22', '转为有效', '/pages/houseDetails/index'],
  ['06', '查看资料盘', '/pages/approvalDetails/index'],
  ['42', '实收录入', '/pages/approvalDetails/index'],
  ['101', '租房合同', '/pages/approvalDetails/index'],
  ['95', '转换客别', '/pages/approvalDetails/index'],
  ['105', '', '/pages/approvalDetails/index'],
])('task %s is called "%s" and opens %s', (bizType, label, route) => {
  // Forgets the calls of earlier rows; otherwise a task that opens nothing could report an old
  // route.
  vi.mocked(open).mockClear();
  openTask({ bizType, bizId: 1 });
  expect([taskKind(bizType).label, vi.mocked(open).mock.lastCall?.[0]]).toEqual([label, route]);
});

test('the clock runs past a day and stops at nought', () => {
  // Time stands still, so the deadline minus now is exactly `remainTime`.
  vi.useFakeTimers();
  const clockOf = (remainTime: number) => clockText(withDeadline({ bizType: '20', bizId: 1, remainTime }).deadline! - Date.now());
  // 90,061 seconds are 25 hours, 1 minute and 1 second; 999 ms are rounded down to nought.
  expect([90_061_000, 999, -5000].map(clockOf)).toEqual(['25:01:01', '00:00:00', '00:00:00']);
});
