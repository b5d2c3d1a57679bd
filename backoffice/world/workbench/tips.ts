import { table } from '../../frame/table';
import type { Staff } from '../staff/staff';

/** A reminder, for one person. */
export interface Tip {
  id: number;
  /** Who is reminded. */
  userId: number;
  /** Who wrote it. */
  tipUserName: string;
  content: string;
  /** "2026-03-09 14:05". */
  tipTime: string;
  bizType: '房源' | '客源';
  /** The listing or the customer. */
  bizId: number;
  /** 0 may be deleted. */
  status: number;
}

export const tips = table<Tip>('id');

export const remind = (from: Staff, userIds: number[], tip: Pick<Tip, 'content' | 'tipTime' | 'bizType' | 'bizId'>) =>
  userIds.forEach((userId) => tips.add({ ...tip, userId, tipUserName: from.userName, status: 0 }));
