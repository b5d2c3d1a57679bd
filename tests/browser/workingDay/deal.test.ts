/*
 * Plays one sale through the app, with a broker and a manager on a phone each. The broker enters a
 * listing and a buyer, matches them, records a viewing and writes the contract; the manager
 * approves it, settles the money and closes the deal. The steps share the constants below and the
 * contract's number, and several go on from the page where the step before ended, so their order
 * matters. At the end the ranking and the statistics must show the deal.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { topPage } from '../app';
import { choose, fillAppointment, fillClaim, fillCust, fillReceipt, fillReceivable, fillSale, fillViewing } from '../forms';
import { button, buttonWith, field, houseCards, option, reaches, sees, tapButton, tapThrough } from '../taps';
import { useApp } from '../useApp';
import { followMessage, openTool, passApproval, toTab } from './taps';

const app = useApp();

const [estate, zone, area, buyer, brokerName] = ['汀澜府', '武林', '96.53', '欧阳先生', '陆一鸣'];
/**
 * In yuan: 1.5% of the price of 515万, as 5,150,000 × 0.015 = 77,250.
 */
const commission = '77250';

/**
 * The area serves as the mark of this listing among the cards.
 */
const listingCard = (page: Page) => houseCards(page).filter({ hasText: area });
const save = (page: Page) => button(page, '保存').click();

async function enterListing(page: Page) {
  await toTab(page, '房源');
  await button(page, '新增').click();
  await tapThrough(page, '新增二手房');
  await page.getByRole('dialog').getByText('住宅').click();
  await fillClaim(page, estate);
  await save(page);
  await tapButton(page, '确认');
  await field(page, '价格').fill('520');
  await field(page, '面积').fill(area);
  await save(page);
  await reaches(page, 'houseDetails/index');
}

async function enterBuyer(page: Page) {
  await toTab(page, '客源');
  await button(page, '新增').click();
  await tapThrough(page, '新增求购');
  await fillCust(page, buyer);
  await choose(page, '类型', '住宅');
  await field(page, '商圈').click();
  await topPage(page).getByPlaceholder('搜索商圈').fill(zone);
  await option(page, zone).click();
  await button(page, '确定').click();
  // The ranges take in the listing just entered: 520 lies between 500 and 530, and 96.53 is above
  // 90. Without that, `matchBothWays` would not find it.
  for (const [label, text] of Object.entries({ 最低总价: '500', 最高总价: '530', 最低面积: '90' }))
    await topPage(page).getByPlaceholder(label).fill(text);
  await save(page);
  await reaches(page, 'custDetails/index');
}

/** From the buyer's page to the listing, and from the listing back to the buyer. */
async function matchBothWays(page: Page) {
  await button(page, '更多').click();
  await tapThrough(page, '匹配房源');
  await listingCard(page).click();
  await reaches(page, 'houseDetails/index');
  await button(page, '更多').click();
  await tapThrough(page, '匹配客源');
  // The filter offers the listing's price give or take 10%: 520 × 0.9 = 468 and 520 × 1.1 = 572.
  await topPage(page).getByRole('menuitem', { name: '468-572万' }).waitFor();
  await topPage(page).locator('.cust-card', { hasText: buyer }).waitFor();
}

async function bookAndRecordViewing(page: Page) {
  // There is no navigation here: the step starts where `matchBothWays` stopped, at the buyers that
  // suit the listing.
  await button(page, '约带看').click();
  await topPage(page).getByPlaceholder('搜索客户').fill(buyer);
  await topPage(page).getByRole('option', { name: buyer }).click();
  await fillAppointment(page, area);
  await save(page);
  await button(page, '稍后分享').click();

  await button(page, '录带看').click();
  await fillViewing(page, '很满意，想谈到515万');
  await save(page);
  await reaches(page, 'lookDetail/lookDetail');
  await sees(topPage(page), '很满意，想谈到515万');
}

/** Gives the contract's number. */
async function writeContract(page: Page) {
  // `openTool` first leaves the open pages, so it does not matter where the viewing ended.
  await openTool(page, '交易合同');
  await field(page, '新增合同').click();
  await tapThrough(page, '新增二手房合同');
  await fillSale(page, { estate, listing: area, buyer, signer: brokerName, price: '515' });
  await choose(page, '有无抵押', '有');
  await choose(page, '付款方式', '组合贷款');
  await button(page, '提交审批').click();
  await button(page, '确定').click();
  await reaches(page, 'contractDetails/index');
  // The contract must be waiting for approval here, because the manager's part begins with the
  // message about it.
  await sees(topPage(page), '待审批');
  return topPage(page).getByRole('heading', { level: 1 }).innerText();
}

async function settleAndFinish(page: Page, contractNo: string) {
  await openTool(page, '交易合同');
  await buttonWith(page, contractNo).click();
  await tapThrough(page, '新增应收');
  await fillReceivable(page, commission);
  await save(page);
  // The amount received stands before the amount due. It is 0 until the receipt below is saved,
  // then both are equal.
  await sees(topPage(page), `¥0/¥${commission}`);

  await tapThrough(page, '新增实收');
  await fillReceipt(page, commission);
  await save(page);
  await sees(topPage(page), `¥${commission}/¥${commission}`);

  await button(page, '业绩分配').click();
  // The commission is divided into three shares, and the saved result must name the broker.
  await sees(topPage(page), '分配人员3');
  await save(page);
  await sees(topPage(page), `房源维护人-${brokerName}`);

  await button(page, '更多').click();
  await tapThrough(page, '结单确认', '确定');
  // Closing the deal also makes the listing invalid. The broker later gets a message about that,
  // with the contract's number.
  await sees(page, '结单成功，成功将房源转为无效');
  await tapButton(page, '好');
  await sees(topPage(page), '已结单');
}

/** What the ranking says that the user has earned, in yuan. */
async function earned(page: Page) {
  await openTool(page, '业绩排行');
  await sees(topPage(page), /全公司排名第\d+/);
  // If the text does not match, the amount is empty and the result is NaN, which fails the
  // comparison at the end of the test.
  const [, amount = ''] = /全公司排名第\d+\s+([\d,.]+)\s*元/.exec(await topPage(page).innerText()) ?? [];
  // `parseFloat` stops at a comma: "73,387.5" would give 73 if the commas stayed.
  return parseFloat(amount.replaceAll(',', ''));
}

it('takes a deal from a new listing and a new buyer to the ranking and the statistics', { timeout: 300_000 }, async () => {
  const broker = await app.visit({ as: 'broker' });
  // Read before the deal, since only the growth counts: 77,250 × 0.95 = 73,387.5.
  const earnedBefore = await earned(broker);
  await enterListing(broker);
  await enterBuyer(broker);
  await matchBothWays(broker);
  await bookAndRecordViewing(broker);
  const contractNo = await writeContract(broker);

  // The broker's page stays open meanwhile and is used again after the deal is closed.
  const manager = await app.visit({ as: 'manager' });
  await followMessage(manager, '审批消息', `${brokerName}提交的“新增合同”等待你审批`);
  for (const text of [contractNo, '515万成交 · 组合贷款', `住宅 · ${area}㎡ · 有抵押`, '沈女士', buyer]) await sees(topPage(manager), text);
  await passApproval(manager);
  await settleAndFinish(manager, contractNo);

  await followMessage(broker, '房源消息', `转为无效，无效原因：内成交（合同${contractNo}）`);
  await button(broker, '更多').click();
  await tapThrough(broker, '修改无效原因');
  await reaches(broker, 'invalidReason');
  await sees(topPage(broker), '内成交');
  // The company keeps 5%, and all three shares are the broker's.
  expect((await earned(broker)) - earnedBefore).toBeCloseTo(73_387.5);

  await openTool(manager, '行程统计');
  await buttonWith(manager, /^签约/).click();
  await buttonWith(manager, brokerName).click();
  await buttonWith(manager, '合同签约·买卖').click();
  await sees(topPage(manager), contractNo);
});
