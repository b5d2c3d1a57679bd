import { defineStore } from 'pinia';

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
  }),
  actions: {
    setListCondition({ condition, callback }: { condition: CustCondition | null; callback?: () => void }) {
      this.condition = condition;
      callback?.();
    },
  },
});
