/*
 * Walks a broker through the owners of one building in the running app and compares the pages with
 * the records in diskOwners. The first test moves on to the second owner and calls them. The
 * second replaces one search with another while an answer is held back, then works through the
 * matches.
 */
import { expect, it } from 'vitest';
import { diskOwners } from '../../../backoffice/world/estate/disks';
import { topPage } from '../app';
import { delay, fail } from '../faults';
import { askedText } from '../phone';
import { useApp } from '../useApp';
import { patiently, see, tap } from './taps';

const app = useApp();
const search = '/section/init-section-owner.json';
/**
 * Looks the owners up again on each call, so the tests read the records as they stand at that
 * moment.
 */
const ownersOfFirst = () => diskOwners.find(({ sectionDiskId }) => sectionDiskId === 1);

it('goes from owner to owner, and calls the one on the screen through a privacy number', async () => {
  const [first, second] = ownersOfFirst();
  second!.tel = '13700001234';
  const page = await app.visit({ as: 'broker', address: '/pages/houseWash/washList/index' });
  await tap(page, '汀澜府');
  await see(page, first!.doorplate);
  await tap(page, '下一条');
  await see(page, second!.doorplate);
  await tap(page, '联系业主');
  await page.getByText('立即呼叫').click();
  await expect.poll(() => askedText(page), patiently).toContain('17000001234');
  expect([!!first!.callTime, !!second!.callTime]).toEqual([false, true]);
});

it('works through the owners of the latest search; one that failed frees the page', async () => {
  const page = await app.visit({ as: 'broker', address: '/pages/houseWash/washDisk/index?sectionDiskId=1' });
  await tap(page, '搜索关键字');
  const box = topPage(page).getByPlaceholder('搜索关键字');
  await fail(page, search, 1);
  await box.fill('1栋');
  await see(page, '搜索失败');
  await tap(page, '清空');
  expect(await box.inputValue()).toBe('');

  const release = await delay(page, search, 1);
  // The first search must have left before the box changes, or the one delayed answer would belong
  // to 2栋.
  await Promise.all([page.waitForRequest(/init-section-owner/), box.fill('没有这个人')]);
  await box.fill('2栋');
  await see(page, '共搜索到 8 条资料');
  // The overtaken answer arrives last, yet the 8 matches of 2栋 must remain.
  await Promise.all([page.waitForResponse(/init-section-owner/), release()]);
  await tap(page, '马上开始');
  await see(page, '第 1 / 8 条资料');
  await see(page, ownersOfFirst()[8]!.doorplate);
  await tap(page, '清空');
  await see(page, `第 1 / ${ownersOfFirst().length} 条资料`);
});
