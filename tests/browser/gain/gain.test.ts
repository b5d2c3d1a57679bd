/*
 * Plays the work with leads, wants, the portal and hot videos through taps in a browser, and
 * checks the outcome on the screen and in the records of the back office. Those records are
 * imported directly, so a test can prepare a lead before its page opens and read the stored result
 * afterwards. Faults are laid over single endpoints; with a count of 1 the first call fails and
 * the next one gets through, which is how the retries are tested.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { corps } from '../../../backoffice/world/corp/corps';
import { addCust, custs } from '../../../backoffice/world/cust/custs';
import { hotVideos } from '../../../backoffice/world/gain/hotVideos';
import { leads, publicLead, type Lead } from '../../../backoffice/world/gain/leads';
import { leadsOpenTo } from '../../../backoffice/world/gain/query';
import { wants } from '../../../backoffice/world/gain/wants';
import { messages } from '../../../backoffice/world/message/messages';
import { staff } from '../../../backoffice/world/staff/staff';
import { topPage, type Role } from '../app';
import { fail, refuse } from '../faults';
import { askedText } from '../phone';
import { sees, tapButton } from '../taps';
import { useApp } from '../useApp';

const app = useApp();
/**
 * The staff id behind the role `broker`: what that role does on a page is expected in the records
 * under this id.
 */
const broker = 3;

/**
 * Matches a part of the route, on a page that no other page covers.
 */
const at = (page: Page, route: string) => page.locator(`.page:not(.covered)[data-route*="${route}"]`);

/**
 * Turns an existing lead into a known one and returns its id. Leads that already have a customer
 * are passed over, so one that an earlier test linked is not taken again.
 */
function freeLead(fields: Partial<Lead> = {}) {
  const { id } = leads.first(({ custId, from }) => !custId && from === 1)!;
  // `fields` is spread last, so that a test can override these defaults.
  leads.update(id, { shareUserId: publicLead, serviceUserIds: [], tel: '13600008888', visit: '是', mutedBy: [], remark: '', ...fields });
  return id;
}

const visitLead = (as: Role, id: number, before?: (page: Page) => unknown) =>
  app.visit({ as, address: `/pages/gainList/portalUserDetail/index?id=${id}`, before });

it('a lead is linked to a customer and set free again; a refusal has words', async () => {
  const contacts = [{ id: 1, custName: '林先生', tel: '13512340001' }];
  const { custId } = addCust(staff.get(broker)!, { custName: '林先生', bizType: 'findRent', openType: '私客', contacts });
  const id = freeLead({ nickName: '一个名字很长很长的微信用户' });
  const page = await visitLead('broker', id);
  // Without this grant the test could not read the clipboard back.
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write']);
  await tapButton(page, '复制微信昵称');
  await sees(page, '已复制微信昵称');
  expect(await page.evaluate(() => navigator.clipboard.readText())).toBe('一个名字很长很长的微信用户');
  expect(await page.getByRole('button', { name: '分配线索' }).count()).toBe(0);

  await tapButton(page, '关联客源');
  // The customer was added with `findRent`, so the list has to be switched to renting before the
  // name can be found.
  await at(page, 'portalUserDetail/custList').getByText('求租').click();
  await at(page, 'portalUserDetail/custList').getByText('林先生').first().click();
  // The name is cut to eight characters here, although the clipboard got all thirteen.
  await sees(page, '一个名字很长很长(林先生)');
  expect(leads.get(id)!.custId).toBe(custId);

  // Refuses one call, so the first tap shows the message and the second one unlinks.
  await refuse(page, '/portal/disconnect-portal-user-to-cust.json', '服务繁忙', 1);
  await tapButton(page, '取消关联');
  await sees(page, '服务繁忙');
  await tapButton(page, '取消关联');
  await sees(page, '录入客源');
  expect(leads.get(id)!.custId).toBeUndefined();
});

it('a lead who never wrote has no chat; a remark outlives a failed save; a colleague may be muted but not shut out', async () => {
  const id = freeLead({ shareUserId: broker, portalInnerUser: true });
  // The refusal is passed as `before`, to be in place when the page makes its first calls.
  const page = await visitLead('broker', id, (page) => refuse(page, '/message/get-portal-share-user-session.json', '会话不存在'));
  await tapButton(page, '微聊');
  await sees(page, '才可使用微聊沟通');
  await tapButton(page, '确认');
  await tapButton(page, '添加备注信息');
  await page.getByPlaceholder('请输入备注信息').fill('周六再联系');
  await fail(page, '/portal/edit-portal-share-user-remark.json', 1);
  await tapButton(page, '确认');
  await sees(page, '修改失败');
  // The text is not typed again: the second tap must send the remark that the failed save left in
  // the field.
  await tapButton(page, '确认');
  await sees(page, '修改成功');

  await tapButton(page, '更多');
  await page.getByRole('option', { name: '限制访问官网' }).click();
  await tapButton(page, '好的');
  await page.getByRole('option', { name: '不允许通知' }).click();
  await sees(page, '不通知');
  // `visit` is still `是` after the attempt to shut the colleague out, while the mute has been
  // stored for this broker.
  expect(leads.get(id)).toMatchObject({ remark: '周六再联系', visit: '是', mutedBy: [broker] });
});

it('somebody else’s lead is closed', async () => {
  await sees(await visitLead('broker', freeLead({ shareUserId: 1 })), '无权限');
});

it('an assigned lead becomes the broker’s customer, and they are told', async () => {
  const id = freeLead();
  const { userName } = staff.get(broker)!;
  const page = await visitLead('manager', id);
  await tapButton(page, '分配线索');
  await sees(page, 'A类');
  await page.getByLabel('首次掉客小时数').fill('12');
  await tapButton(page, '确定');
  await sees(page, '请选择需转移至的经纪人');
  // The hours are remembered even though the form was turned down for want of a broker. The value
  // is stored as JSON, hence the inner quotes.
  expect(await page.evaluate(() => localStorage.DROP_HOURS_CACHE)).toBe('"12"');

  await page.getByRole('button', { name: '等级' }).click();
  await page.getByRole('option', { name: 'B类' }).click();
  await page.getByRole('button', { name: '转移至' }).click();
  await at(page, 'searchAgent').getByRole('textbox').fill(userName);
  await at(page, 'searchAgent').getByText(userName).first().click();
  await tapButton(page, '确定');
  await tapButton(page, '确认');
  await sees(page, '查看客源');
  expect(custs.get(leads.get(id)!.custId)).toMatchObject({ serviceUserId: broker, level: 'B类', bizType: 'buy' });
  // Looks at the newest message, so nothing else may send one in between.
  expect(messages.all().at(-1)!.content).toContain('已分配给你');
});

it('the wants follow the range, picked deep in the tree', async () => {
  const { userName } = staff.get(broker)!;
  // Belongs to user 1, so the admin sees it at first and loses it once the range is the broker
  // alone.
  const foreign = wants.add({ userId: 1, bizType: 'wantBuy', name: '何女士', tel: '13700009999', price: 300, zone: '武林', rooms: '1,5' });
  const page = await app.visit({ as: 'admin', address: '/pages/gainList/ownerWantList/ownerWantList' });
  await page.getByText('求购').click();
  await sees(page, '1室、5室以上');

  await tapButton(page, '切换范围');
  await page.getByRole('checkbox', { name: '全公司', checked: true }).waitFor();
  // The order matters: the shop's row is reached by opening the region first.
  for (const name of ['城北区域', '武林店']) await page.locator('.b-tick-row', { hasText: name }).getByText('下级').click();
  await page.getByRole('checkbox', { name: userName }).click();
  await tapButton(page, '确定');
  // Waits for the old list to go; otherwise the next check could pass on rows from before the
  // change.
  await page.getByText(foreign.tel).waitFor({ state: 'detached' });
  await sees(page, wants.first(({ userId, bizType }) => userId === broker && bizType === 'wantBuy')!.tel);

  await tapButton(page, '去收集房源');
  await sees(page, '在线委托');
});

it('the portal is shared with a friend and to the moments', async () => {
  // The clock must be installed early for `fastForward` to move the page's timers later.
  const page = await app.visit({ as: 'broker', address: '/pages/gainList/index', before: (page) => page.clock.install() });
  await page.getByText('分享自己的专属官网').click();
  await tapButton(page, '微信好友');
  await expect.poll(() => askedText(page, 'miniProgram')).toContain(`shareUserId=${broker}`);
  await tapButton(page, '朋友圈');
  await expect.poll(() => page.getByLabel('分享文案').inputValue(), { timeout: 15_000 }).toMatch(/^欢迎访问.+\n点击查看#小程序/);
  await tapButton(page, '立即分享朋友圈');
  await expect.poll(() => askedText(page, 'share'), { timeout: 15_000 }).toContain('resize,h_300,w_300/resize,h_80');

  // Changes the leads behind the open page, so the total has to be fetched again to match the
  // count below.
  freeLead({ shareUserId: 1 });
  await page.clock.fastForward(125_000);
  await tapButton(page, '返回');
  await expect.poll(() => page.locator('.total').innerText()).toBe(String(leadsOpenTo(staff.get(broker)!).length));
});

it('a closed portal says so', async () => {
  corps.update(1, { portalClosed: true });
  const page = await app.visit({ as: 'broker', address: '/pages/gainList/index' });
  await tapButton(page, '获客榜单');
  await sees(page, '未开通获客官网');
  await tapButton(page, '业主放盘');
  await sees(page, '分享专属放盘二维码');
});

it('a sync shows as running for two minutes, also after a new start', async () => {
  const page = await app.visit({ as: 'broker', address: '/pages/clueSync/index', before: (page) => page.clock.install() });
  await tapButton(page, '手动同步');
  await sees(page, '处理中');
  // A reload clears the page's memory, so the running state must come from somewhere that outlasts
  // it.
  await page.reload();
  await sees(page, '处理中');
  expect(await page.getByText('手动同步', { exact: true }).count()).toBe(1);
  // Five seconds more than the two minutes, without really waiting.
  await page.clock.fastForward(125_000);
  await page.getByText('处理中').waitFor({ state: 'detached' });
});

it('a hot video is found, its comments are paged past a failure, and its text is checked', async () => {
  // 326,000 followers pass the filter of 100,000 and more, and the 15 comments are the number of
  // articles expected after the retry.
  const video = hotVideos.update(1, { followerCount: 326_000, consultNum: 99_999, commentCnt: 15 })!;
  const page = await app.visit({ as: 'broker', address: '/pages/awemeHotList/awemeHotList' });
  await page.getByRole('menuitem', { name: '粉丝数' }).click();
  await page.getByRole('option', { name: '10万以上' }).click();
  await sees(page, '没有更多了');
  await page.getByText(video.title).first().click();

  await sees(page, '展开更多');
  await fail(page, '/kiv-hot-video/hot-comment-list.json', 1);
  await tapButton(page, '展开更多');
  await tapButton(page, '加载失败，点击重试');
  await expect.poll(() => topPage(page).locator('article').count(), { timeout: 15_000 }).toBe(15);

  await tapButton(page, '文案提取');
  await tapButton(page, 'DeepSeek提取文案');
  await page.getByLabel('文案提取结果').fill('<b>最好</b>的学区房');
  await tapButton(page, '违禁词检测');
  await tapButton(page, 'DeepSeek检测');
  await sees(page, '检测结果');
  // The typed tags must appear as text; drawn as markup, they would be absent from `innerText`.
  expect(await topPage(page).locator('.result').innerText()).toBe('<b>最好</b>的学区房');
  expect(await topPage(page).locator('.result .banned').allInnerTexts()).toEqual(['最好']);
});

it('a picture of the toolbox goes to the album', async () => {
  const page = await app.visit({ as: 'broker', address: '/pages/newMediaTools/videoBg' });
  await tapButton(page, '保存图片');
  await tapButton(page, '保存');
  await sees(page, '保存成功');
  // Checks what the phone was asked to save, not just the message on the screen.
  expect(await askedText(page, 'album')).toContain('picture');
});
