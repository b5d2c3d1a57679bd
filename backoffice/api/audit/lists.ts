/*
 * Lists approvals page by page, along with the user's open and finished tasks. A page starts from
 * the approvals known to the user, which are narrowed by the query, sorted with the latest first
 * and cut to size; only the remaining records become rows. The scope filter looks at the approvers
 * of certain steps, not at the applicant, and the status asked for decides which steps those are.
 */
import { businessOf, isAttendance } from '../../../src/services/audit/businesses';
import { endpoints, ok, type Fields } from '../../frame/endpoints';
import { pageOf } from '../../frame/paging';
import { textOf } from '../../frame/query';
import { approvals, currentStep, stepIdOf, type Approval } from '../../world/audit/approvals';
import { isKnownTo, subjectOf } from '../../world/audit/review';
import { doneTasksOf, latestFirst, openTasksOf } from '../../world/audit/tasks';
import { peopleWithin } from '../../world/staff/scopes';
import { staff, type Staff } from '../../world/staff/staff';

function rowOf(approval: Approval) {
  const { bizType: type, bizId, status, applyUserId } = approval;
  const { userName, avatarUrl } = staff.get(applyUserId) ?? {};
  const what = isAttendance(type) ? (type === '01' ? '外出' : '请假') : businessOf(type, 'audit')?.title;
  return {
    type,
    status,
    curStepId: stepIdOf(approval),
    title: `${userName}提交的${what}`,
    content: subjectOf(approval),
    applyUserAvatar: avatarUrl,
    dataId: isAttendance(type) ? bizId : undefined,
  };
}

/** The steps whose approvers must be within the scope: the closed ones, the one that waits, or all that are still open. */
function stepsAsked(approval: Approval, { status, rangeUserType }: Fields) {
  // Any status other than 0 asks for closed steps. With 0, a finished approval gives no steps and
  // so drops out of the list, whatever the scope.
  if (Number(status)) return approval.steps.filter((step) => step.status);
  if (approval.status) return [];
  return rangeUserType === '全部' ? approval.steps.filter((step) => !step.status) : [currentStep(approval)];
}

function filterOf(user: Staff, query: Fields) {
  const { searchString, type = '全部', subType = '全部' } = query;
  // A search text takes the place of the other filters; the caller has already limited the list to
  // approvals known to the user.
  if (searchString) return (approval: Approval) => subjectOf(approval).includes(textOf(searchString));
  const people = peopleWithin(user, { type: query.rangeType, auth: query.rangeAuth ?? 0, deptList: query.rangeDept });
  return (approval: Approval) => {
    const { area, operation } = businessOf(approval.bizType, 'audit') ?? {};
    // Without a limited set of people any approver will do, but there must be at least one, which
    // is why an empty list of steps excludes the approval.
    const approvers = stepsAsked(approval, query).flatMap(({ auditorIds }) => auditorIds);
    return (
      ['全部', area].includes(textOf(type)) &&
      ['全部', operation].includes(textOf(subType)) &&
      approvers.some((userId) => people?.has(userId) ?? true)
    );
  };
}

export default endpoints({
  '/au-progress/page.json': ({ data, user }) => {
    const page = pageOf(approvals.find(isKnownTo(user)).filter(filterOf(user, data)).sort(latestFirst), data);
    return ok({ page: { ...page, records: page.records.map(rowOf) } });
  },

  '/pending/list-wait.json': ({ data, user }) => ok({ list: pageOf(openTasksOf(user), data).records }),
  '/pending/list-complete.json': ({ data, user }) => ok({ list: pageOf(doneTasksOf(user), data).records }),
});
