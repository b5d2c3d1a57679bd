/*
 * Checks that views tied to a date move on when the app stays open past midnight. A page is opened
 * with its clock at 22:00, hidden, put forward ten hours and shown again at 08:00 the next day.
 * What counts is then the request sent on waking, matched by words in its decoded body, or what
 * the page displays. The clock must be installed before the app loads, so that its first dates are
 * already those of the evening.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { now } from '../../../backoffice/frame/dates';
import { companyPosters } from '../../../backoffice/world/poster/loginPosters';
import { topPage } from '../app';
import { button, confirmMenu, menu, option } from '../taps';
import { useApp } from '../useApp';

const app = useApp();

const visitOn = (evening: string, address: string) =>
  app.visit({ as: 'manager', address, before: (page) => page.clock.install({ time: new Date(`${evening}T22:00`) }) });

/** Waits until an endpoint is asked for this. */
const asks = (page: Page, path: string, words: string, action: Promise<unknown>) =>
  Promise.all([
    page.waitForRequest((request) => request.url().includes(path) && decodeURIComponent(request.postData() ?? '').includes(words)),
    action,
  ]);

/** The phone lies there until the morning, with the app open. */
async function sleep(page: Page) {
  // The app learns that it is hidden before the time jumps and that it is shown after it, in the
  // order a real phone would report.
  await page.evaluate(() => window.device!.emit('hidden'));
  await page.clock.fastForward('10:00:00');
  await page.evaluate(() => window.device!.emit('shown'));
}

it('the follow-up log shows the new month, and its title says so', async () => {
  const page = await visitOn('2026-12-31', '/pages/followLog/custFollowLog/custFollowLog');
  await menu(page, '2026-12-01-2026-12-31').waitFor();
  // The range runs from the first of the month to today, so on 1 January both ends are the same
  // day. The sleep has begun when asks is called, but the wait is registered in the same turn,
  // before a request can be reported.
  await asks(page, '/custLog/list.json', 'beginTime=2027-01-01&endTime=2027-01-01', sleep(page));
  await menu(page, '2027-01-01-2027-01-01').click();
  await option(page, '本周').click();
  await option(page, '本周').click();
  // 1 January 2027 is a Friday, so its week begins on Monday, 28 December, in the old year.
  await asks(page, '/custLog/list.json', 'beginTime=2026-12-28&endTime=2027-01-01', confirmMenu(page));
});

it("leads of the current week are those of the new week, and the menu shows the week's days", async () => {
  // 15 March 2026 is a Sunday, so the next morning starts a week that is one day long so far.
  const page = await visitOn('2026-03-15', '/pages/custList/index?bizType=gain');
  await menu(page, '1 项').waitFor();
  const path = '/portal-share-user/page.json';
  await asks(page, path, '"beginDate":"2026-03-16","endDate":"2026-03-16"', sleep(page));
  await menu(page, '1 项').click();
  // Begin and end are the same Monday, hence two buttons with one date.
  expect(await button(page, '2026-03-16').count()).toBe(2);
});

/** Filters by those that were entered in the current month. */
async function chooseMonth(page: Page) {
  await menu(page, '更多').click();
  await option(page, '本月').click();
  await confirmMenu(page);
}
/**
 * Matched as plain text, so both keys must follow each other in this order.
 */
const entered = (begin: string, end: string) => `"createTimeBegin":"${begin}","createTimeEnd":"${end}"`;

it('listings of "本月" are those of the new month', async () => {
  const page = await visitOn('2026-02-28', '/pages/houseList/index');
  const path = '/house/pc-list-by-condition.json';
  await asks(page, path, entered('2026-02-01', '2026-02-28'), chooseMonth(page));
  await asks(page, path, entered('2026-03-01', '2026-03-01'), sleep(page));
});

it('customers of "本月" are those of the new month, also in a saved search', async () => {
  const page = await visitOn('2026-02-28', '/pages/custList/index?bizType=buy');
  const path = '/cust/list-cust-by-page.json';
  await chooseMonth(page);
  await button(page, '快速搜索').click();
  await button(page, '保存搜索条件').click();
  await page.getByPlaceholder('请输入名称').fill('新客');
  await button(page, '保存').click();
  await page.getByText('保存成功').waitFor();
  await asks(page, path, entered('2026-03-01', '2026-03-01'), sleep(page));
  await page.reload();
  await button(page, '快速搜索').click();
  // Saved in February but listed with the March date: the search keeps the period "本月", not the
  // days it stood for.
  const search = topPage(page).getByText('录入时间：2026-03-01～2026-03-01');
  await asks(page, path, entered('2026-03-01', '2026-03-01'), search.click());
});

it("the workbench shows the new day's poster", async () => {
  const page = await visitOn(now().slice(0, 10), '');
  const poster = topPage(page).locator('.poster img');
  await poster.waitFor();
  // Added while the old poster is on display, so it can appear only if the app asks again on
  // waking. Its day comes from the backoffice's own date, which the page's clock does not move.
  companyPosters.add({ corpId: 1, url: '/files/erp/poster/A_join.png', day: now().slice(0, 10), createTime: now(), createUserId: 1 });
  await sleep(page);
  await expect.poll(() => poster.getAttribute('src')).toContain('A_join');
});
