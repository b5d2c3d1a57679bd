import { colleagues, roleOf, type Staff } from '../staff/staff';

/** 0 pending, 1 passed, -1 rejected, -2 withdrawn. */
export type Status = 0 | 1 | -1 | -2;

export interface Step {
  /** Any one of them decides. */
  auditorIds: number[];
  status: Status;
  /** Who decided or withdrew, and when. */
  userId?: number;
  time?: string;
  reason?: string;
}

/** Receipts, splits and batches go to the head office after the store. */
const seenTwice = new Set('52 55 58 53 56 59 91 92 93 94 95 96 97 98'.split(' '));

/** The applicant's store manager decides, or the head office in their place. Only who has nobody above decides for themselves. */
export function stepsFor(applicant: Staff, bizType: string): Step[] {
  const others = colleagues(applicant).filter((other) => other !== applicant && !other.freeze);
  const managers = others.filter((other) => roleOf(other).key === 'manager' && other.deptId === applicant.deptId);
  const admins = others.filter((other) => roleOf(other).key === 'admin');
  const first = [...managers, ...admins];
  const groups = seenTwice.has(bizType) && managers.length && admins.length ? [managers, admins] : [first.length ? first : [applicant]];
  return groups.map((group) => ({ auditorIds: group.map(({ userId }) => userId), status: 0 }));
}
