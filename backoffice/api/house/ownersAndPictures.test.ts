// @vitest-environment node
import { beforeEach, expect, test } from 'vitest';
import { resetWorld } from '../../frame/table';
import { signedIn } from '../../testing';
import { houseImages } from '../../world/house/images';
import { houses } from '../../world/house/houses';
import { owners, ownersOf } from '../../world/house/owners';

// The tests change owners, listings and pictures, so each starts from a fresh world.
beforeEach(resetWorld);

/**
 * This account may add owners but not edit them; the manager below may do both.
 */
const asBroker = () => signedIn('13800000003');
const asManager = () => signedIn('13800000002');

/**
 * Picks a listing that meets all the conditions at once. The cover picture matters to the picture
 * test, which needs stored images.
 */
const openHouse = () =>
  houses.first(({ corpId, openType, houseType, status, seal, houseImg }) =>
    [corpId === 1, openType === '公盘', houseType === '住宅', status === '有效', !seal, houseImg].every(Boolean),
  )!;

test('who may only add owners changes and removes none of the others', async () => {
  const call = await asBroker();
  const { houseId } = openHouse();
  const [owner] = ownersOf(houseId);
  const added = { ownerName: '李女士', tel: '13911112222' };

  // Leaving out the stored owner amounts to deleting it, which is refused.
  expect(await call('/house/edit-house-owner-info.json', { houseId, ownerList: [added] })).toMatchObject({ ok: false });
  const ownerList = [{ ...owner, tel: '13900000000' }, added];
  expect(await call('/house/edit-house-owner-info.json', { houseId, ownerList })).toMatchObject({ ok: true });
  // The call succeeded, yet the changed number was dropped and only the new owner was added.
  expect(ownersOf(houseId)).toMatchObject([{ tel: owner!.tel }, added]);
});

test('the same owner cannot offer the same kind of home in one estate twice', async () => {
  const call = await asManager();
  const house = openHouse();
  // Without its id the copy is stored under a new one, while estate, business type, house type and
  // status stay equal, as a repeat requires.
  const { houseId: _, ...copy } = house;
  const twin = houses.add({ ...copy });
  owners.add({ houseId: twin.houseId, ownerName: '李女士', tel: '13911112222' });

  const ownerList = [{ ownerName: '李女士', tel: '13911112222' }];
  const refused = await call('/house/edit-house-owner-info.json', { houseId: house.houseId, ownerList });
  expect(refused).toMatchObject({ ok: false, code: 118, data: { repeatHouseList: [{ houseId: twin.houseId }] } });
});

test('pictures keep the order sent, and only those named go', async () => {
  const call = await asManager();
  const { houseId } = openHouse();
  // A function, so that the second call reads the state after saving.
  const stored = () => houseImages.find((image) => image.houseId === houseId && image.imgType === '1');
  const [first, second, ...others] = stored();
  const added = { url: '/files/photo/living/1.jpg', imgType: 1 };

  const houseImgList = [added, second];
  expect(await call('/house/save-house-img-list.json', { houseId, uploadImgType: 1, houseImgList, delImgList: [first] })).toMatchObject({
    ok: true,
  });
  // Pictures not mentioned in the request stay, ahead of the sent ones: from a, b, c, deleting a
  // and sending new, b leaves c, new, b.
  expect(stored().map(({ url }) => url)).toEqual([...others.map(({ url }) => url), added.url, second!.url]);
});
