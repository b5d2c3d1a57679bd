// @vitest-environment node
import { beforeEach, expect, it } from 'vitest';
import { resetWorld } from '../../frame/table';
import { signedIn } from '../../testing';
import { homeCity } from '../../world/estate/places';
import { gathered, tagOf, type Gathered } from '../../world/gather/gathered';
import { houses } from '../../world/house/houses';

// Conversions and marks change the tables, and a converted offer cannot be used twice, so each
// test starts anew.
beforeEach(resetWorld);

const broker = () => signedIn('13800000003');
const list = '/gatherData/list-gather-data-by-conditions.json';

it('has all four kinds in both cities, in the order asked for', async () => {
  const call = await broker();
  const { cityList } = (await call('/gatherData/get-gather-list-init-data.json')).data;
  expect(cityList).toHaveLength(2);
  for (const { cityId } of cityList) {
    for (const bizType of ['sell', 'rent', 'wantSell', 'wantRent']) {
      // orderBy 1 asks for the creation time; another value would sort by the update time and make
      // the comparison below meaningless.
      const times = (await call(list, { cityId, bizType, orderBy: '1' })).page.records.map(({ createTime }: Gathered) => createTime);
      // A single entry would pass the order check below without proving anything.
      expect(times.length).toBeGreaterThan(1);
      expect(times).toEqual([...times].sort().reverse());
    }
  }
});

// Each row pairs the fields of a request with a plain test that says which entries should come
// back. An empty zoneName stands for the whole district, and the upper price of 300 is included
// but a price of 0 is not.
it.each<[object, (entry: Gathered) => unknown]>([
  [{ positionIn: [{ districtName: '西湖区', zoneName: '' }] }, ({ districtName }) => districtName === '西湖区'],
  [{ positionIn: [{ districtName: '滨江区', zoneName: '江南' }] }, ({ area }) => area === '江南'],
  [{ totalPriceEnd: '300' }, ({ price }) => price > 0 && price <= 300],
  [{ roomRanges: ['2'], areaBegin: '80' }, ({ rooms, buildArea }) => rooms === 2 && buildArea >= 80],
  [
    { searchType: 'title', searchStr: '直售', filterType: ['中介', '虚假'] },
    ({ title, suspicion = 0 }) => /直售/.test(title) && ![1, 2].includes(suspicion),
  ],
])('filters by %j', async (fields, holds) => {
  const { page } = await (await broker())(list, { cityId: homeCity, bizType: 'sell', ...fields });
  // The expected entries are taken straight from the table, so the endpoint is compared with a
  // second, separate reading of the rule.
  const wanted = gathered.find((entry) => entry.cityId === homeCity && entry.bizType === 'sell' && !!holds(entry));
  // Guards against a filter that matches nothing, where two empty lists would be equal.
  expect(wanted.length).toBeGreaterThan(0);
  // Only the set of ids is compared, so both sides are sorted alike. All matches must fit on one
  // page of 30 for this to hold.
  expect(page.records.map(({ id }: Gathered) => id).sort()).toEqual(wanted.map(({ id }) => id).sort());
});

it('converts an offer once, by a save that succeeds, and for one company', async () => {
  const call = await broker();
  // The offer needs a phone and a price, so that the form prepared from it can be saved without
  // further input.
  const offer = gathered.first(({ bizType, houseType, tel, price }) => bizType === 'sell' && houseType === '住宅' && !!tel && !!price)!;
  const kind = { bizType: 'sell', houseType: '住宅', gatherId: offer.id };
  const { house } = await call('/house/get-init-data-for-add-house.json', kind);
  // Later fields win: the prepared house, then the kind with its gatherId, then what a single case
  // changes.
  const save = (fields: object) => call('/house/addHouseStepOne', { ...house, ...kind, blockNo: '99', cell: '101', ...fields });

  // Three attempts that must fail: a house without owners, a kind that differs from the offer, and
  // mark 0 set by hand, which is kept for conversion.
  expect(await save({ ownerList: [] })).toMatchObject({ ok: false });
  expect(await save({ bizType: 'rent' })).toMatchObject({ msg: '与采集信息的类型不符' });
  expect(await call('/gatherData/mark-gather-data.json', { gatherId: offer.id, type: '0' })).toMatchObject({ ok: false });
  // The failed saves must not have used up the offer; mark 0 for company 1 would mean that it is
  // converted.
  expect(tagOf(offer, 1)).not.toBe(0);

  const { houseId } = await save({});
  expect(houses.get(houseId)).toMatchObject({ section: offer.caseName, price: offer.price, houseImg: offer.imgList[0] });
  // Marks are kept per company. Company 1 now sees 0, while company 2 still sees the suspicion
  // that the offer came with.
  expect([tagOf(offer, 1), tagOf(offer, 2)]).toEqual([0, offer.suspicion]);
  // After the conversion a second save is refused, even for another room, and so is clearing the
  // mark, which would otherwise open the offer again.
  for (const again of [await save({ cell: '102' }), await call('/gatherData/clear-gather-tag-data.json', kind)])
    expect(again).toMatchObject({ ok: false, msg: '该信息已转入系统' });
});
