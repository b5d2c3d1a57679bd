import { defineStore } from 'pinia';
import type { Contract, ContractType } from '@/services/contract/record';

type Lists = Record<`${ContractType}List`, Contract[] | undefined>;

/** The rows of the contract list, by kind; nothing for a kind that was not asked for yet. */
export const useContractList = defineStore('contractList', {
  state: (): Lists => ({ sellList: undefined, rentList: undefined, newList: undefined }),
  actions: {
    update(lists: Partial<Lists>) {
      Object.assign(this, lists);
    },
  },
});
