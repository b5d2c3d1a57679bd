/*
 * Changes a stored listing through the forms behind its page: price, entrustment, owners and
 * status. Before each test a sale is reset to known values, and the tests then act in the browser
 * and compare the result with the service's own data, which lives in the same process. Several
 * forms are first made to fail, to show that the entries survive and that a later try is stored
 * once and completely.
 */
import type { Page } from 'playwright-core';
import { beforeEach, expect, it } from 'vitest';
import { approvals } from '../../../backoffice/world/audit/approvals';
import { houseLogs } from '../../../backoffice/world/house/logs';
import { houses, type House } from '../../../backoffice/world/house/houses';
import { owners, ownersOf } from '../../../backoffice/world/house/owners';
import { topPage } from '../app';
import { refuse } from '../faults';
import { pickPhoto } from '../phone';
import { button, buttonWith, field, houseCards } from '../taps';
import { useApp } from '../useApp';

const app = useApp();

/** A sale in the manager's own care, and another one of the company. */
let house: House;
/**
 * Used where a second listing must already know the same owner.
 */
let other: House;
beforeEach(() => {
  // Sealed listings are left out because the service turns down changes to them, as the status
  // test shows by sealing one on purpose.
  const open = houses.find(({ corpId, bizType, houseType, openType, status, seal }) =>
    [corpId === 1, bizType === 'sell', houseType === '住宅', openType === '公盘', status === '有效', !seal].every(Boolean),
  );
  // The tests read `house` again after acting in the browser, so it has to be the stored record
  // itself and not a copy. The price of 300万 is the base for the figures in the price test, and
  // the missing negotiator lets that test see one being set.
  house = houses.update(open[0]!.houseId, { price: 300, priceUnit: '万', serviceUserId: 2, negotiateUserId: undefined })!;
  other = open[1]!;
});

const visitHouse = () => app.visit({ as: 'manager', address: `/pages/houseDetails/index?houseId=${house.houseId}&bizType=sell` });
const save = (page: Page, name = '保存') => button(page, name);

async function choose(page: Page, action: string) {
  await topPage(page).getByText('更多', { exact: true }).last().click();
  await page.getByText(action, { exact: true }).click();
}

it('a price cut shows on the page of the listing, in the list and in the log, and makes the user the negotiator', async () => {
  houses.update(house.houseId, { top: 1 });
  const page = await app.visit({ as: 'manager', address: '/pages/houseList/index' });
  await houseCards(page).filter({ hasText: '300万' }).first().click();
  await topPage(page).getByText('调价', { exact: true }).click();
  await topPage(page).getByLabel('价格', { exact: true }).fill('280');
  // From 300 to 280 is a cut of 20, and 20 / 300 gives 6.67%.
  await topPage(page).getByText('调价20万，降幅6.67%').waitFor();
  await topPage(page).getByLabel('调价理由').fill('业主急售');

  // Just the first request is cut off; the next save reaches the service.
  await page.route('**/house/change-price.json', (route) => route.abort(), { times: 1 });
  await save(page).click();
  await page.getByText('修改失败').waitFor();
  // A double click must not file the change twice, which the single log entry below proves.
  await save(page).dblclick();
  await page.waitForURL(/houseDetails\/index/);
  await topPage(page).getByText('280万').first().waitFor();
  const changes = houseLogs.find(
    ({ houseId, logType, content }) => houseId === house.houseId && logType === '房源降价' && content.includes('业主急售'),
  );
  expect(changes).toHaveLength(1);
  expect(house.negotiateUserId).toBe(2);

  await page.goBack();
  await houseCards(page).filter({ hasText: '280万' }).first().waitFor();
});

it('a rent takes its new price in a new unit, with the reason and its proof', async () => {
  const isRent = ({ corpId, bizType, houseType, status, seal }: House) =>
    corpId === 1 && bizType === 'rent' && houseType === '住宅' && status === '有效' && !seal;
  const { houseId } = houses.first(isRent)!;
  // The old price is per square metre and month, so the test covers a change of the unit along
  // with the amount.
  const rent = houses.update(houseId, { price: 66, priceUnit: '元/平/月', serviceUserId: 2 })!;
  const page = await app.visit({ as: 'manager', address: `/pages/houseDetails/index?houseId=${houseId}&bizType=rent` });
  await topPage(page).getByText('调价', { exact: true }).click();
  await field(page, '价格').fill('60000');
  await button(page, '元/平/月').click();
  await page.getByRole('button', { name: '元/年', exact: true }).click();
  await field(page, '调价理由').fill('业主改按年计价');
  await pickPhoto(page, buttonWith(page, '选择图片'));
  // A tile loses `waiting` when its picture is ready, and saving earlier could leave the image out
  // of the log.
  await topPage(page).locator('.tile:not(.waiting)').waitFor();
  await save(page).click();
  await page.waitForURL(/houseDetails\/index/);
  expect(rent).toMatchObject({ price: 60000, priceUnit: '元/年' });
  const [change] = houseLogs.find((log) => log.houseId === houseId && log.content.includes('业主改按年计价'));
  expect(JSON.parse(change!.content).images).toHaveLength(1);
});

it('an entrustment that did not load is not saved over, and a first one keeps all that is entered', async () => {
  houses.update(house.houseId, { trustType: '无委托书', trustNo: '', trustRemark: '', trustFile: '' });
  const page = await visitHouse();
  await topPage(page).locator('dl > div', { hasText: '委托情况' }).getByRole('button').click();
  await button(page, '上传委托书').waitFor();
  // Set after the page has loaded, so that the one refusal meets the request of the entrustment
  // form.
  await refuse(page, '/house/get-trust-info-by-house-id.json', '', 1);
  await button(page, '上传委托书').click();
  await button(page, '重新加载').waitFor();
  // While the stored entrustment is unknown the form shows no fields, so blank values cannot
  // overwrite it.
  expect(await field(page, '委托书编号').count()).toBe(0);
  await button(page, '重新加载').click();

  await topPage(page).getByText('速销', { exact: true }).click();
  await field(page, '委托书编号').fill('WT-2026-08');
  await topPage(page).getByText('委托时间').click();
  // The calendar may show several months, and `first()` takes the earliest one in which the day
  // can still be chosen. Both dates are then checked by their last two digits, whatever the month.
  for (const day of ['10', '20'])
    await page.locator('.van-calendar__day:not(.van-calendar__day--disabled)').getByText(day, { exact: true }).first().click();
  await page.locator('.van-calendar__confirm').click();
  await field(page, '备注').fill('周末可看');
  await pickPhoto(page, buttonWith(page, '委托单'));
  await topPage(page).locator('.tile:not(.waiting)').waitFor();
  await save(page, '确定').click();
  await page.waitForURL(/trustDetail/);
  expect(house).toMatchObject({
    trustType: '速销',
    trustNo: 'WT-2026-08',
    trustBegin: expect.stringMatching(/-10$/),
    trustEnd: expect.stringMatching(/-20$/),
    trustRemark: '周末可看',
    trustFile: expect.stringContaining('/files/'),
  });
});

it('a phone known from other listings is told of until it is changed, and the real number reaches the listing', async () => {
  // Gives the other listing's owner the number that is typed below, so that the lookup finds
  // exactly this kind of match.
  owners.update(ownersOf(other.houseId)[0]!.ownerId, { tel: '13911112222' });
  houses.update(other.houseId, { sectionId: undefined });
  // The two are added behind the owner that the listing already has. The second delete button
  // therefore belongs to 何先生, and the first owner and 卢女士 remain.
  for (const [ownerName, tel] of Object.entries({ 何先生: '13911114444', 卢女士: '13911115555' }))
    owners.add({ houseId: house.houseId, ownerName, tel });
  const page = await visitHouse();
  await choose(page, '编辑业主信息');
  await topPage(page).getByText('删除', { exact: true }).nth(1).click();
  const phone = topPage(page).getByLabel('业主电话').first();
  const warning = topPage(page).getByText('该业主已委托过1套房源');

  await phone.fill('13911112222');
  // The number is looked up when the field loses focus, so filling it alone would not bring the
  // warning.
  await phone.blur();
  await warning.waitFor();
  await phone.fill('12345');
  await save(page).click();
  await page.getByText('请输入正确固话或电话号码').waitFor();
  await phone.fill('13911113333');
  await phone.blur();
  await warning.waitFor({ state: 'hidden' });
  await field(page, '业主姓名').first().fill('欧阳女士');
  await field(page, '备注').fill('业主换了号码');

  // Going back with unsaved entries asks first; 取消 stays on the form, and the save below still has
  // all that was typed.
  await page.goBack();
  await page.getByText('尚未保存').waitFor();
  await page.getByRole('button', { name: '取消' }).click();
  await save(page).click();
  await page.waitForURL(/houseDetails\/index/);
  // Matching against an array also fixes its length, so the deleted owner must be gone.
  expect(ownersOf(house.houseId)).toMatchObject([{ ownerName: '欧阳女士', tel: '13911113333' }, { ownerName: '卢女士' }]);
  expect(houseLogs.find(({ houseId, logType }) => houseId === house.houseId && logType === '编辑业主').at(-1)).toMatchObject({
    extData: { remark: '业主换了号码' },
  });
});

it('a refused change of the status keeps what was entered; a filed one leaves the listing on the market', async () => {
  const page = await visitHouse();
  await choose(page, '转为无效');
  const remark = topPage(page).getByLabel('备注');
  await remark.fill('业主暂缓出售');
  await topPage(page).getByText('无效原因').click();
  await page.getByText('信息有误').click();

  // The check before filing is refused once, which the user sees as a dialog about a pending
  // approval. Closing it leaves the form open for the next try.
  await refuse(page, '/audit/check-add-audit.json', '暂不能提交', 1);
  await save(page, '确定').click();
  await page.getByRole('button', { name: '提交审批' }).click();
  await page.getByText('已有待审批').waitFor();
  await page.getByRole('button', { name: '确认' }).click();

  // Sealed behind the back of the open form, so the refusal comes from the service at the time of
  // filing.
  houses.update(house.houseId, { seal: true });
  await save(page, '确定').click();
  await page.getByRole('button', { name: '提交审批' }).click();
  await page.getByText('该房源已封盘').waitFor();
  expect(await remark.inputValue()).toBe('业主暂缓出售');

  houses.update(house.houseId, { seal: false });
  await save(page, '确定').click();
  await page.getByRole('button', { name: '提交审批' }).click();
  await page.getByRole('button', { name: '知道了' }).click();
  await page.waitForURL(/houseDetails\/index/);
  // Filing creates an approval with the wanted status and reason; the listing itself keeps its
  // status meanwhile.
  expect(house.status).toBe('有效');
  expect(approvals.all().at(-1)?.auditData).toMatchObject({
    house: { houseId: house.houseId },
    turnInvalid: { subStatus: '信息有误', reason: '业主暂缓出售' },
  });
});
