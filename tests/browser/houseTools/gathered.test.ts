/*
 * Drives the list of gathered entries as a broker, from filtering and marking to turning an entry
 * into a listing or a customer. Tests that need a certain entry have newest prepare it in the
 * shared store before the page is opened, and then reach it through firstRow. The three
 * conversions fill in different forms but end alike: backToList checks the way back, and the last
 * record of the target store is compared with the entry.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { custs } from '../../../backoffice/world/cust/custs';
import { homeCity } from '../../../backoffice/world/estate/places';
import { gathered, tagOf, type GatherBizType } from '../../../backoffice/world/gather/gathered';
import { houses } from '../../../backoffice/world/house/houses';
import { topPage } from '../app';
import { refuse } from '../faults';
import { askedText } from '../phone';
import { field } from '../taps';
import { useApp } from '../useApp';
import { patiently, see, sentTo, tap } from './taps';

const app = useApp();
const address = '/pages/houseColect/houseColectList/index';
const list = '/gatherData/list-gather-data-by-conditions.json';

const firstRow = (page: Page) => topPage(page).locator('article').first();

/** Puts a complete entry of this kind at the top of its list. */
function newest(kind: GatherBizType, use = '住宅') {
  // The entry must have a phone number and a price and carry no suspicion, because the tests later
  // compare the first two with what was dialled or saved.
  const found = gathered.first(
    ({ cityId, bizType, houseType, tel, price, suspicion }) =>
      cityId === homeCity && bizType === kind && houseType === use && !!tel && !!price && !suspicion,
  )!;
  // The far future time is what brings the entry to the first row, so the update has to come
  // before the list is loaded.
  return gathered.update(found.id, { updateTime: '2099-01-01 00:00:00' })!;
}

/** Taps each row, and then its option. */
async function choose(page: Page, options: Record<string, string>) {
  for (const [row, name] of Object.entries(options)) {
    await field(page, row).click();
    await page.getByRole('option', { name, exact: true }).click();
    // The options of one row must be gone before the next row is tapped, or the next lookup could
    // meet those of the closing sheet.
    await page.getByRole('option').first().waitFor({ state: 'hidden' });
  }
}

/**
 * Starts on the page of the new record, whose address must match `from`, and returns twice: to the
 * entry and then to the list. Both must show the entry as converted.
 */
async function backToList(page: Page, from: RegExp) {
  await page.waitForURL(from);
  await tap(page, '返回');
  await page.waitForURL(/houseColectDetail/);
  await topPage(page).getByText('已转入').waitFor();
  // A count doesn't wait, so it comes after the wait for 已转入. By then neither marking nor
  // converting may be offered.
  expect(
    await topPage(page)
      .getByText(/^(标记|转入系统)$/)
      .count(),
  ).toBe(0);
  await tap(page, '返回');
  await page.waitForURL(/houseColectList/);
  await firstRow(page).getByText('已转入').waitFor();
}

it('keeps its city and filter on the phone, and restores a saved search with its text', async () => {
  const page = await app.visit({ as: 'broker', address: '/pages/houseColect/houseColectNoAuth/index' });
  const sent = sentTo(page, list);
  await page.getByRole('img', { name: '2468013' }).waitFor();
  await page.getByText('采集海量房源').click();
  await tap(page, '区域');
  await tap(page, '西湖区');
  await tap(page, '全部');
  await tap(page, '确定');
  await tap(page, '出售');
  await tap(page, '出租');
  await tap(page, '确定');
  await tap(page, '切换城市');
  await page.getByRole('option', { name: '宁波' }).click();
  await see(page, /月湖里/);

  await page.reload();
  await see(page, /月湖里/);
  // The city and 出租 survive the reload. The district 西湖区 was chosen before the switch to 宁波 and
  // must not go along, hence the null.
  expect(sent.at(-1)).toMatchObject({ cityId: 330200, bizType: 'rent', positionIn: null });

  await tap(page, '小区·标题');
  await topPage(page).getByRole('search').locator('input').fill('月湖');
  await topPage(page).getByRole('button', { name: '月湖里' }).click();
  await page.waitForURL(/houseColectList\/index/);
  await tap(page, '快速搜索');
  await page.getByText('保存搜索条件').click();
  await page.getByPlaceholder('请输入名称').fill('月湖');
  await page.getByText('保存', { exact: true }).click();
  await see(page, '保存成功');
  await tap(page, '清空');
  await expect.poll(() => sent.at(-1), patiently).toMatchObject({ searchStr: '' });
  await tap(page, '快速搜索');
  await page.getByText('小区：月湖里').click();
  await expect.poll(() => sent.at(-1), patiently).toMatchObject({ searchStr: '月湖里', searchType: 'section' });
});

it('loads again after a refusal, and keeps a mark only when the service does', async () => {
  const entry = newest('sell');
  const page = await app.visit({ as: 'broker', address });
  await firstRow(page).waitFor();
  // One request is refused, so the filter fails and the reload after it gets through.
  await refuse(page, list, '', 1);
  await tap(page, '更多');
  await tap(page, '确定');
  await tap(page, '重新加载');
  await firstRow(page).click();

  // Waits for the answer as well as for the sheet to close, so that the checks after it see a
  // settled state. The pattern takes in the clearing call, because choosing the present mark again
  // removes it.
  const mark = async (name: string) => {
    await tap(page, '标记');
    await Promise.all([page.waitForResponse(/(mark|clear)-gather/), page.getByRole('option', { name }).click()]);
    await page.getByRole('option', { name }).waitFor({ state: 'hidden' });
  };
  await mark('已售');
  await refuse(page, '/gatherData/mark-gather-data.json', '操作太频繁', 1);
  await mark('中介');
  await see(page, '操作太频繁');
  // The refused 中介 leaves 已售 on the screen and its value 3 in the store.
  expect([await topPage(page).locator('.tag').innerText(), tagOf(entry, 1)]).toEqual(['已售', 3]);
  // The same mark a second time takes it off, and the store then has no tag.
  await mark('已售');
  expect(tagOf(entry, 1)).toBeUndefined();
  await mark('无意向');

  await tap(page, '拨打电话');
  await expect.poll(() => askedText(page), patiently).toContain(entry.tel);
  await tap(page, '返回');
  // Back in the list, the row shows that it has been opened and carries the last mark.
  await topPage(page).locator('article.read').getByText('无意向').waitFor();
});

it('converts a home by the quick add', async () => {
  const { caseName: section, price } = newest('sell');
  // Leaves the estate without a valid listing before 2栋 1单元 301 is entered, so the result doesn't
  // hang on what the store already holds there.
  for (const { houseId } of houses.find((house) => house.section === section)) houses.update(houseId, { status: '无效' });
  const page = await app.visit({ as: 'broker', address });
  await firstRow(page).click();
  await tap(page, '转入系统');
  await choose(page, { 盘别: '公盘', 栋座: '2栋', 单元: '1单元', 房号: '301' });
  await tap(page, '保存');
  await page.getByRole('button', { name: '确认' }).click();
  // The price comes from the entry and may appear after the form does. Saving waits for it, and
  // the comparison is with text because a field holds text.
  await expect.poll(() => field(page, '价格').inputValue(), patiently).toBe(String(price));
  await tap(page, '保存');
  await backToList(page, /houseDetails/);
  expect(houses.all().at(-1)).toMatchObject({ section, price, status: '有效' });
});

it('converts a plant by the listing form', async () => {
  // What the entry calls area is the zone of the listing made from it.
  const { area: zone, price } = newest('sell', '厂房');
  const page = await app.visit({ as: 'broker', address });
  await firstRow(page).click();
  await tap(page, '转入系统');
  await field(page, '地址').fill('新开路1号');
  await field(page, '房号').fill('101');
  await tap(page, '保存');
  await backToList(page, /houseDetails.*gatherId/);
  expect(houses.all().at(-1)).toMatchObject({ houseType: '厂房', zone, price });
});

it('converts a request by the customer form', async () => {
  const { id, tel, price } = newest('wantRent');
  const page = await app.visit({ as: 'broker', address });
  // The list opens with homes for sale, so the filter has to change before the prepared request
  // can be its first row.
  await tap(page, '出售');
  await tap(page, '求租');
  await tap(page, '确定');
  await firstRow(page).getByText('个人求租').click();
  await tap(page, '转入系统');
  await choose(page, { 客别: '公客', 等级: 'A类' });
  await tap(page, '保存');
  await backToList(page, /custDetails/);
  // The kind wantRent turns into findRent, the single price becomes the upper limit priceEnd, and
  // gatherId ties the customer to the entry.
  expect(custs.all().at(-1)).toMatchObject({ gatherId: id, bizType: 'findRent', contacts: [{ tel }], priceEnd: price });
});
