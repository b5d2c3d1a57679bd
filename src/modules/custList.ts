import { defineStore } from 'pinia';
import { custListApi } from '@/services/cust/listApi';

/** The listing that customers shall fit, handed over by its page; the customer tab applies it once. */
export interface CustCondition {
  bizType: 'buy' | 'findRent';
  /** Use of the listing. */
  custType: string;
  district?: string;
  price?: number;
  priceUnit?: string;
  area?: number;
  room?: number;
  floor?: number;
}

/** What the customer tab shares with other screens. */
export const useCustList = defineStore('custList', {
  state: () => ({
    condition: null as CustCondition | null,
    /** The user may see customers who buy or rent. */
    visitAccess: true,
  }),
  actions: {
    async getCustListInit() {
      const { ok, visitCustBuy, visitCustFindRent } = await custListApi.getCustListInit();
      if (ok) this.visitAccess = !!(visitCustBuy || visitCustFindRent);
    },

    setListCondition({ condition, callback }: { condition: CustCondition | null; callback?: () => void }) {
      this.condition = condition;
      callback?.();
    },
  },
});
