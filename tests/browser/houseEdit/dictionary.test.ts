/*
 * Looks up estates and schools through the filters and search of their lists. The first test
 * narrows by area, sorts by price and goes on from an estate's tour to its listings; the second
 * narrows schools by district and stage, then by name, and opens the estates that belong to one.
 * Expected names come partly from the service's data and partly as fixed text.
 */
import { expect, it } from 'vitest';
import { sections } from '../../../backoffice/world/estate/sections';
import { topPage } from '../app';
import { useApp } from '../useApp';

const app = useApp();

it('narrows and sorts the estates, and leads from a tour to the listings of its estate', async () => {
  const page = await app.visit({ as: 'broker', address: '/pages/sectionList/sectionList' });
  const tap = (text: string) => topPage(page).getByText(text, { exact: true }).first().click();
  for (const text of ['区域', '拱墅区', '武林', '确定', '排序', '均价由低到高']) await tap(text);
  // The same narrowing and order worked out from the service's data: the estates of the chosen
  // zone with the lowest average price first.
  const expected = sections.find(({ zone }) => zone === '武林').sort((one, other) => one.avgPrice - other.avgPrice);
  // The list is replaced some time after the last tap, so the names are read again until they
  // agree, order included.
  await expect
    .poll(() => topPage(page).locator('h3 .one-line').allTextContents(), { timeout: 20_000 })
    .toEqual(expected.map(({ sectionName }) => sectionName));

  const { sectionName } = sections.first(({ sectionId }) => sectionId % 3 === 1)!;
  await tap('搜索小区');
  await topPage(page).getByPlaceholder('搜索小区').fill(sectionName);
  await tap(sectionName);
  await tap('VR');
  // The tour runs in a frame of its own, which locators of the page do not reach into.
  await page.frameLocator('iframe').getByAltText('小区房源').waitFor();
  await page.frameLocator('iframe').getByAltText('小区房源').click();
  await page.locator('.house-card', { hasText: sectionName }).first().waitFor();
});

it('finds a school by district, stage and name, and shows its estates', async () => {
  const page = await app.visit({ as: 'manager', address: '/pages/schoolManage/schoolList/index' });
  const tap = (text: string) => topPage(page).getByText(text, { exact: true }).first().click();
  for (const text of ['区域', '杭州', '滨江区', '确定', '学段', '小学']) await tap(text);
  await expect
    .poll(() => topPage(page).locator('h3').allTextContents(), { timeout: 20_000 })
    .toEqual(['江南实验小学', '长河实验小学', '西兴实验小学']);

  await tap('搜索学校名称');
  // The search for schools shows the same placeholder as the one for estates.
  await topPage(page).getByPlaceholder('搜索小区').fill('西兴');
  await topPage(page).getByRole('option').click();
  await page.waitForURL(/schoolList/);
  await expect.poll(() => topPage(page).locator('h3').allTextContents(), { timeout: 20_000 }).toEqual(['西兴实验小学']);
  await topPage(page).getByText('个对口小区').click();
  await topPage(page)
    .getByText(sections.first(({ zone }) => zone === '西兴')!.sectionName)
    .waitFor();
});
