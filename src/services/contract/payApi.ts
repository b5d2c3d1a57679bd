import { form, type Id } from '@/utils/api';
import { changing } from '@/utils/changes';
import type { ApiReply } from '@/utils/request';
import type { PayOrder, Purpose } from './money';

/** `type` 2 collects for a contract, 3 for a signing record; `amount` is fen. */
type NewOrder = Purpose & { bizId?: Id; type?: Id; amount: number; remark?: string };
type Ordered = ApiReply & { id?: number; url?: string; qrCode?: string };

export const payApi = {
  // The customer pays such an order outside the app.
  wxpay: changing('contract', form<Ordered, NewOrder>('/pay-online/generate-prepayment-order.json')),
  alipay: changing('contract', form<Ordered, NewOrder>('/pay-online/alipay-params.json')),
  getOrder: form<ApiReply<PayOrder>, { prepayId?: Id }>('/pay-online/get-pay-order-info.json'),
  updateOrder: changing(
    'contract',
    form<ApiReply, Purpose & { prepayId?: Id; incomeId?: Id; remark?: string }>('/pay-online/update-prepayment-order.json'),
  ),
  /** Without a `status` the company has no online payments; with 1 they can be taken. */
  getServiceStatus: form<ApiReply & { status?: number }>('/pay-online/get-pay-service-status.json'),
  getSignOrders: form<ApiReply<PayOrder[]>, { signId?: Id }>('/pay-online/get-sign-pay-order-list.json'),
};
