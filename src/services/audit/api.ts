/*
 * Declares the requests around approvals: reading one approval or task, deciding on it, and paging
 * through the approval centre and through waiting or completed tasks. The three decisions are
 * wrapped in `changing` with one shared list of record kinds, while the reads are plain `form`
 * requests. The listing log and the ranges of departments and users come from the listing
 * services, so a change there reaches these lists too.
 */
import { form, type Id } from '@/utils/api';
import { changing, type RecordKind } from '@/utils/changes';
import type { ApiReply } from '@/utils/request';
import type { Paging } from '@/composables/pagedList';
import type { CustLogRecord } from '@/services/cust/log';
import { houseApi } from '@/services/house/api';
import { houseListApi, listUserRange } from '@/services/houseList';
import type { Approval, ApprovalRecord } from './record';

interface ApprovalItem {
  progressInst?: Approval;
  auditData?: ApprovalRecord;
  pendingData?: ApprovalRecord;
}

/**
 * `bizType` is text here and in a decision, but a number in `checkAudit`, so it needs converting
 * between them.
 */
export type ItemKey = { bizType: string; bizId: Id };
type Decision = { progressId: number; bizType?: string };

/** A decision also changes the record that it is about. */
const approved: RecordKind[] = ['audit', 'house', 'cust', 'contract', 'sign', 'look'];

/**
 * Approving and rejecting must name the current step as well as the approval; revoking names the
 * approval alone.
 */
export const auditApi = {
  getAuditInfo: form<ApiReply<ApprovalItem>, ItemKey>('/audit/get-audit-info.json'),
  getPendingInfo: form<ApiReply<ApprovalItem>, ItemKey>('/pending/get-pending-info.json'),
  auditApprove: changing(approved, form<ApiReply, Decision & { curStepId: number }>('/audit/audit-approve.json')),
  auditReject: changing(approved, form<ApiReply, Decision & { curStepId: number; auditResult: string }>('/audit/audit-reject.json')),
  auditRevoke: changing(approved, form<ApiReply, Decision>('/audit/audit-revoke.json')),
  checkAudit: form<ApiReply, { bizType: number; bizIds: Id }>('/audit/check-add-audit.json'),
  listHouseLog: (houseId: Id) => houseApi.getHouseDynamic({ houseId, logType: '全部' }),
  // Fixed to page 0, so callers cannot reach later pages through this function.
  listCustLog: (custId: Id) =>
    form<ApiReply & { logs?: CustLogRecord[] }, { custId: Id; page: number }>('/custLog/list-cust-log.json')({ custId, page: 0 }),
};

/** A row of the approval centre. */
export interface ApprovalRow {
  /** Code of the business. */
  type?: Id;
  /**
   * The one member that a row must have; a display has to cope without the others.
   */
  curStepId: number;
  title?: string;
  content?: string;
  status?: Id;
  applyUserAvatar?: string;
  /** Record of an attendance approval. */
  dataId?: number;
}

export interface ApprovalFilter {
  status?: Id;
  type?: string;
  subType?: string;
  rangeType?: string;
  rangeUserType?: string;
  rangeAuth?: Id;
  rangeDept?: Id;
  searchString?: string;
}

export const auditListApi = {
  getAuditList: form<ApiReply & { page?: { records?: ApprovalRow[]; size?: number } }, Paging & ApprovalFilter>('/au-progress/page.json'),
  /** Without an id: the top level of the company. */
  listDeptRange: houseListApi.listOrgByDeptId,
  listUserRange,
};

/** Something that the user has to do, or waits for. */
export interface PendingTask {
  bizType: string;
  bizId: number;
  house?: { bizType: string; houseType: string; houseId: number };
  title?: string;
  progress?: string;
  /** In ms; absent or 0 without a deadline. */
  remainTime?: number | string;
}

/**
 * Tasks arrive in `list`, directly on the reply, whereas the rows of the approval centre sit in
 * `page.records`.
 */
type PendingReply = ApiReply & { list?: PendingTask[] };

export const pendingApi = {
  getTaskingList: form<PendingReply, Paging>('/pending/list-wait.json'),
  getTaskedList: form<PendingReply, Paging>('/pending/list-complete.json'),
};
