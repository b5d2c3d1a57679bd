/*
 * Exercises the customer detail page and the pages opened from it: follow-ups, contacts, partners,
 * transfers, edits and visit charts. Each test adds its own customers to the back office's store
 * or picks a seeded record, opens the page as a role and checks the screen against the live
 * record. Pages stack up in the document, so most lookups name the route they expect on top.
 * Several tests make an answer fail or arrive late, to show that a retry neither loses nor doubles
 * anything.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { addCust, custs, type Cust } from '../../../backoffice/world/cust/custs';
import { custLogs, logCust } from '../../../backoffice/world/cust/logs';
import { leads } from '../../../backoffice/world/gain/leads';
import { houses } from '../../../backoffice/world/house/houses';
import { logHouse } from '../../../backoffice/world/house/logs';
import { messages } from '../../../backoffice/world/message/messages';
import { staff } from '../../../backoffice/world/staff/staff';
import { topPage, type Role } from '../app';
import { delay, fail, refuse } from '../faults';
import { doubleTap, sees, tapButton } from '../taps';
import { useApp } from '../useApp';

const app = useApp();
/**
 * The staff ids behind the roles of the same name. The store needs the id, while `visit` needs the
 * role.
 */
const [manager, broker] = [2, 3];

/**
 * Adds a public buyer with a budget of 200 to 300 in the name of this staff member. `fields` is
 * spread last and so overrides any default. The tests keep the returned record and read the app's
 * changes from it.
 */
const entered = (userId: number, fields: Partial<Cust> = {}) =>
  addCust(staff.get(userId)!, {
    custName: '林先生',
    bizType: 'buy',
    openType: '公客',
    priceBegin: 200,
    priceEnd: 300,
    reason: '改善',
    contacts: [{ id: 1, custName: '林先生', tel: '13512340001', wechat: 'lin_home' }],
    ...fields,
  });

/**
 * `before` runs ahead of the first page load, which is the only way to let a fault meet the calls
 * made while the page opens.
 */
const visit = (as: Role, { custId }: Pick<Cust, 'custId'>, before?: (page: Page) => Promise<unknown>) =>
  app.visit({ as, address: `/pages/custDetails/index?custId=${custId}`, before });

/**
 * Covered pages stay in the document and are left out here. The route is matched by its end, so
 * "news" is enough for a longer path.
 */
const at = (page: Page, route: string) => page.locator(`.page:not(.covered)[data-route$="${route}"]`);
const detail = (page: Page) => at(page, 'custDetails/index');

async function fromMenu(page: Page, entry: string) {
  await detail(page).getByRole('button', { name: '更多' }).click();
  await tapButton(page, entry);
}

async function pickBroker(page: Page, userName: string) {
  await at(page, 'searchAgent').getByRole('searchbox').or(at(page, 'searchAgent').getByRole('textbox')).fill(userName);
  await at(page, 'searchAgent').getByText(userName).first().click();
}

it('a free customer is seen after a follow-up, written once even if the contacts fail, and then taken', async () => {
  const cust = entered(manager, { openType: '抢客' });
  const page = await visit('broker', cust);
  await tapButton(page, '获取');
  // Two characters are too few, as the message asks for more than six. The next text has eight and
  // is accepted.
  await page.getByPlaceholder('请输入跟进内容').fill('联系');
  await tapButton(page, '保存');
  await sees(page, '跟进内容需大于6个汉字');
  await page.getByPlaceholder('请输入跟进内容').fill('准备电话联系客户');
  // The follow-up is written, but the contacts that should come after it are refused once. The
  // second save must fetch the contacts without writing the follow-up again, so exactly one entry
  // is expected in the log.
  await refuse(page, '/cust/list-cust-contact.json', '服务繁忙', 1);
  await tapButton(page, '保存');
  await sees(page, '服务繁忙');
  await tapButton(page, '保存');
  await detail(page).waitFor();
  await sees(page, 'lin_home');
  expect(custLogs.find(({ custId, logType }) => custId === cust.custId && logType === '跟进')).toHaveLength(1);

  await tapButton(page, '获取客源');
  await tapButton(page, '转为私客');
  await tapButton(page, '确认');
  await sees(page, '获取了客源，转为私客');
  await tapButton(page, '查看');
  await tapButton(page, '查看真实号码');
  await sees(page, '13512340001');
  await tapButton(page, '立即呼叫');
  await sees(page, 's后重试');
  await tapButton(page, '关闭');

  await detail(page).getByRole('button', { name: '更多' }).click();
  await sees(page, '合作人');
  // The partner entry is awaited first, which proves that the menu is open. In a closed menu the
  // count would be 0 for a manager as well.
  expect(await page.getByText('删除客源').count(), 'a broker may not delete').toBe(0);
  // Where there are no partners yet, the service may refuse to list them.
  await refuse(page, '/cust/list-partners.json', '暂无合作人', 1);
  await tapButton(page, '合作人');
  await tapButton(page, '搜索人员');
  await pickBroker(page, staff.get(manager)!.userName);
  await tapButton(page, '添加合作人');
  // One partner has been picked and a further row added but left empty. The save must stop at the
  // empty row; once that is deleted, the picked partner alone is stored.
  await at(page, 'partnerEdit/index').getByRole('button', { name: '保存' }).click();
  await sees(page, '请选择合作人');
  await tapButton(page, '删除');
  await tapButton(page, '保存');
  await detail(page).getByText('合作人', { exact: true }).waitFor();
  expect(cust).toMatchObject({ serviceUserId: broker, partnerUserIds: [manager] });

  // A save replaces all partners, so those that are known must still be there after a refusal.
  await refuse(page, '/cust/list-partners.json', '系统繁忙', 1);
  await detail(page).getByRole('button', { name: '更多' }).click();
  await tapButton(page, '合作人');
  await at(page, 'partnerEdit/index')
    .getByRole('button', { name: staff.get(manager)!.userName })
    .waitFor();
});

it("a look at a colleague's customer is paid by a follow-up, which is asked for until it is written", async () => {
  const cust = entered(manager, { bizType: 'findRent' });
  const page = await visit('broker', cust);
  await tapButton(page, '查看');
  await sees(page, '13512340001');
  await tapButton(page, '关闭');
  // Going back without writing does not get round the follow-up: a page with the open tasks
  // appears, and only text entered there leads back to the customer.
  await at(page, 'follow/follow').getByRole('button', { name: '返回' }).click();
  await sees(page, '你有 1 个客源查看电话后未写跟进');
  await at(page, 'editFollowTask/index').getByPlaceholder('请输入跟进内容').fill('客户周末方便看房');
  await tapButton(page, '确定');
  await detail(page).getByText('客户周末方便看房').waitFor();

  await detail(page).getByRole('article').getByRole('button', { name: '编辑' }).click();
  await at(page, 'follow/follow').getByPlaceholder('请输入跟进内容').fill('客户改到周日看房');
  await tapButton(page, '保存');
  await detail(page).getByText('客户改到周日看房').waitFor();

  // Changes the level in the store while the page is open. The next look at the number must be
  // refused by the new rule, although the same user saw it a moment ago.
  custs.update(cust.custId, { level: 'A类' });
  await tapButton(page, '查看');
  await sees(page, '本客源仅维护人可见，请联系');
});

it('a manager changes needs, remark, log, people and validity, and deletes a customer', async () => {
  const cust = entered(broker, { openType: '私客' });
  logCust(staff.get(broker)!, cust.custId, '跟进', '首付已经备好');
  const page = await visit('manager', cust);

  // The form's first load fails. The next tap on the save button has to load the form rather than
  // store an empty one, and the price fields can be filled after it.
  await fail(page, '/cust/get-cust-for-edit.json', 1);
  await tapButton(page, '编辑');
  await sees(page, '初始化失败');
  await tapButton(page, '保存');
  // The lower bound is still 200 from `entered`, so 150 makes the range run backwards and the save
  // is refused. Clearing the lower bound leaves "up to 150", which is valid.
  await page.getByPlaceholder('最高总价').fill('150');
  await tapButton(page, '保存');
  await sees(page, '最低总价不能大于最高总价');
  await page.getByPlaceholder('最低总价').fill('');
  for (const [placeholder, bound] of Object.entries({ 最小面积: '70', 最大面积: '110', 最低楼层: '2', 最高楼层: '9' }))
    await page.getByPlaceholder(placeholder).fill(bound);
  await topPage(page).getByText('自定义字段').click();
  await page.getByLabel('职业').fill('教师');
  await tapButton(page, '确定');
  await at(page, 'editInfo/editInfo').getByRole('button', { name: '保存' }).click();
  await detail(page).getByText('150万以下').waitFor();
  // The cleared price must be gone from the record, not stored as 0. The reason was not touched in
  // the form and must survive the save.
  const needs = { priceBegin: undefined, priceEnd: 150, areaBegin: 70, areaEnd: 110, floorBegin: 2, floorEnd: 9 };
  expect(cust).toMatchObject({ ...needs, reason: '改善', customFields: [{ value: '教师' }] });

  await tapButton(page, '添加备注');
  await page.getByPlaceholder('请填写备注内容').fill('只看次新房');
  await tapButton(page, '确认');
  await detail(page).getByRole('button', { name: '修改' }).waitFor();

  await detail(page).getByRole('button', { name: '查看全部' }).first().click();
  const followUp = at(page, 'news').getByText('首付已经备好');
  await followUp.waitFor();
  // Holds the log that is loaded again after pinning. The entry must stay visible meanwhile, and
  // the pinned mark appears only once the new log has arrived.
  const release = await delay(page, '/custLog/list-recently-log.json');
  await at(page, 'news').getByRole('button', { name: '置顶' }).click();
  await sees(page, '置顶成功');
  expect(await followUp.count(), 'shown while the log is loaded again').toBe(1);
  release();
  await at(page, 'news').getByText('已置顶').waitFor();
  await page.getByRole('tab', { name: '跟进' }).click();
  await at(page, 'news').getByRole('button', { name: '删除' }).click();
  await sees(page, '暂无跟进');
  await at(page, 'news').getByRole('button', { name: '返回' }).click();
  // The detail page shows the same entry below the log page. It has to drop it too after the
  // deletion, not keep its earlier copy.
  await detail(page).getByText('首付已经备好').waitFor({ state: 'detached' });

  await fromMenu(page, '转移客源');
  // The broker already has this customer, so the transfer is refused and the search page stays
  // open for another choice.
  await pickBroker(page, staff.get(broker)!.userName);
  await sees(page, '不能将客源转移给自己');
  await pickBroker(page, staff.get(manager)!.userName);
  await tapButton(page, '确认');
  await detail(page).getByText('将客源转移给').waitFor();
  expect(messages.all().at(-1)).toMatchObject({ bizId: cust.custId, data: { msgType: 612 } });

  await tapButton(page, '变更人员');
  // A person cannot be picked before the kind of change is chosen. After the choice the row's
  // label names that kind, and so the test looks for a different text.
  await at(page, 'changePerson').getByText('新人员').click();
  await sees(page, '请选择变更类型');
  await at(page, 'changePerson').getByText('选择').first().click();
  await page.getByRole('dialog').getByText('录入人').click();
  await at(page, 'changePerson').getByText('新录入人').click();
  await at(page, 'searchAgent').getByText(staff.get(manager)!.userName).click();
  await tapButton(page, '保存');
  await detail(page).getByText('将录入人变更为').waitFor();

  await fromMenu(page, '转为公客');
  await tapButton(page, '确认');
  // Polled, because the tap returns before the service has changed the record.
  await expect.poll(() => cust.openType).toBe('公客');

  await fromMenu(page, '转为无效');
  await page.getByPlaceholder('备注', { exact: true }).fill('已在别处买房');
  await at(page, 'turnInvalid').getByText('请选择').click();
  await page.getByText('外成交').click();
  await tapButton(page, '保存');
  await tapButton(page, '提交审批');
  // A second request must be met by the notice that one is already waiting. The customer stays
  // valid all the while, since asking for approval changes nothing yet.
  await fromMenu(page, '转为无效');
  await sees(page, '已有待审批');
  await tapButton(page, '确认');
  expect(cust.status).toBe('有效');

  const other = entered(broker);
  const second = await visit('manager', other);
  await fromMenu(second, '删除客源');
  await second.getByRole('dialog').getByRole('button', { name: '删除', exact: true }).click();
  await expect.poll(() => custs.get(other.custId)).toBeUndefined();
  await sees(await visit('manager', other), '客源已删除');
});

it('a page has its own customer back after the page of another, and loads again after a failure', async () => {
  const [first, second] = [entered(broker), entered(broker, { custName: '何女士' })];
  const { houseId, section } = houses.first(
    ({ corpId, status, seal, section }) => corpId === 1 && status === '有效' && !seal && !!section,
  )!;
  // These two entries build the path of the test: the first customer's log leads to the listing,
  // and the listing's log leads to the second customer. The detail page is thus opened twice, for
  // different customers.
  logCust(staff.get(broker)!, first.custId, '带看', '客户满意', { houseId, houseBizType: 2 });
  logHouse(staff.get(broker)!, houseId, '带看', '再看一次', { custId: second.custId, custName: second.custName });

  const page = await visit('broker', first, (page) => fail(page, '/cust/get-cust-by-id.json', 1));
  await tapButton(page, '重新加载');
  await detail(page).getByRole('article').getByText(section).click();
  await page.getByText('点击查看带看动态').click();
  await at(page, 'dynamicList/index').getByText('何女士').first().click();
  await detail(page).getByRole('button', { name: '何女士' }).waitFor();
  // Goes back in the reverse order of opening. Each page must be on top in its turn, until the
  // first customer's page shows again.
  for (const route of ['custDetails/index', 'dynamicList/index', 'houseDetails/index'])
    await at(page, route).getByRole('button', { name: '返回' }).click();

  await fromMenu(page, '收藏客源');
  await sees(page, '收藏客源成功');
  await tapButton(page, '查看');
  await page.getByRole('dialog').getByText('林先生').waitFor();
  // The menu must act on the customer now on screen. If the page still held the one opened last,
  // the second customer would be collected instead.
  expect([first.collectedBy, second.collectedBy]).toEqual([[broker], []]);
});

it('the quick positions lead to the visits, which are charted', async () => {
  const lead = leads.first(({ custId, houseTimes }) => !!custId && houseTimes > 3)!;
  const page = await visit('admin', { custId: lead.custId! });
  await detail(page).getByRole('img', { name: /室 \d/ }).waitFor();
  // At the very end of the page the last section may be too short to reach the top, yet its tab
  // must be the selected one.
  await detail(page)
    .locator('.page-body')
    .evaluate((body) => body.scrollTo({ top: body.scrollHeight }));
  await page.getByRole('tab', { name: '相关人', selected: true }).waitFor();
  await page.getByRole('tab', { name: '最近' }).click();
  const heading = detail(page).getByRole('heading', { name: '最近' });
  // The heading has to come to rest between 30 and 90 pixels from the top, just under the tabs. It
  // is polled because scrolling takes time.
  await expect.poll(async () => Math.abs((await heading.boundingBox())!.y - 60)).toBeLessThan(30);

  await tapButton(page, '查看全部');
  await page.getByRole('tab', { name: '图表分析' }).click();
  await sees(page, '常访问小区Top5');
  await at(page, 'visitor')
    .getByRole('img', { name: /㎡.* \d/ })
    .waitFor();
});

it('a double tap on "删除" deletes one follow-up; two taps at leisure delete two', async () => {
  const cust = entered(manager);
  for (const content of ['电话联系', '带看约好', '价格谈妥', '准备签约', '已付定金'])
    logCust(staff.get(manager)!, cust.custId, '跟进', content);
  const left = () => custLogs.find(({ custId, logType }) => custId === cust.custId && logType === '跟进').map(({ content }) => content);
  const page = await visit('manager', cust);
  await detail(page).getByRole('button', { name: '查看全部' }).first().click();
  // The position is read once and the taps go to the place, not to a button. After a deletion the
  // next entry moves up, and its own delete button lies under the same finger.
  const { x, y } = (await at(page, 'news').getByRole('button', { name: '删除' }).first().boundingBox())!;
  const place = { x: x + 10, y: y + 10 };
  await doubleTap(page, place, () => expect.poll(left).toHaveLength(4));
  // A second deletion that is merely slow would show within this second. The pause also sets the
  // next tap apart from the double tap, so that it counts as a new one.
  await page.waitForTimeout(1000);
  expect(left()).toHaveLength(4);
  await page.touchscreen.tap(place.x, place.y);
  // The newest entry is on top, so the two deletions take the last two written and leave the first
  // three in order.
  await expect.poll(left).toEqual(['电话联系', '带看约好', '价格谈妥']);
});
