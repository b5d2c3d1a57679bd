// @vitest-environment node
import { beforeEach, expect, test } from 'vitest';
import { resetWorld } from '../../frame/table';
import { startBackOffice } from '../../testing';
import { houses } from '../../world/house/houses';

// The tests change settings and listings in shared tables, so each one has to start from a fresh
// world.
beforeEach(resetWorld);

/** An administrator who changes settings, and a broker whom they affect. */
async function company() {
  // Each client signs in on its own, so that settings changed by one user can be observed through
  // the other.
  const { client } = await startBackOffice();
  const [admin, broker] = [client(), client()];
  await admin.signIn('13800000001');
  await broker.signIn('13800000003');
  const set = (path: string, configName: string, configValue: string) => admin.call(`/auth/${path}.json`, { configName, configValue });
  return {
    set,
    see: broker.call,
    setAsBroker: (configName: string) => broker.call('/auth/edit-special-config.json', { configName, configValue: '是' }),
  };
}

const list = { bizType: 'sell', status: '有效', size: 200 };
/**
 * A listing with a door plate is needed because a later test compares the plate itself; the other
 * conditions keep it within the search above.
 */
const publicHome = () =>
  houses.first(
    (house) =>
      house.corpId === 1 && house.bizType === 'sell' && house.openType === '公盘' && house.status === '有效' && !!house.cell && !house.seal,
  )!;

test('in an emergency nobody finds or opens a listing, until it is over', async () => {
  const { set, see } = await company();
  const { houseId } = publicHome();
  const found = async () => (await see('/house/count-house-list.json', list)).data;
  // The count is taken before the switch is touched, so the last assertion can prove that the same
  // number comes back.
  const before = await found();

  await set('edit-special-config', '启用SOS', '是');
  expect(await found()).toBe(0);
  expect((await see('/house/get-house-details-by-id.json', { houseId })).ok).toBe(false);

  await set('edit-special-config', '启用SOS', '否');
  expect(await found()).toBe(before);
});

test('lists and pages show as much of the door plate as the company wants', async () => {
  const { set, see } = await company();
  const { houseId, cell } = publicHome();
  const shown = async () => {
    const { page } = await see('/house/pc-list-by-condition.json', list);
    const { house } = await see('/house/get-house-details-by-id.json', { houseId });
    return [page.records.find((row: { houseId: number }) => row.houseId === houseId).cell, house.cell];
  };
  // The row must be found for its cell to be read at all, so undefined here means that the plate
  // is hidden and not that the listing is missing.
  expect(await shown()).toEqual([undefined, undefined]);
  await set('editHouseDetailShowCellInfo', '二手房详情页展示门牌号', '是');
  // The list and the details page have separate settings, and both must be changed before the
  // plate appears in both places.
  await set('editConfigByConfigName', '二手房列表页展示门牌号', '小区+栋座+单元+房号');
  expect(await shown()).toEqual([cell, cell]);
});

test('listings left alone for too long fall to the next disc', async () => {
  const { set } = await company();
  const { houseId } = publicHome();
  // A last follow-up this old makes the listing overdue. An empty number of days is refused on the
  // next line, so the drop below works with the number already set.
  houses.update(houseId, { serviceFollowTime: '2020-01-01 08:00:00' });
  expect((await set('editConfigByConfigName', '公盘自动掉为抢盘天数', '')).ok).toBe(false);
  await set('editEnableDrop', '是否启用公盘自动掉抢盘', '是');
  // Saving a setting also drops idle listings, so the result can be read straight after the call.
  expect(houses.get(houseId)!.openType).toBe('抢盘');

  houses.update(houseId, { openType: '私盘' });
  await set('editEnableDrop', '是否启用私盘自动掉抢盘', '是');
  // The private listing stays where it is even with its own drop switched on. Once public listings
  // are switched off, it goes straight to 抢盘.
  expect(houses.get(houseId)!.openType).toBe('私盘');
  await set('editOpenTypeConfig', '是否启用公盘', '否');
  expect(houses.get(houseId)!.openType).toBe('抢盘');
});

test('only administrators set anything', async () => {
  const { see, setAsBroker } = await company();
  // The value is read back as well, to show that the refused call changed nothing.
  expect((await setAsBroker('启用SOS')).ok).toBe(false);
  const { corpAuth } = await see('/auth/getRoleAuthAndConfig.json', { corpAuth: '启用SOS' });
  expect(corpAuth).toEqual([{ configName: '启用SOS', configValue: '否' }]);
});
