/*
 * Drives the customer tab in a browser and checks it against the backoffice's records, which the
 * tests read and change directly in their own process. Each test first picks a record, and those
 * about filters also give it values that fit what they will tap. The page is then used as a broker
 * or manager would use it, and the result is read from the cards shown or from the stored record.
 * Records have to be prepared before the visit, because the lists are loaded from them.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { custs } from '../../../backoffice/world/cust/custs';
import { leads } from '../../../backoffice/world/gain/leads';
import { houses } from '../../../backoffice/world/house/houses';
import { topPage } from '../app';
import { fail } from '../faults';
import { button, confirmMenu, menu, option } from '../taps';
import { useApp } from '../useApp';

const app = useApp();

const cards = (page: Page) => topPage(page).locator('.cust-card');
const tab = '/pages/custList/index';

it('filters and searches, and a saved search brings both back', async () => {
  const wanted = custs.first(({ bizType, openType, status }) => bizType === 'buy' && openType === '公客' && status === '有效')!;
  // These values lie just inside what is entered below: 120 to 180 falls between 100 and 200.5,
  // the zone is the one chosen, and the remark contains 阁楼.
  Object.assign(wanted, { zone: '武林', roomRange: '3', priceBegin: 120, priceEnd: 180, remark: '要带阁楼' });
  // The list's initial data fails on this visit, so the menus are reached through "重新加载".
  const page = await app.visit({ as: 'broker', address: tab, before: (first) => fail(first, '/cust/get-cust-list-init-data.json', 1) });
  await button(page, '重新加载').click();

  await menu(page, '总价').click();
  await option(page, '100').click();
  await topPage(page).getByLabel('最高总价').fill('200.5');
  await confirmMenu(page);
  await menu(page, '更多').click();
  await option(page, '选择商圈').click();
  await topPage(page).getByPlaceholder('搜索商圈').fill('武');
  await button(page, '武林').click();
  await option(page, '武林').waitFor();
  await confirmMenu(page);
  await button(page, '搜索').click();
  // The blank is deliberate: "阁 楼" has to find the remark "要带阁楼", and the saved search further
  // down is listed without the blank.
  await topPage(page).getByPlaceholder('姓名·电话·编号·备注').fill('阁 楼');
  await button(page, '在备注关键字中搜索').click();
  // The array has one element, so a second card fails the check as much as a missing one. It is
  // polled because the cards change some time after the tap.
  await expect.poll(() => cards(page).allInnerTexts()).toEqual([expect.stringContaining(wanted.custName)]);

  await button(page, '快速搜索').click();
  await button(page, '保存搜索条件').click();
  await page.getByPlaceholder('请输入名称').fill('阁楼');
  await button(page, '保存').click();
  await page.getByText('保存成功').waitFor();
  await page.reload();
  // A second card shows that the reload dropped the filters. Without this wait, the single card at
  // the end could be left over from before and prove nothing about the saved search.
  await cards(page).nth(1).waitFor();
  await button(page, '快速搜索').click();
  await topPage(page).getByText('备注：阁楼').click();
  // The price menu names the restored range in whole numbers, so the upper bound of 200.5 appears
  // as 200. The "1 项" of the other menu is the zone.
  await menu(page, '100-200万').waitFor();
  await menu(page, '1 项').waitFor();
  await expect.poll(() => cards(page).allInnerTexts()).toEqual([expect.stringContaining(wanted.custName)]);
});

it('"匹配客源" of a listing shows those whom it fits', async () => {
  const house = houses.first(
    ({ corpId, bizType, houseType, status, seal }) =>
      corpId === 1 && bizType === 'rent' && houseType === '住宅' && status === '有效' && !seal,
  )!;
  // The area of 89 gives the range awaited below: 89 × 0.9 = 80.1 and 89 × 1.1 = 97.9.
  Object.assign(house, { openType: '公盘', price: 50_000, priceUnit: '元/月', area: 89 });
  // At least two such customers must exist, otherwise Object.assign throws on the missing one.
  const [fitting, poorer] = custs.find(
    ({ bizType, openType, status }) => bizType === 'findRent' && openType === '公客' && status === '有效',
  );
  const needs = { custType: '住宅', district: house.district, roomRange: String(house.room), areaBegin: 80, areaEnd: 100 };
  // Both budgets end below the rent of 50,000, so a match depends on some tolerance: 46,000 is
  // expected to be near enough and 44,000 is not. The floors are cleared so that an earlier wish
  // cannot rule this customer out.
  Object.assign(fitting!, needs, { floorBegin: undefined, floorEnd: undefined, priceBegin: 40_000, priceEnd: 46_000 });
  Object.assign(poorer!, needs, { priceBegin: 30_000, priceEnd: 44_000 });

  const page = await app.visit({ as: 'broker', address: `/pages/houseDetails/index?houseId=${house.houseId}&bizType=rent&houseType=住宅` });
  await button(page, '更多').click();
  await page.getByText('匹配客源').click();
  await menu(page, '80.1-97.9m²').waitFor();
  // The "s" flag lets the dot run across line breaks, since the name and the area may stand on
  // different lines of the card.
  await expect.poll(() => cards(page).allInnerTexts()).toEqual([expect.stringMatching(new RegExp(`${fitting!.custName}.*80-100㎡`, 's'))]);
});

it('leads are narrowed by their source and by a broker', async () => {
  // Guarantees at least one lead that passes both filters, with a name to wait for.
  const lead = leads.update(leads.first(({ from }) => from === 8)!.id, { actionType: 0, serviceUserIds: [7], nickName: '要找的人' })!;
  const page = await app.visit({ as: 'manager', address: `${tab}?bizType=gain&subType=selfGain` });
  const rows = topPage(page).locator('.lead');
  await menu(page, '来源').click();
  await option(page, '抖音企业号').click();
  // The second source takes the place of the first: the menu then reads "其他", and the count below
  // takes in source 8 alone.
  await option(page, '其他').click();
  await menu(page, '其他').waitFor();
  await menu(page, '范围').click();
  await topPage(page).getByRole('listbox', { name: '维护人' }).getByText('搜索经纪人').click();
  await topPage(page).getByPlaceholder('搜索经纪人').fill('江望');
  await topPage(page).getByText('江望舒').click();
  await option(page, '江望舒').waitFor();
  await confirmMenu(page);
  // count() does not wait, so the list must have arrived before the rows are counted.
  await rows.filter({ hasText: lead.nickName }).waitFor();
  expect(await rows.count()).toBe(
    leads.find(({ from, actionType, serviceUserIds }) => from === 8 && actionType === 0 && serviceUserIds.includes(7)).length,
  );
});

it('a customer is entered once their number is their own, and edited', async () => {
  // A tenant who is already on record lends the number that must be refused.
  const known = custs.first(({ bizType }) => bizType === 'findRent')!;
  const page = await app.visit({ as: 'broker', address: tab });
  await cards(page).first().waitFor();
  await button(page, '新增').click();
  await button(page, '新增求租').click();
  const field = (label: string) => topPage(page).getByLabel(label, { exact: true });
  // Picks a value in the dialog that a field opens. It returns once the dialog is hidden, so that
  // the next tap does not land on it.
  async function choose(label: string, name: string) {
    await field(label).click();
    await page.getByRole('dialog').getByText(name, { exact: true }).click();
    const ok = page.getByRole('dialog').getByRole('button', { name: '确定' });
    // Some dialogs close on the choice itself and others want "确定", so the button is tapped if it
    // is there.
    if (await ok.isVisible()) await ok.click();
    await page.getByRole('dialog').waitFor({ state: 'hidden' });
  }

  await field('称呼').fill('新来的客人');
  await field('电话').fill(known.contacts[0]!.tel);
  await choose('客别', '私客');
  await choose('等级', 'A类');
  await choose('来源', '上门');
  // The repeated number is reported while the form is being filled in, and saving is then refused
  // with a message of its own.
  await topPage(page).getByText('客户号码重复').waitFor();
  await button(page, '保存').click();
  await page.getByText('客户电话重复').waitFor();

  // Typed with blanks, but expected in the record as 13911112222.
  await field('电话').fill('139 1111 2222');
  await field('商圈').click();
  await topPage(page).getByPlaceholder('搜索商圈').fill('钱江');
  await option(page, '钱江新城').click();
  await button(page, '确定').click();
  await field('户型').click();
  // This choice is stored as the room range "6", as the expected record shows.
  await option(page, '5室以上').click();
  await button(page, '确定').click();
  await field('备注').click();
  await topPage(page).getByPlaceholder('写点什么吧').fill('只看南向');
  await button(page, '保存').click();
  const bounds = { 最低租金: '6500', 最高租金: '8000', 最低面积: '60', 最高面积: '90', 最低楼层: '3', 最高楼层: '12' };
  for (const [placeholder, bound] of Object.entries(bounds)) await topPage(page).getByPlaceholder(placeholder).fill(bound);
  await choose('类型', '别墅');
  await choose('装修', '精装');
  await field('职业').fill('厨师');
  // Going back with unsaved entries brings up a question. "取消" stays on the form, and the save
  // that follows shows that the entries survived.
  await button(page, '返回').click();
  await page.getByRole('button', { name: '取消' }).click();
  await button(page, '保存').click();
  await page.waitForURL(/custDetails\/index\?custId=/);
  const added = custs.first(({ custName }) => custName === '新来的客人')!;
  // What the later edit leaves alone, so it is compared twice. The upper rent and the contacts
  // change and are given separately each time.
  const entered = {
    zone: '钱江新城',
    roomRange: '6',
    priceUnit: '元/月',
    custType: '别墅',
    decoration: '精装',
    bizType: 'findRent',
    openType: '私客',
    level: 'A类',
    source: '上门',
    remark: '只看南向',
    priceBegin: 6500,
    areaBegin: 60,
    areaEnd: 90,
    floorBegin: 3,
    floorEnd: 12,
    customFields: [{ value: '厨师' }],
  };
  expect(added).toMatchObject({ ...entered, priceEnd: 8000, contacts: [{ tel: '13911112222' }] });

  const editor = await app.visit({ as: 'broker', address: `/pages/custEdit/index?bizType=findRent&custId=${added.custId}` });
  // The tap is forced because Playwright would otherwise wait for the element to be ready for it,
  // while the point here is the refusal "不可修改".
  await topPage(editor).getByText('私客', { exact: true }).click({ force: true });
  await editor.getByText('不可修改').waitFor();
  await topPage(editor).getByPlaceholder('最高租金').fill('');
  await topPage(editor).getByText('添加备用电话').click();
  // With a second contact the labels occur twice, and last() addresses the new one.
  await topPage(editor).getByLabel('称呼').last().fill('家人');
  await topPage(editor).getByLabel('电话').last().fill('0571-88001234');
  await button(editor, '保存').click();
  await editor.getByText('保存成功').waitFor();
  // The same object is compared again, so the edit has to change the stored record in place. The
  // first contact keeps its number and now has the id 1.
  expect(added).toMatchObject({ ...entered, priceEnd: undefined, contacts: [{ id: 1, tel: '13911112222' }, { tel: '0571-88001234' }] });
});
