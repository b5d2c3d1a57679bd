import type { Paging } from '@/composables/pagedList';
import { form, type Id } from '@/utils/api';
import type { ApiReply } from '@/utils/request';

export interface FollowCondition {
  beginTime: string;
  endTime: string;
  logType: string;
  searchStr?: string;
  /** "小区" or "跟进". */
  searchType?: string;
  houseRangeType?: string;
  /** A level, if the type is "按管理权限". */
  houseRangeAuth?: Id | Id[];
  /** Departments or a person, for the other types. */
  houseRangeUser?: Id | Id[];
  scope?: { value: Id[] };
}

export type FollowQuery = FollowCondition & Paging & { bizType: string };

export interface HouseFollowLog {
  houseId: number;
  logType?: string;
  /** The format of `content` depends on it. */
  logSubType?: string;
  content?: string;
  section?: string;
  address?: string;
  room?: number;
  hall?: number;
  area?: number;
  floor?: number;
  totalFloor?: number;
  price?: number;
  priceUnit?: string;
  bizType?: string;
}

export interface CustFollowLog {
  custId: number;
  type?: string;
  /** The format of `content` depends on it. */
  logType?: string;
  content?: string;
  custName?: string;
  remark?: string;
}

/** What colleagues have written about the company's listings and customers. */
export const followLogApi = {
  listHouseLogs: form<ApiReply<HouseFollowLog[]>, FollowQuery>('/house/list-house-log-by-conditions.json'),
  listCustLogs: form<
    ApiReply<CustFollowLog[]>,
    FollowQuery & { type: string; rangeType?: string; rangeAuth?: Id | Id[]; rangeUser?: Id | Id[] }
  >('/custLog/list.json'),
};
