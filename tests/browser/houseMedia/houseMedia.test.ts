/*
 * Follows the media and records of one shared home for sale: photos, videos, corrections of
 * photos, viewings and the joint sale. Each test reaches its form through the listing page and
 * then reads the stores behind the service, such as `houseImages`, `approvals` and `houseLogs`, to
 * see what was really saved. Requests are failed, held or refused at chosen moments, mostly to
 * show that nothing is stored from a form whose data or uploads are incomplete. Double clicks on
 * the saving buttons go with checks that find one record and not two.
 */
import type { Page } from 'playwright-core';
import { beforeEach, expect, it } from 'vitest';
import { approvals } from '../../../backoffice/world/audit/approvals';
import { custs } from '../../../backoffice/world/cust/custs';
import { houseImages, imagesOf } from '../../../backoffice/world/house/images';
import { houseLogs } from '../../../backoffice/world/house/logs';
import { houses, type House } from '../../../backoffice/world/house/houses';
import { jointSales } from '../../../backoffice/world/house/jointSales';
import { now } from '../../../backoffice/frame/dates';
import { topPage } from '../app';
import { answerWith, delay, fail, refuse } from '../faults';
import { pickPhoto } from '../phone';
import { button, buttonWith, sees } from '../taps';
import { useApp } from '../useApp';

const app = useApp();

/** A home for sale that the company shares, not in the joint sale yet. */
let house: House;
beforeEach(() => {
  // The conditions are gathered in an array and must all be true; the first home that meets them
  // is used. Without a match `house` is undefined, and the tests fail when they read its number.
  house = houses.first(({ houseId, corpId, bizType, houseType, openType, status, seal }) =>
    [corpId === 1, bizType === 'sell', houseType === '住宅', openType === '公盘', status === '有效', !seal, !jointSales.get(houseId)].every(
      Boolean,
    ),
  )!;
});

const visitHouse = () => app.visit({ as: 'manager', address: `/pages/houseDetails/index?houseId=${house.houseId}&bizType=sell` });

/**
 * The listing page has to be open already. The action is matched by its exact text, so a longer
 * label containing the same words is not tapped.
 */
async function choose(page: Page, action: string) {
  await button(page, '更多').last().click();
  await page.getByText(action, { exact: true }).click();
}

const addPhoto = (page: Page, label: string) => pickPhoto(page, buttonWith(page, label));

it('photos are added, put in order and turned; a lost save leaves them as they were', async () => {
  const [first, removed, ...others] = imagesOf(house, ['1']);
  // Texts from elsewhere may be longer than what can be typed here.
  const imgDesc = '客厅朝南，带阳台。'.repeat(15);
  // Nine characters repeated 15 times make 135. The text must come through a save that changes
  // other photos, without being cut.
  houseImages.update(first!.id, { imgDesc });
  houses.update(house.houseId, { vrUrl: '/files/tour/7.html' });
  const page = await visitHouse();
  await choose(page, '编辑图片');
  const photos = topPage(page).locator('section', { hasText: '室内图' }).locator('article');
  await photos.first().waitFor();
  // Nothing has been changed yet, so there is nothing to save.
  expect(await button(page, '保存').isDisabled()).toBe(true);

  await photos.nth(1).getByLabel('删除').click();
  await page.getByRole('dialog').getByText('删除', { exact: true }).click();
  await addPhoto(page, '上传图片');
  // One photo was deleted, so `first` and `others` fill the places 0 to `others.length`, and the
  // new one comes next. The locator goes by place, not by photo: after the move up it points at
  // the photo that changed places with the new one.
  const added = photos.nth(1 + others.length);
  await added.getByLabel('旋转').click();
  await added.getByLabel('上移').click();

  await page.route('**/house/save-house-img-list.json', (route) => route.abort(), { times: 1 });
  const [sent] = await Promise.all([page.waitForRequest('**/house/save-house-img-list.json'), button(page, '保存').click()]);
  // The address of the tour is sent along with the photos although nobody touched it here.
  expect(sent.postDataJSON()).toMatchObject({ vrUrl: expect.stringContaining('/files/tour/7.html') });
  await page.getByText('保存失败').waitFor();
  // The function that would let the answer go is not kept, so the poster stays unfinished and its
  // blocking layer stays up. Going back must be able to take that layer away.
  await delay(page, '/house/get-share-poster-qr-code.json');
  await button(page, '保存').dblclick();
  await page.getByText('照片更新啦').waitFor();
  await button(page, '保存图片').click();
  await page.locator('.blocking').waitFor();
  await page.goBack();
  await page.locator('.blocking').waitFor({ state: 'detached' });

  const after = imagesOf(house, ['1']);
  // Taking out the last but one leaves the former order without the deleted photo. With two
  // others, [first, a, new, b] becomes [first, a, b].
  expect(after.map(({ id }) => id).toSpliced(-2, 1)).toEqual([first, ...others].map((photo) => photo!.id));
  expect(houseImages.get(removed!.id)).toBeUndefined();
  expect(after.at(-2)).toMatchObject({ rotate: 90 });
  expect(after[0]).toMatchObject({ imgDesc });
});

it.for([
  ['编辑图片', '/house/xcx-get-houseImg-list.json'],
  ['编辑视频', '/house/get-upload-video-init-data.json'],
] as const)('%s does not pass a failed load for a listing without media, and offers it again', async ([action, path]) => {
  houses.update(house.houseId, { videoStatus: 1 });
  const page = await visitHouse();
  // The listing has shown its photos before the load is made to fail, so the failure falls on the
  // editor and not on this page.
  await sees(page, /共[1-9]\d*张图/);
  const mend = await fail(page, path);
  await choose(page, action);
  await button(page, '重新加载').waitFor();
  expect(await topPage(page).innerText()).not.toMatch(/无数据|无视频/);
  // A save from here would start from media that were not loaded, so it has to stay blocked until
  // loading again succeeds.
  expect(await button(page, '保存').isDisabled()).toBe(true);

  await mend();
  await button(page, '重新加载').click();
  await topPage(page).getByLabel('删除').first().waitFor();
});

it('a correction asks before it is left, goes to approval once and credits the new person when it passes', async () => {
  const page = await visitHouse();
  const correct = async () => {
    await button(page, '纠错').click();
    await page.getByText('纠错图片').click();
  };
  await correct();
  await topPage(page).getByText('原图片人').waitFor();
  await addPhoto(page, '本地上传');
  // The button for turning appears with the photo, so from here on there is something to lose, and
  // going back has to ask first.
  await topPage(page).getByLabel('旋转').waitFor();
  await page.goBack();
  await page.getByText('尚未保存').waitFor();
  await page.getByRole('button', { name: '取消' }).click();

  await button(page, '提交审批').dblclick();
  await page.waitForURL(/houseDetails\/index/);
  const filed = approvals.find(({ bizId }) => bizId === house.houseId);
  // Matching against an array also compares its length, so a second request filed by the double
  // click would fail here.
  expect(filed).toMatchObject([{ bizType: '108', auditData: { correctType: 1, newImgUserName: '顾念慈' } }]);
  // Filing alone must not touch the photos: the old ones are still there until the request is
  // approved.
  expect(imagesOf(house, ['1']).length).toBeGreaterThan(1);
  await correct();
  await page.getByText('已有待审批').waitFor();

  // Approves the request directly, without a page for it. The one corrected photo then takes the
  // place of all the former ones.
  filed[0]!.apply!();
  expect(imagesOf(house, ['1'])).toHaveLength(1);
  // Reads the object picked before the test, so the credit is seen here only if the record is
  // changed in place.
  expect(house.houseImgUserId).toBe(2);
});

it('a viewing is registered once with the customer found, and waits for its photos', async () => {
  // Former entries would add to the number of customers shown and to the viewings found at the
  // end, both of which are expected to be one.
  for (const { id } of houseLogs.find(({ houseId }) => houseId === house.houseId)) houseLogs.remove(id);
  const cust = custs.first(({ bizType, openType, status }) => bizType === 'buy' && openType === '公客' && status === '有效')!;
  const page = await visitHouse();
  await choose(page, '带看登记');
  await topPage(page).getByText('带看客户').click();
  await topPage(page).getByPlaceholder('搜索客户').fill(cust.contacts[0]!.tel);
  await topPage(page).getByRole('option', { name: cust.custName }).click();
  await topPage(page).getByText('陪看人员').click();
  await topPage(page).getByPlaceholder('搜索全公司人员').fill('许清禾');
  await topPage(page).getByText('许清禾').last().click();
  await button(page, '确定').click();
  await topPage(page).getByText('下午', { exact: true }).click();
  await topPage(page).getByLabel('备注').fill('客户满意，想再看一次');
  await button(page, '确定').click();
  // All the rest is filled in by now, so the missing photo is the one thing that stops the save.
  await page.getByText('照片或视频至少上传1个').waitFor();

  let arrive = () => {};
  const arrived = new Promise<void>((resolve) => (arrive = resolve));
  // Holds the upload so that the save is tried while the photo is still under way. That attempt
  // must be turned down; the same tap works once the tile is no longer waiting.
  await page.route('**/common/upload-file.json', async (route) => {
    await arrived;
    await route.continue();
  });
  await addPhoto(page, '上传图片');
  await button(page, '确定').click();
  await page.getByText('图片上传中').waitFor();
  arrive();
  await topPage(page).locator('.tile:not(.waiting)').waitFor();
  await button(page, '确定').dblclick();
  await page.waitForURL(/houseDetails\/index/);
  await topPage(page).getByText('你曾为1个客户带看过此房源').waitFor();
  const looks = houseLogs.find(({ houseId, logType }) => houseId === house.houseId && logType === '带看');
  expect(looks).toMatchObject([
    {
      custName: cust.custName,
      content: '客户满意，想再看一次',
      accompanyUserName: '许清禾',
      lookDate: now().slice(0, 10),
      lookTime: '下午',
      lookImg: expect.stringContaining('/files/'),
    },
  ]);
});

it('settings of the joint sale that did not load are not saved over', async () => {
  const page = await visitHouse();
  await topPage(page).getByText('信息', { exact: true }).waitFor();
  // Set up after the listing has appeared, so the one request to be lost is meant to be that of
  // the form.
  await page.route('**/mls-house/get-by-house-id.json', (route) => route.abort(), { times: 1 });
  await choose(page, '单边美化联卖');
  await page.getByText('联卖信息加载失败').waitFor();
  // The settings are unknown at this point, so the tap must store nothing. The form shows its date
  // afterwards, and the record must still be missing.
  await button(page, '保存').click();
  await topPage(page)
    .getByText(/年\d\d月/)
    .waitFor();
  expect(jointSales.get(house.houseId)).toBeUndefined();

  await topPage(page).getByRole('switch').click();
  // A commission of 100 is refused, while 2.5 passes. The listing later shows it as 2.5% together
  // with the cash bonus of 3000.
  await topPage(page).getByLabel('佣金').fill('100');
  await button(page, '保存').click();
  await page.getByText('佣金录入有误').waitFor();
  await topPage(page).getByLabel('佣金').fill('2.5');
  await topPage(page).getByLabel('现金奖').fill('3000');
  await topPage(page).getByLabel('联卖说明').fill('提前一天预约');
  await button(page, '保存').click();
  await page.waitForURL(/houseDetails\/index/);
  await topPage(page).getByText('成交佣金2.5% + 现金奖3000元').waitFor();
  // The date was not entered in the form, so today has to come from its default.
  const sale = { status: 1, incomePercent: 2.5, incomeCash: 3000, openDate: now().slice(0, 10), remark: '提前一天预约' };
  expect(jointSales.get(house.houseId)).toMatchObject({ ...sale, serviceUserId: house.serviceUserId });
});

it('a viewing learns late that it goes to approval, and is not saved while a photo is missing that was refused', async () => {
  // Starts on another page so that the prepared answers are in place before the listing and its
  // form ask for them.
  const page = await app.visit({ as: 'manager', address: '/pages/workbench/index' });
  await answerWith(page, '/audit/list-progress-ref.json', { ok: true, data: { custBuyLook: true } });
  const tellFlags = await delay(page, '/audit/list-progress-ref.json');
  // A company may have no lines of text for its photos.
  await answerWith(page, '/look/get-out-look-watermark.json', { ok: true });
  // The refusal applies once and comes before the plain answer set above, so the first photo fails
  // and the retry gets through, though without any lines of text.
  await refuse(page, '/look/get-out-look-watermark.json', '定位失败', 1);
  await page.goto(`${app.url}/#/pages/houseDetails/index?houseId=${house.houseId}&bizType=sell`);
  await choose(page, '带看登记');
  // While the flags are held, the button reads as for a plain save. It has to change in the open
  // form when they arrive.
  await button(page, '确定').waitFor();
  tellFlags();
  await button(page, '提交审批').waitFor();

  await addPhoto(page, '上传图片');
  await page.getByText('定位失败').waitFor();
  // A photo that failed is not treated as absent or as done: the save stops and asks for a retry
  // or removal.
  await button(page, '提交审批').click();
  await page.getByText('有图片上传失败，请重试或删除').waitFor();
  await topPage(page).getByText('点击重试').click();
  await topPage(page).locator('.tile:not(.waiting)').waitFor();
});
