import type { Id } from '@/utils/api';
import type { Dept } from './deptWalk';

/** Whose records or figures are shown: those of a department with all departments below it, or of one person. */
export interface StaffRange {
  id: Id;
  name?: string;
  type: 'dept' | 'user';
  /** The department's level; a person has none. */
  deptType?: number | null;
}

export const deptRange = ({ deptId, deptName, level }: Dept): StaffRange => ({ id: deptId, name: deptName, type: 'dept', deptType: level });

export const userRange = ({ userId, userName }: { userId: Id; userName?: string }): StaffRange => ({
  id: userId,
  name: userName,
  type: 'user',
  deptType: null,
});
