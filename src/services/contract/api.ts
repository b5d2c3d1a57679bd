/*
 * Binds the service's contract addresses to typed request functions, so a caller passes a plain
 * object and gets a typed reply. Reads are bare `form` calls, while writes are wrapped in
 * `changing` with the kinds of record they touch. `finishContract` names houses and customers
 * besides contracts, since its flags can alter those too. Bodies that hold arrays go through
 * `json`, flat ones through `form`.
 */
import type { Paging } from '@/composables/pagedList';
import type { Agent } from '@/services/staff/agent';
import { form, json, type Id } from '@/utils/api';
import { changing } from '@/utils/changes';
import type { ApiReply } from '@/utils/request';
import type { Amount } from './amounts';
import type { ApprovalState, IncomeInfo, Progress, ProgressStep, Purpose, Receipt, Receivable, SplitEntry, SplitSettings } from './money';
import type { Contract, ContractAuth, ContractLog, QuickAction } from './record';

/**
 * The id is optional, so the compiler accepts a request without one, and the caller has to see
 * that it is set.
 */
type Of = { contractId?: Id };

/**
 * Adding and editing share this shape, and `id` is optional in it, so the compiler will not notice
 * an edit that lacks one. The receipt goes by `id` here, but by `incomeId` in
 * `delContractReceipts`.
 */
type ReceiptSave = Of & Purpose & Pick<Receipt, 'id' | 'amount' | 'remark' | 'incomeDate' | 'incomeFileList'>;

/**
 * The split is sent grouped by subject, the same nesting in which `getAssignList` returns it.
 */
export interface SplitSave extends Of {
  assignsByIncomeTypes: {
    /**
     * Required here although `SplitEntry` leaves it optional: a group must say which subject it
     * splits, for example 1 for 佣金.
     */
    incomeType: number;
    /**
     * Rate and amount must both be present, with null for one that does not apply. Null survives
     * in JSON, whereas an undefined property would be dropped from the body.
     */
    assigns: { userId?: number; assignType?: string; assignRate: Amount | null; assignAmount: Amount | null; remark: string }[];
  }[];
}

/**
 * People are sent as bare ids, so the `dutyUser` and `relevantUser` objects of a loaded `Progress`
 * have to be reduced to `dutyUserId` and `relevantUserIds` before saving.
 */
interface ProgressSave extends Of {
  progressId?: Id;
  progressName?: string;
  templateId?: Id;
  relevantUserIds?: number[];
  dutyUserId?: number;
  /**
   * The one required field: the steps travel as a list with the progress. To record the finish
   * time of a single step there is `saveContractProgressStep`.
   */
  stepList: ProgressStep[];
}

/** One contract, its money, progress and log. */
export const contractApi = {
  addContractReceipts: changing('contract', json<ApiReply, ReceiptSave>('/contract/add-income.json')),
  addFollowLog: changing(
    'contract',
    form<ApiReply, Of & { content: string; tipUserId?: string }>('/contract/add-contract-follow-log.json'),
  ),
  cancelFinishContract: changing('contract', form<ApiReply, Of>('/contract/unfinish-contract.json')),
  delContract: changing('contract', form<ApiReply, Of>('/contract/del-contract.json')),
  delContractReceipts: changing('contract', form<ApiReply, { incomeId?: Id }>('/contract/del-income.json')),
  delFollowLog: changing('contract', form<ApiReply, { logId: Id }>('/contract/del-contract-follow-log.json')),
  editContractReceipts: changing('contract', json<ApiReply, ReceiptSave>('/contract/edit-income.json')),
  editFollowLog: changing('contract', form<ApiReply, { logId: Id; content: string }>('/contract/edit-contract-follow-log.json')),
  /** Code 95: not all money is in. */
  finishContract: changing(
    ['contract', 'house', 'cust'],
    form<ApiReply, Of & Record<QuickAction, boolean>>('/contract/finish-contract.json'),
  ),
  getAssignList: form<ApiReply & SplitSettings & { assignsByIncomeTypes?: SplitEntry[]; assignInfo?: ApprovalState }, Of>(
    '/contract/list-assign.json',
  ),
  getContractFile: form<ApiReply & { contractFileList?: { url?: string; fileName?: string }[] }, Of>('/contract/list-contract-file.json'),
  /** Code 80: the user may not see it. */
  getContractInit: form<ApiReply & { auth?: ContractAuth; contract?: Contract }, Of>('/contract/get-contract-detail-init-data.json'),
  getContractProgress: form<ApiReply<Progress> & { auth?: { editContractProgress?: boolean } }, Of>(
    '/contract/get-contract-progress-detail-data.json',
  ),
  getContractProgressList: form<ApiReply & { page?: { records?: { progressId: number; progressName?: string }[] } }, Pick<Paging, 'size'>>(
    '/contract/list-contract-progress-template.json',
  ),
  getContractReceipts: form<ApiReply & { incomeList?: Receipt[]; incomeInfo?: IncomeInfo }, Of>('/contract/list-income.json'),
  getContractReceivable: form<ApiReply<{ incomeReceivables?: Receivable[]; hasAuditing?: boolean }>, Of>(
    '/income-receivable/init-for-contract.json',
  ),
  getDynamicList: form<ApiReply<{ records?: ContractLog[] }> & { deleteAuth?: boolean }, Of & { type: string; current: number }>(
    '/contract/list-dynamic.json',
  ),
  getFollowLog: form<ApiReply<ContractLog[]> & { deleteAuth?: boolean }, Of>('/contract/list-recently-follow-log.json'),
  initDutyUser: form<ApiReply<Agent[]>>('/user/list-users-suspect-contract-progress.json'),
  initProgressEdit: form<ApiReply<Progress>, Of & { templateId?: Id }>('/contract/get-contract-progress-for-edit.json'),
  initRelevantUser: form<ApiReply & { list?: Agent[] }, Of>('/contract/get-contract-relevant-user.json'),
  saveContractProgressStep: changing(
    'contract',
    form<ApiReply, Of & { stepId?: Id; progressId?: Id; finishTime: string }>('/contract/save-contract-progress-step.json'),
  ),
  saveProgressStep: changing('contract', json<ApiReply, ProgressSave>('/contract/save-contract-progress.json')),
  updateAssignList: changing('contract', json<ApiReply, SplitSave>('/contract/add-assign.json')),
  updateContractReceivable: changing(
    'contract',
    json<ApiReply, Of & { incomeReceivables: Receivable[] }>('/income-receivable/save-or-update.json'),
  ),
};
