import { colleagues, roleOf, type Staff } from '../staff/staff';

/** 0 pending, 1 passed, -1 rejected, -2 withdrawn. */
export type Status = 0 | 1 | -1 | -2;

export interface Step {
  /** One of them is enough to decide. */
  auditorIds: number[];
  status: Status;
  /** Who decided or withdrew, and when. */
  userId?: number;
  time?: string;
  reason?: string;
}

/** After the store, receipts, splits and batches also go to the head office. */
const seenTwice = new Set('52 55 58 53 56 59 91 92 93 94 95 96 97 98'.split(' '));

/** The applicant's store manager decides, or the head office. Applicants decide themselves only if there is nobody else. */
export function stepsFor(applicant: Staff, bizType: string): Step[] {
  const others = colleagues(applicant).filter((other) => other !== applicant && !other.freeze);
  const managers = others.filter((other) => roleOf(other).key === 'manager' && other.deptId === applicant.deptId);
  const admins = others.filter((other) => roleOf(other).key === 'admin');
  const first = [...managers, ...admins];
  const groups = seenTwice.has(bizType) && managers.length && admins.length ? [managers, admins] : [first.length ? first : [applicant]];
  return groups.map((group) => ({ auditorIds: group.map(({ userId }) => userId), status: 0 }));
}
