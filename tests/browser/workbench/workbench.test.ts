/*
 * Checks the workbench in a real browser: what it draws from the saved `lastHome` before replies
 * come, the order of its tools, and how posters and announcements reach the user. The back office
 * runs in the test's own process, so a test can add a poster to its tables or read its share log
 * directly, while the page gets the same data over the network. `useApp` closes the pages and
 * resets that data after each test, so no test may count on what another left.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { now } from '../../../backoffice/frame/dates';
import { companyPosters } from '../../../backoffice/world/poster/loginPosters';
import { shareLogs } from '../../../backoffice/world/share/logs';
import { topPage } from '../app';
import { answerWith, fail } from '../faults';
import { askedOf } from '../phone';
import { useApp } from '../useApp';

const app = useApp();

/**
 * Reads the labels that are there at this moment, without waiting. Callers first wait for a text
 * of the page, or poll.
 */
const tiles = (page: Page) => topPage(page).locator('.board .tile .label').allInnerTexts();

/** The places of everything that can be tapped. */
const places = (page: Page) =>
  page
    .locator('.board button, .board [role=button]')
    .evaluateAll((parts) => parts.map((part) => JSON.stringify(part.getBoundingClientRect())));

const sharedPictures = async (page: Page) => (await askedOf<{ imageUrl: string }>(page, 'share')).map(({ imageUrl }) => imageUrl);

it('draws what it showed last before any reply, and no reply moves what can be tapped', async () => {
  const page = await app.visit({ as: 'admin' });
  await topPage(page).getByText('本周市场').waitFor();
  // The reload below can draw early only what was saved, so the first visit has to write
  // `lastHome` before it.
  await page.waitForFunction(() => localStorage.getItem('lastHome'));

  let answer = () => {};
  const silence = new Promise<void>((resolve) => (answer = resolve));
  // Holds back the API's replies until `answer` is called, except where the path goes on with
  // `hello`. What the test finds after the reload has thus not waited for them.
  await page.route(/\/api\/(?!hello)/, (route) => silence.then(() => route.continue()));
  await page.reload();
  await topPage(page).getByText('沈知远').waitFor();
  await topPage(page).getByRole('button', { name: '审批中心' }).getByText(/^\d+$/).waitFor();
  const before = await places(page);
  // Two empty lists would be equal too, so this makes sure that there is something to compare.
  expect(before.length).toBeGreaterThan(12);

  // The wait begins before the replies are let go, or a quick response could pass unnoticed.
  const counted = page.waitForResponse(/check-password-safety/);
  answer();
  await counted;
  expect(await places(page)).toEqual(before);
});

it('shows the tools of each role in the order of the editor, and forgets a role with its user', async () => {
  // The first answer with the rights is lost. The app asks again after a while.
  const page = await app.visit({ as: 'manager', before: (page) => fail(page, '/user/get-current-user-with-auth.json', 1) });
  const first = ['房源', '客源', '带看', '房源采集', '考勤', '审批中心', '待办事项', '更多'];
  await topPage(page).getByText('更多').click();
  await topPage(page).getByText('人员管理').waitFor();
  expect(await tiles(page)).toEqual(first);

  await topPage(page).getByRole('button', { name: '编辑' }).click();
  await topPage(page).getByRole('switch', { name: '房源', exact: true }).click();
  // `nth` counts from 0, so this is the second handle. The pointer goes from 9 to 120 px below its
  // top, which takes 客源 past 带看 and 房源采集.
  const handle = (await topPage(page).getByLabel('拖动').nth(1).boundingBox())!;
  await page.mouse.move(handle.x + 9, handle.y + 9);
  await page.mouse.down();
  await topPage(page).locator('.lifted').waitFor();
  await page.mouse.move(handle.x + 9, handle.y + 120);
  await page.mouse.up();
  await page.goBack();
  // 房源 is switched off, so 我的提醒 moves up before 更多 and there are still eight tiles.
  await expect.poll(() => tiles(page)).toEqual(['带看', '房源采集', '客源', '考勤', '审批中心', '待办事项', '我的提醒', '更多']);

  await topPage(page).getByRole('button', { name: '账号' }).click();
  await topPage(page).getByText('退出登录').click();
  await page.getByRole('button', { name: '确认' }).click();
  await page.waitForURL(/login/);
  await page.waitForFunction(() => !localStorage.getItem('lastHome'));
});

it("shares the company's poster of today as a picture that is drawn once", async () => {
  const { id } = companyPosters.add({
    corpId: 1,
    url: '/files/erp/poster/A_join.png',
    day: now().slice(0, 10),
    createTime: now(),
    createUserId: 1,
  });
  const page = await app.visit({ as: 'broker' });
  await topPage(page).getByRole('button', { name: '今日海报' }).click();
  await topPage(page).getByText('长按识别').waitFor();
  for (const [index, way] of ['分享好友', '分享朋友圈'].entries()) {
    await topPage(page).getByRole('button', { name: way }).click();
    // Waits for the log of one share before the next tap: 1 entry after the first way, 2 after the
    // second.
    await expect.poll(() => shareLogs.all().length, { timeout: 30_000 }).toBe(index + 1);
  }
  const [first, ...others] = await sharedPictures(page);
  expect(first).toMatch(/^blob:/);
  // A newly made blob address differs from earlier ones, so the same address twice shows that the
  // picture was not drawn again.
  expect(others).toEqual([first]);
  expect(shareLogs.all()[0]).toMatchObject({ type: '获客海报', shareUserId: 3, bizId: String(id) });
});

it("shares no poster before the agent's details have come", async () => {
  const page = await app.visit({ as: 'broker' });
  await topPage(page).locator('.poster img').waitFor();
  let answer = () => {};
  const silence = new Promise<void>((resolve) => (answer = resolve));
  await page.route(/get-login-poster/, (route) => silence.then(() => route.continue()));
  await topPage(page).getByRole('button', { name: '今日海报' }).click();
  await topPage(page).getByRole('button', { name: '分享好友' }).click();
  answer();
  // Exactly one share may arrive, and its address must hold the agent's name. The name is 9 bytes
  // in UTF-8, so it becomes 12 base64url characters without padding.
  await expect.poll(() => sharedPictures(page)).toEqual([expect.stringContaining(Buffer.from('陆一鸣').toString('base64url'))]);
});

it('shows a new announcement when it arrives, and tells in a browser what a phone would do', async () => {
  const page = await app.visit({ as: 'admin' });
  await page.waitForFunction(() => localStorage.getItem('lastHome'));
  await answerWith(page, '/app-ad/get.json', { ok: true, data: { id: 9001, title: '元旦放假安排', adUrl: '' } });
  await page.reload();
  await topPage(page).getByText('元旦放假安排').waitFor();

  await topPage(page).getByRole('button', { name: '更多' }).click();
  await page.getByRole('button', { name: '发资料包' }).click();
  await page.getByTitle('手机上此时会：打开微信小程序').waitFor();
});
