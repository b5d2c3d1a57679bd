import { auditTitle } from '../../../src/services/audit/businesses';
import { now } from '../../frame/dates';
import { sendMessage } from '../message/messages';
import { nameOf, staff, type Staff } from '../staff/staff';
import { approvals, currentStep, stepIdOf, type Approval, type Filing } from './approvals';
import { stepsFor, type Status } from './steps';

const about = ({ bizType }: Approval) => `“${auditTitle(bizType, 'audit')}”`;

/** The `bizId` of the message is the id of the approval's step. `data` holds the id of the record. */
export function messageAbout(approval: Approval, msgType: number, content: string) {
  const { bizType, bizId, status } = approval;
  return { msgType, content, bizId: stepIdOf(approval), data: { bizType, bizId, auditStatus: status, finalPass: Number(status === 1) } };
}

export const callToDecide = (approval: Approval) =>
  messageAbout(approval, 801, `${nameOf(approval.applyUserId)}提交的${about(approval)}等待你审批`);

function tell(userIds: number[], message: ReturnType<typeof messageAbout>) {
  for (const user of staff.find(({ userId }) => userIds.includes(userId))) sendMessage(user, message);
}

const callApprovers = (approval: Approval) => tell(currentStep(approval).auditorIds, callToDecide(approval));

/** Files a change: the record stays as it is until the last step has passed. The app knows the approval by `stepIdOf` it. */
export function fileApproval(user: Staff, filing: Filing) {
  const { corpId, userId: applyUserId } = user;
  const approval = approvals.add({ ...filing, corpId, applyUserId, createTime: now(), status: 0, steps: stepsFor(user, filing.bizType) });
  callApprovers(approval);
  return approval;
}

const closeStep = (approval: Approval, status: Status, userId: number, reason?: string) =>
  Object.assign(currentStep(approval), { status, userId, time: now(), reason });

/** If the change can no longer be made, `apply` refuses and the step stays open. */
export function pass(user: Staff, approval: Approval) {
  const isLast = currentStep(approval) === approval.steps.at(-1);
  if (isLast) approval.apply?.();
  closeStep(approval, 1, user.userId);
  if (!isLast) return callApprovers(approval);
  approval.status = 1;
  tell([approval.applyUserId], messageAbout(approval, 803, `你提交的${about(approval)}已通过`));
}

export function reject(user: Staff, approval: Approval, reason: string) {
  closeStep(approval, -1, user.userId, reason);
  approval.status = -1;
  approval.release?.();
  const content = `你提交的${about(approval)}被${user.userName}驳回${reason && `：${reason}`}`;
  tell([approval.applyUserId], messageAbout(approval, 803, content));
}

export function withdraw(approval: Approval) {
  const { auditorIds } = closeStep(approval, -2, approval.applyUserId);
  approval.status = -2;
  approval.release?.();
  tell(auditorIds, messageAbout(approval, 802, `${nameOf(approval.applyUserId)}撤回了${about(approval)}`));
}
