import { now } from '../../frame/dates';
import { table } from '../../frame/table';
import type { Staff } from '../staff/staff';
import { seedCustLogs } from './seedLogs';

/** What happened to a customer or a portal lead. */
export interface CustLog {
  id: number;
  custId?: number;
  /** Set for the entry of a lead. If the lead is linked to a customer, the customer's log shows it too. */
  portalShareUserId?: number;
  /** "跟进", "跟进-隐号拨打", "带看", "面访", "新房报备", "查看", "私信", "视频评论", "录入" …; words in it tell the kind. */
  logType: string;
  /** A text, or a record as JSON for calls. */
  content: string;
  /** Absent for entries of the system itself, and of outside users. */
  createUserId?: number;
  createTime: string;
  top?: boolean;
  /** Addresses joined by ",". */
  imgs?: string;

  /** Of a viewing, which has an entry for each home shown. */
  lookId?: number;
  /** The home that was shown, or the project of a report. */
  houseId?: number;
  /** 1 a new-house project, 2 a second-hand listing. */
  houseBizType?: 1 | 2;
  /** Of a viewing or an interview. */
  lookDate?: string;
  lookTime?: string;
  /** Photos, joined by ",". */
  lookImg?: string;
  lookVideo?: string[];
  accompanyUserName?: string;
  lookConfirm?: { createTime: string; phone: string; ip: string; network: string };
  lookRating?: { rating: number; content?: string };

  /** Of a report to a new-house project. */
  reportId?: number;

  /** Of what an outside user wrote on a channel. */
  avatar?: string;
  nickName?: string;
  comments?: { avatarUrl?: string; name?: string; time: string; content: string }[];
  videoTitle?: string;
  liveIesName?: string;
  liveStartTime?: string;
  liveEndTime?: string;
}

export const custLogs = table<CustLog>('id', seedCustLogs);

export const logCust = (user: Staff, custId: number, logType: string, content: string, more: Partial<CustLog> = {}) =>
  custLogs.add({ custId, logType, content, createUserId: user.userId, createTime: now(), ...more });
