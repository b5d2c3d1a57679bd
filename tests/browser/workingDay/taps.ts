import type { Page } from 'playwright-core';
import sharp from 'sharp';
import { topPage } from '../app';
import { button, field, option, sees, tapThrough } from '../taps';

/** Waits until the page of this route is on top. */
export const reaches = (page: Page, route: string) => page.locator(`.page:not(.covered)[data-route*="${route}"]`).waitFor();

/** Goes back page by page, until the tabs are there. */
async function leavePages(page: Page) {
  while (await button(page, '返回').count()) {
    const left = await topPage(page).elementHandle();
    await button(page, '返回').click();
    await page.waitForFunction((element) => !element?.isConnected, left);
  }
}

const tabs = { 房源: 'houseList', 客源: 'custList', 工作台: 'workbench', 消息: 'message' };

export async function toTab(page: Page, name: keyof typeof tabs) {
  await topPage(page).waitFor();
  await leavePages(page);
  const folder = page.getByRole('dialog', { name: '更多应用' });
  if (await folder.isVisible()) await folder.getByRole('heading').click();
  await page.getByRole('navigation').getByRole('button', { name, exact: true }).click();
  await reaches(page, `${tabs[name]}/index`);
}

/** Opens a tool that lies in the workbench's folder. */
export async function openTool(page: Page, name: string) {
  await toTab(page, '工作台');
  await button(page, '更多').click();
  await page.getByRole('dialog', { name: '更多应用' }).getByRole('button', { name }).click();
}

/** Follows the newest message with these words, from the list of sessions on. */
export async function followMessage(page: Page, session: string, words: string) {
  await toTab(page, '消息');
  await tapThrough(page, session);
  await topPage(page).locator('article', { hasText: words }).first().getByText('立即查看').click();
}

export async function passApproval(page: Page) {
  await button(page, '通过').click();
  await page.getByRole('dialog').getByRole('button', { name: '通过', exact: true }).click();
  await sees(page, '审批已通过');
}

/** Taps a row and then one of its options, on a sheet or, after typing, on a page of their own. */
export async function choose(page: Page, label: string, name: string, typed?: string) {
  await field(page, label).click();
  if (typed) await topPage(page).getByRole('search').locator('input').fill(typed);
  await option(page, name).click();
  await page.getByRole('option').first().waitFor({ state: 'hidden' });
}

/** Fills the customer form with what it demands. */
export async function startCust(page: Page, kind: '求购' | '求租', name: string) {
  await toTab(page, '客源');
  await button(page, '新增').click();
  await tapThrough(page, `新增${kind}`);
  await field(page, '称呼').fill(name);
  await field(page, '电话').fill('13911112222');
  await choose(page, '客别', '私客');
  await choose(page, '等级', 'A类');
  await choose(page, '来源', '上门');
}

export async function addPhoto(page: Page) {
  const buffer = await sharp({ create: { width: 400, height: 300, channels: 3, background: '#8ac' } })
    .jpeg()
    .toBuffer();
  const [chooser] = await Promise.all([page.waitForEvent('filechooser'), button(page, '上传图片').click()]);
  await Promise.all([page.waitForResponse(/upload-file/), chooser.setFiles({ name: 'room.jpg', mimeType: 'image/jpeg', buffer })]);
  await topPage(page).locator('.tile.waiting').waitFor({ state: 'detached' });
}
