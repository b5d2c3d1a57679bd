/*
 * Covers the rankings of listings: opening one from a ranked listing, filtering, changing to
 * another ranking, and sharing. Most checks rest on the collected requests, which show the
 * condition behind the rows on the screen. Where a collector starts matters, because requests sent
 * before it are not counted.
 */
import { expect, it } from 'vitest';
import { signedIn } from '../../../backoffice/testing';
import { sharedRankings } from '../../../backoffice/world/house/ranks';
import { topPage } from '../app';
import { refuse } from '../faults';
import { askedText } from '../phone';
import { useApp } from '../useApp';
import { patiently, see, sentTo, tap } from './taps';

const app = useApp();
const address = '/pages/rankHouse/rankList/index';
const list = '/rankingHouse/list.json';

it('opens from a ranked listing with one request, for its zone, and leaves the ranking beneath as it was', async () => {
  // Asks the service directly for the first listing, so the expected id and zone don't come from
  // the page under test.
  const call = await signedIn('13800000003');
  const [{ houseId, zone }] = (await call(list, { bizType: 'secondHouse', type: 2 })).data;
  const page = await app.visit({ as: 'broker', address });
  await see(page, '杭州热搜房源榜');
  await tap(page, 'TOP 1');
  // Starts after the city ranking has loaded. The comparison at the end takes in the whole array,
  // so a second request, even one caused by going back, would fail it.
  const sent = sentTo(page, list);
  await page.getByText('入选榜单').click();
  await see(page, `${zone}热搜房源榜`);
  await tap(page, 'TOP 1');
  await page.waitForURL(new RegExp(`houseDetails/index.*houseId=${houseId}`));
  // Three pages lie above the city ranking: the listing, the ranking of its zone and the listing
  // opened first.
  for (let pages = 0; pages < 3; pages++) await tap(page, '返回');
  await see(page, '杭州热搜房源榜');
  expect(sent).toMatchObject([{ bizType: 'secondHouse', type: 2, zone, current: 1 }]);
});

it('filters, keeps its rows when refused, and starts every other ranking without a filter', async () => {
  const page = await app.visit({ as: 'broker', address });
  await see(page, 'TOP 1');
  const sent = sentTo(page, list);
  await refuse(page, list, '榜单更新中', 1);
  await tap(page, '价格');
  await page.getByLabel('最低总价').fill('1');
  // The ready-made range replaces the 1 typed before it, so the request carries 300 and 400.
  await tap(page, '300-400万');
  await tap(page, '确定');
  await see(page, '榜单更新中');
  // The rows from before the refused request are still there.
  await see(page, 'TOP 20');
  expect(sent).toMatchObject([{ priceBegin: '300', priceEnd: '400' }]);

  await tap(page, '300-400万');
  await page.getByLabel('最高总价').fill('1');
  await tap(page, '确定');
  await see(page, '暂无房源');
  expect(await page.getByText('生成海报').count()).toBe(0);

  // The filter above left no rows, so TOP 1 in the next ranking shows that it was not carried
  // over.
  await tap(page, '热门新上榜');
  await see(page, '杭州新上房源榜');
  await see(page, 'TOP 1');
  await tap(page, '新房榜');
  await see(page, '杭州热搜新房榜');
  await see(page, '在售');
  expect(sent.at(-1)).toMatchObject({ bizType: 'newHouse', type: 4 });
});

it('goes to a friend as its saved condition, and into the album as a poster of ten', async () => {
  const page = await app.visit({ as: 'broker', address });
  await tap(page, '捡漏榜');
  await see(page, '杭州捡漏榜');
  const records = sentTo(page, 'add-share-log');
  await tap(page, '分享好友');
  await expect.poll(() => askedText(page), patiently).toContain('/pages/houseRank/index?shareParamId=1');
  // The shared address carries the number 1, under which the service must have stored the
  // condition of this ranking.
  expect(JSON.parse(sharedRankings.get(1)!.param)).toMatchObject({ type: 3, template: 2, corpId: 1 });

  await tap(page, '生成海报');
  await tap(page, '选择模板');
  await page.locator('#rankPoster .code img').waitFor();
  // A count doesn't wait, so the picture of the code has to be there first.
  expect(await topPage(page).getByText(/^TOP /).count()).toBe(10);
  await tap(page, '保存图片');
  await expect.poll(() => askedText(page), patiently).toContain('"album"');
  // Sharing and saving the poster leave one record apiece.
  await expect.poll(() => records.length, patiently).toBe(2);
});
