/*
 * Checks the map on which listings are counted by estate, and the sheet that opens from a marker.
 * The tests change filters, hold back or fail an answer, move the phone or limit the user's
 * rights, then compare the markers and tabs with the requests sent. Request bodies matter here
 * because a wrong region, order or leftover filter need not show on the map.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { sectionNamed } from '../../../backoffice/world/estate/sections';
import { topPage } from '../app';
import { answerWith, delay, fail } from '../faults';
import { houseCards } from '../taps';
import { useApp } from '../useApp';
import { patiently, see, sentTo, tap } from './taps';

const app = useApp();
const address = '/pages/houseMap/index';
/**
 * The text may be a part of the callout, so the name of an estate finds its marker whatever count
 * stands beside it.
 */
const marker = (page: Page, text: string | RegExp) => page.locator('.callout', { hasText: text });

it('counts by the filter, and hands it to the sheet of an estate, which sorts until it is folded, and opens a listing', async () => {
  const page = await app.visit({ as: 'broker', address });
  const pages = sentTo(page, 'list-map-house');
  const before = await marker(page, '杏庐').innerText();
  await tap(page, '面积');
  // This area is not confirmed. Moving on to 售价 drops it, which the empty areaBegin further down
  // proves.
  await page.getByLabel('最小面积').fill('999');
  await tap(page, '售价');
  await page.getByLabel('最低总价').fill('400');
  await tap(page, '确定');
  await expect.poll(() => marker(page, '杏庐').innerText(), patiently).not.toBe(before);

  // Takes the digits before 套, so a callout with 12套 gives 12, and the sheet must then hold 12
  // cards.
  const count = Number(/(\d+)套/.exec(await marker(page, '杏庐').innerText())![1]);
  await marker(page, '杏庐').click();
  await expect.poll(() => houseCards(page).count(), patiently).toBe(count);
  await tap(page, '展开列表');
  await see(page, '400万元以上');
  await tap(page, '排序');
  await tap(page, '总价从低到高');
  await expect.poll(() => pages.at(-1), patiently).toMatchObject({ section: '杏庐', totalPriceBegin: '400', areaBegin: '', orderBy: 3 });
  await tap(page, '收起列表');
  // Folding the sheet puts the order back from 3 to 1 but keeps the estate and the price.
  await expect.poll(() => pages.at(-1), patiently).toMatchObject({ section: '杏庐', totalPriceBegin: '400', orderBy: 1 });
  await houseCards(page).first().click();
  await page.waitForURL(/houseDetails\/index.*houseId=/);
});

it('shows the markers of the newest query, and asks again for a page that failed', async () => {
  const page = await app.visit({ as: 'broker', address });
  await marker(page, '杏庐').waitFor();
  // The answer for new homes is held until the markers of 二手房 are there again. Released late, it
  // must not replace them, or the marker tapped below would be gone.
  const release = await delay(page, '/houseNew/list-map-section.json');
  await tap(page, '新房');
  await tap(page, '二手房');
  await marker(page, '杏庐').waitFor();
  await Promise.all([page.waitForResponse(/houseNew\/list-map-section/), release()]);

  await fail(page, '/house/list-map-house.json', 1);
  await marker(page, '杏庐').click();
  await page.getByRole('button', { name: /重新加载|重试/ }).click();
  await houseCards(page).first().waitFor();
});

it('begins where the phone is, in the degrees of Chinese maps', async () => {
  const page = await app.visit({ as: 'broker', address: '/pages/houseList/index' });
  const { latitude, longitude } = sectionNamed('星澜湾')!;
  await see(page, '地图找房');
  // The place has to be set before the map opens, since the map takes its first region from it.
  await page.evaluate((place) => window.device!.set('location', place), { latitude, longitude });
  const regions = sentTo(page, 'list-map-section');
  await tap(page, '地图找房');
  await marker(page, '星澜湾').waitFor();
  const { minLongitude, maxLongitude } = regions.at(-1) as Record<string, number>;
  // The middle of the requested region lies about 0.0046 degrees east of the place the phone
  // reported, which is the shift to Chinese map coordinates. An unshifted centre would give 0 and
  // fail.
  expect((minLongitude! + maxLongitude!) / 2 - longitude).toBeCloseTo(0.0046, 3);
  // The stored value is JSON, so the quotes belong to it.
  expect(await page.evaluate(() => localStorage.locationAuth)).toBe('"allow"');
});

it('offers the business types that the user may see, and explains the tag switch', async () => {
  // Without the right to homes for sale, the 二手房 tab must be missing and the page begins with
  // rents.
  const data = { auth: { sell: { visitSellHouseZhuzhai: false }, rent: { visitRentHouseZhuzhai: true }, visitHouseNew: true } };
  const page = await app.visit({
    as: 'broker',
    address,
    before: (page) => answerWith(page, '/house/map-init-data.json', { ok: true, data }),
  });
  await see(page, '租金');
  expect(await topPage(page).locator('nav [role=tab]').allInnerTexts()).toEqual(['租房', '新房']);
  await tap(page, '标签');
  await topPage(page).getByRole('button', { name: '同时满足' }).click();
  await see(page, /^非同时满足：/);
});
