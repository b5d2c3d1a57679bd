/*
 * Plays approvers and applicants on phone-sized pages and checks each result on the page, in the
 * requests sent or in the back office's own stores. The stores are imported into the test process,
 * so a test can pick, change or remove a record directly and then see what the app makes of it. A
 * record held by a test is the live one: its status changes when the service handles a tap. Faults
 * are put in place before the tap that meets them.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { signedIn } from '../../../backoffice/testing';
import { approvals, stepIdOf, type Approval } from '../../../backoffice/world/audit/approvals';
import { subjectOf } from '../../../backoffice/world/audit/review';
import { houses, type House } from '../../../backoffice/world/house/houses';
import { topPage } from '../app';
import { delay, fail, refuse } from '../faults';
import { sees, tapThrough } from '../taps';
import { useApp } from '../useApp';

const app = useApp();

const answer = (page: Page, name: string) => page.getByRole('dialog').getByRole('button', { name, exact: true }).click();
/**
 * Takes the first approval of this kind filed by user 3, waiting (0) unless another status is
 * given. The `!` hides a missing record, which would only show as an error once its fields are
 * read.
 */
const seeded = (code: string, wanted = 0) =>
  approvals.first(({ bizType, status, applyUserId }) => bizType === code && status === wanted && applyUserId === 3)!;
/**
 * The address carries the id from `stepIdOf`, not the approval's own `bizId`. The type `audit`
 * opens the approver's view; tests that act as the applicant pass `pending`.
 */
const addressOf = (approval: Approval, type = 'audit') =>
  `/pages/approvalDetails/index?bizType=${approval.bizType}&bizId=${stepIdOf(approval)}&type=${type}`;

it('a manager passes what a broker filed, once, and pages on to reject the next; neither waits any more', async () => {
  const [house, later] = houses.find(
    ({ bizType, status, seal, serviceUserId }) => bizType === 'sell' && status === '有效' && !seal && serviceUserId === 3,
  );
  const broker = await signedIn('13800000003');
  const file = ({ houseId }: House, reason: string) => broker('/house/turn-house-to-invalid.json', { houseId, subStatus: '暂缓', reason });
  // The order of filing matters. The newest approval is on top, so the list starts with `later`,
  // then `house`, then two older rows, and `nth(1)` below opens the approval of `house`.
  await file(house!, '业主改为自住');
  await file(later!, '业主改为出租');
  const page = await app.visit({ as: 'manager', address: '/pages/workbench/index' });
  const tile = topPage(page).getByRole('button', { name: '审批中心' });
  const waiting = async () => Number(await tile.getByText(/^\d+$/).innerText());
  const before = await waiting();
  await tile.click();
  // Counts the approve requests, because the double click on the dialog's button must send only
  // one.
  let sent = 0;
  page.on('request', (request) => (sent += Number(request.url().includes('audit-approve'))));

  const rows = topPage(page).locator('.list-row');
  await rows.nth(3).waitFor();
  const [first, , , fourth] = await rows.allInnerTexts();
  await rows.nth(1).click();
  await sees(page, '备注：业主改为自住');
  await tapThrough(page, /^通过$/);
  await page.getByRole('dialog').getByRole('button', { name: '通过', exact: true }).dblclick();
  await sees(page, '审批已通过');
  expect([house!.status, sent]).toEqual(['无效', 1]);

  await tapThrough(page, '下一页', /^驳回$/);
  await page.getByPlaceholder('写点什么吧').fill('再核实一下');
  // Only the first rejection fails. The second tap on the send button must still have the typed
  // reason, which the page then shows.
  await fail(page, '/audit/audit-reject.json', 1);
  await tapThrough(page, '发送');
  await sees(page, '操作失败，请稍后重试！');
  await tapThrough(page, '发送');
  await sees(page, '驳回理由：再核实一下');

  await topPage(page).getByLabel('返回').click();
  // Row 2 was passed and row 3, reached by the button for the next page, was rejected. So the old
  // first and fourth rows must now be neighbours. The locator is resolved anew at each poll.
  await expect.poll(async () => (await rows.allInnerTexts()).slice(0, 2)).toEqual([first, fourth]);
  await topPage(page).getByLabel('返回').click();
  await expect.poll(waiting).toBe(before - 2);

  const own = await app.visit({ as: 'broker', address: '/pages/taskList/index' });
  await tapThrough(own, '已完成');
  await topPage(own)
    .locator('.list-row')
    .filter({ hasText: `转为无效 · ${house!.section}` })
    .filter({ hasText: '已通过' })
    .waitFor();
});

it('says "已删除" only of an approval that is gone', async () => {
  const filed = seeded('51');
  const page = await app.visit({ as: 'manager', address: '/pages/auditList/search' });
  await page.getByPlaceholder('搜索副标题').fill(subjectOf(filed));
  await tapThrough(page, '确定');
  // The answer is held while the approval is removed from the store. Until it arrives the page may
  // only say that it is loading; a claim that the approval is deleted would be premature.
  const release = await delay(page, '/audit/get-audit-info.json', 1);
  await tapThrough(page, '二手房 · ');
  await sees(page, '正在载入...');
  expect(await page.getByText('已删除').count()).toBe(0);
  approvals.remove(filed.progressId);
  await release();
  await sees(page, /^已删除$/);
});

it('the centre keeps its scope, and a refusal of attendance holds back attendance alone', async () => {
  const page = await app.visit({ as: 'manager', address: '/pages/auditList/index' });
  await refuse(page, '/attend/turnToAttend.json', '公司未开通考勤');
  await tapThrough(page, '审批人', '人员范围', '筛选', '城北区域');
  // Listening starts before the tap. If it started afterwards, the request could already be gone
  // and the wait would run out.
  const asked = page.waitForRequest(/au-progress/);
  await tapThrough(page, '武林店');
  expect((await asked).postDataJSON()).toEqual({
    current: '1',
    size: '10',
    status: '0',
    type: '全部',
    subType: '全部',
    rangeType: '按部门人员',
    rangeUserType: '当前',
    rangeDept: '4',
  });

  // The sign-in is written to storage only once per tab, so a reload starts from what the app
  // itself has stored, including the chosen scope.
  await page.reload();
  await sees(page, '当前/武林店');
  await page.getByRole('menuitem', { name: '待审批' }).click();
  await tapThrough(page, '已审批', '类型', /^考勤$/, '提交的请假');
  await sees(page, '公司未开通考勤');
  await page.getByRole('menuitem', { name: '考勤' }).click();
  await tapThrough(page, /^资料盘$/, '提交的查看资料盘');
  await sees(page, '申请小区：');
});

it('an applicant withdraws a new listing and edits it', async () => {
  const filed = seeded('60');
  const page = await app.visit({ as: 'broker', address: addressOf(filed, 'pending') });
  await tapThrough(page, '撤回');
  await answer(page, '撤回');
  await sees(page, '审批已撤回');
  await tapThrough(page, '编辑');
  await page.waitForURL(new RegExp(`houseEdit/index.*houseId=${filed.bizId}`));
});

it('a withdrawn contract is edited in the contract form', async () => {
  // `Object.assign` changes the stored record itself, so that user 2, the manager who opens the
  // page, counts as the applicant of the withdrawn contract.
  const filed = Object.assign(seeded('51', -2), { applyUserId: 2 });
  const page = await app.visit({ as: 'manager', address: addressOf(filed, 'pending') });
  await tapThrough(page, '编辑');
  await page.waitForURL(new RegExp(`contractEdit/index.*contractId=${filed.bizId}`));
});

it('a long batch is seen whole on a page of its own', async () => {
  const page = await app.visit({ as: 'manager', address: addressOf(seeded('91')) });
  await expect.poll(() => topPage(page).locator('.house-card').count(), { timeout: 20_000 }).toBe(10);
  await tapThrough(page, '查看全部');
  await sees(page, '批量转无效');
  // Index 11 is the twelfth card. The approval page showed only ten, so this card proves that the
  // full page goes beyond them.
  await topPage(page).locator('.house-card').nth(11).click();
  await page.waitForURL(/houseDetails\/index/);
});
