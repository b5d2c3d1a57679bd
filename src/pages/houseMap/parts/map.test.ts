/*
 * Pins down the map page's pure helpers: marker texts, the titles of the filter bar, the condition
 * sent to the service, listing tags and the thinning of markers. No page is mounted and nothing is
 * mocked; each test passes plain objects in and compares what comes back.
 */
import { expect, it } from 'vitest';
import { openRange } from '@/composables/filter';
import type { MapBizType, MapInit, MapSection } from '@/services/houseMap/api';
import { calloutOf } from './callout';
import { conditionOf, defaultValues, menusFor, type MapValues } from './condition';
import { tagsOf } from './houseTags';
import { thinned } from './thinned';

const place = { latitude: 30, longitude: 120 };

// Eight characters of a name fit, and a ninth turns the rest into dots. An average price is
// rounded below 1万 (9999.6 gives 10000元) but cut above it (19999 gives 1.9万), and 0 counts as no
// price. The rows with `section` take the other format, which keeps all decimals and leaves
// exactly 10000 unshortened.
it.each<[Partial<MapSection>, string]>([
  [{ sectionName: '一二三四五六七八', houseCount: 3 }, '一二三四五六七八 | 3套'],
  [{ sectionName: '一二三四五六七八九', houseCount: 3, avgPrice: 0 }, '一二三四五六七八... | 3套'],
  [{ sectionName: '杏庐', houseCount: 1, avgPrice: 9999.6 }, '杏庐  1套 | 10000元'],
  [{ sectionName: '杏庐', houseCount: 1, avgPrice: 10_000 }, '杏庐  1套 | 1万'],
  [{ sectionName: '杏庐', houseCount: 1, avgPrice: 19_999 }, '杏庐  1套 | 1.9万'],
  [{ section: '江曲', unitPrice: 12_345 }, '江曲 | 1.2345万'],
  [{ section: '江曲', unitPrice: 10_000 }, '江曲 | 10000'],
  [{ section: '江曲' }, '江曲 | 暂无售价'],
])('the marker of %j says "%s"', (section, text) => expect(calloutOf({ ...place, ...section }, 'section' in section)).toBe(text));

const range = (begin: string, end: string, unit?: string) => ({ ...openRange(unit), begin, end });

// In the first row both prices are set, and the total gives the title.
it.each<[MapBizType, Partial<MapValues>, string]>([
  ['sell', { total: range('100', '200'), unit: range('20000', '') }, '100-200万元'],
  ['sell', { unit: range('20000', '') }, '20000元/m²以上'],
  ['rent', { total: range('3', '5', '元/平/月') }, '3-5元/平/月'],
  ['sell', { areaData: range('50', '90') }, '50 - 90m²'],
  ['sell', { areaData: range('', '90') }, '90m²以下'],
  ['new', { structData: ['2', '5+'] }, '二室/五室以上'],
  ['rent', { sortData: ['3'] }, '租金从低到高'],
])('the bar of %s is titled by %j', (bizType, values, title) => {
  const menus = menusFor({ ...defaultValues(), ...values }, { bizType, baseDetail: {}, sort: true });
  // Menus without a heading vanish in the flatMap, so this also proves that exactly one menu has a
  // title.
  expect(menus.flatMap(({ heading }) => heading || [])).toEqual([title]);
});

it('sends the unit only for rent, the status only for projects, and tags with their type', () => {
  const baseDetail = { sellTags: [{ tag: '急售', tagType: '卖点' }] } as MapInit;
  // A chosen tag is its type and its name joined by a comma, as '卖点,急售' is for the entry in
  // sellTags.
  const values = { ...defaultValues(), saleData: ['在售', '待售'], tagData: ['卖点,急售'] };
  const sent = (bizType: MapBizType) => {
    const { priceUnit, status, tagList } = conditionOf(values, { bizType, baseDetail }, false);
    return { priceUnit, status, tagList };
  };
  // toEqual ignores keys that are undefined, so this line also demands that a sale sends neither
  // priceUnit nor status.
  expect(sent('sell')).toEqual({ tagList: baseDetail.sellTags });
  expect(sent('rent')).toEqual({ priceUnit: '元/月', tagList: [] });
  expect(sent('new')).toEqual({ status: '在售,待售', tagList: [] });
});

it.each([
  [[true, false, false], ''],
  [[true, true, false], '公私抢'],
  [[true, false, true], '抢'],
  [[true, true, true], '公私抢'],
])('with the modes %j cards can show "%s"', ([usePublicMode, usePrivateMode, useRushMode], shown) => {
  const init = { openTypeAuth: { usePublicMode, usePrivateMode, useRushMode } } as MapInit;
  // One listing of each open type is tried, so the joined text names the types that keep their tag
  // under these modes.
  const tags = ['公盘', '私盘', '抢盘'].flatMap((openType) => tagsOf({ houseId: 1, openType }, init));
  expect(tags.map(({ text }) => text).join('')).toBe(shown);
});

it('a crowded map shows the largest estates of each spot, and the chosen one', () => {
  const region = { minLongitude: 120, maxLongitude: 121, minLatitude: 30, maxLatitude: 33 };
  // The 2000 markers spread over 40 longitudes, and their counts run from 0 to 49 again and again.
  const markers = Array.from({ length: 2000 }, (_, position) => ({
    id: String(position),
    text: '',
    section: { longitude: 120 + (position % 40) / 40, latitude: 30 + position / 700, houseCount: position % 50 },
  }));
  expect(thinned(markers.slice(0, 200), region)).toHaveLength(200);
  // Cells are 0.25° wide and 0.125° high here, which leaves at most 4 × 23 = 92 markers. Number 50
  // has no listings, so only being chosen keeps it; number 1999 has 49, the most in its cell.
  const shown = thinned(markers, region, '50');
  expect(shown.length).toBeLessThan(300);
  expect(shown).toContain(markers[50]);
  expect(shown).toContain(markers[1999]);
});
