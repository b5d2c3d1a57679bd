import { table } from '../../frame/table';
import type { Staff } from '../staff/staff';

/** A follow-up that a user must write because they saw protected data. The app asks for it until it is written. */
export interface FollowTask {
  id: number;
  userId: number;
  bizType: '房源' | '客源';
  /** The listing or the customer. */
  bizId: number;
}

export const followTasks = table<FollowTask>('id');

export const owedFollowUps = (user: Staff, bizType: unknown) =>
  followTasks.find((task) => task.userId === user.userId && task.bizType === bizType);

export function oweFollowUp({ userId }: Staff, bizType: FollowTask['bizType'], bizId: number) {
  if (!followTasks.first((task) => task.userId === userId && task.bizType === bizType && task.bizId === bizId))
    followTasks.add({ userId, bizType, bizId });
}

export function settleFollowUp(user: Staff, bizType: FollowTask['bizType'], bizId: unknown) {
  for (const task of owedFollowUps(user, bizType)) if (task.bizId === Number(bizId)) followTasks.remove(task.id);
}
