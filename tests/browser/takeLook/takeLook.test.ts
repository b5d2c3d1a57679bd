/*
 * Follows viewings of homes from appointment to confirmed record in the browser, along with the
 * owner's interview that goes into a listing's log. The broker works in the app, the customer's
 * confirmations are played on the back office's side, and results are checked both on the pages
 * and in the stored records. Answers are delayed or refused at chosen moments to show that sharing
 * waits, that a failed save can be repeated and that filters hold. Most steps depend on the page
 * the step before them left open, so their order matters.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import lookPlays from '../../../backoffice/desk/look';
import { play } from '../../../backoffice/frame/plays';
import { addCust } from '../../../backoffice/world/cust/custs';
import { houses } from '../../../backoffice/world/house/houses';
import { houseLogs } from '../../../backoffice/world/house/logs';
import { lookAppointments } from '../../../backoffice/world/look/appointments';
import { looks, statusOf } from '../../../backoffice/world/look/looks';
import { staff } from '../../../backoffice/world/staff/staff';
import { topPage } from '../app';
import { delay, refuse } from '../faults';
import { addPhoto, pickTimeNextYear } from '../forms';
import { askedText } from '../phone';
import { button, sees } from '../taps';
import { useApp } from '../useApp';

const app = useApp();

/**
 * A home for sale that the broker with id 3 looks after: residential, valid and not sealed. The
 * tests use it where a listing has to be found or written to.
 */
const ownHome = () =>
  houses.first(
    (house) =>
      house.serviceUserId === 3 && house.bizType === 'sell' && house.houseType === '住宅' && house.status === '有效' && !house.seal,
  )!;

it('books an appointment, shares it, and records its viewing, which the customer then finds in their log', async () => {
  const { custId } = addCust(staff.get(3)!, {
    custName: '欧阳试看',
    bizType: 'buy',
    openType: '私客',
    contacts: [{ id: 1, custName: '欧阳', tel: '13912340000' }],
  });
  const page = await app.visit({ as: 'broker', address: '/pages/takeLook/lookList/lookList' });
  await button(page, '新增').click();
  await button(page, '约带看').click();
  await topPage(page).getByPlaceholder('搜索客户').fill('欧阳试');
  await topPage(page).getByRole('option').click();

  // Saved too early on purpose, to see the missing start time refused.
  await button(page, '保存').click();
  await sees(page, '请选择开始时间');
  await topPage(page).getByText('选择时间').click();
  await pickTimeNextYear(page);
  await topPage(page).getByLabel('见面地点').fill('地铁口');
  // Opens the house list from the appointment and ticks its first cards, as many as count says.
  // Two calls therefore pick overlapping homes.
  const addHomes = async (count: number) => {
    await topPage(page).getByText('添加房源').click();
    await page.waitForURL(/forwardingHouseList/);
    for (let position = 0; position < count; position++) await topPage(page).locator('.house-card').nth(position).click();
    await button(page, '添加已选中房源').click();
  };
  await addHomes(1);
  await button(page, '保存').click();

  // The share parameters are held back until 微信分享 has been tapped, so the mini program may open
  // only once they arrive, with the right appointment in its path.
  const releasePortal = await delay(page, '/portal/get-share-index-params.json');
  await button(page, '分享行程给客户').click();
  await sees(page, /计划看.* 1 套房源/);
  await button(page, '微信分享').click();
  releasePortal();
  const { appointmentId } = lookAppointments.first((appointment) => appointment.custId === custId)!;
  await expect
    .poll(() => askedText(page, 'miniProgram'), { timeout: 20_000 })
    .toContain(`lookDetail?type=2&bizId=${appointmentId}&userId=3&from=1`);
  await button(page, '关闭').click();
  await button(page, '返回').click();

  // Refuses one save, after which the homes are picked again.
  await refuse(page, '/look-appointment/save-house.json', '稍后再试', 1);
  await addHomes(2);
  await sees(page, '稍后再试');
  // The first of these two cards is already in the appointment from the single pick before, so 1 +
  // 2 gives 2 homes and not 3.
  await addHomes(2);
  await sees(page, '添加成功已自动过滤重复房源');
  await sees(page, '带看房源（2套）');
  await button(page, '邀请看房确认').click();
  await sees(page, '请客户微信扫码');
  await play(lookPlays.custConfirmsAppointment, { appointmentId });
  await button(page, '返回').click();
  await sees(page, '客户已确认');

  await button(page, '录带看').click();
  // The second feedback field shows that both homes of the appointment have been carried into the
  // form.
  await topPage(page).getByLabel('带看反馈').nth(1).waitFor();
  await page.getByRole('tab', { name: '下午' }).click();
  await button(page, '保存').click();
  // The photo is asked for before the feedback: only after one is added does the form complain
  // about the second home.
  await sees(page, '照片或视频至少上传1个');
  await addPhoto(page);
  await topPage(page).getByLabel('带看反馈').first().fill('喜欢朝向');
  await button(page, '保存').click();
  await sees(page, '请填写第2组带看内容');
  // Takes out the home without feedback. The first, with 喜欢朝向, stays and is the first entry of the
  // record below.
  await topPage(page).locator('header').getByRole('button', { name: '删除' }).click();

  const home = ownHome();
  await topPage(page).getByText('添加带看房源').click();
  await topPage(page).getByText('必填').click();
  await topPage(page).getByPlaceholder('小区·电话·编号').fill(home.section);
  await topPage(page).getByRole('option', { name: home.section, exact: true }).click();
  await page.waitForURL(/searchSection/);
  // The list shows house numbers padded to six digits, so 42 would be looked for as 000042.
  await topPage(page).getByText(String(home.houseNo).padStart(6, '0')).click();
  await page.waitForURL(/editLook/);
  await topPage(page).getByLabel('带看反馈').nth(1).fill('嫌楼层低');
  const companion = staff.get(2)!;
  // The second of these fields belongs to the home just added, so the companion must be stored
  // with that home.
  await topPage(page).getByText('陪看人员').nth(1).click();
  await topPage(page).getByPlaceholder('搜索全公司人员').fill(companion.userName);
  await topPage(page).getByText(companion.userName).last().click();
  await button(page, '确定').click();
  await sees(topPage(page), companion.userName);
  // A double click, which must still record one viewing: toMatchObject compares the length of an
  // array, so a second look for this customer would fail the check below.
  await button(page, '保存').dblclick();

  await page.waitForURL(/lookDetail\/lookDetail/);
  await sees(topPage(page), '带看房源(2套)');
  const recorded = looks.find((look) => look.custId === custId);
  expect(recorded).toMatchObject([
    { lookTime: '下午', lookHouses: [{ content: '喜欢朝向' }, { houseId: home.houseId, content: '嫌楼层低', accompanyUserId: '2' }] },
  ]);
  await button(page, '邀请看房确认').click();
  await sees(page, '请客户微信扫码');
  await play(lookPlays.custConfirmsLook, { lookId: recorded[0]!.lookId });
  await button(page, '返回').click();
  await sees(topPage(page), '手机型号');
  await button(page, '返回').click();
  await topPage(page)
    .getByRole('button', { name: /欧阳试看.*一看/ })
    .waitFor();

  // Opened as a page of its own, so the customer's log is loaded after the viewing was saved.
  const atCust = await app.visit({ as: 'broker', address: `/pages/custDetails/index?custId=${custId}` });
  await sees(atCust, '嫌楼层低');
});

it('a video that is uploaded with a viewing plays on its page', async () => {
  const { appointmentId } = lookAppointments.first(({ userId, houses: shown }) => userId === 3 && shown.length > 1)!;
  const page = await app.visit({ as: 'broker', address: `/pages/takeLook/editLook/index?appointmentId=${appointmentId}` });
  // The loop below uses all(), which takes the fields present at that moment without waiting, so
  // the second one has to be there first.
  await topPage(page).getByLabel('带看反馈').nth(1).waitFor();
  for (const feedback of await topPage(page).getByLabel('带看反馈').all()) await feedback.fill('录了视频');
  // Waits for the chooser and taps together, since the event could otherwise pass before anyone
  // listens.
  const [chooser] = await Promise.all([page.waitForEvent('filechooser'), button(page, '上传视频').click()]);
  await chooser.setFiles('backoffice/world/house/tour.mp4');
  await sees(page, '上传成功');
  await button(page, '保存').click();

  await button(page, '播放视频').click();
  const player = page.frameLocator('iframe').locator('video');
  // The duration is NaN until the video's metadata has loaded, and NaN is not greater than 0, so
  // the poll goes on until the file can really be read.
  await expect.poll(() => player.evaluate((video: HTMLVideoElement) => video.duration), { timeout: 20_000 }).toBeGreaterThan(0);
});

it('filters the list while it loads, and files a rejected viewing anew', async () => {
  const rejected = looks.first((look) => statusOf(look) === -1)!;
  // Starts as an empty function because the real one is assigned only when the before callback
  // runs during the visit.
  let release = () => {};
  // Delays just the first request for the list, so the filtered requests can be answered ahead of
  // it.
  const before = async (page: Page) => (release = await delay(page, '/look/page.json', 1));
  const page = await app.visit({ as: 'broker', address: '/pages/takeLook/lookList/lookList', before });
  await page.getByRole('menuitem', { name: '更多' }).click();
  await page.getByRole('option', { name: '本人' }).click();
  await button(page, '确定').click();
  await page.getByRole('menuitem', { name: '1项' }).waitFor();
  await page.getByRole('menuitem', { name: '类型' }).click();
  await page.getByRole('option', { name: '求租' }).click();
  // The unfiltered answer comes in only now, after both filters are set, and must not replace the
  // filtered list.
  release();

  await topPage(page).getByText('已驳回').click();
  await button(page, '重新编辑').click();
  await sees(topPage(page), '许清禾');
  await topPage(page).getByLabel('带看反馈').fill('补了现场照片');
  await button(page, '提交审批').click();
  await page.waitForURL(/lookDetail\/lookDetail/);
  await sees(topPage(page), '待审批');
  await sees(topPage(page), '许清禾陪看。');
  // The viewing keeps its id and its files; the feedback alone is new.
  expect(looks.get(rejected.lookId)).toMatchObject({ lookFiles: rejected.lookFiles, lookHouses: [{ content: '补了现场照片' }] });

  await button(page, '返回').click();
  await page.getByRole('tab', { name: '约看' }).click();
  await page.getByRole('menuitem', { name: '更多' }).waitFor();
  await sees(topPage(page), '未带看');
});

it("an owner's interview stands on the listing's page, and is found in the company's log", async () => {
  const { houseId } = ownHome();
  const page = await app.visit({ as: 'broker', address: `/pages/houseDetails/index?houseId=${houseId}&bizType=sell` });
  await topPage(page).locator('footer.actions').getByRole('button', { name: '更多' }).click();
  await page.getByText('业主面访').click();
  await button(page, '确定').click();
  await sees(page, '请填写面访内容！');
  // The brackets have a meaning in a regular expression, so the search for (再) below succeeds only
  // if the text is taken literally.
  await topPage(page).getByPlaceholder('您可以写一些备注').fill('业主愿意(再)让两万');
  await page.getByRole('tab', { name: '下午' }).click();
  await button(page, '确定').click();
  await page.waitForURL(/houseDetails\/index/);
  await sees(topPage(page), '业主愿意(再)让两万');
  expect(houseLogs.find((log) => log.houseId === houseId).at(-1)).toMatchObject({ logType: '面访', lookTime: '下午' });

  // A manager looks here, because the last part needs someone who did not write the entry.
  const log = await app.visit({ as: 'manager', address: '/pages/followLog/houseFollowLog/houseFollowLog' });
  await log.getByRole('menuitem', { name: '跟进', exact: true }).click();
  await log.getByRole('option', { name: '挂牌' }).click();
  await topPage(log).getByText('搜索').click();
  await topPage(log).getByPlaceholder('搜索').fill('(再)');
  await topPage(log).getByText('在跟进中搜索').click();
  await log.waitForURL(/houseFollowLog/);
  await sees(topPage(log), '业主愿意(再)让两万');
  // The count doesn't wait by itself; the check before it makes sure that the result is on the
  // page.
  expect(await topPage(log).locator('article').count()).toBe(1);

  await log.getByRole('menuitem', { name: '跟进范围' }).click();
  await log.getByRole('option', { name: '本人' }).click();
  // Narrowed to the manager's own entries the list is empty, as the broker wrote this one.
  await sees(topPage(log), '暂无数据');
  // With the search cleared, opening it again shows the recent searches.
  await topPage(log).locator('.search-band').getByRole('button', { name: '清空', exact: true }).click();
  await topPage(log).getByText('搜索').click();
  await sees(topPage(log), '最近搜索');
});
