import type { LoggedCall } from '@/services/house/log';
import { roomsOf } from '@/services/house/struct';
import { stageOf, type ReportFacts } from '@/services/newHouse/report';
import type { Id } from '@/utils/api';
import type { ApiReply } from '@/utils/request';

export interface LogComment {
  avatarUrl?: string;
  name?: string;
  time?: string;
  content?: string;
}

export interface ViewedHouse {
  houseId?: number;
  room?: number;
  hall?: number;
  area?: number;
  floor?: number;
  totalFloor?: number;
  section?: string;
  status?: string;
  price?: number | string;
  priceUnit?: string;
  bizType?: string;
  seal?: boolean;
  houseImg?: string;
  imgUrl?: string;
  /** Added here: layout, area and floor in a line. */
  huxing?: string;
}

/** An entry of the log of a customer or a portal lead, as the service sends it. */
export interface CustLogRecord {
  /** Of a viewing: the id of the viewed house within it. */
  id?: Id;
  logType?: string;
  bizType?: string;
  /** JSON for a call through a privacy number. */
  content?: string;
  top?: boolean;
  canDelete?: boolean;
  createTimeString?: string;
  dateString?: string;
  visitTime?: string;
  /** Absent when the system wrote it. */
  createUserId?: Id;
  createUser?: { userName?: string; avatarUrl?: string; stars?: number };
  createUserName?: string;
  custName?: string;
  reportUserAvatarUrl?: string;
  /** Of the outside user of a channel. */
  avatar?: string;
  nickName?: string;
  comments?: LogComment[];
  videoTitle?: string;
  liveIesName?: string;
  liveStartTime?: string;
  liveEndTime?: string;
  house?: ViewedHouse;
  /** 1 a new-house project, 2 a second-hand listing. */
  houseBizType?: number;
  houseNew?: { houseId?: number; img?: string; section?: string };
  lookDate?: string;
  lookTime?: string;
  accompanyUserName?: string;
  lookVideo?: string[];
  /** Photos of a viewing or an interview, joined by ",". */
  lookImg?: string;
  /** Pictures of a follow-up, joined by ",". */
  imgs?: string;
  lookConfirm?: { createTime?: string; phone?: string; ip?: string; network?: string };
  lookRating?: { rating?: number; content?: string };
  houseNewReport?: ReportFacts;
}

/** An entry as it is drawn. */
export interface CustLog extends CustLogRecord {
  logType: string;
  /** The time of day. */
  timeString?: string;
  audio?: Partial<LoggedCall>;
  tempLogType?: '跟进' | '私信' | '带看';
  /** The stage of a report. */
  statusStr?: string;
  imgList?: string[];
}

/** A page of entries comes in one of three forms. */
export type LogReply = ApiReply<CustLogRecord[] | { records?: CustLogRecord[] }> & { page?: { records?: CustLogRecord[] } };

export const logRecordsOf = ({ data, page }: LogReply) =>
  Array.isArray(data) ? (page?.records ?? data) : (data?.records ?? page?.records);

export const outsiderAvatar = '/static/default/dynamic-default-user-avatar.png';

const channelTypes = ['直播评论', '视频评论', '私信', '直播留资', '私信留资', '微信小店私信', '微信视频号私信'];

/** An outside user wrote the entry, on one of the channels that bring leads. */
export const fromDy = ({ logType }: CustLog) => channelTypes.includes(logType);

const huxingOf = ({ room, hall, area, floor, totalFloor }: ViewedHouse) =>
  [roomsOf({ room, hall }), `${area || '-'}㎡`, `${floor || '-'}/${totalFloor || '-'}层`].filter(Boolean).join(' · ');

function readCall(log: CustLog) {
  try {
    log.audio = { ...JSON.parse(log.content || '{}') };
  } catch (error) {
    console.warn('客源动态', log.id, error);
    log.content = '该动态内容无法读取';
  }
}

/**
 * Prepares a record to be drawn, and changes the record itself. If it cannot be read, its text says so, and the other records are
 * still shown.
 */
export function handleDynamicLog(record: CustLogRecord): CustLog {
  const log: CustLog = Object.assign(record, { logType: record.logType ?? '' });
  const { logType, createTimeString, dateString = '', houseNewReport, house } = log;

  if (createTimeString) log.timeString = createTimeString.replace(dateString, '').trim();
  if (logType.includes('隐号拨打')) readCall(log);
  else if (logType.includes('跟进')) log.tempLogType = '跟进';
  if (logType.includes('私信')) log.tempLogType = '私信';
  if (houseNewReport) log.statusStr = stageOf(houseNewReport)?.text;
  if (logType.includes('带看') && house) {
    log.tempLogType = '带看';
    house.huxing = huxingOf(house);
  }
  log.imgList = (log.imgs || log.lookImg || undefined)?.split(',');
  return log;
}

/** The few newest entries that a detail page shows. */
export const recentOf = (records: CustLogRecord[] = []) => records.slice(0, 5).map(handleDynamicLog);
