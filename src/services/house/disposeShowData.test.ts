/*
 * Checks the card texts that `disposeShowData` builds for homes, shops, parking and land, with and
 * without a seal. The fixtures are spread and varied case by case, while the right to see figures
 * comes from the global store, which is set anew before each test.
 */
import { createPinia, setActivePinia } from 'pinia';
import { beforeEach, expect, test } from 'vitest';
import { useGlobal } from '@/modules/global';
import { disposeShowData, type ListedHouse } from './disposeShowData';

/**
 * `balcony` holds the text "null", which counts as blank, so `row2` gets no 阳 part.
 */
const home: ListedHouse = {
  houseType: '住宅',
  section: '阳光花园',
  room: 3,
  hall: 2,
  toilet: 1,
  balcony: 'null',
  area: 89.5,
  floor: 5,
  totalFloor: 18,
  towards: '南',
  decoration: '精装',
  blockNo: 3,
  blockName: '栋',
  unitNo: 2,
  unitName: '单元',
  cell: '501',
  price: 120,
  unitPrice: 13408,
  priceCuts: 5,
  lookCount: 3,
};
/**
 * Keeps the estate and door plate of `home`, so a case shows whether its layout reads the address
 * or the estate.
 */
const shop: ListedHouse = { ...home, houseType: '商铺', address: '江南大道1号', district: '滨江区', zone: '长河' };

// A fresh store keeps the `sealType` that one test sets from reaching the next.
beforeEach(() => {
  setActivePinia(createPinia());
  useGlobal().auth = { sealType: '全部信息' };
});

test('a home for sale', () => {
  expect(disposeShowData(home, 'sell')).toMatchObject({
    row1: '阳光花园',
    row2: '3室2厅1卫 · 89.5m² · 5/18层',
    row3: '南 · 精装 · 住宅',
    cellMsg: '3栋 · 2单元 · 501室',
    row4: { one: '120万', two: '13408元/平' },
    row5: '近7天降价5万/近15天带看3次',
  });
});

test('a sealed listing tells its place to nobody and its figures only by right', () => {
  const masked = disposeShowData({ ...home, seal: 1 }, 'sell');
  // The mask blanks `toilet` and `totalFloor`, so their parts vanish instead of turning into "*":
  // 5/18层 becomes *层.
  expect(masked).toMatchObject({ row2: '*室*厅 · *m² · *层', row3: '*', row4: { one: '*万', two: '*元/平' } });
  expect(masked.cellMsg).toBeUndefined();

  // With another `sealType` the figures stay readable; the seal alone still withholds the door
  // plate.
  useGlobal().auth = { sealType: '部分信息' };
  const readable = disposeShowData({ ...home, seal: 1 }, 'sell');
  expect(readable.row2).toBe('3室2厅1卫 · 89.5m² · 5/18层');
  expect(readable.cellMsg).toBeUndefined();
});

// An undefined third member takes the default of `showCell`, which is true. Land ignores both the
// estate mode and the seal when it places `row2`, so only the mask hides its district and zone.
test.each<[string, ListedHouse, boolean | undefined, object]>([
  ['shop', shop, undefined, { row1: '江南大道1号', row2: '滨江区 · 长河', row3: '89.5m² · 5层 · 南 · 商铺' }],
  ['sealed shop', { ...shop, seal: true }, undefined, { row1: '江南大道1号', row2: undefined }],
  ['shop without its place', shop, false, { row2: undefined }],
  [
    'shop filed by estate',
    { ...shop, enableCommercialHouseSectionMode: true },
    undefined,
    { row1: '阳光花园', cellMsg: '3栋 · 2单元 · 501室' },
  ],
  ['parking', { ...shop, houseType: '车位' }, undefined, { row1: '阳光花园', cellMsg: '3栋 · 2单元 · 501' }],
  [
    'sealed land',
    { ...shop, houseType: '土地', enableCommercialHouseSectionMode: true, seal: 1 },
    undefined,
    { row1: '江南大道1号', row2: '* · *' },
  ],
])('%s', (_, house, showCell, expected) => expect(disposeShowData(house, 'rent', showCell)).toMatchObject(expected));

test('what a rent costs, and when the entrustment has its tag', () => {
  // Zero is a price, not a blank, so it is still printed.
  expect(disposeShowData({ ...home, price: 0, paymode: '押一付三' }).row4).toEqual({ one: '0元/月', two: '押一付三' });
  expect(disposeShowData({ ...home, trustType: '独家', trustTimeRemain: '剩45天' }).showType).toBe(true);
  expect(disposeShowData({ ...home, trustType: '独家', trustTimeRemain: '2026-05-01起' }).showType).toBeUndefined();
});
