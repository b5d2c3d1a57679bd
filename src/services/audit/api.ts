import { form } from '@/utils/api';
import type { ApiReply } from '@/utils/request';
import { houseApi } from '@/services/house/api';
import { houseListApi, listUserRange } from '@/services/houseList';

interface Approver {
  userName: string;
  avatarUrl?: string;
}

export interface ApprovalStep {
  /** Who decided the step; none while it is open or when it was withdrawn. */
  auditUser?: Approver;
  auditTimeString?: string;
  /** 1 passed, -1 rejected. */
  status: number;
  revokeUser?: Approver;
  revokeTimeString?: string;
  progressInstAuditorList?: Approver[];
}

/** One running or finished approval. */
export interface Approval {
  progressId: number;
  curStepId: number;
  /** 0 pending, 1 passed, -1 rejected, -2 withdrawn. */
  status: number;
  auditProgressInstStepStatus: number;
  canAudit: boolean;
  canRevoke: boolean;
  canEdit: boolean;
  applyUser: Approver;
  createTimeString: string;
  auditUserName?: string;
  auditResult?: string;
  progressInstStepList: ApprovalStep[];
}

interface ApprovalItem {
  progressInst: Approval;
  auditData?: Record<string, unknown>;
  pendingData?: Record<string, unknown>;
}

type ItemKey = { bizType: string; bizId: string | number };
type Decision = { progressId: number; bizType: string };

export const auditApi = {
  getAuditInfo: form<ApiReply<ApprovalItem>, ItemKey>('/audit/get-audit-info.json'),
  getPendingInfo: form<ApiReply<ApprovalItem>, ItemKey>('/pending/get-pending-info.json'),
  auditApprove: form<ApiReply, Decision & { curStepId: number }>('/audit/audit-approve.json'),
  auditReject: form<ApiReply, Decision & { curStepId: number; auditResult: string }>('/audit/audit-reject.json'),
  auditRevoke: form<ApiReply, Decision>('/audit/audit-revoke.json'),
  checkAudit: form<ApiReply, { bizType: number; bizIds: string | number }>('/audit/check-add-audit.json'),
  listHouseLog: (houseId: string | number) => houseApi.getHouseDynamic({ houseId, logType: '全部' }),
  listCustLog: (custId: string | number) =>
    form<ApiReply & { logs?: object[] }, { custId: string | number; page: number }>('/custLog/list-cust-log.json')({ custId, page: 0 }),
};

interface Page {
  /** Counted from 1. */
  current: number;
  size: number;
}

/** A row of the approval centre. */
export interface ApprovalRow {
  /** Code of the business. */
  type: string | number;
  curStepId: number;
  title: string;
  content: string;
  status: number;
  applyUserAvatar?: string;
  /** Record of an attendance approval. */
  dataId?: number;
}

export interface ApprovalFilter {
  status?: string | number;
  type?: string;
  subType?: string;
  rangeType?: string;
  rangeUserType?: string;
  rangeAuth?: string;
  rangeDept?: string;
  searchString?: string;
}

export const auditListApi = {
  getAuditList: form<ApiReply & { page?: { records?: ApprovalRow[]; size: number } }, Page & ApprovalFilter>('/au-progress/page.json'),
  /** Without an id: the top level of the company. */
  listDeptRange: houseListApi.listOrgByDeptId,
  listUserRange,
};

/** Something that the user has to do about a listing. */
export interface PendingTask {
  bizType: string;
  bizId: number;
  house: { bizType: string; houseType: string; houseId: number };
  title: string;
  progress?: string;
  remainTime?: string;
}

type PendingReply = ApiReply & { list?: PendingTask[] };

export const pendingApi = {
  getTaskingList: form<PendingReply, Page>('/pending/list-wait.json'),
  getTaskedList: form<PendingReply, Page>('/pending/list-complete.json'),
};
