import type { Agent } from '@/services/staff/agent';
import type { Amount } from './amounts';

/** `status` 2 is in approval; then `auditStatus` is 0 pending, -1 rejected, -2 withdrawn. In both, 1 means passed. */
export interface ApprovalState {
  status?: number;
  auditStatus?: number;
}

/** What money is for and who pays it. */
export interface Purpose {
  incomeType?: number;
  incomeSrc?: string;
}

/** What one side owes for one subject (应收), in yuan. */
export interface Receivable extends Purpose {
  amount?: Amount;
  remark?: string;
  incomeReceivedAmount?: number;
  incomeUnreceivedAmount?: number;
  isAllIncomeReceived?: boolean;
  /** It counts toward performance. */
  count?: boolean;
}

/** Money that came in (实收), in yuan. Paid online its `status` is 1004, refunded 2003. */
export interface Receipt extends Purpose, ApprovalState {
  id?: number;
  amount?: Amount;
  incomeDate?: string;
  incomeDateString?: string;
  remark?: string;
  incomeFileList?: { url?: string }[];
  /** 1 entered by hand, 2 collected online. */
  type?: number;
  auditing?: boolean;
  prepayId?: number;
}

/** What may still be received, by subject and source. */
export interface IncomeInfo {
  incomeStatus?: string;
  incomeTypes?: { incomeType?: number; incomeSrcs?: { incomeSrc?: string; incomeReceivableAmountUnpaid?: number }[] }[];
}

/** One person's share of a subject: a percentage or an amount, depending on the company's settings. */
export interface Assign {
  userId?: number;
  userName?: string;
  avatarUrl?: string;
  /** Their role: "签约人" … */
  assignType?: string;
  assignRate?: Amount;
  assignAmount?: Amount;
  remark?: string;
  /** Due and earned, in yuan. */
  targetAmount?: number;
  paidAmount?: number;
  isAllIncomeReceived?: boolean;
}

export interface AmountPart {
  name?: string;
  amount?: number;
  percentage?: number;
}

/** The split of one subject (业绩分配). */
export interface SplitEntry {
  incomeType?: number;
  assigns?: Assign[];
  assignCountIncome?: { amount?: number };
  assignCountIncomes?: AmountPart[];
  assignCountIncomeReceivable?: { amount?: number };
  assignCountIncomeReceivables?: AmountPart[];
}

/** How the company splits. */
export interface SplitSettings {
  /** "比例" splits by percentage, anything else by amount. */
  config?: { contractAssignType?: string };
  assignTypeRateMap?: Record<string, number>;
  defaultAssignList?: Assign[];
}

export interface ProgressStep {
  id?: number;
  stepNo?: number;
  stepCount?: number;
  stepName?: string;
  /** 1 is planned for `endDate`, 2 for `days` after the step before. */
  transType?: number;
  endDate?: string;
  days?: Amount;
  remark?: string;
  /** 0 not begun, 1 under way, 2 finished. */
  finishStatus?: number;
  finishTime?: string;
}

/** The steps of a sale from signing to handover (交易进度). */
export interface Progress {
  progressId?: number;
  progressName?: string;
  dutyUser?: Agent;
  relevantUser?: Agent[];
  stepList?: ProgressStep[];
}

/** Money collected online; its amounts are fen. */
export interface PayOrder extends Purpose {
  prepayId?: number;
  amount?: number;
  status?: number;
  payTime?: string;
  payMethod?: string;
  remark?: string;
  nickname?: string;
  /** Its `Purpose` as JSON. */
  extInfo?: string;
  editAuth?: number;
  refundList?: { refundTime?: string; userName?: string; refundAmount?: number }[];
}
