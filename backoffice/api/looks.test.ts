// @vitest-environment node
import { beforeEach, expect, test } from 'vitest';
import { resetWorld } from '../frame/table';
import { startBackOffice } from '../testing';
import { houseLogs } from '../world/houseLogs';
import { houses } from '../world/houses';
import { protections } from '../world/protections';

// Viewings, logs and counts written by one test must not reach the next.
beforeEach(resetWorld);

/**
 * Starts a back office with a client of its own, signs in, and returns only the function for
 * making calls.
 */
async function asManager() {
  const { client } = await startBackOffice();
  const { call, signIn } = client();
  await signIn('13800000002');
  return call;
}

test('a viewing stands in the log of the listing, and its customer is counted once', async () => {
  const call = await asManager();
  const { houseId } = houses.first(({ corpId }) => corpId === 1)!;
  // With the listing's log emptied, the first entry found later must come from the viewings saved
  // here.
  for (const { id } of houseLogs.find((log) => log.houseId === houseId)) houseLogs.remove(id);
  const lookHouses = [{ houseId, houseBizType: 2, content: '客户满意', accompanyUserId: '3,4' }];
  const look = { custId: 2, lookTime: '上午', lookHouses, lookFiles: [{ type: 1, url: '/files/a.jpg' }] };

  // The same call succeeds on the next line once it has a file, so the missing file is what gets
  // it refused.
  expect(await call('/look/save-look.json', { ...look, lookDate: '2026-03-01', lookFiles: [] })).toMatchObject({ ok: false });
  expect(await call('/look/save-look.json', { ...look, lookDate: '2026-03-01' })).toMatchObject({ ok: true });
  // The second date uses slashes on purpose; the list at the end must show it with dashes.
  expect(await call('/look/save-look.json', { ...look, lookDate: '2026/03/04' })).toMatchObject({ ok: true });

  const logs = houseLogs.find((log) => log.houseId === houseId);
  expect(logs[0]).toMatchObject({ logType: '带看', custName: '吴女士', accompanyUserName: '陆一鸣,许清禾', lookImg: '/files/a.jpg' });
  const { data } = await call('/house/list-recently-look-cust.json', { houseId });
  // Both viewings belong to customer 2, so they fold into one row with a count of 2 and the date
  // of the later one.
  expect(data.lookCusts).toEqual([{ custId: 2, custName: '吴女士', lookCount: 2, lookDate: '2026-03-04', lookTime: '上午' }]);
});

test('a protected listing is not changed', async () => {
  const call = await asManager();
  const { houseId } = protections.all()[0]!;
  // Protection has to show both when asked about in advance and when a change is tried directly.
  expect(await call('/audit/check-add-audit.json', { bizType: 63, bizIds: houseId })).toMatchObject({ ok: false, code: 91 });
  expect(await call('/house/save-upload-video.json', { houseId, videoUrl: '/files/a.mp4' })).toMatchObject({ ok: false, code: 91 });
});
