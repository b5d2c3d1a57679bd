/*
 * Counts how often a copied text reaches a mocked clipboard, by platform and system version, while
 * fake timers run through the repeated writes.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { fix } from './fix';

const phone = vi.hoisted(() => ({ platform: 'ios', osVersion: '' }));
const writeClipboard = vi.hoisted(() => vi.fn(async () => true));
vi.mock('@/platform/system', () => ({ system: phone }));
vi.mock('@/platform/clipboard', () => ({ writeClipboard }));

beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  vi.useRealTimers();
  writeClipboard.mockClear();
});

// Version 16.0 is not above 16, so it writes once. On 17.2 a write every 500 ms makes six by 3000
// ms.
test.each([
  ['ios', '16.0', 1, 1],
  ['ios', '17.2', 0, 6],
  ['android', '17', 1, 1],
])('%s %s writes %i times at once and %i in all', async (platform, osVersion, atOnce, inAll) => {
  Object.assign(phone, { platform, osVersion });
  fix.setClipboardData({ data: '文案' });
  expect(writeClipboard).toHaveBeenCalledTimes(atOnce);
  await vi.advanceTimersByTimeAsync(5000);
  expect(writeClipboard).toHaveBeenCalledTimes(inAll);
});
