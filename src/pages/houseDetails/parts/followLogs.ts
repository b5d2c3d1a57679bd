import { readHouseLog, type HouseLog, type HouseLogRecord } from '@/services/house/log';

/** A recent follow-up or call as the service sends it. */
export interface FollowRecord extends HouseLogRecord {
  /** The date within `createTimeString`. */
  dateString: string;
  canEdit?: boolean;
}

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
