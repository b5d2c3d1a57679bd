import { form } from '@/utils/api';
import type { ApiReply } from '@/utils/request';

export interface CustListInit extends ApiReply {
  visitCustBuy?: boolean;
  visitCustFindRent?: boolean;
}

export const custListApi = {
  getCustListInit: form<CustListInit>('/cust/get-cust-list-init-data.json'),
};
