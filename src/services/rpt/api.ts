import type { DeptLevel } from '@/services/staff/deptWalk';
import { form, unread, type Id } from '@/utils/api';
import type { ApiReply } from '@/utils/request';
import type { LogReply } from './logs';

/** A level of the company by which figures can be split; 0 means single people. */
export interface Level {
  name?: string;
  level: number;
}

/** A ready-made period, or two days. */
export interface Period {
  dateString: string;
  beginDate: string;
  endDate: string;
}

interface Condition extends Period {
  bizType?: string;
  /** 1 counts only those in post. */
  userStatus?: number;
  deptId?: Id;
  userId?: Id;
}

export interface IndexCondition extends Condition {
  /** The level of the units. */
  deptType?: number;
  appName?: string;
  indexName?: string;
}

/** One figure of the statistics. */
export interface Indicator {
  rptName?: string;
  /** -1 if it cannot be split further. */
  rptValue?: number;
  rptValueString?: string;
  indexUnit?: string;
  appName?: string;
  categoryName?: string;
}

/** A department's or a person's part of a figure. */
export interface UnitRow {
  rptUnitId?: Id;
  rptUnitName?: string;
  rptName?: string;
  rptValue?: number;
  childrenList?: UnitRow[];
}

interface Start {
  dept?: { deptId: number; deptName?: string; level?: number };
  /** 1 for those who manage others. */
  rptModel?: number;
  rangeList?: Level[];
}

interface Figures {
  /** True once the figures are ready. */
  refreshStatus?: boolean;
  rptUnit?: Partial<Record<string, Indicator[]>>;
}

interface Breakdown {
  rptUnitList?: UnitRow[];
  totalRptValue?: number;
  indexList?: { indexName?: string }[];
}

interface Points {
  total?: number;
  details?: { module?: string; indexName?: string; points?: number }[];
}

export const rptApi = {
  initRptList: form<ApiReply<Start>>('/rpt/init.json'),
  checkRptDataRefresh: form<ApiReply<{ needRefresh?: boolean }>>('/rpt/check-rpt-data-refresh.json'),
  refreshRptListData: unread('/rpt/refresh-rpt-data.json'),
  getRptListData: form<ApiReply<Figures>, Condition>('/rpt/list-rpt-data.json'),
  getDeptListForRpt: form<ApiReply<Pick<DeptLevel, 'dept' | 'deptList' | 'userList'>>, { deptId?: Id }>('/dept/list-rpt-range.json'),
  getRptData: form<ApiReply<Breakdown>, IndexCondition & { categoryName?: string }>('/rpt/get-rpt-data.json'),
  getRptDataDetail: form<LogReply, IndexCondition>('/rpt/get-rpt-data-detail.json'),
  getDeptList: form('/dept/list-dept-by-auth.json'),
  getRptDetailList: form('/rpt/get-rpt-detail.json'),
  getIndividualPoint: form<ApiReply<Points>>('/rpt/get-individual-point.json'),
};
