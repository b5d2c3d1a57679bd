/*
 * Drives the listings store through its loading actions, with the methods of the service object
 * replaced by spies, and checks what ends up in the state. Each test starts from the same answers:
 * rights for rentals but not for sales, one district, and a city request that fails. Single
 * answers are then changed to show when the store asks again and when it keeps what it has.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { houseListApi } from '@/services/houseList';
import { useHouseList } from './houseList';

const init = {
  ok: true,
  auth: { sell: {}, rent: { visitRentHouseZhuzhai: true, visitRentHouseZijianfang: true } },
  openTypeAuth: { usePrivateMode: true, useRushMode: true },
  config: { enableSellHouseGradualDrop: true },
  rangeList: [],
};

beforeEach(() => {
  vi.restoreAllMocks();
  vi.spyOn(houseListApi, 'fetchInitData').mockResolvedValue(init as never);
  vi.spyOn(houseListApi, 'fetchDistrict').mockResolvedValue([{ districtName: '西湖区' }]);
  vi.spyOn(houseListApi, 'fetchCitys').mockRejectedValue(new Error('no answer'));
});

test('the tab starts with the first kind of list that the user may see', async () => {
  const store = useHouseList();
  await store.gethouseListInit();
  // With no sale uses, the first kind is `rent`. A remembered kind or a customer's wish would win
  // over it.
  expect(store.bizType).toBe('rent');
  expect(store.usesOf('rent')).toEqual(['住宅', '自建房']);
  expect(store.sellOpenTypeOptions).toEqual(['私盘', '全部抢盘', '可抢抢盘']);
  // 私盘 and 抢盘 make two open types, so the list is not single, but it is pure.
  expect([store.singleType, store.pureType]).toEqual([false, true]);
});

test('places are loaded again where they are missing', async () => {
  const store = useHouseList();
  await store.initDistrict();
  // Both lists start with 不限. The failed city request leaves it alone there, and a length of 1 is
  // what makes the next call ask again.
  expect([store.districts.length, store.citys.length]).toEqual([2, 1]);
  vi.mocked(houseListApi.fetchCitys).mockResolvedValue({ data: [{ cityName: '杭州', cityId: 330100 }] } as never);
  await store.initDistrict();
  expect(store.citys.map(({ name }) => name)).toEqual(['不限', '杭州']);
  expect(houseListApi.fetchDistrict).toHaveBeenCalledTimes(1);
});

test('districts and trade areas that were refused are asked for again', async () => {
  const call = vi.spyOn(houseListApi, 'getDistrictByCity').mockResolvedValueOnce({ ok: false } as never);
  call.mockResolvedValue({ ok: true, data: [{ districtName: '西湖区', districtId: 1 }] } as never);
  const store = useHouseList();
  await expect(store.getDistrictByCity({ cityId: '330100' })).rejects.toMatchObject({ ok: false });
  await store.getDistrictByCity({ cityId: '330100' });
  expect(store.districtMap['330100']).toEqual([{ name: '西湖区', value: '1' }]);

  const zones = vi
    .spyOn(houseListApi, 'getZoneListByDistrict')
    .mockResolvedValueOnce([])
    .mockResolvedValue([{ zoneName: '文教' }]);
  // The first call stores an empty list, the second asks again and gets 文教, the third finds it:
  // two requests.
  for (let times = 0; times < 3; times++) await store.getZoneListByDistrict({ districtName: '西湖区' });
  expect(store.zoneMap['西湖区']).toMatchObject([{ name: '文教' }]);
  expect(zones).toHaveBeenCalledTimes(2);
});

test("a customer's wishes change the kind of list only once there is one", async () => {
  const store = useHouseList();
  const callback = vi.fn();
  store.setListCondition({ condition: { bizType: 'sell' }, callback });
  // Before the first load the wish is only stored, yet the callback runs. The load then prefers it
  // to `rent`.
  expect([store.bizType, callback.mock.calls.length]).toEqual(['', 1]);
  await store.gethouseListInit();
  expect(store.bizType).toBe('sell');
});
