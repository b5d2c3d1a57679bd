import { readHouseLog, type HouseLog } from '@/services/house/log';
import type { FollowRecord } from '@/services/house/replies';

/** A follow-up as its card shows it; `record` is the original for the editor. */
export interface FollowLog extends HouseLog {
  date: string;
  time: string;
  record: FollowRecord;
}

export function readFollowLog(record: FollowRecord): FollowLog {
  const { dateString = '', createTimeString = '' } = record;
  return { ...readHouseLog(record), date: dateString, time: createTimeString.replace(dateString, '').trim(), record };
}
