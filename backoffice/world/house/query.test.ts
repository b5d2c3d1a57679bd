// @vitest-environment node
import { expect, test } from 'vitest';
import type { Fields } from '../../frame/endpoints';
import type { House } from './houses';
import { findHouses } from './query';
import { rowFor } from './rows';
import { staff } from '../staff/staff';

/**
 * The sealed-listing test needs these two roles to differ: this user must lack viewSealHouse and
 * the manager must have it.
 */
const broker = staff.get(3)!;
const manager = staff.get(2)!;
/**
 * The query is spread last, so a case can replace the default bizType and status, as the rent and
 * sub-status cases do.
 */
const search = (query: Fields, user = broker) => findHouses(user, { bizType: 'sell', status: '有效', ...query }).found;

const year = new Date().getFullYear();

test.each<[name: string, query: Fields, fits: (house: House) => unknown]>([
  [
    'uses; a self-built villa is a use of its own',
    { houseTypeRanges: ['别墅'] },
    (house) => house.houseType === '别墅' && house.subType !== '自建房',
  ],
  ['room counts with an open end', { roomRanges: ['2', '4+'] }, ({ room }) => room === 2 || room! > 4],
  ['a sub-status', { status: '无效-信息有误' }, (house) => house.status === '无效' && house.subStatus === '信息有误'],
  [
    'area presets open on one side',
    {
      areaRangeList: [
        { areaBegin: '', areaEnd: '50' },
        { areaBegin: '150', areaEnd: '' },
      ],
    },
    ({ area }) => area <= 50 || area >= 150,
  ],
  [
    'a whole district beside a zone',
    { positionIn: [{ districtName: '上城区' }, { districtName: '拱墅区', zoneName: '武林' }] },
    ({ district, zone }) => district === '上城区' || zone === '武林',
  ],
  [
    'rents in another unit',
    { bizType: 'rent', totalPriceBegin: '100', priceUnit: '元/平/月' },
    ({ price, priceUnit, area }) => (priceUnit === '元/月' ? price / area : price * 30.42) >= 100,
  ],
  ['the top floor', { floorList: ['top'] }, ({ floor, totalFloor }) => floor && floor === totalFloor],
  [
    'the age of the building',
    { houseAgeRanges: ['5年以内', '20年以上'] },
    ({ buildYear }) => year - buildYear! <= 5 || year - buildYear! > 20,
  ],
  [
    'all tags at once',
    {
      pcTagRanges: [
        { tag: '有钥匙', tagType: 'key' },
        { tag: '有图片', tagType: 'img' },
      ],
      pcTagIntersection: true,
    },
    ({ keyStatus, houseImg }) => keyStatus === '有' && houseImg,
  ],
  [
    'own listings',
    { houseRangeType: '按管理权限', houseRangeAuth: 0, houseRangeUserType: 1 },
    ({ serviceUserId }) => serviceUserId === broker.userId,
  ],
  [
    'a role within a department',
    { houseRangeType: '按部门人员', houseRangeDeptList: [5], houseRangeUserType: '4' },
    ({ keyUserId }) => staff.get(keyUserId)?.deptId === 5,
  ],
  ['a number as it is shown', { searchStr: '000002', searchType: '房源编号' }, ({ houseNo }) => houseNo === 2],
  [
    'several estates by name',
    { searchStr: '汀澜府,栖云里', searchType: '精确小区' },
    ({ section }) => ['汀澜府', '栖云里'].includes(section),
  ],
])('a list holds nothing but what was asked for: %s', (_, query, fits) => {
  const found = search(query);
  // An empty list would meet any condition, so the seed must contain at least one match for each
  // case.
  expect(found.length).toBeGreaterThan(0);
  // This finds listings that should not be there; it does not notice fitting ones that were left
  // out. Comparing with an empty list makes a failure print the offenders.
  expect(found.filter((house) => !fits(house))).toEqual([]);
});

test('pinned listings lead, whatever the order', () => {
  const found = search({ orderBy: '3' });
  const pinned = found.filter(({ top }) => top);
  expect(pinned.length).toBeGreaterThan(0);
  // The filter keeps the order of the list, so both sides agree only if the pinned listings fill
  // the first places. With pins at places 0 and 2, the slice would hold 0 and 1 and differ.
  expect(found.slice(0, pinned.length)).toEqual(pinned);
  // Pinned listings are cut off first because they may cost more than the unpinned ones that
  // follow them.
  const prices = found.slice(pinned.length).map(({ price }) => price);
  expect(prices).toEqual([...prices].sort((one, other) => one - other));
});

test('a sealed listing tells nobody its place, and a broker no figures', () => {
  // The seed needs a sealed listing among the valid sales of the default search, or the test stops
  // with an error at the next line.
  const sealed = search({}).find(({ seal }) => seal)!;
  expect(rowFor(broker, sealed)).not.toMatchObject({ price: sealed.price });
  const seen = rowFor(manager, sealed);
  expect(seen).toMatchObject({ price: sealed.price });
  // Even viewSealHouse does not bring back the place: rowFor omits those fields for every user and
  // only the figures depend on the right.
  expect(seen).not.toHaveProperty('blockNo');
});
