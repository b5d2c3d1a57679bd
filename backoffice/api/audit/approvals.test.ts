// @vitest-environment node
import { beforeEach, expect, test } from 'vitest';
import { businesses } from '../../../src/services/audit/businesses';
import { resetWorld } from '../../frame/table';
import { signedIn } from '../../testing';
import { approvals, stepIdOf, type Approval } from '../../world/audit/approvals';
import { approvalState } from '../../world/contract/changes';
import { contracts } from '../../world/contract/contracts';
import { custs } from '../../world/cust/custs';
import { custLogs } from '../../world/cust/logs';
import { houses } from '../../world/house/houses';
import { houseLogs } from '../../world/house/logs';
import { messages, messageSessions } from '../../world/message/messages';

beforeEach(resetWorld);

/**
 * Turns a user id into a demo phone number by padding it to four digits: 3 signs in as
 * 13800000003.
 */
const as = (userId: number) => signedIn(`1380000${String(userId).padStart(4, '0')}`);
type Caller = Awaited<ReturnType<typeof as>>;

/**
 * A status of 0 means still waiting. Applicant 3 is the broker in these tests, so the approval
 * found is one that the broker filed.
 */
const waiting = (code: string) => approvals.first(({ bizType, status, applyUserId }) => bizType === code && !status && applyUserId === 3)!;
/**
 * Reads the current step at the moment of the call. A key kept from earlier goes stale once that
 * step is passed, which the batch test uses on purpose.
 */
const keyOf = (approval: Approval) => ({ progressId: approval.progressId, curStepId: stepIdOf(approval), bizType: approval.bizType });
const approve = (call: Caller, approval: Approval) => call('/audit/audit-approve.json', keyOf(approval));
const detail = (call: Caller, approval: Approval) =>
  call('/audit/get-audit-info.json', { bizType: approval.bizType, bizId: stepIdOf(approval) });
const lastMessageTo = (userId: number) => messages.find(({ sessionId }) => messageSessions.get(sessionId)!.userId === userId).at(-1);

test('every business has an approval for each of its sides, and every one that waits can pass', async () => {
  const seeded = new Set(approvals.all().map(({ bizType }) => bizType));
  // Contract businesses have three codes to cover and the others two; codes further along the list
  // are not required.
  const current = Object.values(businesses).flatMap(({ codes, area }) => codes.split(' ').slice(0, area === '合同' ? 3 : 2));
  expect(current.filter((code) => !seeded.has(code))).toEqual([]);

  const [manager, admin] = [await as(2), await as(1)];
  // Nobody can approve everything, and calls out of turn are simply refused, so results are not
  // checked inside the loop. The admin comes twice because a step passed by user 13 can leave the
  // next one to the admin.
  for (const call of [manager, admin, await as(13), admin])
    for (const approval of approvals.find(({ status }) => !status)) await approve(call, approval);
  expect(approvals.find(({ status }) => !status).map(({ bizType }) => bizType)).toEqual([]);
});

test('a customer turns invalid only once the approval passes; a rejection frees them for the next', async () => {
  const [broker, manager] = [await as(3), await as(2)];
  const cust = custs.first(({ bizType, status, serviceUserId }) => bizType === 'buy' && status === '有效' && serviceUserId === 3)!;
  // Filed three times: the first waits, the second is refused because of it, and the third goes
  // through after the rejection.
  const file = () => broker('/cust/turn-cust-to-invalid.json', { custId: cust.custId, subStatus: '暂缓', content: '明年再看' });
  const count = async () => (await manager('/user/workbench-init.json')).data.auditCount;
  const before = await count();

  await file();
  const first = approvals.all().at(-1)!;
  expect(await count()).toBe(before + 1);
  // The message carries the id of the step, not of the approval, because the detail call looks an
  // approval up by its step.
  expect(lastMessageTo(2)).toMatchObject({ bizId: stepIdOf(first), data: { msgType: 801, bizType: '88' } });
  expect((await detail(manager, first)).data.auditData).toMatchObject({
    type: '88',
    auditCustTurnInvalid: { subStatus: '暂缓', reason: '明年再看' },
  });
  expect(await file()).toMatchObject({ code: 92 });

  await manager('/audit/audit-reject.json', { ...keyOf(first), auditResult: '再跟一次' });
  // The customer record was fetched once at the top and is read again here, so the test depends on
  // updates changing that same object.
  expect(cust.status).toBe('有效');
  expect(lastMessageTo(3)).toMatchObject({ content: expect.stringContaining('再跟一次'), data: { msgType: 803, auditStatus: -1 } });

  await file();
  await approve(manager, approvals.all().at(-1)!);
  // The count is back at its first value: the rejected and the passed approval have both left the
  // manager's list.
  expect([cust.status, await count()]).toEqual(['无效', before]);
});

test('a viewing and a contract take effect by passing, and only once', async () => {
  const manager = await as(2);
  const [look, deal] = [waiting('86'), waiting('51')];
  // Counts the entries for this viewing in the customer log and in the house log, in that order.
  const logged = () => [custLogs, houseLogs].map((logs) => logs.find(({ lookId }) => lookId === look.bizId).length);
  expect(logged()).toEqual([0, 0]);
  await approve(manager, look);
  // The second approval is refused because the status is no longer 0, and the logs stay at one
  // entry each instead of two.
  expect(await approve(manager, look)).toMatchObject({ ok: false });
  expect(logged()).toEqual([1, 1]);

  await approve(manager, deal);
  expect(approvalState('', contracts.get(deal.bizId)!).status).toBe(1);
});

test('a batch needs the store and then the head office, each in its turn', async () => {
  const [admin, manager, broker] = [await as(1), await as(2), await as(3)];
  const batch = waiting('91');
  const house = houses.get(batch.auditData.houseList![0]!.houseId)!;
  const firstStep = keyOf(batch);
  const listed = async (rangeUserType: string) =>
    (await admin('/au-progress/page.json', { status: 0, type: '房源', subType: '转为无效', rangeAuth: 0, rangeUserType })).page.records.map(
      ({ type }: { type: string }) => type,
    );

  // Business 91 still waits for the store manager, so it is missing while only the current step is
  // matched against the admin's scope. With '全部' the later head office step counts as well, and it
  // appears.
  expect([await listed('当前'), (await listed('全部')).sort()]).toEqual([['66'], ['66', '91']]);
  // The admin is an approver of this batch, but only of its second step, so the call is as much
  // out of turn as the broker's.
  for (const call of [broker, admin]) expect(await approve(call, batch)).toMatchObject({ ok: false });
  await approve(manager, batch);
  expect(house.status).toBe('有效');
  // The first step is closed with 1 while the approval as a whole stays at 0, so the house must
  // not have changed yet.
  expect((await detail(manager, batch)).data.progressInst).toMatchObject({ status: 0, auditProgressInstStepStatus: 1, canAudit: false });
  // It is the admin's turn now, yet the key still names the first step. The refusal keeps a
  // decision from landing on a step other than the one the caller had seen.
  expect(await admin('/audit/audit-approve.json', firstStep)).toMatchObject({ ok: false });
  await approve(admin, batch);
  expect(house.status).toBe('无效');
});

test('only the applicant withdraws; a new listing is then a draft among their tasks, and other stores never see it', async () => {
  const [broker, manager, stranger] = [await as(3), await as(2), await as(9)];
  const filed = waiting('60');
  // Code 80 rather than 93: the approval is found within the stranger's company, but this user may
  // not see it.
  expect(await detail(stranger, filed)).toMatchObject({ ok: false, code: 80 });
  expect(await manager('/audit/audit-revoke.json', keyOf(filed))).toMatchObject({ ok: false });

  await broker('/audit/audit-revoke.json', keyOf(filed));
  expect((await detail(broker, filed)).data.progressInst).toMatchObject({ status: -2, canRevoke: false, canEdit: true });
  // The page size is raised to 100 so that the new draft is not cut off by paging.
  expect((await broker('/pending/list-wait.json', { size: 100 })).list).toContainEqual(
    expect.objectContaining({ bizType: '21', bizId: filed.bizId }),
  );
  expect(await approve(manager, filed)).toMatchObject({ ok: false, msg: '该审批已被撤回' });
});
