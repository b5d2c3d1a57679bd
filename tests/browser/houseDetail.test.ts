/*
 * Opens a listing as a broker and checks two things on its page: that the door plate appears after
 * the demanded follow-up is written, and that saving a reserve price does not fold the page up
 * again. The listings are picked from the service's data by the condition that each test needs.
 */
import { expect, test } from 'vitest';
import { houses, type House } from '../../backoffice/world/houses';
import { topPage } from './app';
import { useApp } from './useApp';

const app = useApp();

const listing = (fits: (house: House) => boolean) =>
  houses.first((house) => house.corpId === 1 && house.status === '有效' && house.houseType === '住宅' && !house.seal && fits(house))!;

async function openListing({ houseId, section }: House) {
  const page = await app.visit({ as: 'broker', address: `/pages/houseDetails/index?houseId=${houseId}` });
  // The heading carries the estate's name, so its appearance shows that the listing has loaded.
  await page.getByRole('heading', { name: section }).waitFor();
  return page;
}

test('a door plate that wants a follow-up first shows once it is written', async () => {
  const house = listing(({ openType }) => openType === '抢盘');
  const page = await openListing(house);
  await page.getByText('查看门牌号').click();
  await page.locator('textarea').fill('和业主约好周末看房');
  await topPage(page).getByRole('button', { name: '确定' }).click();
  await page.getByRole('dialog').getByText(`${house.cell}室`).waitFor();
  await page.getByText('我知道了').click();
  await topPage(page).getByText('和业主约好周末看房').waitFor();
});

test('a reload after a change keeps what was unfolded and revealed', async () => {
  const page = await openListing(listing(({ openType, minPrice }) => openType === '公盘' && !!minPrice));
  await page.getByText('更多信息').click();
  await page.getByText('查看底价').click();
  await page.getByLabel('编辑底价').click();
  await page.getByPlaceholder('请输入').fill('321');
  await page.getByRole('button', { name: '保存' }).click();
  // The listing may be a sale or a rent, so both units are accepted. The anchors keep a price such
  // as 1321万 from matching.
  await page.getByText(/^321(万|元\/月)$/).waitFor();
  expect(await page.getByText('信息来源').isVisible()).toBe(true);
});
