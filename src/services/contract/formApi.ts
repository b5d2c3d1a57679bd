import type { Agent } from '@/services/staff/agent';
import type { HouseSearch, PickedHouse } from '@/services/house/search';
import { form, get, inAddress, json, type Id } from '@/utils/api';
import { changing } from '@/utils/changes';
import type { ApiReply } from '@/utils/request';
import type { ContractFields, QuickAction } from './record';

/** A listing or project as a contract links it. */
export interface ContractHouse extends PickedHouse {
  serviceUserId?: number;
  /** Those in charge of a project. */
  serviceUsers?: Agent[];
  loaning?: boolean;
  ownerList?: { ownerName?: string; tel?: string }[];
  paymode?: string;
  developer?: string;
  manageCorp?: string;
}

export interface ContractCust {
  custId: number;
  custName?: string;
  custNo?: number;
  tel?: string;
  avatarUrl?: string;
  serviceUserId?: number;
  serviceUserName?: string;
  type?: string;
  /** A line beneath the name. */
  sub?: string;
}

export type SettableField =
  | `${'house' | 'cust'}${'UserName' | 'CertNo' | 'UserTel'}`
  | 'contractNo'
  | 'contractUserId'
  | 'rentBegin'
  | 'rentEnd'
  | 'block'
  | 'unit'
  | 'cell';

/** How the company wants its contracts entered. */
export interface ContractSettings {
  /** Contracts are numbered by hand. */
  contractManual?: boolean;
  /** The user may link a listing. */
  searchHouse?: boolean;
  /** The user must link a listing. */
  addContractNeedRelativeHouse?: boolean;
  fieldMap?: Partial<Record<SettableField, { fieldName?: string; required?: boolean }>>;
}

type FormInit = ApiReply &
  ContractSettings & { contract?: ContractFields; house?: ContractHouse; houseNew?: ContractHouse; cust?: ContractCust };

/** A signed record from which a contract is made. */
export interface Archive extends ContractFields {
  bizType?: 'sell' | 'rent';
  house?: ContractHouse;
  cust?: ContractCust;
  /** What was filled into the template, as JSON. */
  content?: string;
  signFileUrl?: string;
  signFlowSigners?: { idNumber?: string; tel?: string }[];
}

type ContractSave = ContractFields & Partial<Record<QuickAction, boolean>>;

export const contractFormApi = {
  getAddInit: inAddress<FormInit, [contractType: string]>('/contract/get-add-contract-init-data.json', 'contractType'),
  getEditInit: inAddress<FormInit, [contractId: string]>('/contract/get-edit-contract-init-data.json', 'contractId'),
  getArchive: form<ApiReply<Archive>, { signId: Id }>('/sign/get-pigeonhole-init-data.json'),
  checkRepeat: get<ApiReply, { contractNo: string; type?: string; contractId?: Id }>('/contract/check-repeat-contract.json'),
  addContract: changing(
    ['contract', 'house', 'cust'],
    json<ApiReply & { contractId?: number }, ContractSave>('/contract/add-contract.json'),
  ),
  editContract: changing('contract', json<ApiReply, ContractSave>('/contract/edit-contract.json')),
  searchHouse: form<ApiReply & { sectionList?: { section?: string }[]; houseList?: ContractHouse[] }, HouseSearch>(
    '/contract/search-contract-house.json',
  ),
  searchCust: form<ApiReply & { custList?: ContractCust[] }, { current: number; bizType: 'buy' | 'findRent'; searchStr: string }>(
    '/contract/search-contract-cust.json',
  ),
};
