import type { Page } from 'playwright-core';
import { topPage } from './app';
import { pickPhoto } from './phone';
import { button, buttonWith, field, houseCards, option, reaches, tapButton, tapThrough } from './taps';

// The long forms, filled by taps. Each step begins on its open form and leaves the saving to the test.

/** Taps a row and then one of its options. With `typed` the options are on a page of their own, with a search field. */
export async function choose(page: Page, label: string, name: string, typed?: string) {
  await field(page, label).click();
  if (typed) await topPage(page).getByRole('search').locator('input').fill(typed);
  await option(page, name).click();
  await page.getByRole('option').first().waitFor({ state: 'hidden' });
}

export async function addPhoto(page: Page) {
  await Promise.all([page.waitForResponse(/upload-file/), pickPhoto(page, button(page, '上传图片'))]);
  await topPage(page).locator('.tile.waiting').waitFor({ state: 'detached' });
}

/** On the open sheet of date and time. */
export async function pickTimeNextYear(page: Page) {
  const years = page.locator('.van-picker-column').first();
  await years.getByText(String(new Date().getFullYear() + 1)).click();
  await tapButton(page, '下一步');
  await tapButton(page, '确认');
}

/** Room 301 of an estate that the dictionary has. */
export async function fillClaim(page: Page, estate: string) {
  await choose(page, '盘别', '公盘');
  await field(page, '业主称呼').fill('沈女士');
  await field(page, '业主电话').fill('13700001234');
  await choose(page, '小区', estate, estate);
  await choose(page, '栋座', '2栋');
  await choose(page, '单元', '1单元');
  await choose(page, '房号', '301');
}

/** The place of a listing that is not in an estate. */
export async function fillAddress(page: Page, address: string) {
  await choose(page, '区域', '滨江区');
  await choose(page, '商圈', '长河');
  await field(page, '地址').fill(address);
}

export async function fillCust(page: Page, name: string) {
  await field(page, '称呼').fill(name);
  await field(page, '电话').fill('13911112222');
  await choose(page, '客别', '私客');
  await choose(page, '等级', 'A类');
  await choose(page, '来源', '上门');
}

/** With the first listing whose card holds the text. */
export async function fillAppointment(page: Page, listing = '') {
  await topPage(page).getByText('选择时间').click();
  await tapButton(page, '下一步');
  // The next hour, because the hour and minute that the sheet shows first may be over when they are confirmed.
  const hours = page.locator('.date-sheet .van-picker-column').nth(3);
  await hours.locator('.van-picker-column__item--selected + *').click();
  await tapButton(page, '确认');
  await field(page, '见面地点').fill('小区北门');
  await button(page, '添加房源').click();
  await reaches(page, 'forwardingHouseList');
  await houseCards(page).filter({ hasText: listing }).first().click();
  await button(page, '添加已选中房源').click();
}

/** Of an appointment with one listing. */
export async function fillViewing(page: Page, feedback: string) {
  await field(page, '带看反馈').fill(feedback);
  await addPhoto(page);
}

/** `listing` is a text that only this listing of the estate has. */
export async function fillSale(page: Page, sale: Record<'estate' | 'listing' | 'buyer' | 'signer' | 'price', string>) {
  await field(page, '选择房源').click();
  await page.getByPlaceholder('小区·电话·编号').fill(sale.estate);
  await option(page, sale.estate).click();
  await buttonWith(page, sale.listing).click();
  await field(page, '选择买方').click();
  await page.getByPlaceholder('搜索客源编号').fill(sale.buyer);
  await buttonWith(page, sale.buyer).click();
  await field(page, '签约人').click();
  await page.getByPlaceholder('搜索经纪人').fill(sale.signer);
  await tapThrough(page, sale.signer);
  await field(page, '成交金额').fill(sale.price);
}

/** The buyer's commission. */
export async function fillReceivable(page: Page, amount: string) {
  await tapThrough(page, '选择科目', /^佣金$/, '选择来源', /^买方$/);
  await field(page, '金额').fill(amount);
}

/** Of a commission that one side alone owes. */
export async function fillReceipt(page: Page, amount: string) {
  await tapThrough(page, '选择科目', /^佣金$/);
  await field(page, '支付金额').fill(amount);
}

/** Names a signer in a blank of a contract's template. */
export async function identify(page: Page, slot: string, name: string, number: string) {
  await buttonWith(page, slot).click();
  await page.getByLabel('姓名').fill(name);
  const sheet = page.locator('.f-sheet:not(.f-sheet-leave-active)').getByRole('dialog');
  await sheet.getByText('请填写证件号码').click();
  for (const key of number) await sheet.locator('.van-key').getByText(key, { exact: true }).tap();
  await sheet.getByText('确定').last().click();
}

export async function pickVisitTime(page: Page) {
  await topPage(page).getByLabel('预计到访').click();
  await pickTimeNextYear(page);
}

/** To the project that the form was opened with, for three visitors. */
export async function fillReport(page: Page, cust: string) {
  await topPage(page).getByLabel('客户').click();
  await topPage(page).getByPlaceholder('搜索客户').fill(cust);
  await topPage(page).getByRole('option').click();
  await topPage(page).getByLabel('人数').fill('3');
  await pickVisitTime(page);
}
