/*
 * Shows one approval and takes the decisions on it. Reading finds it by the id of a step, while
 * deciding finds it by its own id and also demands that it is still open. Approving and rejecting
 * further require the caller's turn at the step they name; withdrawing requires the applicant
 * instead.
 */
import { endpoints, must, ok, type Call } from '../../frame/endpoints';
import { approvalOfStep, approvals, stepIdOf, waitsFor } from '../../world/audit/approvals';
import { pass, reject, withdraw } from '../../world/audit/filing';
import { isKnownTo, progressFor, recordFor } from '../../world/audit/review';

const itemGone = 93;
const longestReason = 100;

function detail({ data, user }: Call, member: 'auditData' | 'pendingData') {
  const found = approvalOfStep(data.bizId);
  // An approval of another company gets the same answer as a missing one, so the reply does not
  // reveal that it exists.
  const approval = must(found?.corpId === user.corpId && found.bizType === String(data.bizType) && found, '该审批不存在或已删除', itemGone);
  must(isKnownTo(user)(approval), '你没有查看该审批的权限', 80);
  return ok({ data: { progressInst: progressFor(user, approval), [member]: recordFor(user, approval) } });
}

function running({ data, user }: Call) {
  const found = approvals.get(data.progressId);
  const approval = must(found?.corpId === user.corpId && found.bizType === String(data.bizType) && found, '该审批不存在或已删除', itemGone);
  // Only status 0 is open. A withdrawal, -2, has its own message.
  must(!approval.status, approval.status === -2 ? '该审批已被撤回' : '该审批已被处理');
  return approval;
}

function toDecide(call: Call) {
  const approval = running(call);
  // Stops a screen opened before the last step was passed from deciding the next one, even if the
  // same person approves both.
  must(stepIdOf(approval) === Number(call.data.curStepId), '该审批已被处理');
  must(waitsFor(call.user, approval), '你不是当前节点的审批人');
  return approval;
}

/** One approval, and what is done with it. */
export default endpoints({
  '/audit/get-audit-info.json': (call) => detail(call, 'auditData'),
  '/pending/get-pending-info.json': (call) => detail(call, 'pendingData'),

  '/audit/audit-approve.json': (call) => {
    pass(call.user, toDecide(call));
    return ok();
  },

  '/audit/audit-reject.json': (call) => {
    const reason = String(call.data.auditResult ?? '').trim();
    must(reason.length <= longestReason, `驳回原因不能超过${longestReason}字`);
    reject(call.user, toDecide(call), reason);
    return ok();
  },

  '/audit/audit-revoke.json': (call) => {
    const approval = running(call);
    must(approval.applyUserId === call.user.userId, '只能撤回自己提交的审批');
    withdraw(approval);
    return ok();
  },
});
