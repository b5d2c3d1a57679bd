/*
 * Takes contracts through their life on the app's pages: creating, collecting money, sharing the
 * commission, tracking progress, editing, finishing and deleting. Each test first shapes records
 * in the back office's stores, so that the figures on the page are known, then works through the
 * forms and compares the page, the requests or the stored contract. The steps within a test build
 * on each other, since later amounts and rows come from earlier saves. Delayed, failed and refused
 * answers are set up just before the action they are to meet.
 */
import dayjs from 'dayjs';
import type { Page } from 'playwright-core';
import sharp from 'sharp';
import { expect, it } from 'vitest';
import contractPlays from '../../../backoffice/desk/contract';
import { play } from '../../../backoffice/frame/plays';
import { push } from '../../../backoffice/frame/push';
import { contracts, type Contract } from '../../../backoffice/world/contract/contracts';
import { maySee } from '../../../backoffice/world/contract/access';
import { payOrders, receipts, receiptsOf } from '../../../backoffice/world/contract/receipts';
import { setConfig } from '../../../backoffice/world/corp/configs';
import { custs } from '../../../backoffice/world/cust/custs';
import { houses } from '../../../backoffice/world/house/houses';
import { ownersOf } from '../../../backoffice/world/house/owners';
import { staff } from '../../../backoffice/world/staff/staff';
import { topPage, type Role } from '../app';
import { delay, fail, refuse } from '../faults';
import { choose } from '../forms';
import { buttonWith, doubleTap, field, sees, tapThrough } from '../taps';
import { useApp } from '../useApp';

const app = useApp();

/**
 * Finds the first contract that user 2 may see and that passes the test. Without the access check
 * the manager's page could be refused a contract that the store does hold.
 */
const managers = (test: (contract: Contract) => boolean) =>
  contracts.first((contract) => maySee(staff.get(2)!, contract) && test(contract))!;
const visitContract = ({ contractId }: Contract, as: Role = 'manager') =>
  app.visit({ as, address: `/pages/contractDetails/index?contractId=${contractId}` });

/**
 * When a label occurs more than once, the last field is filled. With several rows of the same
 * kind, that is the bottom one.
 */
const fill = (page: Page, label: string, text: string) => field(page, label).last().fill(text);

/** A day of the month that the calendar shows first. */
async function pickDay(page: Page, row: string, day: string) {
  // The `:visible` filters are needed because calendars of other rows can stay in the document.
  // The day goes unchanged into the returned date, so it must have two digits: "11" in March 2025
  // gives "2025-03-11", while "5" would give "2025-03-5".
  await buttonWith(page, row).click();
  await page.locator('.van-calendar__day:visible').getByText(day, { exact: true }).click();
  await page.locator('.van-calendar__confirm:visible').click();
  return dayjs().format(`YYYY-MM-${day}`);
}

const onDetail = (page: Page) => page.waitForURL(/contractDetails\/index/);

it('takes a rental from the form through its money to finishing', async () => {
  const house = houses.first(
    ({ bizType, status, seal, serviceUserId, houseType }) =>
      bizType === 'rent' && status === '有效' && !seal && !!serviceUserId && houseType === '住宅',
  )!;
  const cust = custs.first(({ bizType, status, serviceUserId }) => bizType === 'findRent' && status === '有效' && !!serviceUserId)!;
  // The test never types a price or a maintainer. The new contract must take over 66, its unit and
  // user 3 from the listing, and user 2 from the customer.
  Object.assign(house, { price: 66, priceUnit: '元/平/月', serviceUserId: 3 });
  cust.serviceUserId = 2;
  const before = contracts.all().length;
  const page = await app.visit({ as: 'manager', address: '/pages/contract/index' });

  await page.getByLabel('新增合同').click();
  await tapThrough(page, '新增租房合同');
  await page.getByLabel('选择房源').click();
  await page.getByPlaceholder('小区·电话·编号').fill(house.section);
  await topPage(page).getByRole('option', { name: house.section, exact: true }).click();
  await page.getByPlaceholder('输入栋座、房号').waitFor();
  // The list shows numbers with at least six digits, so 42 is looked for as "编号000042".
  await tapThrough(page, `编号${String(house.houseNo).padStart(6, '0')}`);
  await page.getByLabel('选择租客').click();
  await page.getByPlaceholder('搜索客源编号').fill(String(cust.custNo));
  await tapThrough(page, `编号${String(cust.custNo).padStart(6, '0')}`);
  await page.waitForURL(/contractEdit\/index/);
  // A save without a signer must stop at the form with a message. The signer is then picked on
  // another page, and the form must still be there afterwards.
  await tapThrough(page, '保存');
  await sees(page, '请选择签约人');
  await topPage(page).getByLabel('签约人').click();
  await page.getByPlaceholder('搜索经纪人').fill('顾念慈');
  await tapThrough(page, '顾念慈');
  await page.waitForURL(/contractEdit\/index/);
  // Leaving a changed form raises a question. Cancelling keeps the page and its entries, and the
  // test fills in the rest from there.
  await topPage(page).getByLabel('返回').click();
  await sees(page, '合同尚未保存,确认退出吗?');
  await tapThrough(page, '取消');
  await choose(page, '用途', '别墅');
  await tapThrough(page, /^产权人$/, /^二房东$/);
  await fill(page, '房东证件号', '330100198701010017');
  await tapThrough(page, /^身份证$/, /^护照$/);
  await fill(page, '租客证件号', 'E1234567');
  await fill(page, '押金金额', '4321.5');
  await choose(page, '付款方式', '半年付');
  // Both days lie in the month that the calendar shows first, and 11 comes before 22, so the term
  // is valid in any month.
  const rentBegin = await pickDay(page, '起租日期', '11');
  const rentEnd = await pickDay(page, '截至日期', '22');
  await field(page, '备注').click();
  await page.getByPlaceholder('添加备注').fill('家具清单另附');
  await tapThrough(page, '确定', '保存');
  // The save offers to turn both the customer and the listing invalid. Only the listing is tapped,
  // so that the check after the save can tell the two choices apart.
  await sees(page, '将客源转为无效-内成交');
  await tapThrough(page, '将房源转为无效-内成交', '确定');

  await sees(page, '是否立即添加应收?');
  expect(contracts.all()).toHaveLength(before + 1);
  const contract = contracts.all().at(-1)!;
  // `toMatchObject` ignores further fields of the contract but compares the length of arrays, so
  // an extra owner or tenant row would fail here.
  expect(contract).toMatchObject({
    houseId: house.houseId,
    custId: cust.custId,
    houseUserId: 3,
    custUserId: 2,
    houseType: '别墅',
    ownerList: [{ type: '二房东', certType: '身份证', certNo: '330100198701010017' }],
    custList: [{ type: '承租人', certType: '护照', certNo: 'E1234567' }],
    contractPrice: 66,
    priceUnit: '元/平/月',
    paymode: '半年付',
    deposit: 4321.5,
    rentBegin,
    rentEnd,
    contractDate: dayjs().format('YYYY-MM-DD'),
    contractUserId: 2,
    remark: '家具清单另附',
  });
  // The listing was ticked and the customer was not. The customer becomes invalid only when the
  // contract is finished at the end of the test.
  expect([house.status, cust.status]).toEqual(['无效', '有效']);
  await tapThrough(page, /^确[认定]$/, '选择科目', /^佣金$/, '选择来源', /^租客$/);
  await fill(page, '金额', '2000.5');
  await fill(page, '备注', '分两次付');
  await tapThrough(page, '保存');
  await sees(page, '¥0/¥2000.5');
  expect(contract.receivables).toEqual([{ incomeType: 1, incomeSrc: '租客', amount: 2000.5, remark: '分两次付' }]);

  await tapThrough(page, '新增实收', '选择科目', /^佣金$/);
  // This is 0.01 above the 2000.5 still to be collected, the smallest excess there can be. It must
  // be refused, while exactly 2000.5 is accepted afterwards.
  await fill(page, '支付金额', '2000.51');
  await tapThrough(page, '保存');
  await sees(page, '目前未收租客佣金 2000.5元');
  await tapThrough(page, /^好$/);
  await fill(page, '支付金额', '2000.5');
  const payDay = await pickDay(page, '支付日期', '13');
  await fill(page, '备注', '现金');
  // A double click on the save button must book one receipt. Two would break both the 2000.5 of
  // 2000.5 on the page and the one-element array expected from the store.
  await topPage(page).getByRole('button', { name: '保存' }).dblclick();
  await sees(page, '¥2000.5/¥2000.5');
  const booked = receipts.find(({ contractId }) => contractId === contract.contractId);
  expect(booked).toMatchObject([{ incomeSrc: '租客', amount: 2000.5, incomeDate: `${payDay} 00:00:00`, remark: '现金' }]);

  await tapThrough(page, '业绩分配');
  // The shares now add up to 90%. A sum below 100 does not block the save but asks for
  // confirmation first.
  await fill(page, '比例', '30');
  await tapThrough(page, '保存');
  await sees(page, '目前比例90%，是否继续？');
  await tapThrough(page, '确定');
  await onDetail(page);
  await sees(page, '房源维护人-陆一鸣');

  await topPage(page).getByLabel('更多').click();
  await tapThrough(page, '结单确认', '将房源转为无效', '确定');
  await sees(page, /^结单成功，并且成功将客源转为无效$/);
  expect([house.status, cust.status]).toEqual(['无效', '无效']);
});

it("shows only the newest order's code, and the receipt once the customer has paid; an admin corrects and deletes another receipt, then deletes the contract", async () => {
  const contract = managers(({ type, receivables, shares }) => type === 'sell' && receivables.length > 0 && !shares.length);
  // Known receivables replace the seeded ones: 1000 each for subjects 1 and 3, both owed by the
  // seller. An order for 999999 is therefore above what is still to be collected, and one for 88
  // is within it.
  contract.receivables = [1, 3].map((incomeType) => ({ incomeType, incomeSrc: '卖方', amount: 1000, remark: '' }));
  const page = await visitContract(contract);
  await tapThrough(page, '在线收款', '选择科目', /^评估费$/, '选择来源', /^卖方$/);
  await fill(page, '金额', '999999');
  await tapThrough(page, '面对面收款');
  await sees(page, /金额不能超过未收.*点击重试/s);
  await page.getByLabel('关闭').filter({ visible: true }).click();

  // The leading zero must be dropped. "088" becomes ¥88 on the page and 8800 in the payment order,
  // which counts in hundredths.
  await fill(page, '金额', '088');

  // The first order's reply is held while the customer switches to another way of paying. When it
  // arrives late, it must not replace the code of the newer order.
  const release = await delay(page, '/pay-online/generate-prepayment-order.json');
  await tapThrough(page, '面对面收款', '切换为支付宝支付');
  await sees(page, '秒后可刷新');
  const code = () => page.getByAltText('二维码').getAttribute('src');
  const alipayCode = await code();
  // The wait for the response is created before `release` runs, so the late reply cannot slip by.
  // `finished` waits for its body too.
  await Promise.all([page.waitForResponse(/generate-prepayment-order/).then((reply) => reply.finished()), release()]);
  // One animation frame gives the app a chance to draw the late reply. Without it, the comparison
  // below could pass simply because nothing had been drawn yet.
  await page.evaluate(() => new Promise(requestAnimationFrame));
  expect(await code()).toBe(alipayCode);

  const { prepayId } = payOrders.first(({ payMethod, payTime }) => payMethod === 'alipay' && !payTime)!;
  // The service can tell the phone about the payment only when the phone listens.
  await expect.poll(() => push(staff.get(2)!, {})).toBe(true);
  // Plays the customer's payment from the back office's side. The phone is not touched, so the
  // move to the contract page must come from the pushed message.
  await play(contractPlays.custPays, { prepayId });
  await onDetail(page);
  await sees(page, '卖方评估费');
  await sees(page, '+¥88');
  await sees(page, /^¥88\/¥/);

  await tapThrough(page, '查看更多');
  await tapThrough(page, '收款信息', '编辑', /^\s*科目/, /^佣金$/);
  await fill(page, '备注', '卖方代付');
  await tapThrough(page, '保存');
  await page.waitForURL(/paymentInfo/);
  await sees(page, '卖方代付');
  // The edit on the receipt's page must reach the payment order as well: its subject changes from
  // 3 to 1, and its amount stays 8800.
  expect(payOrders.get(prepayId)).toMatchObject({ incomeType: 1, incomeSrc: '卖方', amount: 8800 });

  const paid = receiptsOf(contract.contractId);
  // A copy of the paid receipt without its id and order number, so it claims neither the record
  // nor the payment of the original. The admin can then correct and delete it as an ordinary
  // entry.
  receipts.add({ ...paid[0]!, id: undefined, prepayId: undefined, remark: '重复入账' });
  const admin = await visitContract(contract, 'admin');
  await topPage(admin).locator('section', { hasText: '实收管理' }).getByText('查看更多').click();
  await tapThrough(admin, /^编辑$/);
  await fill(admin, '支付金额', '12');
  await tapThrough(admin, '保存');
  await sees(admin, '¥12');
  const corrected = { incomeType: 1, incomeSrc: '卖方', amount: 12, remark: '重复入账' };
  // The order shows which receipt was edited: the original keeps its 88 and only the copy has
  // become 12.
  expect(receiptsOf(contract.contractId)).toMatchObject([{ amount: 88 }, corrected]);
  await tapThrough(admin, /^编辑$/, /^\s*删除\s*$/, /^确认$/);
  // `paid` was read before the copy was added, so equality means that the deletion took the copy
  // and left the original as it was.
  await expect.poll(() => receiptsOf(contract.contractId)).toEqual(paid);
  await admin.waitForURL(/receiptsDetail/);
  await topPage(admin).getByLabel('返回').click();
  await topPage(admin).getByLabel('更多').click();
  await tapThrough(admin, '删除合同', /^确认$/);
  await expect.poll(() => contracts.get(contract.contractId)).toBeUndefined();
});

it('saves nothing over stored rows that it could not load; splits several subjects; sets up progress; keeps follow-ups', async () => {
  const contract = managers(({ type, receivables, shares }) => type === 'sell' && receivables.length > 0 && !shares.length);
  contract.receivables = [1, 3].map((incomeType) => ({ incomeType, incomeSrc: '买方', amount: 1000, remark: '' }));
  const page = await visitContract(contract);
  await sees(page, '买方评估费');

  // The editor's first load fails, so it has no rows to show. The tap on the save button must then
  // bring in the two stored rows instead of saving an empty list over them.
  await fail(page, '/income-receivable/init-for-contract.json', 1);
  await tapThrough(page, '编辑应收');
  await sees(page, '加载失败');
  await tapThrough(page, '保存');
  await sees(page, '应收项目2');
  expect(contract.receivables).toHaveLength(2);
  // This refusal lasts until `answerAgain` is called, so the detail page meets it when it loads
  // again after the tap on the back button.
  const answerAgain = await refuse(page, '/contract/get-contract-detail-init-data.json', '系统繁忙');
  await topPage(page).getByLabel('返回').click();
  await sees(page, '系统繁忙');
  await answerAgain();

  await tapThrough(page, '业绩分配', '评估费', '选择分配类型', '签约人', '选择经纪人');
  await page.getByPlaceholder('搜索公司人员').fill('陆一鸣');
  await tapThrough(page, '陆一鸣');
  await fill(page, '比例', '100');
  await tapThrough(page, '确定');
  await sees(page, '1人');
  await tapThrough(page, '保存');
  await sees(page, '签约人-陆一鸣');
  // The share must be stored under subject 3, the one chosen in the editor, and not under subject
  // 1, which the contract also has.
  expect(contract.shares).toMatchObject([{ incomeType: 3, userId: 3, assignRate: 100 }]);

  await tapThrough(page, '更换流程');
  await sees(page, '更换流程将清空现有过户流程信息');
  await tapThrough(page, '全款流程', '负责人', '顾念慈', '新增步骤', '按步骤');
  await fill(page, '步骤名称', '回访');
  await tapThrough(page, '保存');
  await sees(page, '请填写第5步，计划完成时间');
  // The process comes with four steps, so the added one is the fifth and needs a planned time.
  // "07" must be read as the number 7, as the text after the save shows.
  await fill(page, '上一步后', '07');
  await tapThrough(page, '保存');
  await sees(page, '计划时间：上一步后7天');
  await tapThrough(page, /^\s*完成\s*$/, /^确[认定]$/);
  await sees(page, '操作成功');
  expect(contract.progress?.steps[0]?.finishTime).toBeTruthy();

  await tapThrough(page, '写跟进');
  // `&`, `=` and `#` have a meaning in addresses and form bodies. The text must come back
  // unchanged when the follow-up is opened for editing.
  await page.getByPlaceholder('请输入跟进内容').fill('约好周五 A&B=#1');
  await tapThrough(page, '确定');
  await onDetail(page);
  await topPage(page).locator('article', { hasText: '约好周五' }).getByText('编辑').click();
  expect(await page.getByPlaceholder('请输入跟进内容').inputValue()).toBe('约好周五 A&B=#1');
  await topPage(page).getByLabel('返回').click();
  await tapThrough(page, '查看全部动态');
  await sees(page, '更多动态');
  await topPage(page).locator('article', { hasText: '约好周五' }).getByText('更多').click();
  // The question opens under the finger. A double tap must not answer it.
  const { x, y, width, height } = (await page.getByRole('button', { name: '删除跟进' }).boundingBox())!;
  // Taps the middle of the button by coordinates: a button at x 20 that is 100 wide is hit at x
  // 70. The second tap lands on the same spot, whatever has opened there by then. Only the
  // separate tap afterwards may confirm the deletion.
  await doubleTap(page, { x: x + width / 2, y: y + height / 2 }, () => page.getByRole('button', { name: '删除', exact: true }).waitFor());
  await tapThrough(page, /^删除$/);
  await expect.poll(() => page.getByText('约好周五').count()).toBe(0);
});

it('edits a contract: a taken number stops the save, a removed tile takes its own file, and a new one is waited for; another listing replaces its owner only', async () => {
  // Sets the company's option for entering contract numbers by hand to yes, since the test types
  // both a taken number and a new one.
  setConfig(1, '合同编号手工录入', '是');
  const contract = managers(({ type, finishTime }) => type === 'rent' && !finishTime);
  const subtenant = { type: '二房东', name: '何先生', certType: '护照', certNo: 'E12345678', tel: '13900000009' };
  // Two subtenants that differ only in their name. After the first is deleted in the form, the
  // second must still be there with all its fields, so a row mix-up would show.
  contract.ownerList.push({ ...subtenant, name: '错录' }, subtenant);
  const other = houses.first(
    ({ bizType, status, seal, houseId }) => bizType === 'rent' && status === '有效' && !seal && houseId !== contract.houseId,
  )!;
  for (const house of [houses.get(contract.houseId)!, other]) house.serviceUserId = 3;
  const [, kept] = contract.contractFileList;
  // A file that is not an image, added behind the pictures. Deleting the first tile and uploading
  // a new picture must leave it in the list, between the kept picture and the new one.
  contract.contractFileList.push({ url: '/files/sign/signed.pdf' });
  const page = await visitContract(contract);
  await topPage(page).getByLabel('更多').click();
  await tapThrough(page, '编辑合同');
  for (const button of ['.mark', '.delete']) await topPage(page).locator(`.parties ${button}`).first().click();

  await topPage(page).getByLabel('房源').click();
  await page.getByPlaceholder('小区·电话·编号').fill(String(other.houseNo));
  await tapThrough(page, `编号${String(other.houseNo).padStart(6, '0')}`);
  await page.waitForURL(/contractEdit\/index/);

  // If the form sent the contract with a taken number, this refusal's text would appear instead of
  // the message about the number. So the number has to be checked before the save is sent.
  const acceptSaves = await refuse(page, '/contract/edit-contract.json', '不该保存');
  await fill(page, '合同编号', managers((other) => other !== contract).contractNo);
  await tapThrough(page, '保存');
  await sees(page, '已存在合同编号');
  await acceptSaves();

  await fill(page, '合同编号', 'ZL-1');
  await topPage(page).locator('.tile').getByLabel('删除').first().click();
  // Holds the upload so that its tile stays in the waiting state. A save in that state must be
  // stopped, or the contract would be stored without the new picture.
  const release = await delay(page, '/common/upload-file.json');
  const buffer = await sharp({ create: { width: 300, height: 200, channels: 3, background: '#27c' } })
    .jpeg()
    .toBuffer();
  const [chooser] = await Promise.all([page.waitForEvent('filechooser'), tapThrough(page, '上传图片')]);
  await chooser.setFiles({ name: 'deed.jpg', mimeType: 'image/jpeg', buffer });
  await topPage(page).locator('.tile.waiting').waitFor();
  await tapThrough(page, '保存');
  await sees(page, '图片上传中');
  release();
  // The release is not awaited. The tile losing its waiting state is the sign that the upload has
  // arrived and that the next save may go through.
  await topPage(page).locator('.tile.waiting').waitFor({ state: 'detached' });
  await tapThrough(page, '保存');
  await onDetail(page);
  await sees(page, 'ZL-1');
  expect(contract.contractFileList).toEqual([kept, { url: '/files/sign/signed.pdf' }, { url: expect.any(String) }]);
  const [owner] = ownersOf(other.houseId);
  // The new listing's owner takes the place of the old one, with an empty certificate number,
  // because that number belonged to the former owner. The subtenant stays.
  expect(contract.ownerList).toMatchObject([{ name: owner!.ownerName, tel: owner!.tel, certNo: '' }, subtenant]);
});

it('keeps a search and a filter for each kind of contract', async () => {
  const finished = managers(({ type, finishTime }) => type === 'rent' && !!finishTime);
  const page = await app.visit({ as: 'manager', address: '/pages/contract/index' });
  // Slides of the other contract kinds stay in the document but are inert. Without this filter
  // their cards would be counted too.
  const cards = page.locator('.van-swipe-item:not([inert]) .contract-item');

  await tapThrough(page, '租房', '状态');
  await page.getByRole('option', { name: '已结单' }).click();
  // The set shrinks the cards to their distinct answers. `[true]` means that there is at least one
  // card and that all are finished; an empty list gives `[]` and is polled again.
  await expect.poll(async () => [...new Set((await cards.allInnerTexts()).map((text) => text.includes('已结单')))]).toEqual([true]);
  await page.getByRole('button', { name: '编号、小区' }).click();
  await page.getByPlaceholder('搜索').fill(finished.contractNo);
  await tapThrough(page, '在合同编号中搜索');
  await expect.poll(() => cards.allInnerTexts()).toEqual([expect.stringContaining(finished.contractNo)]);

  await tapThrough(page, '二手房', '更多', '选择门店', '城北区域');
  await sees(page, '武林店');
  await tapThrough(page, '武林店');
  const [asked] = await Promise.all([page.waitForRequest(/list-contract-by-condition/), tapThrough(page, '确定')]);
  expect(asked.postDataJSON()).toMatchObject({ contractType: 'sell', deptId: '4' });
  // The search text and status set for rentals must not leak into the request for sales.
  expect(asked.postData()).not.toMatch(/searchStr|bizStatus/);
  await sees(page, '1 项');
});
