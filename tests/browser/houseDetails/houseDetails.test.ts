/*
 * Follows a listing's page through what a broker or manager does there: reveal the door plate,
 * change the reserve price, call the owner, and change the open type directly or by approval.
 * `listing` picks a fitting record from the service's data and `openListing` shows it to the
 * chosen role. The small helpers for the menu and the follow-up then carry the steps, with faults
 * put in where a failure must be survived.
 */
import { expect, test } from 'vitest';
import type { Page } from 'playwright-core';
import { houses, type House } from '../../../backoffice/world/house/houses';
import { ownersOf } from '../../../backoffice/world/house/owners';
import { topPage, type Role } from '../app';
import { answerWith, fail } from '../faults';
import { useApp } from '../useApp';

const app = useApp();

/**
 * Fails later on a missing record if nothing fits, so a new condition needs matching data in the
 * service.
 */
const listing = (fits: (house: House) => boolean) =>
  houses.first((house) => house.corpId === 1 && house.status === '有效' && house.houseType === '住宅' && !house.seal && fits(house))!;

async function openListing({ houseId, section }: House, as: Role = 'broker') {
  const page = await app.visit({ as, address: `/pages/houseDetails/index?houseId=${houseId}` });
  await page.getByRole('heading', { name: section }).waitFor();
  return page;
}

async function chooseFromMenu(page: Page, label: string) {
  await page.getByRole('button', { name: '更多', exact: true }).click();
  await page.getByRole('dialog').getByText(label, { exact: true }).click();
}

const writeFollowUp = async (page: Page, text: string) => {
  await topPage(page).locator('textarea').fill(text);
  await topPage(page).getByRole('button', { name: '确定' }).click();
};

test('a listing that is gone says so, even if the service does not call that a refusal', async () => {
  // The answer says `ok` but carries no listing, so the page has to judge by more than that flag.
  const gone = { ok: true, code: 98 };
  const address = '/pages/houseDetails/index?houseId=1';
  const page = await app.visit({
    as: 'broker',
    address,
    // Put in place before the address loads, since the details are requested at once.
    before: (phone) => answerWith(phone, '/house/get-house-details-by-id.json', gone),
  });
  await page.getByText('该房源已被删除').waitFor();
});

test('a door plate that wants a follow-up first shows once it is written', async () => {
  const house = listing(({ openType }) => openType === '抢盘');
  const page = await openListing(house);
  await page.getByText('查看门牌号').click();
  await writeFollowUp(page, '和业主约好周末看房');
  await page.getByRole('dialog').getByText(`${house.cell}室`).waitFor();
  await page.getByText('我知道了').click();
  await topPage(page).getByText('和业主约好周末看房').waitFor();
});

test('a reserve price survives a failed save, and the reload after it keeps what was unfolded and revealed', async () => {
  const page = await openListing(listing(({ openType, minPrice }) => openType === '公盘' && !!minPrice));
  await page.getByText('更多信息').click();
  await page.getByText('查看底价').click();
  await page.getByLabel('编辑底价').click();
  await page.getByPlaceholder('请输入').fill('321');
  // Fails one save. The dialog must stay open with 321 in it, because the second save follows
  // without typing again.
  await fail(page, '/house/update-min-price.json', 1);
  await page.getByRole('button', { name: '保存' }).click();
  await page.getByText('修改失败').waitFor();
  await page.getByRole('button', { name: '保存' }).click();
  await page.getByText(/^321(万|元\/月)$/).waitFor();
  expect(await page.getByText('信息来源').isVisible()).toBe(true);
});

test('an owner is called through a privacy number, and the follow-up for it is asked for until it is written', async () => {
  // Limits the choice by the last digit of the first owner's number: one ending in 4 fits, one
  // ending in 8 does not.
  const isReached = ({ houseId }: House) => /[0-6]$/.test(ownersOf(houseId)[0]!.tel);
  const house = listing((one) => one.openType === '公盘' && one.trustType !== '独家' && one.serviceUserId !== 3 && isReached(one));
  const page = await openListing(house);
  await page.getByRole('button', { name: '查看电话' }).click();
  await page.getByRole('button', { name: '立即呼叫' }).click();
  await page.getByText('s后重试').waitFor();
  // The page records its calls to the phone in `window.device`, which shows that dialling was
  // really requested and not just announced.
  await page.waitForFunction(() => window.device!.calls.some(({ service }) => service === 'dial'));

  await page.getByRole('button', { name: '关闭' }).click();
  await page.waitForURL(/editFollow\/index\?force/);
  // Leaving the forced follow-up does not free the user: instead of the listing, the open task
  // comes up and asks for the same text.
  await page.goBack();
  await page.waitForURL(/editFollowTask/);
  await writeFollowUp(page, '业主在家随时可以看房');
  await page.waitForURL(/houseDetails\/index/);
  await page.reload();
  // A redirect to the task would follow from an answer of the service, so the address is checked
  // after the requests have settled.
  await page.waitForLoadState('networkidle');
  expect(page.url()).toMatch(/houseDetails\/index/);
});

test('a change of the open type shows on the page and in the list of a colleague', async () => {
  const house = listing(({ top, bizType }) => !!top && bizType === 'sell');
  // Sets a known starting point, since the filter above accepts a listing of whatever open type.
  houses.update(house.houseId, { openType: '公盘', serviceUserId: 2 });
  const page = await openListing(house, 'manager');
  await chooseFromMenu(page, '转为抢盘');
  await page.getByRole('button', { name: '确定' }).click();
  await page.getByRole('button', { name: '获取', exact: true }).waitFor();

  // A second visit with another role loads the list afresh, so the mark must come from the service
  // and not from the manager's page.
  const colleague = await app.visit({ as: 'broker', address: '/pages/houseList/index' });
  await colleague.locator('.house-card', { hasText: house.section }).first().getByText('抢', { exact: true }).waitFor();
});

test('a change that was filed for approval blocks the next of its kind', async () => {
  const house = listing(({ bizType, openType }) => bizType === 'rent' && openType === '公盘');
  const page = await openListing(house, 'manager');
  await chooseFromMenu(page, '转为私盘');
  await page.getByRole('button', { name: '提交审批' }).click();
  await page.getByText('提交成功').waitFor();
  // The first request is still undecided, so the same choice now ends in a dialog instead of a new
  // filing.
  await chooseFromMenu(page, '转为私盘');
  await page.getByRole('dialog').getByText('已有待审批').waitFor();
});
