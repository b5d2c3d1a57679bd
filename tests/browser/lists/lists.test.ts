import type { Locator, Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { topPage } from '../app';
import { confirmMenu, drag, houseCards, menu, option } from '../taps';
import { useApp } from '../useApp';

const app = useApp();

const offsetOf = (scroller: Locator) => scroller.evaluate(({ scrollTop }) => Math.round(scrollTop));

/** How far a drag from `y` moves what scrolls. A finger must go some px before it counts as a drag. */
async function moved(page: Page, scroller: Locator, y: number, by: number) {
  const before = await offsetOf(scroller);
  await drag(page, 180, y, { y: by });
  return (await offsetOf(scroller)) - before;
}

/** Each kind of list there is, with what scrolls on it and what is searched for first. */
it.each([
  ['houseList/index', '.f-list'],
  ['custList/index', '.f-list'],
  ['contract/index', '.f-list'],
  ['awemeHotList/awemeHotList', '.f-list'],
  ['takeLook/searchCust/index?type=daikan', '.content', '先生'],
  ['housePoster/posterList/index?transafer=1', '.scroll-rest .scroll-rest'],
  ['gainList/index', '.scroll-view'],
  ['rankHouse/rankList/index', '.page-body'],
])('%s scrolls under a finger, both ways and from any height', async (address, selector, text?: string) => {
  const page = await app.visit({ as: 'broker', address: `/pages/${address}`, width: 360, height: 640 });
  if (text) await topPage(page).locator('input').fill(text);
  const scroller = topPage(page).locator(selector).first();
  await expect.poll(() => scroller.evaluate(({ scrollHeight, clientHeight }) => scrollHeight - clientHeight)).toBeGreaterThan(300);

  const distances = [await moved(page, scroller, 350, -150), await moved(page, scroller, 550, -120), await moved(page, scroller, 400, 120)];
  expect(distances.map((distance) => Math.round(distance / 50) * 50)).toEqual([150, 100, -100]);
  expect(await moved(page, scroller, 300, 330)).toBeLessThan(-100);
  expect(await offsetOf(scroller)).toBe(0);
});

it('a pull from the top loads the list again; one in a menu above it, or from its middle, does not', async () => {
  const page = await app.visit({ as: 'broker', address: '/pages/houseList/index' });
  await houseCards(page).nth(9).waitFor();
  const scroller = topPage(page).locator('.f-list');
  let loads = 0;
  page.on('request', (request) => request.url().includes('pc-list-by-condition') && loads++);

  await menu(page, '更多').click();
  await drag(page, 180, 600, { y: -200 });
  await drag(page, 180, 300, { y: 400 });
  await topPage(page).locator('.close:visible').click();
  await drag(page, 180, 600, { y: -60 });
  await drag(page, 180, 300, { y: 400 });
  expect([loads, await offsetOf(scroller)]).toEqual([0, 0]);
  await drag(page, 180, 300, { y: 400 });
  await expect.poll(() => loads).toBe(1);
});

it('a new filter starts at the top, while a return from a listing keeps the place', async () => {
  const page = await app.visit({ as: 'broker', address: '/pages/houseList/index' });
  await houseCards(page).nth(9).waitFor();
  const scroller = topPage(page).locator('.f-list');
  await drag(page, 180, 700, { y: -500 });
  const place = await offsetOf(scroller);
  expect(place).toBeGreaterThan(300);

  await page.touchscreen.tap(180, 500);
  await page.locator('.page:not(.covered)[data-route*="houseDetails"]').waitFor();
  await page.goBack();
  await houseCards(page).first().waitFor();
  expect(await offsetOf(scroller)).toBe(place);

  await menu(page, '常用').click();
  await option(page, '3室').click();
  await confirmMenu(page);
  await houseCards(page).first().waitFor();
  expect(await offsetOf(scroller)).toBe(0);
});
