// @vitest-environment node
import { expect, it } from 'vitest';
import { signedIn } from '../../testing';
import { houses, type House } from '../../world/house/houses';

const list = '/rankingHouse/list.json';

it.each([1, 2, 3])('ranking %i obeys the filter', async (type) => {
  const call = await signedIn('13800000003');
  const { data } = await call(list, { bizType: 'secondHouse', type, rooms: '2,3', priceBegin: '300', priceEnd: '700' });
  // Without this an empty ranking would pass the filter check below.
  expect(data.length).toBeGreaterThan(0);
  // A listing without a room count is treated as having 0 rooms and so shows up as a stray.
  const strays = data.filter(({ room = 0, price }: House) => room < 2 || room > 3 || price < 300 || price > 700);
  expect(strays).toEqual([]);
});

it('a listing or project that says it is ranked stands at that place', async () => {
  const call = await signedIn('13800000003');
  const projects = (await call(list, { bizType: 'newHouse', type: 4 })).data as House[];
  // The type here belongs to the rank request; the ranking to open comes from its answer. bizType
  // is kept for the second call only.
  const asked = [
    ...houses.find(({ bizType }) => bizType === 'sell').map(({ houseId }) => ({ houseId, type: 2, bizType: 'secondHouse' })),
    ...projects.map(({ houseId }) => ({ houseId, type: 1, bizType: 'newHouse' })),
  ];
  const types = new Set<number>();
  for (const { houseId, type, bizType } of asked) {
    const { data: rank } = await call('/rankingHouse/get-ranking-house-data.json', { houseId, type });
    if (!rank) continue;
    // The answer's own fields serve as the filter of the list, with bizType and type set on top.
    const { data } = await call(list, { ...rank, bizType, type: rank.rankingType });
    // Places count from 1, the array from 0.
    expect(data[rank.rankingNum - 1].houseId).toBe(houseId);
    types.add(rank.rankingType);
  }
  // Unranked entries are skipped above, so this proves that all four rankings were really
  // compared.
  expect([...types].sort()).toEqual([1, 2, 3, 4]);
});
