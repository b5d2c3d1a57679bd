// @vitest-environment node
import { afterEach, expect, it } from 'vitest';
import desk from '../../desk/message';
import { play } from '../../frame/plays';
import { resetWorld } from '../../frame/table';
import { signedIn } from '../../testing';
import { approvalOfStep, approvalsFor, latestApproval } from '../../world/audit/approvals';
import { pass } from '../../world/audit/filing';
import { codeOf } from '../../world/contract/changes';
import { contracts } from '../../world/contract/contracts';
import { custs } from '../../world/cust/custs';
import { houses } from '../../world/house/houses';
import { messages, messageSessions } from '../../world/message/messages';
import { staff } from '../../world/staff/staff';

// Messages pile up in shared tables, so they are cleared before the next test looks for its own.
afterEach(resetWorld);

const [manager, broker] = [2, 3];
/**
 * A message doesn't name its reader, so the reader is found through the session it belongs to.
 * Each message is cut down to its type and the id it is about.
 */
const heardBy = (userId: number) =>
  messages.find(({ sessionId }) => messageSessions.get(sessionId)!.userId === userId).map(({ data, bizId }) => [data.msgType, bizId]);

it('tells a colleague who is reminded, and not the writer', async () => {
  const call = await signedIn('13800000002');
  const { houseId } = houses.first(({ serviceUserId }) => serviceUserId === broker)!;
  const { custId } = custs.first(({ serviceUserId }) => serviceUserId === broker)!;
  // The writer is named along with the broker, so the test can show that the writer is left out.
  const note = { content: '业主和客户周末都有空，请尽快约一次看房', tipUserId: `${manager},${broker}` };
  await call('/house/writeFollowUp', { ...note, houseId });
  await call('/custLog/follow-cust.json', { ...note, custId });
  await call('/tip/saveTip', { ...note, bizType: '房源', bizId: houseId, tipTime: '2030-01-01 09:00' });
  // One message for each of the three calls, in the order in which they were made.
  expect(heardBy(broker)).toEqual([
    [516, houseId],
    [609, custId],
    [514, houseId],
  ]);
  expect(heardBy(manager)).toEqual([]);
});

it('announces a deal to its store only once it has passed', async () => {
  const call = await signedIn('13800000001');
  // An existing sale by the broker serves as the pattern; the new contract gets its own number and
  // no `signId`.
  const model = contracts.first(({ type, contractUserId }) => type === 'sell' && contractUserId === broker)!;
  const { contractId } = await call('/contract/add-contract.json', { ...model, contractNo: 'A1', signId: undefined });
  // Other messages may reach the manager on the way, so only type 901 is counted.
  const announced = () => heardBy(manager).filter(([msgType]) => msgType === 901);
  expect(announced()).toEqual([]);
  const approval = latestApproval(codeOf('', 'sell'), contractId)!;
  // The steps are passed one after the other, each by the first of its auditors. The announcement
  // is expected only after this loop.
  for (const { auditorIds } of approval.steps) pass(staff.get(auditorIds[0])!, approval);
  expect(announced()).toEqual([[901, contractId]]);
});

it('lets an approval message from the desk name an approval of its reader', async () => {
  await play(desk.push, { userId: manager, msgType: 801 });
  // The message just pushed is the last one in the table.
  const { bizId, data } = messages.all().at(-1)!;
  // The message's own `bizId` leads to a step of the approval, whereas the `bizId` inside its data
  // is that of the matter being approved.
  const approval = approvalOfStep(bizId)!;
  expect(approvalsFor(staff.get(manager)!)).toContain(approval);
  expect(data).toMatchObject({ bizType: approval.bizType, bizId: approval.bizId });
});

it.each([
  [522, '/house/page-for-batch-transfer-message.json'],
  [613, '/cust/page-for-batch-transfer-message.json'],
])('lets batch message %i from the desk open its list', async (msgType, path) => {
  await play(desk.push, { userId: manager, msgType });
  // The list is opened as the person who received the message, signed in by the phone number on
  // record.
  const reader = await signedIn(staff.get(manager)!.tel);
  // The list is asked for by the message's `contentId` alone, so the message has to lead to real
  // rows.
  const { page } = await reader(path, { contentId: messages.all().at(-1)!.contentId, current: 1, size: 10 });
  expect(page.records).not.toHaveLength(0);
});

it.each([
  [1102, 'tel'],
  [1403, 'pagePath'],
  [901, 'contractNo'],
])('gives message %i from the desk its %s', async (msgType, field) => {
  await play(desk.push, { userId: manager, msgType });
  // Only the presence of the field is tested, since its value is up to the desk.
  expect(messages.all().at(-1)!.data[field]).toBeTruthy();
});
