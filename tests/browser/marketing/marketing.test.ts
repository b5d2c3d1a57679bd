/*
 * Walks through the marketing pages by touch: posters, picture sets, listing batches, reprinted
 * articles, company posters and business cards. Each test opens a page with app.visit, acts
 * through the text and label helpers below, and checks the screen and, where something leaves the
 * app, what the simulated device was asked to do or what the backoffice world now holds. Faults
 * are set up before the tap that meets them. Device calls add up over a test, so later checks have
 * to reckon with earlier ones.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { houses } from '../../../backoffice/world/house/houses';
import { imagesOf } from '../../../backoffice/world/house/images';
import { newHouses } from '../../../backoffice/world/newHouse/newHouses';
import { companyPosters } from '../../../backoffice/world/poster/loginPosters';
import { shareLogs } from '../../../backoffice/world/share/logs';
import { topPage } from '../app';
import { answerWith, delay, fail, refuse } from '../faults';
import { askedOf } from '../phone';
import { useApp } from '../useApp';

const app = useApp();

/**
 * Picks a listing for sale with more than three pictures of kind '1', enough for the taps on 图片1
 * to 图片3.
 */
const flat = () =>
  houses.first(
    (house) =>
      house.corpId === 1 && house.bizType === 'sell' && house.status === '有效' && !house.seal && imagesOf(house, ['1']).length > 3,
  )!;

/**
 * Several pages can be in the document at once, so hidden matches are dropped and the last visible
 * one is taken. The match is exact: 删除 does not hit 删除房单.
 */
const shown = (page: Page, text: string) => page.getByText(text, { exact: true }).filter({ visible: true }).last();
/**
 * The texts are tapped strictly in turn, and each tap waits until its text is visible, so one
 * chain can lead across pages and dialogs.
 */
const tap = async (page: Page, ...texts: string[]) => {
  for (const text of texts) await shown(page, text).tap();
};
const see = (page: Page, text: string) => shown(page, text).waitFor();
const back = (page: Page) => topPage(page).getByLabel('返回').tap();
const shareText = (page: Page) => topPage(page).getByLabel('分享文案').inputValue();
const slowly = { timeout: 30_000 };

test('from the listing to a poster with a text of one’s own, then nine pictures and a link', async () => {
  const { houseId, section, price } = flat();
  const page = await app.visit({ as: 'broker', address: `/pages/houseDetails/index?houseId=${houseId}&bizType=sell` });
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write']);
  const release = await delay(page, '/house/get-house-portal-ext.json', 1);
  await fail(page, '/house/get-share-poster-qr-code.json', 1);
  // The wait is set up before the tap that causes the request, or a quick request could be missed.
  const counted = page.waitForRequest((request) => request.url().includes(`/house/add-video-log.json?actionType=1&houseId=${houseId}`));
  await tap(page, '分享获客', '房源海报');
  await counted;
  await page.getByLabel('二图模板1').tap();
  // The preview opens while the gallery still loads the listing.
  await see(page, '海报预览');
  release();
  const photos = page.locator('#housePoster .photo');
  await expect.poll(() => photos.count(), slowly).toBe(2);

  await tap(page, '修改内容');
  await page.getByLabel('图片3').tap();
  await see(page, '最多2张照片');
  // Both chosen pictures are taken out again, so the poster ends up with none. A label also
  // matches by part, so 图片1 would find 图片10 too; first() settles on one.
  await page.getByLabel('图片1').first().tap();
  await page.getByLabel('图片2').first().tap();
  await tap(page, '确定');
  await expect.poll(() => photos.count(), slowly).toBe(0);

  await tap(page, '选择文案模板', '我的模板', '新建模板');
  await page.getByLabel('请输入模板内容').fill('急售');
  // The last text is the saved template with its fields filled in: a section named 春园 at a price
  // of 300 gives 急售春园300万.
  await tap(page, '小区', '价格', '保存', `急售${section}${price}万`);
  await back(page);
  await expect.poll(() => shareText(page), slowly).toMatch(new RegExp(`^点击查看→\\S+\\n急售${section}${price}万$`));
  await tap(page, '分享朋友圈');
  // toMatchObject also compares the length of an array, so this passes with exactly one share so
  // far.
  await expect.poll(() => askedOf(page, 'share'), slowly).toMatchObject([{ scene: 'WXSenceTimeline', type: 2 }]);
  expect(await page.locator('#housePoster [src*="/files/link/"]').count()).toBe(1);
  expect(await page.evaluate('navigator.clipboard.readText()')).toContain(`急售${section}`);
  await back(page);
  await see(page, '选择模板');
  await back(page);

  await tap(page, '分享获客', '九宫格', '保存并分享朋友圈');
  await see(page, '下载成功!');
  // The expected number comes from the world: if the listing has six pictures of these three
  // kinds, seven album calls are due.
  expect(await askedOf(page, 'album')).toHaveLength(1 + imagesOf(flat(), ['1', '3', '4']).length);
  // From here on the device turns pictures down, and the page has to report 0 saved instead of a
  // success.
  await page.evaluate(`device.set('albumRefusal', { code: -1, message: '空间不足' })`);
  await tap(page, '好的', '保存并分享朋友圈');
  await page.getByText(/^已保存0张/).waitFor();
  await tap(page, '好的');
  await back(page);

  await tap(page, '分享获客', '朋友圈');
  await expect.poll(() => shareText(page), slowly).toContain(section);
  await tap(page, '换个风格', '李白风格');
  await expect.poll(() => shareText(page), slowly).toContain('李白风格');
  await tap(page, '立即分享朋友圈');
  // The poster shared earlier is entry 0, so the link is entry 1. Until it arrives the entry is
  // undefined and the poll goes on.
  await expect
    .poll(async () => (await askedOf(page, 'share'))[1], slowly)
    .toMatchObject({ type: 0, href: expect.stringContaining('/wxascheme/jump_wxa?url=') });
});

test('a batch is shared, loses a listing and is deleted', async () => {
  const page = await app.visit({ as: 'broker', address: '/pages/houseBatchShare/batchList/index' });
  await tap(page, '地铁旁的三居室', '分享获客', '海报分享', '下载图片');
  await see(page, '保存成功');
  await expect.poll(() => shareLogs.all(), slowly).toMatchObject([{ type: '房单', title: '地铁旁的三居室' }]);
  await back(page);
  await see(page, '海报分享');
  await page.evaluate(`device.set('platform', 'ios')`);
  await tap(page, '分享好友');
  await expect.poll(() => askedOf(page, 'miniProgram'), slowly).toMatchObject([{ path: expect.stringContaining('shareId=') }]);
  await back(page);

  await page.evaluate(`device.set('albumRefusal', { code: -1, message: '空间不足' })`);
  await tap(page, '更多操作', '橱窗广告', '保存图片');
  await see(page, '保存失败');
  await page.getByLabel('关闭').filter({ visible: true }).last().tap();

  const entries = topPage(page).locator('.entry');
  const before = await entries.allInnerTexts();
  await entries.nth(1).getByLabel('移除').tap();
  await tap(page, '删除');
  // The second entry must be gone while the rest keep their text and order, as a, b, c becomes a,
  // c.
  await expect.poll(() => entries.allInnerTexts(), slowly).toEqual(before.toSpliced(1, 1));
  await tap(page, '更多操作', '删除房单', '删除');
  // first() is looked up anew at each try, so this waits until no mention of the batch is left in
  // the document. The other batch must still be there afterwards.
  await page.getByText('地铁旁的三居室').first().waitFor({ state: 'detached' });
  await see(page, '周末看房精选');
});

test('an article is reprinted, gets a house and is shared only with its address', async () => {
  const page = await app.visit({ as: 'manager', address: '/pages/gainInformation/infoList/index' });
  await see(page, '换房是先买还是先卖？');
  await tap(page, '转载');
  await page.getByPlaceholder('请粘贴公众号文章链接到此处').fill('https://mp.weixin.qq.com/s/park');
  await tap(page, '立即转载资讯', '确认转载(自动发布到企业库)');
  // Waits for the reprint page to leave, so that the next taps land on the list below it.
  await page.locator('.page[data-route*="infoTemp"]').waitFor({ state: 'detached' });
  await tap(page, '住在公园边，是一种怎样的体验', '添加房源', '手动选择房源');
  await topPage(page).locator('.house-card').first().tap();
  await tap(page, '添加已选中房源');
  await page.getByLabel('移除').waitFor();

  // The first request for the article's address is refused, and nothing may reach the device. The
  // second tap gets the address and shares.
  await refuse(page, '/portalArticle/get-share-url.json', '官网未开通', 1);
  await tap(page, '朋友圈分享', '立即分享朋友圈');
  await see(page, '官网未开通');
  expect(await askedOf(page, 'share')).toEqual([]);
  await tap(page, '立即分享朋友圈');
  await expect.poll(() => askedOf(page, 'share'), slowly).toMatchObject([{ type: 0, title: '住在公园边，是一种怎样的体验' }]);
});

test('a company has one poster a day', async () => {
  const page = await app.visit({ as: 'admin', address: '/pages/loginPoster/companyPoster/index' });
  // The picture comes from the app's own server and is passed on in memory, so the upload needs no
  // file on disk.
  const buffer = Buffer.from(await (await fetch(`${app.url}/files/erp/poster/A_day.png`)).arrayBuffer());
  async function upload() {
    await page.getByLabel('上传海报').tap();
    // The chooser is awaited before the tap that opens it, or the event could be missed.
    const chooser = page.waitForEvent('filechooser');
    await page.getByLabel('上传图片').tap();
    await (await chooser).setFiles({ name: 'poster.png', mimeType: 'image/png', buffer });
    await see(page, '预览效果');
    await tap(page, '选择日期', '确认', '保存');
  }
  const dated = () => companyPosters.find(({ day }) => !!day);
  await upload();
  await page.locator('.page[data-route*="companyPosterAdd"]').waitFor({ state: 'detached' });
  await page.getByText(/^推荐时间:\d/).waitFor();
  const [first] = dated();
  // The second upload confirms the same preset day, so the app offers to replace the first poster.
  await upload();
  await tap(page, '一键替换');
  // A single false means one dated poster with a new id. Had the old one stayed beside it, the
  // list would have two entries.
  await expect.poll(() => dated().map(({ id }) => id === first!.id), slowly).toEqual([false]);
});

test('a red-packet poster is refused to a project that has none', async () => {
  const page = await app.visit({ as: 'broker', address: '/pages/housePoster/posterList/index?transafer=1' });
  // The request itself succeeds but its answer carries no packet, which the poster page has to
  // report as an error.
  await answerWith(page, '/houseNew/get-red-packet.json', { ok: true, code: 1 });
  await tap(page, '新房');
  await topPage(page).locator('[aria-label="单图模板5"]:has([src*="houseNew"])').tap();
  await tap(page, newHouses.first(({ corpId }) => corpId === 1)!.section);
  await see(page, '生成预览有误');
  await tap(page, '好的');
  await page.locator('.page[data-route*="posterDetail"]').waitFor({ state: 'detached' });
});

test('a business card needs no portrait but its code, is drawn again after a failure, and once for two taps', async () => {
  const page = await app.visit({
    as: 'broker',
    address: '/pages/businessCard/index',
    before: (page) => page.route(/\/files\/(avatar|link)\//, (route) => route.fulfill({ status: 404 })),
  });
  await tap(page, '分享好友');
  await see(page, '保存失败');
  // Playwright asks the newest matching route first, so the code pictures load again while the
  // portraits still answer 404.
  await page.route('**/files/link/*', (route) => route.continue());

  // A promise runs its executor at once, so release is already the real resolver when the route
  // below starts to wait.
  let release = () => {};
  const released = new Promise<void>((resolve) => (release = resolve));
  await page.route('**/busness_card_bg_*', (route) => released.then(() => route.fallback()));
  // Both taps fall while the background is held back, so the second one comes before the first
  // card can be finished.
  await tap(page, '分享好友', '保存图片');
  expect(await askedOf(page, 'share')).toEqual([]);
  release();
  await see(page, '保存成功');
  const [shared, saved] = (await Promise.all([askedOf(page, 'share'), askedOf(page, 'album')])) as [
    { imageUrl: string }[],
    { path: string }[],
  ];
  // Equal paths show that one drawing served both the share and the album.
  expect(saved.map(({ path }) => path)).toEqual(shared.map(({ imageUrl }) => imageUrl));
});

test('a poster goes out as it stands on the screen, though there is no code and the file host has gone meanwhile', async () => {
  const { houseId } = flat();
  const page = await app.visit({
    as: 'broker',
    address: `/pages/housePoster/posterDetail/index?houseId=${houseId}&bizType=sell&index=0&num=3`,
    before: (page) => refuse(page, '/house/get-share-poster-qr-code.json', '官网未开通'),
  });
  const pictures = page.locator('#housePoster img');
  // naturalWidth is 0 for a picture that is broken or not loaded yet. The length is checked as
  // well, because every() is true for an empty list.
  const isWhole = () => pictures.evaluateAll((all) => all.length > 3 && all.every((picture) => (picture as HTMLImageElement).naturalWidth));
  await expect.poll(isWhole, slowly).toBe(true);
  // Saves the poster and returns the byte sizes of the files saved so far, oldest first. The
  // device's calls add up, so the first run gives one size and the second gives two.
  const sizes = async () => {
    await tap(page, '保存图片');
    await see(page, '保存成功');
    return page.evaluate(async () => {
      const saved = window.device!.calls.filter(({ service }) => service === 'album').map(({ args }) => (args as { path: string }).path);
      return Promise.all(saved.map(async (path) => (await (await fetch(path)).blob()).size));
    });
  };
  await sizes();
  // The old message must be gone, or the second run would take it for its own.
  await page.getByText('保存成功').waitFor({ state: 'detached' });
  // From now on file requests fail, so the second poster has to be made from what the page already
  // holds.
  await page.route('**/files/**', (route) => route.abort());
  const [whole, later] = await sizes();
  // A poster that lost its pictures would be much smaller. If the first file has 500 kB, the
  // second must have more than 400 kB.
  expect(later! / whole!).toBeGreaterThan(0.8);
});
