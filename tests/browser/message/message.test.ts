/*
 * Follows messages, chats, notices and staff records between the app in the browser and the
 * backoffice world behind it. A test changes one side, by a tap or by a direct call such as
 * sendMessage or logHouse, and waits for the other side to show it. The message tests start from
 * openTab, which returns when the broker can be reached, and many first clear the unread state so
 * that a new dot can have one cause. Faults and delays are armed before the action they are meant
 * to hit.
 */
import { expect, it } from 'vitest';
import type { Page } from 'playwright-core';
import chatPlays from '../../../backoffice/desk/chat';
import { play } from '../../../backoffice/frame/plays';
import { leads } from '../../../backoffice/world/gain/leads';
import { houses } from '../../../backoffice/world/house/houses';
import { logHouse } from '../../../backoffice/world/house/logs';
import { messagesOf, sessionsOf } from '../../../backoffice/world/message/inbox';
import { sendMessage, storeMessage, talk } from '../../../backoffice/world/message/messages';
import { personnelFiles } from '../../../backoffice/world/staff/files';
import { staff } from '../../../backoffice/world/staff/staff';
import { fileTexts } from '../../../src/services/staff/record';
import { topPage, type Role } from '../app';
import { delay, fail, refuse } from '../faults';
import { buttonWith, field } from '../taps';
import { useApp } from '../useApp';

const app = useApp();
/**
 * Looked up again at each call, so that a poll sees the current state of the record.
 */
const broker = () => staff.get(3)!;

/**
 * Takes the first match on the top page, so a text that also stands on a page below it is not
 * mistaken for this one.
 */
const text = (page: Page, words: string | RegExp) => topPage(page).getByText(words).first();
const tap = (page: Page, name: string | RegExp) => buttonWith(page, name).click();
const tick = (page: Page, name: string | RegExp) => topPage(page).getByRole('checkbox', { name }).click();
/**
 * Dialogs can repeat a word in their title or text. The last exact match is clicked, which is
 * where the buttons and options are found.
 */
const answer = (page: Page, name: string) => page.getByRole('dialog').getByText(name, { exact: true }).last().click();
const toast = (page: Page, words: string) => page.locator('.notice-layer').getByText(words).waitFor();
const fill = (page: Page, label: string, value: string) => field(page, label).fill(value);
const visit = (as: Role, address: string) => app.visit({ as, address: `/pages/${address}` });

async function openTab() {
  const page = await visit('broker', 'message/index');
  // The broker's record gets its cid after the app has started. Tests that send messages go on
  // from here, so they must not run ahead of it.
  await expect.poll(() => broker().cid, { timeout: 20_000 }).toBeTruthy();
  await text(page, '系统消息').waitFor();
  return page;
}

it('shows what happens to a listing as a message, until it is read or switched off', async () => {
  const page = await openTab();
  // With everything read, the dot that appears later can only come from the price cut below.
  await tap(page, '全部已读');
  await page.locator('nav .dot').waitFor({ state: 'detached' });

  const house = houses.first(({ serviceUserId }) => serviceUserId === broker().userId)!;
  // Staff member 2 logs the cut on a listing that the broker serves, so the broker hears of it as
  // something done by a colleague.
  const cutPrice = (content: string) => logHouse(staff.get(2)!, house.houseId, '房源降价', JSON.stringify({ content }));
  cutPrice('降价3万');
  await page.locator('nav .dot').waitFor();
  // The name has to end in a space and 1, so the count must be exactly one: 11 would not match.
  await tap(page, /房源消息.*降价3万.* 1$/);
  await text(page, '以下是旧消息').waitFor();

  await tap(page, '提醒设置');
  // The first change of the switch is refused and must be reported. The second goes through, which
  // is checked in the broker's record and not on the switch.
  await refuse(page, '/config/message-accept-config.json', '', 1);
  const priceSwitch = topPage(page).getByRole('switch', { name: '房源改价' });
  await priceSwitch.click();
  await toast(page, '设置失败，请稍后重试');
  await priceSwitch.click();
  await expect.poll(() => broker().accepts.housePriceChange).toBe(false);
  // The setting is off by now, so this cut must bring neither a dot nor a new line: the list still
  // shows the first cut of 3万.
  cutPrice('降价4万');
  await tap(page, '返回');
  await tap(page, '返回');
  await page.locator('nav .dot').waitFor({ state: 'detached' });
  await text(page, /降价3万/).waitFor();
  expect(await topPage(page).locator('.unread').count()).toBe(0);

  // The address is plain data and must appear letter by letter, as text. The content is shown as
  // HTML: its bold element stays and its script element is dropped.
  const address = '<img src=x onerror=alert(1)>';
  sendMessage(broker(), { msgType: 1102, content: '<b>新委托</b><script>alert(1)</script>', data: { bizType: 'wantSell', address } });
  await tap(page, /访客通知.*新委托/);
  await text(page, address).waitFor();
  expect(await topPage(page).locator('.f-html').first().innerHTML()).toBe('<b>新委托</b>');
});

it.each([
  ['a session', { msgType: 303, content: '今晚维护' }],
  ['a chat', { msgType: 201, content: '今晚有空', fromId: 10 }],
])('clears the count and the dot of %s that was left before its reply', async (_, sent) => {
  const page = await openTab();
  await tap(page, '全部已读');
  await page.locator('nav .dot').waitFor({ state: 'detached' });
  sendMessage(broker(), sent);
  await page.locator('nav .dot').waitFor();

  // The reply is held back until the user has left the session again. When it arrives late, it
  // must still clear both the count and the dot.
  const release = await delay(page, '/message/list-contents.json');
  await tap(page, new RegExp(`${sent.content}.* 1$`));
  await tap(page, '返回');
  // Seeing the list again makes sure that the session was left before the reply is released.
  await text(page, '客源消息').waitFor();
  release();
  await page.locator('nav .dot').waitFor({ state: 'detached' });
  expect(await topPage(page).locator('.unread').count()).toBe(0);
});

it('holds a chat: older records, a visitor who writes, and a message that was refused', async () => {
  // More than ten messages are needed, so that there are older records to load by scrolling up.
  const chat = sessionsOf(broker()).find((session) => session.sessionType === talk && messagesOf(session).length > 10)!;
  const lead = leads.update(chat.fromId, { serviceUserIds: [broker().userId] })!;
  const page = await openTab();
  await refuse(page, '/message/send-session-message.json', '对方已停用微聊', 1);
  // The first message is both held back and refused, which leaves time to type more before the
  // refusal arrives.
  const release = await delay(page, '/message/send-session-message.json', 1);
  await tap(page, new RegExp(`^${lead.nickName}`));
  await text(page, '我和家人一起过去。').waitFor();

  await fail(page, '/message/list-contents.json', 1);
  // Scrolling to the top asks for the older records. That call fails once, so they come only after
  // the tap on retry.
  await topPage(page).locator('.top').scrollIntoViewIfNeeded();
  await tap(page, /点击重试/);
  await text(page, '你好，这套还在吗？').waitFor();

  // The visitor's words look like markup but must be shown exactly as written.
  await play(chatPlays.visitorWrites, { leadId: lead.id, content: '<b>十点</b>可以吗' });
  await text(page, '<b>十点</b>可以吗').waitFor();

  await fill(page, '对Ta发送消息', '十点见');
  await tap(page, '发送');
  // Typed while the first message is still on its way. After the refusal the lost words return in
  // front of the new ones, so the next message reads 十点见，门口等.
  await fill(page, '对Ta发送消息', '，门口等');
  release();
  await toast(page, '对方已停用微聊');
  await tap(page, '发送');
  // After sending, the list must come to rest within 1 px of scroll position 0. The absolute value
  // is taken because a list that scrolls from its lower end counts upwards in negative numbers.
  await topPage(page).locator('.own', { hasText: '十点见，门口等' }).waitFor();
  await expect
    .poll(
      () =>
        topPage(page)
          .locator('.from-below')
          .evaluate(({ scrollTop }) => Math.abs(scrollTop)),
      { timeout: 20_000 },
    )
    .toBeLessThan(1);
  expect(await field(page, '对Ta发送消息').inputValue()).toBe('');

  // The input method still underlines these letters.
  const keyboard = await page.context().newCDPSession(page);
  // The letters are not committed to the field yet. The tap has to send them all the same and
  // leave the field empty.
  await keyboard.send('Input.imeSetComposition', { text: 'ok', selectionStart: 2, selectionEnd: 2 });
  await buttonWith(page, '发送').tap();
  await topPage(page).locator('.own', { hasText: 'ok' }).waitFor();
  expect(await field(page, '对Ta发送消息').inputValue()).toBe('');
});

it('shows what came without a push while the app was away, and keeps what was typed', async () => {
  const chat = sessionsOf(broker()).find((session) => session.sessionType === talk && messagesOf(session).length > 10)!;
  const lead = leads.get(chat.fromId)!;
  const page = await openTab();
  // Plays an absence from the app: the message is stored without being pushed between the two
  // device events, so the page can learn of it only by asking when it is shown again.
  const away = async (content: string) => {
    await page.evaluate(() => window.device!.emit('hidden'));
    storeMessage(broker(), { msgType: 201, content, fromId: lead.id });
    await page.evaluate(() => window.device!.emit('shown'));
    await text(page, content).waitFor();
  };
  await away('还在吗？');
  await page.locator('nav .dot').waitFor();
  await tap(page, new RegExp(`^${lead.nickName}`));
  await text(page, '还在吗？').waitFor();
  await fill(page, '对Ta发送消息', '十点');
  // This time the chat itself is open, and fetching the new message must not touch the words in
  // the field.
  await away('能便宜吗？');
  expect(await field(page, '对Ta发送消息').inputValue()).toBe('十点');

  // A tapped notification opens another chat in the place of this one.
  sendMessage(broker(), { msgType: 201, content: '我是另一位', fromId: 18 }, 'pushTapped');
  await text(page, '我是另一位').waitFor();
  // A draft belongs to its chat: the other chat starts with an empty field, and 十点 is back when
  // the first one is opened again.
  expect(await field(page, '对Ta发送消息').inputValue()).toBe('');
  await tap(page, '返回');
  await tap(page, new RegExp(`^${lead.nickName}`));
  await text(page, '能便宜吗？').waitFor();
  expect(await field(page, '对Ta发送消息').inputValue()).toBe('十点');
});

it('brings a notice to its receivers and tells who has read it', async () => {
  // Two pages are open at once, one for the receiver and one for the sender. Neither is expected
  // to follow the other by itself everywhere, hence the reloads further down.
  const reader = await openTab();
  const page = await visit('manager', 'notice/noticeList/index');
  await tap(page, '发布公告');
  await tap(page, '发布');
  await toast(page, '请选择接收人');
  await tap(page, /^接收人/);
  await tap(page, '按岗位选择');
  await tick(page, /^管理员/);
  await tap(page, '返回');
  await tap(page, '搜索经纪人');
  await topPage(page).getByPlaceholder('搜索经纪人').fill(broker().userName);
  await tick(page, broker().userName);
  // The people of the ticked post and the broker found by search add up to three receivers, the
  // same three that later count as unread.
  await tap(page, '确定（3）');
  await fill(page, '标题', '周会改期');
  await fill(page, '请输入内容', '改到<周三>\n请 准时');
  const sent = page.waitForRequest(/release-new-notice/);
  await tap(page, '发布');
  // The line break is sent as a break tag and the space as a non-breaking one, while the angle
  // brackets go out as typed. The reader must still see them as text.
  expect((await sent).postDataJSON().content).toBe('改到<周三><br/>请&nbsp;准时');
  await text(page, '3个人未读').waitFor();

  await tap(reader, /^公告.*顾念慈/);
  await text(reader, '周会改期').waitFor();
  await tap(reader, '立即查看');
  await text(reader, '改到<周三>').waitFor();
  await fill(reader, '请输入评论内容', '准时到');
  await tap(reader, '发表');
  await topPage(reader).locator('article', { hasText: '准时到' }).waitFor();

  await page.reload();
  await text(page, '准时到').waitFor();
  await tap(page, /^接收人/);
  // One of the three has opened the notice, so the read tab counts one and names the broker.
  await text(page, '已读(1)').waitFor();
  await text(page, broker().userName).waitFor();
  await tap(page, '返回');
  await tap(page, /^删除$/);
  await answer(page, '删除');
  await toast(page, '删除成功');
  await reader.reload();
  await text(reader, '公告已被删除').waitFor();
});

it('adds a colleague with a duty scope, edits and freezes them', async () => {
  const page = await visit('admin', 'user/list');
  await tap(page, '新增人员');
  await fill(page, '姓名', '新同事');
  // The number is already taken by the broker on purpose; the checks on saving below depend on it.
  await fill(page, '电话', broker().tel);
  await tap(page, '提成方案');
  await answer(page, '新人保底提成');
  await tap(page, '岗位');
  await answer(page, '权证专员');
  await tap(page, '部门');
  await tap(page, /澄屿房产/);
  await tap(page, '职责范围');
  // One region is ticked a level further down and one after going back, so the count of 2 shows
  // that a choice outlives the change of level.
  await tap(page, '下级');
  await tick(page, '整个城北区域');
  await tap(page, '返回');
  await tick(page, '江南区域');
  await tap(page, '确定（2）');
  // Merges the groups of labels into one map from field name to label. Each field is filled with
  // its own label and a 1, as 工号 gets 工号1, so a value stored under a wrong name would show.
  const texts = Object.assign({ userNo: '工号' }, ...Object.values(fileTexts)) as Record<string, string>;
  for (const label of Object.values(texts)) await fill(page, label, `${label}1`);

  // The form reports mistakes from top to bottom: first the phone, then the fields below it.
  await fail(page, '/user/check-tel-repeat.json', 1);
  await tap(page, '保存');
  await toast(page, '手机号校验失败');
  await tap(page, '保存');
  await toast(page, `该手机号已被${broker().userName}使用`);
  await fill(page, '电话', '13912340000');
  await tap(page, '保存');
  await toast(page, '请选择入职日期');
  await tap(page, '入职日期');
  await page
    .locator('.date-sheet')
    .getByText(/^确[定认]$/)
    .click();
  await tap(page, '保存');
  await text(page, '城北区域、江南区域').waitFor();

  await tap(page, '编辑人员');
  await fill(page, '姓名', '老同事');
  await tap(page, '保存');
  await topPage(page).getByRole('heading', { name: '老同事' }).waitFor();
  await text(page, '城北区域、江南区域').waitFor();
  // Builds the expected record from the same map. It is compared after the edit, so renaming the
  // person must not have lost the other fields.
  const entered = Object.fromEntries(Object.entries(texts).map(([name, label]) => [name, `${label}1`]));
  const file = personnelFiles.get(staff.first(({ userName }) => userName === '老同事')!.userId);
  expect(file).toMatchObject({ ...entered, royaltyRateId: 2 });
  await tap(page, '更多');
  await answer(page, '冻结帐号');
  await answer(page, '确认');
  await topPage(page).locator('img[src*="freeze"]').waitFor();
});

it('pauses the leads of a broker and ends the pause', async () => {
  const page = await visit('manager', 'user/list?isAssign=1');
  await tap(page, broker().userName);
  await tap(page, '暂停线索分配');
  // Confirming the times as they are preset is refused, because the end has to be later than the
  // start.
  await answer(page, '确定');
  await toast(page, '结束时间须晚于开始时间');
  await tap(page, '暂停线索分配');
  // The last button belongs to the end. A year two ahead of the current one keeps it later than
  // the start whenever the test runs.
  await page.locator('.ends button').last().click();
  await page
    .getByRole('dialog')
    .getByText(String(new Date().getFullYear() + 2), { exact: true })
    .click();
  await page.locator('.ends', { hasText: String(new Date().getFullYear() + 2) }).waitFor();
  await answer(page, '确定');
  await text(page, /^已设置暂停/).waitFor();
  await tap(page, '继续分配');
  await page.getByRole('dialog').getByRole('button', { name: /^确/ }).click();
  await text(page, '继续分配线索').waitFor();
});

it('finds a colleague in the address book and remembers them', async () => {
  const { userId, avatarUrl } = staff.first(({ userName }) => userName === '顾念慈')!;
  // The colleague is frozen before the visit and must still be found through the departments.
  staff.update(userId, { freeze: 1 });
  const page = await visit('broker', 'addressList/index');
  await tap(page, '搜索公司人员、电话');
  await topPage(page).getByPlaceholder('搜索公司人员、电话').fill('叶南');
  await tap(page, /南\s*星/);
  await text(page, /\*{4}/).waitFor();
  await tap(page, '返回');
  await tap(page, '取消');
  // Back from the search, the address book lists the person who was just looked at.
  await text(page, '桥西店·店长').waitFor();
  // Each name appears only after the one before it was opened, so the taps must run in this order.
  for (const name of ['组织架构', '城北区域', '武林店', '顾念慈']) await tap(page, name);
  await topPage(page).locator(`img[src*="${avatarUrl}"]`).waitFor();
  await tap(page, '复制');
  await toast(page, '复制');
});
