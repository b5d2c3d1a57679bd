import dayjs from 'dayjs';
import { timeFormat } from '../../frame/dates';
import { staff } from '../staff/staff';
import type { Approval, Filing } from './approvals';
import { stepsFor, type Status } from './steps';

/** An approval that was filed before the world began. */
export interface Seeded extends Filing {
  applyUserId: number;
  createTime: string;
  status?: Status;
  reason?: string;
}

/** Adds the steps. Those that its status says are done were closed soon after the filing. */
export function withSteps({ status = 0, reason = '资料不全，请补充后重新提交', ...filed }: Seeded, index: number): Approval {
  const applicant = staff.get(filed.applyUserId)!;
  const steps = stepsFor(applicant, filed.bizType);
  const pause = Math.min(40 * 60, dayjs().diff(filed.createTime, 'second') / 3);
  for (const [position, step] of steps.slice(0, status === 1 ? undefined : Number(status < 0)).entries()) {
    const time = dayjs(filed.createTime).add(pause * (position + 1), 'second');
    const userId = status === -2 ? applicant.userId : step.auditorIds[0];
    Object.assign(step, { status, userId, time: time.format(timeFormat), reason: status === -1 ? reason : undefined });
  }
  return { ...filed, progressId: index + 1, corpId: applicant.corpId, status, steps };
}
