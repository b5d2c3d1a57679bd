import { form } from '@/utils/api';
import type { ApiReply } from '@/utils/request';

export interface CustListInit extends ApiReply {
  visitCustBuy?: boolean;
  visitCustFindRent?: boolean;
}

export interface FoundCust {
  custId: number;
  custName: string;
  bizType: 'buy' | 'findRent';
}

export const custListApi = {
  getCustList: form<ApiReply & { records?: FoundCust[] }, { bizType?: string; tel?: string; custName?: string }>('/cust/getCustList'),
  getCustListInit: form<CustListInit>('/cust/get-cust-list-init-data.json'),
};
