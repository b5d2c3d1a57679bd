import { now } from '../../frame/dates';
import { table } from '../../frame/table';
import type { Staff } from './staff';

/** A time in which somebody gets no new leads, exact to the minute. */
export const pauses = table<{ userId: number; beginTime: string; endTime: string }>('userId');

export const pauseLogs = table<{ id: number; userId: number; createUserId: number; createTime: string; content: string }>('id');

/** The pause that runs or is still to come. */
export function pauseOf({ userId }: Staff) {
  const pause = pauses.get(userId);
  return pause && pause.endTime > now() ? pause : undefined;
}

/** Whether the person takes new leads. Check this before you give them one. */
export function takesLeads(person: Staff) {
  const pause = pauseOf(person);
  return !person.freeze && !person.leaveOffice && !(pause && pause.beginTime <= now());
}
