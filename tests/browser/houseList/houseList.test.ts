/*
 * Searches listings as a broker and checks two things: which cards appear, and what the page sends
 * to the list service. Filters, school and estate choices, saved searches and ranges of staff all
 * end in the same list request, so many tests catch that request and read its body. Others hold,
 * fail or alter an answer to see that a late or missing one does not spoil the list. Waiting for a
 * request has to begin before the tap that causes it, and a held answer has to be let go before
 * its effect is checked.
 */
import { expect, it } from 'vitest';
import { custs } from '../../../backoffice/world/cust/custs';
import { houses } from '../../../backoffice/world/house/houses';
import { topPage } from '../app';
import { alter, delay, fail, refuse } from '../faults';
import { button, confirmMenu, houseCards, menu, option, tapButton, tapThrough } from '../taps';
import { useApp } from '../useApp';

const app = useApp();

/**
 * Returns when the first card is there, so a test starts from a loaded list and not from an empty
 * page. An address that shows no listings would time out here.
 */
async function openTab(address = '/pages/houseList/index') {
  const page = await app.visit({ as: 'broker', address });
  await houseCards(page).first().waitFor();
  return page;
}

it('shows nothing but what the filter above asks for, and keeps order and places for the next visit', async () => {
  // A sealed listing does not show how many rooms it has.
  for (const { houseId } of houses.all()) houses.update(houseId, { seal: false });
  const page = await openTab();
  await menu(page, '常用').click();
  await option(page, '3室').click();
  await confirmMenu(page);
  await menu(page, '常用(1)').waitFor();
  // Without a card on the page, the count of cards lacking the text would be zero for an empty
  // list too, and the check below would prove nothing.
  await houseCards(page).first().waitFor();
  expect(await houseCards(page).filter({ hasNotText: '3室' }).count()).toBe(0);

  // A choice that was not confirmed is gone.
  await menu(page, '常用(1)').click();
  await option(page, '2室').click();
  await topPage(page).locator('.close:visible').click();
  // Opening the menu again must show the confirmed state: the tap on the second room number was
  // dropped by closing, not kept for later.
  await menu(page, '常用(1)').click();
  expect(await option(page, '2室').getAttribute('aria-selected')).toBe('false');
  await topPage(page).locator('.close:visible').click();

  await menu(page, '排序').click();
  await option(page, '总价从低到高').click();
  await confirmMenu(page);
  await menu(page, '总价从低到高').waitFor();
  // The reload stands for the next visit. The order is still in place after it, while the filter
  // menu is looked for by its plain name, without a count.
  await page.reload();
  await menu(page, '总价从低到高').waitFor();
  await menu(page, '常用').waitFor();
});

it('drops the reply to an older filter, and loads again after a failure', async () => {
  const page = await openTab();
  let calls = 0;
  let release = () => {};
  // The executor runs at once, so `release` is the real resolver before any request can arrive;
  // the empty function above just gives the variable a value until then.
  const held = new Promise<void>((resolve) => (release = resolve));
  await page.route('**/house/pc-list-by-condition.json', async (route) => {
    if (++calls === 1) await held;
    await route.continue();
  });
  // The first tap turns the favourites on and its request is held; the second turns them off and
  // its request passes. Ten cards then show the full list, and the favourites' reply, let through
  // last, must not replace it.
  await topPage(page).getByRole('button', { name: '我的收藏' }).click();
  await topPage(page).getByRole('button', { name: '我的收藏' }).click();
  await houseCards(page).nth(9).waitFor();
  // The array is built from left to right, so the page is already listening for the response when
  // `release()` lets it go.
  await Promise.all([page.waitForResponse('**/house/pc-list-by-condition.json').then((reply) => reply.finished()), release()]);
  expect(await houseCards(page).count()).toBeGreaterThanOrEqual(10);

  await page.unroute('**/house/pc-list-by-condition.json');
  await page.route('**/house/pc-list-by-condition.json', (route) => route.abort());
  await topPage(page).getByText('租房', { exact: true }).click();
  await topPage(page).getByText('加载失败').waitFor();
  await page.unroute('**/house/pc-list-by-condition.json');
  await topPage(page).getByText('重新加载').click();
  // A price per month shows that loading again repeats the search for rentals that failed, not the
  // former one for sales.
  await houseCards(page).filter({ hasText: '元/月' }).first().waitFor();
});

it('shows that a school narrows every search, until the choice is reset', async () => {
  const page = await openTab();
  // Listens first and taps second, so a quick request cannot be missed, and returns the body that
  // was sent.
  const confirmed = async () =>
    (await Promise.all([page.waitForRequest('**/house/pc-list-by-condition.json'), tapButton(page, '确定')]))[0].postDataJSON();
  await button(page, '学区找房').click();
  await tapThrough(page, '小学', '武林实验小学');
  expect((await confirmed()).schoolIdList).toHaveLength(1);
  await button(page, '学区(1)').click();
  await tapThrough(page, '重置');
  // After a reset the field must be absent altogether; an empty list would fail this check.
  expect(await confirmed()).not.toHaveProperty('schoolIdList');
  await button(page, '学区找房').waitFor();
});

it('finds several estates at once, and keeps the search under a name', async () => {
  const page = await openTab();
  // Waits for a card first, because an empty list would also contain no other estates.
  async function expectOnlyBoth() {
    await houseCards(page).first().waitFor();
    const others = houseCards(page).filter({ hasNotText: /云栖半岛|栖云里/ });
    expect(await others.count()).toBe(0);
  }
  await topPage(page).getByText('小区·电话·编号·钥匙').click();
  await topPage(page).getByText('多选小区').click();
  await page.getByRole('textbox').fill('云');
  await topPage(page).getByText('云栖半岛').click();
  await topPage(page).getByText('栖云里').click();
  await topPage(page).getByText('确定', { exact: true }).click();
  await page.getByText(/共\d+套房源/).waitFor();
  await expectOnlyBoth();

  await topPage(page).getByText('快速搜索').click();
  await page.getByText('保存搜索条件').click();
  await page.getByPlaceholder('请输入名称，仅限6个字').fill('两个云');
  // One refusal, then the service works again. The dialog must stay open with its name, as the
  // second tap on save types nothing anew.
  await refuse(page, '/fast-serach/save.json', '系统繁忙', 1);
  await page.getByText('保存', { exact: true }).click();
  await page.getByText('保存失败').waitFor();
  await page.getByText('保存', { exact: true }).click();
  await page.getByText('保存成功').waitFor();
  // The search is cleared before the saved one is chosen, so the two estates that return can come
  // from nothing but the saved entry.
  await topPage(page).getByLabel('清空').click();
  await topPage(page).getByText('快速搜索').click();
  await page.getByText('精确小区：云栖半岛,栖云里').click();
  await topPage(page).getByRole('button', { name: '云栖半岛,栖云里 清空' }).waitFor();
  await expectOnlyBoth();
});

it('forgets a wish that the company cannot filter by, also where a menu was opened before that was known', async () => {
  const wish = custs.first(({ serviceUserId, bizType, decoration }) => serviceUserId === 3 && bizType === 'buy' && !!decoration)!;
  const page = await app.visit({ as: 'broker', address: `/pages/custDetails/index?custId=${wish.custId}` });
  const asked: unknown[] = [];
  // Notes the decorations of each list request, in order. The checks compare the whole array, so a
  // search too many fails as well as a wrong one.
  page.on('request', (request) => request.url().includes('pc-list-by-condition') && asked.push(request.postDataJSON().decorationRanges));
  // The altered answer knows just one field, the direction a home faces. Decoration is missing
  // from it, which makes the customer's wish one that cannot be filtered by.
  await alter(page, '/field-config/get-field-map-with-tags.json', (reply) => ({
    ...reply,
    fieldMap: { towards: { enabled: true, fieldName: '朝向' } },
  }));
  const tellFields = await delay(page, '/field-config/get-field-map-with-tags.json');

  await button(page, '更多').click();
  await tapThrough(page, '匹配房源');
  // The menu is opened while the fields are still unknown, so it starts out with the wish in it.
  // The first search has gone out with the wish split at its commas: "a,b" would be sent as ["a",
  // "b"].
  await menu(page, '更多').click();
  expect(asked).toEqual([wish.decoration!.split(',')]);
  tellFields();
  await topPage(page).getByText('朝向').waitFor();
  await topPage(page).locator('.close:visible').click();
  // Once the fields are known and the menu is closed, one more search follows with an empty list
  // of decorations. A menu that kept its early copy would send the wish again.
  await expect.poll(() => asked).toEqual([wish.decoration!.split(','), []]);
});

it('lets a page choose whose listings it means, down to one store', async () => {
  const page = await openTab();
  await menu(page, '更多').click();
  await topPage(page).getByText('选择其他范围').click();
  await topPage(page).getByText('人员范围').click();
  await topPage(page).getByText('筛选').click();
  // The region is a step on the way to the store; the label checked below names the store alone.
  await topPage(page).getByText('城北区域').click();
  await topPage(page).getByText('桥西店').click();
  await topPage(page).getByText('范围', { exact: true }).waitFor();
  await topPage(page).getByText('确定', { exact: true }).click();
  await topPage(page).getByText('维护人 - 桥西店').waitFor();
  const [request] = await Promise.all([page.waitForRequest('**/house/pc-list-by-condition.json'), confirmMenu(page)]);
  // The range goes out as one department number, not as an array, although the field is called a
  // list.
  expect(request.postDataJSON()).toMatchObject({
    houseRangeType: '按部门人员',
    houseRangeDeptList: 5,
    houseRangeAuth: '',
    houseRangeUserType: 1,
  });
});

it('lets a listing sheet take no more than 20 listings', async () => {
  // The sheet arrives with 19 listings, so one card fills it: 19 + 1 = 20. The second card is
  // refused and the count stays at 20.
  const page = await openTab('/pages/houseList/forwardingHouseList?type=5&multi=1&count=19');
  await houseCards(page).nth(0).click();
  await houseCards(page).nth(1).click();
  await page.getByText('当前房单最多再添加 1 套房源，请删除房源后再添加').waitFor();
  await page.getByText('好的').click();
  await topPage(page).getByText('已选（20/20）').waitFor();
  // Changing the business drops the card picked here, so the count falls back to the 19 the sheet
  // came with, and adding now has nothing to add.
  await topPage(page).getByText('新房').click();
  await topPage(page).getByText('已选（19/20）').waitFor();
  await topPage(page).getByText('添加已选中房源').click();
  await page.getByText('至少选择1套房源').waitFor();
});

it('changes the business with the rights of now, and keeps no menus of the former one', async () => {
  const page = await openTab();
  const asked: string[] = [];
  page.on('request', (request) => request.url().includes('pc-list-by-condition') && asked.push(request.postDataJSON().bizType));
  // Moves the page's clock ten minutes ahead, so the rights loaded on opening are old and the
  // change of business asks for them again.
  await page.clock.setFixedTime(Date.now() + 600_000);
  const tellRights = await delay(page, '/house/get-house-list-init-data.json');
  const mend = await fail(page, '/field-config/get-field-map-with-tags.json');
  await Promise.all([page.waitForRequest(/get-house-list-init-data/), topPage(page).getByText('租房', { exact: true }).click()]);
  // While the rights are on their way, no search for rentals may have gone out yet.
  expect(asked).not.toContain('rent');
  tellRights();
  await page.getByText('筛选条件加载失败').waitFor();
  await expect.poll(() => asked).toContain('rent');
  // The filter fields failed to load, yet the list was searched and the menu opens. It must lack
  // the direction field instead of borrowing it from the menus for sales.
  await menu(page, '更多').click();
  await topPage(page).getByText('录入时间').waitFor();
  expect(await topPage(page).getByText('朝向').count()).toBe(0);
  await topPage(page).locator('.close:visible').click();
  await mend();

  await menu(page, '常用').click();
  // Typed key by key, so the field corrects itself as it goes: the second dot is dropped and the
  // digit after it stays, giving 1.23.
  await topPage(page).getByLabel('最低租金').pressSequentially('1.2.3');
  expect(await topPage(page).getByLabel('最低租金').inputValue()).toBe('1.23');
  await topPage(page).locator('.close:visible').click();

  await topPage(page).getByText('新房', { exact: true }).click();
  await topPage(page).getByPlaceholder('搜索楼盘').waitFor();
  await topPage(page).locator('.uses').click();
  await page.getByRole('dialog').first().waitFor();
  // A second dialog here would be a menu left over from the business shown before.
  expect(await page.getByRole('dialog').count()).toBe(1);
});
