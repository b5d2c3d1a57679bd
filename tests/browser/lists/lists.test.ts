/*
 * Tests how long lists scroll, reload and keep their place, on the pages that use them. Drags are
 * measured through the scroll offset of the list, and the requests are counted to tell a reload
 * from mere movement. For very long lists the service's answers are replaced with thousands of
 * made-up people, so that the number of drawn rows and of calls can be checked.
 */
import type { Locator, Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { topPage } from '../app';
import { alter, isEndpoint } from '../faults';
import { confirmMenu, drag, houseCards, menu, option, reaches, sees } from '../taps';
import { useApp } from '../useApp';

const app = useApp();

/**
 * Rounded because scrollTop can be a fraction, which would spoil exact comparisons.
 */
const offsetOf = (scroller: Locator) => scroller.evaluate(({ scrollTop }) => Math.round(scrollTop));

/** How far a drag from `y` scrolls the list. A finger must move some px before it counts as a drag. */
async function moved(page: Page, scroller: Locator, y: number, by: number) {
  // The sign is opposite to that of the drag: a finger that goes up by 150 px raises the offset.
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
  // The first two drags go 270 px down the list. With more than 300 px to scroll, they can't run
  // into its end and look too short.
  await expect.poll(() => scroller.evaluate(({ scrollHeight, clientHeight }) => scrollHeight - clientHeight)).toBeGreaterThan(300);

  for (const [y, by] of [
    [350, -150],
    [550, -120],
    [400, 120],
  ] as const) {
    // On a busy machine the browser takes more of the first moves together, and these don't scroll.
    const share = -(await moved(page, scroller, y, by)) / by;
    // A drag of -150 that scrolls 140 px gives 140 / 150, about 0.93. More than 1 would mean that
    // the list outran the finger.
    expect(share, `a drag of ${by} px`).toBeGreaterThan(0.5);
    expect(share, `a drag of ${by} px`).toBeLessThanOrEqual(1);
  }
  // From 150 a pull of 330 px must stop at the top, so the change is exactly -150. Even if half of
  // the pull were lost, 165 px would be enough.
  await scroller.evaluate((list) => list.scrollTo(0, 150));
  expect(await moved(page, scroller, 300, 330)).toBe(-150);
});

it('a pull from the top loads the list again; one in a menu above it, or from its middle, does not', async () => {
  const page = await app.visit({ as: 'broker', address: '/pages/houseList/index' });
  await houseCards(page).nth(9).waitFor();
  const scroller = topPage(page).locator('.f-list');
  // Counted from here on, so the first load of the list is left out.
  let loads = 0;
  page.on('request', (request) => request.url().includes('pc-list-by-condition') && loads++);

  // With the menu open, both drags belong to the menu and must neither scroll nor reload the list
  // beneath.
  await menu(page, '更多').click();
  await drag(page, 180, 600, { y: -200 });
  await drag(page, 180, 300, { y: 400 });
  await topPage(page).locator('.close:visible').click();
  // Moves the list a little away from its top. The long pull after it brings the list back there
  // but began lower down, so it must not reload.
  await drag(page, 180, 600, { y: -60 });
  await drag(page, 180, 300, { y: 400 });
  expect([loads, await offsetOf(scroller)]).toEqual([0, 0]);
  // The same pull now begins at the top and loads the list once.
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

  // Taps whatever listing lies at this point, since the first cards have been scrolled away.
  await page.touchscreen.tap(180, 500);
  await page.locator('.page:not(.covered)[data-route*="houseDetails"]').waitFor();
  await page.goBack();
  await houseCards(page).first().waitFor();
  // The offset must be the very same, not merely near.
  expect(await offsetOf(scroller)).toBe(place);

  await menu(page, '常用').click();
  await option(page, '3室').click();
  await confirmMenu(page);
  await houseCards(page).first().waitFor();
  expect(await offsetOf(scroller)).toBe(0);
});

const people = (count: number) => Array.from({ length: count }, (_, place) => ({ userId: 90_000 + place, userName: `同事${place}号` }));

it.each([
  ['rankList/index', '/contract/list-rank-by-condition.json', 'rankList'],
  ['notice/selectorAdapter/index?type=role', '/notice/choose-receiver.json', 'userList'],
  ['notice/noticeDetail/index?noticeId=2', '/notice/get-notice-detail.json', 'readUserList', '接收人：'],
])('%s draws thousands of people only where the screen is', async (address, endpoint, list, opener?: string) => {
  // Swaps the list of people in the reply and leaves its other fields as the service sent them.
  const before = (page: Page) => alter(page, endpoint, (reply) => ({ ...reply, [list]: people(3000) }));
  const page = await app.visit({ as: 'admin', address: `/pages/${address}`, before });
  if (opener) await topPage(page).getByText(opener).click();
  await sees(topPage(page), '同事0号');
  // Half of the way through 3000 rows is near row 1500, and the pattern below accepts 1400 to
  // 1599.
  await topPage(page)
    .locator('.f-list')
    .evaluate((scroller) => scroller.scrollTo(0, scroller.scrollHeight / 2));
  await sees(topPage(page), /同事1[45]\d\d号/);
  // With 3000 people loaded, fewer than 80 rows may exist in the page.
  expect(await topPage(page).locator('.list-row').count()).toBeLessThan(80);
});

it('a return to the middle of a long list costs a few calls and leaves its rows where they are', async () => {
  const page = await app.visit({ as: 'broker' });
  const members = Array.from({ length: 1000 }, (_, place) => ({ mlsUserId: place + 1, name: `成员${place}号`, status: 1 }));
  const asked: number[] = [];
  // Serves pages cut from members, counted from 1: with a size of 20, page 2 holds places 20 to
  // 39. It reads the array on each call, so later changes to it reach the app.
  await page.route(
    (url) => isEndpoint('/mls-user/get-user-list-by-condition.json', url),
    (route) => {
      const query = new URLSearchParams(route.request().postData() ?? '');
      const [current, size] = [Number(query.get('current')), Number(query.get('size'))];
      asked.push(current);
      return route.fulfill({ json: { ok: true, data: { records: members.slice((current - 1) * size, current * size) } } });
    },
  );
  // Goes to the list by its hash after the route is in place, so that its first request is already
  // answered from members.
  await page.evaluate(() => (location.hash = '#/pages/jointSale/index'));
  const scroller = page.locator('[data-route="/pages/jointSale/index"] .f-list');
  // Scrolls to the end again and again, because each new page makes the list longer, until more
  // than 12 pages have been asked for.
  await expect
    .poll(async () => {
      await scroller.evaluate((list) => list.scrollTo(0, list.scrollHeight));
      return asked.length;
    })
    .toBeGreaterThan(12);
  // Puts 197 rows above the view, which leaves 成员200号 near its top.
  await scroller.evaluate((list) => list.scrollTo(0, 197 * list.querySelector<HTMLElement>('.list-row')!.offsetHeight));

  const member = scroller.getByText('成员200号', { exact: true });
  await member.waitFor();
  const place = (await member.boundingBox())!.y;
  await member.click();
  await reaches(page, 'jointSale/detail');
  // A new first member moves the others down by one place, so the row in view would jump if the
  // list went by place alone.
  members.unshift({ mlsUserId: 2000, name: '新成员', status: 1 });
  // The new name shows when fresh data has arrived, so the position is not measured on old rows.
  members.find(({ name }) => name === '成员201号')!.name = '改名成员';
  // Empties the record, so that what is counted below belongs to the return.
  asked.length = 0;
  await page.goBack();
  await sees(scroller, '改名成员');
  expect((await member.boundingBox())!.y).toBeCloseTo(place, 0);
  // Loading everything down to this place again could take more than 12 calls, so at most 5 means
  // that just the surroundings were fetched.
  expect(asked.length).toBeLessThanOrEqual(5);

  // The member added meanwhile must still turn up at the top.
  await scroller.evaluate((list) => list.scrollTo(0, 0));
  await sees(scroller, '新成员');
});
