// @vitest-environment node
import { beforeEach, expect, test } from 'vitest';
import { resetWorld } from '../../frame/table';
import { signedIn, startBackOffice } from '../../testing';
import { houses, type House } from '../../world/house/houses';

// Restores the same listings for each test, since the lookups below depend on what the tables
// hold.
beforeEach(resetWorld);

const [manager, broker, assistant] = ['13800000002', '13800000003', '13800000005'];
const brokerId = 3;

/**
 * Searches company 1 only and returns the id. If no listing fits, the lookup fails right here and
 * not in a later expectation.
 */
const listing = (fits: (house: House) => boolean) => houses.first((house) => house.corpId === 1 && fits(house))!.houseId;

/**
 * Signs in anew for each request, so one test can compare what different users get for the same
 * listing.
 */
const detail = async (tel: string, houseId: number) => (await signedIn(tel))('/house/get-house-details-by-id.json', { houseId });

test('the record keeps what must be asked for or may not be seen', async () => {
  // The listing must have a cell, or its absence from the answer would prove nothing. It must also
  // belong to another maintainer, because the broker's own listing may show more.
  const { house } = await detail(
    broker!,
    listing(({ openType, cell, serviceUserId }) => openType === '私盘' && !!cell && serviceUserId !== brokerId),
  );
  for (const secret of ['cell', 'blockNo', 'minPrice', 'privateRemark', 'keyPassword']) expect(house).not.toHaveProperty(secret);
});

test('a private listing is changed by its maintainer and those above, not by others', async () => {
  // Both listings are private and unsealed, so the maintainer is the difference that the broker's
  // two results turn on.
  const own = listing(({ openType, serviceUserId, seal }) => openType === '私盘' && serviceUserId === brokerId && !seal);
  const other = listing(({ openType, serviceUserId, seal }) => openType === '私盘' && serviceUserId !== brokerId && !seal);
  expect((await detail(broker!, own)).editHousePrice).toBe(true);
  expect((await detail(manager!, own)).editHousePrice).toBe(true);
  expect((await detail(broker!, other)).editHousePrice).toBe(false);
});

test('deleted, sealed and foreign listings answer with their codes', async () => {
  const foreign = houses.first(({ corpId }) => corpId === 2)!.houseId;
  // Each refusal has its own code, which lets a page tell a deleted listing (98) from one of
  // another company (80) and a sealed one (94).
  expect((await detail(broker!, 99_999)).code).toBe(98);
  expect((await detail(broker!, foreign)).code).toBe(80);
  expect(
    (
      await detail(
        assistant!,
        listing(({ seal }) => seal),
      )
    ).code,
  ).toBe(94);
});

test('what a listing lacks is sent as null', async () => {
  // Reads the JSON body itself, because a field left undefined would be missing from it. Expecting
  // null fails for a missing key as well as for a value.
  const { signIn, post } = (await startBackOffice()).client();
  await signIn('13800000001');
  // Land has neither room nor floor, which makes it a listing with fields to lack.
  const houseId = listing((house) => house.houseType === '土地');
  const details = await post('/house/get-house-details-by-id.json', { houseId });
  expect(details.json()).toMatchObject({ house: { room: null, floor: null }, negotiateUser: null });
  expect((await post('/house/getHouseImgList', { houseId, imgType: '1,3,4,5' })).json()).toMatchObject({ houseVideo: null });
});
