import { open } from '@/app/stack';
import type { PendingTask } from '@/services/audit/api';
import { twoDigits } from '@/utils/twoDigits';

/** A row stores the time of its deadline, because rows are removed from the document while they are off the screen. */
export type Task = PendingTask & { deadline?: number };

export const withDeadline = (task: PendingTask): Task => ({
  ...task,
  bizType: String(task.bizType),
  deadline: Number(task.remainTime) ? Date.now() + Number(task.remainTime) : undefined,
});

/** "25:01:01": the hours can be more than 24. */
export function clockText(ms: number) {
  const seconds = Math.max(0, Math.floor(ms / 1000));
  return [seconds / 3600, (seconds / 60) % 60, seconds % 60].map(twoDigits).join(':');
}

/** Leads to where the task is done. */
export function openTask({ bizType, bizId, house }: PendingTask) {
  if (bizType === '20') return;
  const listing = { bizType: house?.bizType, houseType: house?.houseType, houseId: house?.houseId };
  if (bizType === '21') open('/pages/houseEdit/index', { ...listing, from: '待办事项' });
  else if (['03', '05', '06'].includes(bizType) || Number(bizType) > 40)
    open('/pages/approvalDetails/index', { bizType, bizId, type: 'pending' }, { send: { acceptDataFromOpenerPage: [{ bizId, bizType }] } });
  else open('/pages/houseDetails/index', listing);
}
