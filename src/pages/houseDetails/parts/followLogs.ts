import { readHouseLog, type HouseLog } from '@/services/house/log';
import type { FollowRecord } from '@/services/house/replies';

/** The same as its card shows it; `record` is what its editor starts from. */
export interface FollowLog extends HouseLog {
  date: string;
  time: string;
  record: FollowRecord;
}

export const readFollowLog = (record: FollowRecord): FollowLog => ({
  ...readHouseLog(record),
  date: record.dateString,
  time: record.createTimeString.replace(record.dateString, '').trim(),
  record,
});
