/*
 * Runs the face check with a fake clock, emptied storage and a mocked request layer, and reads the
 * top route to see whether the check page has opened.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { nextTick } from 'vue';
import { forgetUser } from '@/app/memory';
import { relaunch, topRoute } from '@/app/stack';
import { getStorage } from '@/platform/storage';

/**
 * Hoisted because `vi.mock` is moved above the imports and its factory needs `request`.
 */
const request = vi.hoisted(() => vi.fn(async () => ({ ok: true, data: { interval: 60, verifyToken: 't' } })));
vi.mock('@/utils/request', () => ({ request, requestPure: request, getToken: () => undefined }));
const { enableFacePrint, lastRunTimeCacheKey, rememberPass } = await import('./index');

const facePage = 'pages/facePrint/facePrint';
const start = Date.parse('2026-03-09T10:00:00Z');

/** As after a new start of the app. */
async function startAs(user: number, minutesLater = 0) {
  // Drops the pass held in memory, which alone would prevent another check; the stored time and
  // user stay.
  forgetUser();
  relaunch('/pages/workbench/index');
  vi.setSystemTime(start + minutesLater * 60_000);
  await enableFacePrint(user);
  return topRoute();
}

beforeEach(() => {
  vi.useFakeTimers();
  localStorage.clear();
});

test('a pass counts for its user until the interval is over', async () => {
  expect(await startAs(7)).toBe(facePage);
  rememberPass();
  expect(getStorage(lastRunTimeCacheKey)).toBe(start);
  // 59 minutes lie within the interval of 60. Another user is asked at once, and at exactly 60 the
  // check is due again.
  expect(await startAs(7, 59)).not.toBe(facePage);
  expect(await startAs(8, 59)).toBe(facePage);
  expect(await startAs(7, 60)).toBe(facePage);
});

test('a check that is left without a pass opens again; a run of the app asks for one pass, and never without the service', async () => {
  expect(await startAs(7)).toBe(facePage);
  relaunch('/pages/custList/index');
  // The watcher that reopens the check runs after the flush, so the route is right only after a
  // tick.
  await nextTick();
  expect(topRoute()).toBe(facePage);

  rememberPass();
  relaunch('/pages/workbench/index');
  await nextTick();
  // The interval is over, but the user was not forgotten, so the pass of this run still counts.
  vi.setSystemTime(start + 61 * 60_000);
  await enableFacePrint(7);
  expect(topRoute()).not.toBe(facePage);
  request.mockRejectedValueOnce(new Error('offline'));
  expect(await startAs(7)).not.toBe(facePage);
});
