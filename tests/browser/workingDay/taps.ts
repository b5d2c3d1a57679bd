import type { Page } from 'playwright-core';
import { topPage } from '../app';
import { button, reaches, sees, tapThrough } from '../taps';

/** Goes back page by page until the tabs are shown. */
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

/** Opens the newest message with these words, starting at the list of sessions. */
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
