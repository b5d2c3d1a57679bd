import { defineStore } from 'pinia';
import { forgetWithUser } from '@/app/memory';
import { custListApi, type CustTag } from '@/services/cust/listApi';
import type { CustBizType } from '@/services/cust/record';
import type { UserRange } from '@/services/houseList';
import { asOptions } from '@/utils/choices';
import { having } from '@/utils/lists';
import { newest } from '@/utils/newest';
import { accepted, optional } from '@/utils/replies';

/** What the tab shows: customers who buy, customers who rent, or leads. */
export type CustView = CustBizType | 'gain';

/** The listing for which customers are wanted. The listing's page sets it, and the customer tab uses it once. */
export interface CustCondition {
  bizType: CustBizType;
  /** Use of the listing. */
  custType: string;
  district?: string;
  price?: number;
  priceUnit?: string;
  area?: number;
  room?: number;
  floor?: number;
}

const switches = () => ({
  usePrivateCust: false,
  usePublicCust: false,
  useRushCust: false,
  useSealCust: false,
  enableCustGradualDrop: false,
  visitCustBuy: false,
  visitCustFindRent: false,
  viewCustListLookLog: false,
  freezeUserAssignXiansuo: false,
});
type Switch = keyof ReturnType<typeof switches>;

const state = () => ({
  ...switches(),
  bizTypeRanges: [] as { label: string; value: CustView }[],
  bizType: '' as CustView | '',
  /** Presets the dates of the leads: "todayGain" or "selfGain". */
  subType: '',
  isInit: false,
  /** The user may see customers who buy or rent. */
  visitAccess: true,
  /** The user may not see customers on a phone. */
  visitDeny: false,
  districtList: [] as string[],
  userRangeList: [] as Required<UserRange>[],
  sourceList: asOptions(),
  levelList: asOptions(),
  tagList: [] as CustTag[],
  condition: null as CustCondition | null,
});

const inits = newest();
const configs = newest();
const ranges = newest();
forgetWithUser(inits.drop);
forgetWithUser(configs.drop);
forgetWithUser(ranges.drop);

/** What the customer tab shares with other screens. */
export const useCustList = defineStore('custList', {
  state,
  actions: {
    update(part: Partial<ReturnType<typeof state>>) {
      Object.assign(this, part);
    },

    /** Rejects if the rights could not be loaded; the old ones stay. */
    async getCustListInit({ bizType, subType = '' }: { bizType?: CustView; subType?: string } = {}) {
      const isNewest = inits.start();
      const wanted = this.condition?.bizType ?? bizType;
      if (wanted) this.update({ bizType: wanted, subType });
      const before = this.bizType;
      const [init] = await Promise.all([custListApi.getCustListInit(), this.getUserRange()]);
      if (!isNewest()) return;
      const { visitCustBuy, visitCustFindRent, visitSomeModuleFromPhone, districtList = [] } = accepted(init);
      const bizTypeRanges = [
        ...(visitCustBuy ? [{ label: '求购', value: 'buy' as const }] : []),
        ...(visitCustFindRent ? [{ label: '求租', value: 'findRent' as const }] : []),
        { label: '线索', value: 'gain' as const },
      ];
      this.update({
        ...Object.fromEntries(Object.keys(switches()).map((name) => [name, !!init[name as Switch]])),
        isInit: true,
        bizTypeRanges,
        districtList,
        visitDeny: !visitSomeModuleFromPhone,
        visitAccess: !!(visitCustBuy || visitCustFindRent),
      });
      // If the user has chosen a view, it stays, even if another page has loaded the rights.
      const isOffered = bizTypeRanges.some(({ value }) => value === this.bizType);
      if (!isOffered || (wanted && this.bizType === before)) this.update({ bizType: wanted ?? bizTypeRanges[0]!.value, subType });
      void this.getCustConfig({ bizType: this.bizType });
    },

    async getUserRange() {
      const isNewest = ranges.start();
      const reply = await optional(custListApi.getUserRange({ current: 1, size: 10 }));
      if (reply && isNewest()) this.userRangeList = having(reply.rangeList, 'name', 'level');
    },

    async getCustConfig({ bizType }: { bizType: CustView | '' }) {
      if (bizType === 'gain') return;
      const isNewest = configs.start();
      const reply = await optional(custListApi.getCustConfig({ bizType, houseType: '客源' }));
      if (!reply || !isNewest()) return;
      const { custFromSetting, custLevelSetting, custTagSetting } = reply.data ?? {};
      this.update({
        sourceList: asOptions(custFromSetting),
        levelList: asOptions(custLevelSetting),
        tagList: having(custTagSetting, 'tag'),
      });
    },

    setListCondition({ condition, callback }: { condition: CustCondition | null; callback?: () => void }) {
      this.condition = condition;
      if (condition && this.isInit) {
        this.bizType = condition.bizType;
        void this.getCustConfig(condition);
      }
      callback?.();
    },
  },
});
