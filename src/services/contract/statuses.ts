/*
 * Turns the numeric states of contracts, receipts and splits into coloured tags. Small predicates
 * read the approval state, `reviewTag` builds on them, and the exported functions list candidate
 * tags in display order for `present` to drop those that do not apply.
 */
import type { Tag } from '@/utils/tags';
import type { ApprovalState } from './money';
import type { Contract } from './record';

const passed: Tag = { text: '已通过', tone: 'success' };

/** Of receipts and online orders. */
export const statusMap: Record<number, Tag> = {
  0: { text: '待审批', tone: 'warning' },
  1: passed,
  [-1]: { text: '已驳回', tone: 'danger' },
  [-2]: { text: '已撤回', tone: 'danger' },
  1004: { text: '已付款', tone: 'success' },
  2003: { text: '已退款', tone: 'danger' },
};

export const isPending = ({ status, auditStatus }: ApprovalState) => status === 2 && auditStatus === 0;
export const isRejected = ({ status, auditStatus }: ApprovalState) => status === 2 && auditStatus === -1;
/**
 * Either field is enough, so a record that carries just one of them still counts as passed.
 */
const hasPassed = ({ status, auditStatus }: ApprovalState) => status === 1 || auditStatus === 1;

const present = (...tags: (Tag | false | undefined)[]) => tags.filter((tag) => !!tag);

/**
 * A status without an entry reads as passed: 77 gives 已通过, and so does no status at all.
 */
export const orderStatus = (status = 1) => (statusMap[status] ?? passed).text;

/**
 * Pending needs its own branch because an `auditStatus` of 0 is falsy: `||` would move on to
 * `status` 2, which has no entry and would read as passed. That same fall-through lets a refunded
 * receipt with `auditStatus` 0 show 2003.
 */
export const receiptStatus = (receipt: ApprovalState) => orderStatus(isPending(receipt) ? 0 : receipt.auditStatus || receipt.status);

/** The conditions are independent, so a receipt may have two tags. */
export const receiptTags = ({ status = 0, auditStatus = 2 }: ApprovalState) =>
  present(
    hasPassed({ status, auditStatus }) && passed,
    status === 2 && auditStatus <= 0 && statusMap[auditStatus],
    status > 2 && statusMap[status],
  );

/**
 * A withdrawn approval (-2) gives no tag, so the callers treat it as if no approval were running.
 */
const reviewTag = (state: ApprovalState) => (isPending(state) || isRejected(state) ? statusMap[state.auditStatus!] : undefined);

export const splitTags = (state: ApprovalState) => present(hasPassed(state) && passed, reviewTag(state));

export const receivedTag = (isAll: boolean): Tag => (isAll ? { text: '已收齐', tone: 'muted' } : { text: '未收齐', tone: 'danger' });

/** If a contract does not say whether it is finished, the tag is about its commission. */
function finishTag({ finishStatus, incomeStatus }: Contract): Tag {
  if (finishStatus === 0) return { text: '未结单', tone: 'danger' };
  if (finishStatus === 1) return { text: '已结单', tone: 'warning' };
  return incomeStatus ? { text: '已结佣', tone: 'warning' } : { text: '未结佣', tone: 'danger' };
}

/**
 * A rejected contract shows the rejection alone, a pending one shows its finish state as well.
 */
export const headerTags = (contract: Contract) => present(reviewTag(contract), !isRejected(contract) && finishTag(contract));

const incomeTags: Tag[] = [
  { text: '未收齐', tone: 'open' },
  { text: '已收齐', tone: 'settled' },
];
const assignTags: Tag[] = [
  { text: '未分配', tone: 'open' },
  { text: '分配中', tone: 'warning' },
  { text: '已分配', tone: 'success' },
];
/** By `progressStatus`. */
export const progressTags: Record<0 | 1 | 2, Tag> & Record<number, Tag | undefined> = {
  0: { text: '未启动', tone: 'accent' },
  1: { text: '交易中', tone: 'warning' },
  2: { text: '已完成', tone: 'success' },
};

/**
 * Compares with undefined because 0 is a real status with its own tag.
 */
const tagOf = (tags: Record<number, Tag | undefined>, status?: number) => (status === undefined ? undefined : tags[status]);

export function cardTags(contract: Contract) {
  const { type, status, finishStatus, incomeStatus, assignStatus, progressStatus } = contract;
  const review = reviewTag(contract);
  // Finished replaces the tag about received money, but just when the contract itself has passed
  // (`status` 1).
  const money: Tag | undefined = status === 1 && finishStatus === 1 ? { text: '已结单', tone: 'success' } : tagOf(incomeTags, incomeStatus);
  return present(
    review,
    (type === 'new' || !review) && money,
    tagOf(assignTags, assignStatus),
    type === 'sell' && tagOf(progressTags, progressStatus),
  );
}
