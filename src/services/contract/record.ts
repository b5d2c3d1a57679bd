import type { Granted } from '@/services/account/rights';
import type { Id } from '@/utils/api';
import type { Amount } from './amounts';
import type { ContractType } from './incomeTypes';
import type { ApprovalState, ProgressStep } from './money';

export type { ContractType };

/** A person on one side of a deal. */
export interface Party {
  /** Their role: "产权人", "代理人" … */
  type?: string;
  name?: string;
  certType?: string;
  certNo?: string;
  tel?: string;
}

/** What is entered of a contract. */
export interface ContractFields {
  contractId?: Id;
  type?: ContractType;
  contractNo?: string;
  /** The listing, or the new-house project. */
  houseId?: Id;
  section?: string;
  address?: string;
  area?: Amount;
  propertyNo?: string;
  houseType?: string;
  loaning?: boolean | number;
  block?: string;
  unit?: string;
  cell?: string;
  room?: Amount;
  hall?: Amount;
  toilet?: Amount;
  balcony?: Amount;
  developer?: string;
  manageCorp?: string;
  collaboration?: string;
  houseUserId?: Id;
  houseUserName?: string;
  ownerList?: Party[];
  custId?: Id;
  custUserId?: Id;
  custUserName?: string;
  custList?: Party[];
  /** In `priceUnit`. */
  contractPrice?: Amount;
  priceUnit?: string;
  paymode?: string;
  deposit?: Amount;
  rentBegin?: string;
  rentEnd?: string;
  contractUserId?: Id;
  contractUserName?: string;
  contractDate?: string;
  remark?: string;
  contractFileList?: { url?: string }[];
  /** The signing record that it was filed from. */
  signId?: Id;
}

/** A closed deal, as lists, its own page and approvals show it. */
export interface Contract extends ContractFields, ApprovalState {
  /** An approval of it is running. */
  auditing?: boolean;
  /** 1 once it is finished (结单). */
  finishStatus?: number;
  /** 1 once all that is due was received. */
  incomeStatus?: number;
  assignStatus?: number;
  progressStatus?: number;
  progressStepList?: ProgressStep[];
  /** Received and due, in yuan. */
  paidIncome?: number;
  income?: number;
  paidStatus?: boolean;
  /** The title of the listing: in a list, on the contract's page, in an approval. */
  houseAddress?: string;
  houseDesc?: string;
  houseDetail?: string;
  /** The use that the contract names; `houseType` is then the listing's. */
  contractHouseType?: string;
  rentEndStr?: string;
  createUserName?: string;
  createTime?: string;
  createTimeString?: string;
  contractDateString?: string;
  owners?: Party[];
  custs?: Party[];
  cust?: Party;
}

/** What happens to the listing and the customer when a contract is added or finished. */
export type QuickAction = 'turnHouse' | 'turnCust' | 'custInvalid';

export type ContractAuth = Granted<
  | 'visitProgressTemplate'
  | 'editContract'
  | 'finishContract'
  | 'delContract'
  | 'visitContractPrivateInfo'
  | 'addContractAssign'
  | 'editContractAssign'
  | 'addContractIncome'
  | 'delContractIncome'
  | 'addContractProgress'
  | 'manageContractIncomeReceivable'
  | 'payOnline'
  | 'hasPayOnlineAccount'
>;

/** An entry of a contract's log. */
export interface ContractLog {
  logId: number;
  /** "跟进", "实收", "分配" or "其他". */
  type?: string;
  userName?: string;
  createTimeString?: string;
  dateString?: string;
  stars?: number;
  /** The user may change its text. */
  editFlag?: boolean;
  /** `{ content, img }` as JSON. */
  content?: string;
}
