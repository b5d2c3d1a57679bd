import { now } from '../../frame/dates';
import { table } from '../../frame/table';
import type { Recording } from '../call/recordings';
import { tellOfHouse } from '../message/houseNews';
import { withViewings, type LookProof } from '../look/seedProofs';
import { houses } from './houses';
import { seedHouseLogs } from './seedLogs';
import type { Staff } from '../staff/staff';

/** What happened to a listing: follow-ups, viewings, changes. */
export interface HouseLog extends LookProof {
  id: number;
  houseId: number;
  /** "跟进", "带看", "空看", "分享", "查看业主", "房源降价", "挂牌" …; words in it tell the kind. */
  logType: string;
  /** A text, or a record as JSON for calls, price changes, returned keys and corrections. */
  content: string;
  /** Absent for entries of the system itself. */
  userId?: number;
  userName?: string;
  createTime: string;
  /** Addresses joined by ",". */
  imgs?: string;
  houseLogTop?: boolean;
  /** Of a viewing. */
  lookId?: number;
  /** Of a viewing or an interview. */
  lookDate?: string;
  lookTime?: string;
  /** Photos, joined by ",". */
  lookImg?: string;
  lookVideo?: string[];
  accompanyUserName?: string;
  custId?: number;
  custName?: string;
  /** What the customer looks for. */
  remark?: string;
  /** The recording of a price change. */
  recording?: Recording;
  /** The recording of any other change, and what was noted with it. */
  extData?: { recording?: Recording; remark?: string };
}

export const houseLogs = table<HouseLog>('id', () => withViewings(seedHouseLogs(houses.all())));

export function logHouse(user: Staff, houseId: number, logType: string, content: string, more: Partial<HouseLog> = {}) {
  const log = houseLogs.add({ houseId, logType, content, userId: user.userId, userName: user.userName, createTime: now(), ...more });
  const house = houses.get(houseId);
  if (house) tellOfHouse(house, log);
  return log;
}
