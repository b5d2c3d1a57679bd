/*
 * Holds the requests behind a list of contracts: the user's rights, the departments to filter by,
 * and the records themselves. A list request merges the filters and the search text with the kind
 * of contract and a page number, both of which are required.
 */
import type { Granted } from '@/services/account/rights';
import { staffManageApi } from '@/services/staff/manageApi';
import { form, type Id } from '@/utils/api';
import type { ApiReply } from '@/utils/request';
import type { Contract, ContractType } from './record';

/**
 * The template expands to six names, such as `addSellContract`. New houses are `HouseNew` here but
 * `new` in `ContractType`.
 */
export type ContractRules = Granted<`${'add' | 'visit'}${'Sell' | 'Rent' | 'HouseNew'}Contract` | 'visitOtherUserContract'>;

export interface ContractSearch {
  searchStr?: string;
  searchStrType?: string;
}

type FilterText =
  'bizStatus' | 'assignStatus' | 'progressStatus' | 'blockNo' | 'unitNo' | 'cell' | 'begin' | 'end' | 'finishBegin' | 'finishEnd';

export type ContractCondition = Partial<Record<FilterText, string> & Record<'userId' | 'relevantUserId' | 'deptId' | 'size', Id>>;

export const contractListApi = {
  getDeptList: staffManageApi.getDutyLevel,
  getContractListInit: form<ApiReply<ContractRules>>('/contract/get-contract-list-init-data.json'),
  getContractList: form<
    ApiReply & { records?: Contract[] },
    ContractCondition & ContractSearch & { contractType: ContractType; current: number }
  >('/contract/list-contract-by-condition.json'),
};
