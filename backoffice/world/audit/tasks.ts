/*
 * Builds the to-do and done lists of one user from stored listings and from approvals that are not
 * about attendance. Approvals for both lists pass through `concerning`, which selects and sorts
 * them, and then `taskOf`, which shapes the row. Nothing is kept here, so each call reads the
 * current state of the tables.
 */
import { isAttendance } from '../../../src/services/audit/businesses';
import { statusTags } from '../../../src/services/audit/record';
import { houses, type House } from '../house/houses';
import { staff, type Staff } from '../staff/staff';
import { approvals, currentStep, stepIdOf, waitsFor, type Approval } from './approvals';
import { houseTitle, subjectOf } from './review';

/** In ms: the company wants a step decided within two days. A late one stays open. */
const timeToDecide = 48 * 3_600_000;

const keysOf = ({ bizType, houseType, houseId }: Partial<House>) => ({ bizType, houseType, houseId });

/**
 * The last step that carries a time, by position in the list. With no closed step it falls back to
 * the filing time.
 */
const lastMoved = ({ steps, createTime }: Approval) => steps.filter(({ time }) => time).at(-1)?.time ?? createTime;

/**
 * Times are compared as text with the arguments swapped, so the newest comes first. On a tie the
 * higher `progressId` wins.
 */
export const latestFirst = (one: Approval, other: Approval) =>
  lastMoved(other).localeCompare(lastMoved(one)) || other.progressId - one.progressId;

function taskOf(approval: Approval, progress: string) {
  const { bizType, auditData } = approval;
  return { bizType, bizId: stepIdOf(approval), house: auditData.house && keysOf(auditData.house), title: subjectOf(approval), progress };
}

const concerning = (test: (approval: Approval) => boolean) =>
  approvals.find((approval) => !isAttendance(approval.bizType) && test(approval)).sort(latestFirst);

function openTask(user: Staff, approval: Approval) {
  // Here the user is the applicant. Only the first auditor is named, even if several could decide.
  if (!waitsFor(user, approval)) return taskOf(approval, `等待${staff.get(currentStep(approval).auditorIds[0])?.userName}审批`);
  // The two days run from the last move, not from the filing. A step reached 10 hours ago has 38
  // hours left, and one reached 50 hours ago has 0.
  const remainTime = Math.max(0, Date.parse(lastMoved(approval)) + timeToDecide - Date.now());
  return { ...taskOf(approval, '等待你在审批中心处理'), remainTime };
}

/** The user's unfinished listings, the approvals that they have asked for, and those that they must decide. */
export const openTasksOf = (user: Staff) => [
  ...houses
    .find(({ createUserId, status }) => createUserId === user.userId && status === '暂存')
    .map((house) => ({
      bizType: '21',
      bizId: house.houseId,
      house: keysOf(house),
      title: houseTitle(house),
      progress: '已暂存，请完善后提交',
    })),
  ...concerning((approval) => waitsFor(user, approval) || (!approval.status && approval.applyUserId === user.userId)).map((approval) =>
    openTask(user, approval),
  ),
];

/**
 * A step that the user closed counts even while a later step is pending, so the text may show the
 * pending tag.
 */
export const doneTasksOf = ({ userId }: Staff) =>
  concerning(({ status, applyUserId, steps }) => (!!status && applyUserId === userId) || steps.some((step) => step.userId === userId)).map(
    (approval) => taskOf(approval, `${lastMoved(approval).slice(5, 16)} ${statusTags[approval.status]!.text}`),
  );
