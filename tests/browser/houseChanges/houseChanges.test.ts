import type { Page } from 'playwright-core';
import { beforeEach, expect, it } from 'vitest';
import { approvals } from '../../../backoffice/world/audit/approvals';
import { houseLogs } from '../../../backoffice/world/house/logs';
import { houses, type House } from '../../../backoffice/world/house/houses';
import { owners, ownersOf } from '../../../backoffice/world/house/owners';
import { topPage } from '../app';
import { refuse } from '../faults';
import { button } from '../taps';
import { useApp } from '../useApp';

const app = useApp();

/** A sale in the manager's own care, and another one of the company. */
let house: House;
let other: House;
beforeEach(() => {
  const open = houses.find(({ corpId, bizType, houseType, openType, status, seal }) =>
    [corpId === 1, bizType === 'sell', houseType === '住宅', openType === '公盘', status === '有效', !seal].every(Boolean),
  );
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
  const page = await visitHouse();
  await topPage(page).getByText('调价', { exact: true }).click();
  await topPage(page).getByLabel('价格', { exact: true }).fill('280');
  await topPage(page).getByText('调价20万，降幅6.67%').waitFor();
  await topPage(page).getByLabel('调价理由').fill('业主急售');

  await page.route('**/house/change-price.json', (route) => route.abort(), { times: 1 });
  await save(page).click();
  await page.getByText('修改失败').waitFor();
  await save(page).dblclick();
  await page.waitForURL(/houseDetails\/index/);
  await topPage(page).getByText('280万').first().waitFor();
  const changes = houseLogs.find(
    ({ houseId, logType, content }) => houseId === house.houseId && logType === '房源降价' && content.includes('业主急售'),
  );
  expect(changes).toHaveLength(1);
  expect(house.negotiateUserId).toBe(2);

  houses.update(house.houseId, { top: 1 });
  await page.goto(`${app.url}/#/pages/houseList/index`);
  await page.getByText('280万').first().waitFor();
});

it('a phone known from other listings is told of until it is changed, and the real number reaches the listing', async () => {
  owners.update(ownersOf(other.houseId)[0]!.ownerId, { tel: '13911112222' });
  houses.update(other.houseId, { sectionId: undefined });
  const page = await visitHouse();
  await choose(page, '编辑业主信息');
  const phone = topPage(page).getByLabel('业主电话');
  const warning = topPage(page).getByText('该业主已委托过1套房源');

  await phone.fill('13911112222');
  await phone.blur();
  await warning.waitFor();
  await phone.fill('12345');
  await save(page).click();
  await page.getByText('请输入正确固话或电话号码').waitFor();
  await phone.fill('13911113333');
  await phone.blur();
  await warning.waitFor({ state: 'hidden' });

  await page.goBack();
  await page.getByText('尚未保存').waitFor();
  await page.getByRole('button', { name: '取消' }).click();
  await save(page).click();
  await page.waitForURL(/houseDetails\/index/);
  expect(ownersOf(house.houseId).map(({ tel }) => tel)).toEqual(['13911113333']);
});

it('a refused change of the status keeps what was entered; a filed one leaves the listing on the market', async () => {
  const page = await visitHouse();
  await choose(page, '转为无效');
  const remark = topPage(page).getByLabel('备注');
  await remark.fill('业主暂缓出售');

  await refuse(page, '/audit/check-add-audit.json', '暂不能提交', 1);
  await save(page, '确定').click();
  await page.getByRole('button', { name: '提交审批' }).click();
  await page.getByText('已有待审批').waitFor();
  await page.getByRole('button', { name: '确认' }).click();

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
  expect(house.status).toBe('有效');
  expect(approvals.all().at(-1)?.auditData).toMatchObject({
    house: { houseId: house.houseId },
    turnInvalid: { subStatus: '暂缓', reason: '业主暂缓出售' },
  });
});
