/*
 * Checks the title made for a shared listing, from a record's own title down to one with no usable
 * figures.
 */
import { expect, test } from 'vitest';
import type { House } from '@/services/house/record';
import { xhsHouseShareTitle } from './xhsShare';

/**
 * The hall of 0 is deliberate data: it must print as 0厅 and not vanish as empty.
 */
const flat = { houseType: '住宅', bizType: 'sell', section: '潮汐公馆', room: 3, hall: 0, area: 89, towards: '南', price: 500 };
const shop = {
  houseType: '商铺',
  bizType: 'rent',
  section: '潮汐公馆',
  district: '拱墅区',
  zone: '桥西',
  area: 40,
  price: 6000,
  priceUnit: '元/月',
};

// A guide price suppresses the asking price, which leaves the space after 南 at the end. Land has
// no pieces, so its estate name is not used either.
test.each([
  ['a flat for sale', flat, '潮汐公馆 3室0厅89m²南 500万'],
  ['a flat with a guide price', { ...flat, guidePrice: 480 }, '潮汐公馆 3室0厅89m²南 '],
  ['a shop for rent', shop, '拱墅区 桥西 40m²6000元/月'],
  ['land without a price', { houseType: '土地', bizType: 'sell', section: '潮汐公馆' }, ''],
  ['a listing with a title of its own', { ...flat, portalTitle: '满五唯一' }, '满五唯一'],
])('%s', (_, house, title) => {
  // The samples hold just the fields that the title reads, hence the cast.
  expect(xhsHouseShareTitle(house as unknown as House)).toBe(title);
});
