import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { topPage } from '../app';
import { button, buttonWith, field, houseCards, option, sees, tapButton, tapThrough } from '../taps';
import { useApp } from '../useApp';
import { addPhoto, choose, followMessage, openTool, passApproval, reaches, startCust, toTab } from './taps';

const app = useApp();

const [estate, zone, area, buyer, brokerName] = ['汀澜府', '武林', '96.53', '欧阳先生', '陆一鸣'];
const commission = '77250';

const listingCard = (page: Page) => houseCards(page).filter({ hasText: area });
const save = (page: Page) => button(page, '保存').click();

async function enterListing(page: Page) {
  await toTab(page, '房源');
  await button(page, '新增').click();
  await tapThrough(page, '新增二手房');
  await page.getByRole('dialog').getByText('住宅').click();
  await choose(page, '盘别', '公盘');
  await field(page, '业主称呼').fill('沈女士');
  await field(page, '业主电话').fill('13700001234');
  await choose(page, '小区', estate, estate);
  await choose(page, '栋座', '2栋');
  await choose(page, '单元', '1单元');
  await choose(page, '房号', '301');
  await save(page);
  await tapButton(page, '确认');
  await field(page, '价格').fill('520');
  await field(page, '面积').fill(area);
  await save(page);
  await reaches(page, 'houseDetails/index');
}

async function enterBuyer(page: Page) {
  await startCust(page, '求购', buyer);
  await choose(page, '类型', '住宅');
  await field(page, '商圈').click();
  await topPage(page).getByPlaceholder('搜索商圈').fill(zone);
  await option(page, zone).click();
  await button(page, '确定').click();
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
  await topPage(page).getByRole('menuitem', { name: '468-572万' }).waitFor();
  await topPage(page).locator('.cust-card', { hasText: buyer }).waitFor();
}

async function bookAndRecordViewing(page: Page) {
  await button(page, '约带看').click();
  await topPage(page).getByPlaceholder('搜索客户').fill(buyer);
  await topPage(page).getByRole('option', { name: buyer }).click();
  await topPage(page).getByText('选择时间').click();
  await tapButton(page, '下一步');
  await tapButton(page, '确认');
  await field(page, '见面地点').fill('小区北门');
  await button(page, '添加房源').click();
  await reaches(page, 'forwardingHouseList');
  await listingCard(page).click();
  await button(page, '添加已选中房源').click();
  await save(page);
  await button(page, '稍后分享').click();

  await button(page, '录带看').click();
  await field(page, '带看反馈').fill('很满意，想谈到515万');
  await addPhoto(page);
  await save(page);
  await reaches(page, 'lookDetail/lookDetail');
  await sees(topPage(page), '很满意，想谈到515万');
}

/** Gives the contract's number. */
async function writeContract(page: Page) {
  await openTool(page, '交易合同');
  await field(page, '新增合同').click();
  await tapThrough(page, '新增二手房合同');
  await field(page, '选择房源').click();
  await page.getByPlaceholder('小区·电话·编号').fill(estate);
  await option(page, estate).click();
  await buttonWith(page, area).click();
  await field(page, '选择买方').click();
  await page.getByPlaceholder('搜索客源编号').fill(buyer);
  await buttonWith(page, buyer).click();
  await field(page, '签约人').click();
  await page.getByPlaceholder('搜索经纪人').fill(brokerName);
  await tapThrough(page, brokerName);
  await field(page, '成交金额').fill('515');
  await button(page, '提交审批').click();
  await button(page, '确定').click();
  await reaches(page, 'contractDetails/index');
  await sees(topPage(page), '待审批');
  return topPage(page).getByRole('heading', { level: 1 }).innerText();
}

async function settleAndFinish(page: Page, contractNo: string) {
  await openTool(page, '交易合同');
  await buttonWith(page, contractNo).click();
  await tapThrough(page, '新增应收', '选择科目', /^佣金$/, '选择来源', /^买方$/);
  await field(page, '金额').fill(commission);
  await save(page);
  await sees(topPage(page), `¥0/¥${commission}`);

  await tapThrough(page, '新增实收', '选择科目', /^佣金$/);
  await field(page, '支付金额').fill(commission);
  await save(page);
  await sees(topPage(page), `¥${commission}/¥${commission}`);

  await button(page, '业绩分配').click();
  await sees(topPage(page), '分配人员3');
  await save(page);
  await sees(topPage(page), `房源维护人-${brokerName}`);

  await button(page, '更多').click();
  await tapThrough(page, '结单确认', '确定');
  await sees(page, '结单成功，成功将房源转为无效');
  await tapButton(page, '好');
  await sees(topPage(page), '已结单');
}

/** What the ranking says that the user has earned, in yuan. */
async function earned(page: Page) {
  await openTool(page, '业绩排行');
  await sees(topPage(page), /全公司排名第\d+/);
  const [, amount = ''] = /全公司排名第\d+\s+([\d,.]+)\s*元/.exec(await topPage(page).innerText()) ?? [];
  return parseFloat(amount.replaceAll(',', ''));
}

it('takes a deal from a new listing and a new buyer to the ranking and the statistics', { timeout: 300_000 }, async () => {
  const broker = await app.visit({ as: 'broker' });
  const earnedBefore = await earned(broker);
  await enterListing(broker);
  await enterBuyer(broker);
  await matchBothWays(broker);
  await bookAndRecordViewing(broker);
  const contractNo = await writeContract(broker);

  const manager = await app.visit({ as: 'manager' });
  await followMessage(manager, '审批消息', `${brokerName}提交的“新增合同”等待你审批`);
  for (const text of [contractNo, '515万成交', '沈女士', buyer]) await sees(topPage(manager), text);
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
