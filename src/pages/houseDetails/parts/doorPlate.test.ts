/*
 * Checks the `whole` door plate for homes, commercial listings and parking, with the parts joined
 * by ' · '. It covers a room numbered 0, which is falsy but must still be shown.
 */
import { expect, test } from 'vitest';
import type { House } from '@/services/house/record';
import { doorPlate } from './doorPlate';

/**
 * `block` isn't enabled here. Only parking depends on that setting, so a home keeps 3栋 while
 * parking shows just 502室.
 */
const fieldMap = Object.fromEntries(['unit', 'zone', 'district'].map((field) => [field, { fieldName: field, enabled: true }]));
const address = { blockNo: '3', blockName: '栋', unitNo: '1', unitName: '单元', cell: '502' };
const area = { zone: '武林', district: '拱墅区' };

test.each([
  ['a home', { houseType: '住宅' }, address, '3栋 · 1单元 · 502室'],
  ['room 0', { houseType: '住宅' }, { cell: 0 }, '0室'],
  ['a shop, by its area', { houseType: '商铺', ...area }, address, '武林 · 拱墅区 · 502'],
  [
    'a shop that is filed by estate',
    { houseType: '商铺', ...area, enableCommercialHouseSectionMode: true },
    address,
    '3栋 · 1单元 · 502室',
  ],
  ['land, never by estate', { houseType: '土地', ...area, enableCommercialHouseSectionMode: true }, {}, '武林 · 拱墅区'],
  ['parking, whose block is not in use', { houseType: '车位' }, address, '502室'],
])('%s', (_, house, given, whole) => {
  expect(doorPlate(given, house as House, fieldMap).whole).toBe(whole);
});
