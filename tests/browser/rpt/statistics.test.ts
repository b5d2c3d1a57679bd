/*
 * Drives the statistics and ranking pages as manager and broker, and checks both what they show
 * and the form fields they send. A small helper ties an action to the request it causes, so most
 * steps tap a filter and compare the fields that went out. The tests follow a figure down to its
 * listing, carry period and scope from page to page and over a reload, and watch that polling ends
 * once the page is left.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { logHouse } from '../../../backoffice/world/house/logs';
import { staff } from '../../../backoffice/world/staff/staff';
import { topPage } from '../app';
import { answerWith, fail } from '../faults';
import { buttonWith, sees } from '../taps';
import { useApp } from '../useApp';

const app = useApp();
const address = '/pages/rptList/index';

const option = (page: Page, name: string) => page.getByRole('option', { name, exact: true });

/** The fields that an action sends to an endpoint. */
async function sent(page: Page, path: string, action: Promise<unknown>) {
  // The action is already under way when it is passed in, but the wait is registered in the same
  // tick, before the browser can report a request. A form body such as deptId=4&beginDate= becomes
  // { deptId: '4', beginDate: '' }, so all expected values are strings; a request without a body
  // gives an empty object.
  const [request] = await Promise.all([page.waitForRequest((call) => call.url().includes(path)), action]);
  return Object.fromEntries(new URLSearchParams(request.postData() ?? ''));
}

it("leads a manager from today's figure to the follow-up behind it, and on to its listing", async () => {
  // Logged before the visit, so that today's figures already count it when the page loads.
  logHouse(staff.get(3)!, 1, '跟进', '业主刚回了电话');
  const page = await app.visit({ as: 'manager', address });
  await buttonWith(page, /^跟进/).click();
  await buttonWith(page, /陆一鸣/).click();
  await buttonWith(page, /房源跟进·出售/).click();
  await sees(page, '业主刚回了电话');
  await topPage(page).locator('section', { hasText: '业主刚回了电话' }).getByRole('button').first().click();
  await page.locator('.page[data-route="/pages/houseDetails/index"]').waitFor();
});

it('carries the filter into the breakdown, and remembers the scope', async () => {
  const page = await app.visit({ as: 'manager', address });
  await topPage(page).getByRole('menuitem', { name: '时间：今天' }).click();
  await option(page, '今天').click();
  await page.getByRole('option', { name: '今天', selected: true }).waitFor();
  await option(page, '过去七天').click();
  await buttonWith(page, '确定').click();
  await topPage(page).getByRole('menuitem', { name: '筛选' }).click();
  await option(page, '全部人员').click();
  // toEqual rather than toMatchObject: with 全部人员 chosen, no userId may go along with the deptId.
  expect(await sent(page, 'list-rpt-data', buttonWith(page, '确定').click())).toEqual({
    dateString: '过去七天',
    beginDate: '',
    endDate: '',
    deptId: '4',
  });

  const breakdown = await sent(page, 'get-rpt-data.json', buttonWith(page, /^跟进/).click());
  expect(breakdown).toMatchObject({ dateString: '过去七天', userStatus: '0', deptType: '0' });
  await buttonWith(page, '房源跟进').click();
  expect(await sent(page, 'get-rpt-data.json', option(page, '房源跟进·出租').click())).toMatchObject({ indexName: '房源跟进·出租' });
  await buttonWith(page, '房源跟进·出租').click();
  // Choosing 全部 has to leave the field out altogether; an empty indexName would fail.
  expect(await sent(page, 'get-rpt-data.json', option(page, '全部').click())).not.toHaveProperty('indexName');
  await topPage(page).getByRole('menuitem', { name: '按人员' }).click();
  expect(await sent(page, 'get-rpt-data.json', topPage(page).getByText('按门店').click())).toMatchObject({ deptType: '2' });

  await buttonWith(page, '返回').click();
  await buttonWith(page, '切换范围').click();
  await topPage(page).getByText('陆一鸣').click();
  expect(await sent(page, 'list-rpt-data', buttonWith(page, '确定').click())).toMatchObject({ userId: '3', dateString: '过去七天' });
  // The reload must hit the statistics page, so the scope page has to be gone first.
  await page.locator('.page[data-route="/pages/rptList/switchRange/index"]').waitFor({ state: 'detached' });
  await page.reload();
  await page.getByRole('heading', { name: '陆一鸣' }).waitFor();
});

it('shows a broker their own figures whatever scope was stored, offers a failed poll again, and stops asking when left', async () => {
  const page = await app.visit({ as: 'broker' });
  // Plants a store's scope under the broker's key. The request below must still carry userId 3.
  await page.evaluate(() => localStorage.setItem('3-deptType', JSON.stringify({ id: 4, name: '武林店', type: 'dept', deptType: 2 })));
  await answerWith(page, '/rpt/list-rpt-data.json', { ok: true, data: {} });
  await fail(page, '/rpt/list-rpt-data.json', 1);
  // Installed before the statistics page opens, so that the timers it sets are the ones runFor
  // moves on later.
  await page.clock.install();
  expect(await sent(page, 'list-rpt-data', page.goto(`${app.url}/#${address}`))).toMatchObject({ userId: '3' });
  // The single failure leaves an empty state with a button. Pressing it asks again, and the empty
  // data of that answer keeps the page refreshing.
  await topPage(page).locator('.l-empty').getByRole('button').click();
  await sees(page, '数据刷新中');
  await page.waitForResponse(/list-rpt-data/);

  await buttonWith(page, '返回').click();
  await page.locator(`.page[data-route="${address}"]`).waitFor({ state: 'detached' });
  const asked: string[] = [];
  // Listens only after the page is detached, so requests made while it was open don't count. Three
  // seconds of page time then have to pass without another one.
  page.on('request', (request) => asked.push(request.url()));
  await page.clock.runFor(3000);
  expect(asked.join()).not.toContain('list-rpt-data');
  expect(await page.getByText('数据刷新中').count()).toBe(0);
});

it('ranks people at first and stores when asked, with the own place below', async () => {
  const page = await app.visit({ as: 'broker', address: '/pages/rankList/index' });
  await page.getByAltText('第1名').waitFor();
  await sees(page, /全公司排名第\d+/);
  await buttonWith(page, '筛选').click();
  await option(page, '按门店').click();
  await option(page, '综合').click();
  await option(page, '本年').click();
  await buttonWith(page, '开始日期').click();
  await page.getByRole('button', { name: '确认' }).click();
  // The start date depends on the day of the run, so it is split off and checked by its form
  // alone. The other fields must match exactly, with timeEnd empty as no end date was picked.
  const { timeBegin, ...fields } = await sent(page, 'list-rank-by-condition', buttonWith(page, '确定').click());
  expect(timeBegin).toMatch(/^\d{4}-\d\d-\d\d$/);
  expect(fields).toEqual({ timeEnd: '', contractType: '综合', rankListRange: '2', scope: '127', current: '1' });
});
