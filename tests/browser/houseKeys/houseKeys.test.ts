/*
 * Plays staff who hand in a key, change a lock password or set how a listing is viewed, and
 * compares the pages with the `houses` records that the tests read and write directly. Before each
 * test two listings are reset: one holds a key number, and the other, in `houseId`, is the one
 * worked on. A test opens a page, changes records behind its back or holds up a request where
 * timing matters, and then checks what was stored. Changing a record while a page is open stands
 * for a colleague at work, so the place of each `houses.update` among the taps is part of the
 * test.
 */
import type { Page } from 'playwright-core';
import { beforeEach, expect, it } from 'vitest';
import { houses } from '../../../backoffice/world/house/houses';
import { now } from '../../../backoffice/frame/dates';
import { nameOf } from '../../../backoffice/world/staff/staff';
import { topPage } from '../app';
import { delay } from '../faults';
import { pickPhoto } from '../phone';
import { buttonWith, sees } from '../taps';
import { useApp } from '../useApp';

const app = useApp();

/** A sale without key; another listing holds the number "A-1". */
let houseId: number;
beforeEach(() => {
  // Both listings are picked before either is changed, so `open[0]` and `open[1]` are two
  // different records. With fewer than two matches the setup itself throws.
  const open = houses.find(
    (house) => house.corpId === 1 && house.bizType === 'sell' && house.openType === '公盘' && house.status === '有效' && !house.seal,
  );
  houses.update(open[0]!.houseId, { keyStatus: '有', lookType: '有钥匙', keyNo: 'A-1' });
  houseId = houses.update(open[1]!.houseId, { keyStatus: '无', lookType: '预约', keyNo: '', keyDate: '', keyFile: '' })!.houseId;
});

/**
 * Needs the listing page on top. It taps the first button in the row for the way of viewing and
 * returns once the address has changed, so callers can look for things on the key page at once.
 */
async function openKeyPage(page: Page) {
  await topPage(page).locator('dl > div', { hasText: '看房方式' }).getByRole('button').first().click();
  await page.waitForURL(/manageKey\/lookType/);
}

it('takes a key once its number is free, and shows it on the page of the listing', async () => {
  const page = await app.visit({ as: 'manager', address: `/pages/houseDetails/index?houseId=${houseId}&bizType=sell` });
  await openKeyPage(page);
  // The second click of the pair must not disturb the form: the steps below expect one form on
  // top, and the listing again after saving.
  await topPage(page).getByText('上传钥匙').dblclick();
  const save = topPage(page).getByRole('button', { name: '确定' });

  // The calendar is confirmed without picking a day, so its preselected day is taken. The last
  // check expects that to be today.
  await topPage(page).getByText('收钥日期').click();
  await page.locator('.van-calendar__confirm').click();
  await topPage(page).getByText('收钥门店').click();
  await topPage(page).getByText('桥西店').click();
  // Number and photo are still missing here. The tap must leave the form open, as the next steps
  // go on filling it.
  await save.click();
  await topPage(page).getByLabel('钥匙编号').fill('A-1');
  // Moving to the remark takes the focus from the number field. The other listing holds A-1, so
  // the notice of a repeated number appears and saving is blocked.
  await topPage(page).getByPlaceholder('收钥备注').click();
  await topPage(page).getByText('钥匙编号重复').waitFor();
  expect(await save.isDisabled()).toBe(true);

  const askedNumber = '/house/getRepeatKeyNoHouse.json';
  const answerFormer = await delay(page, askedNumber, 1);
  // Entering and leaving the field with A-1 still in it asks about that number again, and this
  // answer is held. A-2 is asked about next and answered first, which hides the notice; an answer
  // taken without regard to its number would bring it back.
  await topPage(page).getByLabel('钥匙编号').click();
  await topPage(page).getByPlaceholder('收钥备注').click();
  await topPage(page).getByLabel('钥匙编号').fill('A-2');
  await topPage(page).getByPlaceholder('收钥备注').fill('在前台抽屉');
  await pickPhoto(page, buttonWith(page, '钥匙单'));
  // The tile loses its waiting state when the upload is done. Saving earlier would test an
  // unfinished photo instead of the lost connection.
  await topPage(page).locator('.tile:not(.waiting)').waitFor();
  await topPage(page).getByText('钥匙编号重复').waitFor({ state: 'hidden' });
  // The answer for the first number arrives last, and must be ignored.
  await Promise.all([page.waitForResponse(`**${askedNumber}`).then((reply) => reply.finished()), answerFormer()]);

  // A lost connection leaves the form as it was.
  await page.route('**/house/updateKeyStatus', (route) => route.abort(), { times: 1 });
  await save.click();
  await page.getByText('上传失败').waitFor();
  // A colleague has handed in another key meanwhile.
  houses.update(houseId, { keyStatus: '有', lookType: '有钥匙', keyNo: 'B-1' });
  // The form was filled in when the listing had no key, so this save is turned down and B-1 stays.
  // Having been told to check, the user may save again, and then A-2 replaces B-1.
  await save.click();
  await page.getByText('请核对后再保存').waitFor();
  expect(houses.get(houseId)!.keyNo).toBe('B-1');
  await save.dblclick();
  await page.getByText('上传成功').waitFor();
  await page.waitForURL(/houseDetails\/index/);
  await topPage(page).getByText('钥匙在桥西店').waitFor();
  expect(houses.get(houseId)).toMatchObject({
    lookType: '有钥匙',
    keyNo: 'A-2',
    keyDeptName: '桥西店',
    keyDate: now().slice(0, 10),
    keyRemark: '在前台抽屉',
    keyFile: expect.stringContaining('/files/'),
  });
});

it('keeps a lock password that could no longer be typed so, while its remark is changed', async () => {
  // The same object is written before the test and compared after it, so a change to the password,
  // the date or the way of viewing made along with the remark would show up.
  const key = { keyStatus: '有', lookType: '有门锁密码', keyPassword: '1234-5678#', keyDate: '2026-03-01' } as const;
  houses.update(houseId, { ...key, keyRemark: '旧备注' });
  const page = await app.visit({ as: 'manager', address: `/pages/houseDetails/index?houseId=${houseId}&bizType=sell` });
  await openKeyPage(page);
  await topPage(page).getByLabel('编辑').click();
  // The field is filled after the editor appears, hence the poll. Typing the remark sooner could
  // be overwritten by the values that arrive.
  await expect.poll(() => topPage(page).getByLabel('门锁密码').inputValue()).toBe('1234-5678#');
  await topPage(page).getByPlaceholder('收钥备注').fill('新备注');
  await topPage(page).getByRole('button', { name: '确定' }).click();
  await page.waitForURL(/houseDetails\/index/);
  expect(houses.get(houseId)).toMatchObject({ ...key, keyRemark: '新备注' });
});

it('keeps what colleagues have changed while the page of the listing, and then its editor, stayed open', async () => {
  houses.update(houseId, { keyStatus: '有', lookType: '有门锁密码', keyPassword: '1111', keyDate: '2026-03-01', keyRemark: '旧备注' });
  const page = await app.visit({ as: 'manager', address: `/pages/houseDetails/index?houseId=${houseId}&bizType=sell` });
  await sees(topPage(page), '有门锁密码');
  // The listing page already shows the old state at this point. The editor must show the new
  // remark, so it cannot rely on what that page had loaded.
  houses.update(houseId, { keyRemark: '周末业主在家' });
  await openKeyPage(page);
  await topPage(page).getByLabel('编辑').click();
  const remark = topPage(page).getByPlaceholder('收钥备注');
  const save = topPage(page).getByRole('button', { name: '确定' });
  await expect.poll(() => remark.inputValue()).toBe('周末业主在家');

  // Now the editor itself is out of date. The first save is refused and the password field takes
  // over 2222, while the remark typed here stays; the second save then stores both.
  houses.update(houseId, { keyPassword: '2222' });
  await remark.fill('周末先打电话');
  await save.click();
  await sees(page.locator('body'), '请核对后再保存');
  expect(await topPage(page).getByLabel('门锁密码').inputValue()).toBe('2222');
  await save.click();
  await page.waitForURL(/houseDetails\/index/);
  expect(houses.get(houseId)).toMatchObject({ keyPassword: '2222', keyRemark: '周末先打电话' });
});

it('asks for the follow-up after a lock password until it is written', async () => {
  houses.update(houseId, { keyStatus: '有', lookType: '有门锁密码', keyPassword: '2468#' });
  const page = await app.visit({ as: 'manager', address: `/pages/houseDetails/index?houseId=${houseId}&bizType=sell` });
  await buttonWith(page, '写跟进').scrollIntoViewIfNeeded();
  await sees(topPage(page), '暂未收到相关跟进记录');
  await openKeyPage(page);
  // Looking at the password is what creates the duty: closing the dialog that shows it leads
  // straight to the follow-up form.
  await topPage(page).getByText('查看密码').click();
  await page.getByText('2468#').waitFor();
  await page.getByRole('button', { name: '我知道了' }).click();
  await page.waitForURL(/editFollow\/index/);
  await topPage(page).getByText('添加提醒').click();
  await sees(topPage(page), nameOf(houses.get(houseId)!.serviceUserId)!);

  // Going back does not end the duty. The first step leaves the form for the key page, the second
  // brings a notice about one listing, the third a demand to complete the follow-up, and
  // confirming that leads to the form again.
  await page.goBack();
  await page.waitForURL(/lookType/);
  await page.goBack();
  await page.getByText('你有1套房源').waitFor();
  await page.goBack();
  await page.getByText('请完成跟进内容').waitFor();
  await page.getByRole('button', { name: '确认' }).click();

  const save = topPage(page).getByRole('button', { name: '确定' });
  // The limit counts Chinese characters, not all characters: this text has two of them and is
  // refused, while the next one has eight and passes.
  await topPage(page).getByPlaceholder('请输入跟进内容').fill('OK，看过');
  await save.click();
  await page.getByText('跟进内容需大于6个汉字').waitFor();
  await topPage(page).getByPlaceholder('请输入跟进内容').fill('密码可用，室内整洁');
  await save.click();
  await page.waitForURL(/houseDetails\/index/);
  await sees(topPage(page), '密码可用，室内整洁');
});

it('a page of a listing that is opened by its address goes back to the listing, which shows the change', async () => {
  // Opened by its address, the form has no listing page beneath it to return to, so saving has to
  // lead there by itself.
  const page = await app.visit({ as: 'manager', address: `/pages/houseDetails/manageKey/uploadType/index?houseId=${houseId}` });
  await topPage(page)
    .getByRole('button', { name: /看房方式\s*预约/ })
    .click();
  await page.getByText('直接看').click();
  await topPage(page).getByRole('button', { name: '确定' }).click();
  await page.waitForURL(/houseDetails\/index/);
  await topPage(page).getByText('无钥匙:直接看').waitFor();
  expect(houses.get(houseId)!.lookType).toBe('直接看');
});

it('stores how a listing is viewed, even if the user goes back while the service is slow', async () => {
  const page = await app.visit({ as: 'manager', address: `/pages/houseDetails/manageKey/uploadType/index?houseId=${houseId}` });
  await topPage(page).getByPlaceholder('看房备注').fill('周末先打电话');
  // Set up after the form has been filled in, so that the request held is one the save waits for.
  // The user leaves during that wait, and the save must still finish and report success over the
  // listing.
  const release = await delay(page, '/house/get-house-details-by-id.json');
  await topPage(page).getByRole('button', { name: '确定' }).click();
  await page.getByText('保存中...').waitFor();
  await page.goBack();
  await page.waitForURL(/houseDetails\/index/);
  release();
  await page.getByText('保存成功').waitFor();
  expect(houses.get(houseId)!.lookRemark).toBe('周末先打电话');
});
