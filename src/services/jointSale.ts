import { form, json } from '@/utils/api';
import type { ApiReply } from '@/utils/request';

/** Sale listings that brokers of other companies may sell against a reward. */
export const jointSaleApi = {
  initJointSale: form('/mls-house/get-by-house-id.json'),
  editJointSale: json('/mls-house/edit.json'),
  getJointSaleLockToken: form<ApiReply<string>, [houseId: string | number]>('/mls-house/get-mls-house-token.json', 'houseId'),
  initJointSaleLockLog: form('/mls-house/open-lock-list-by-house-id.json'),
  getJointSaleMember: form('/mls-user/get-user-list-by-condition.json'),
  editJointSaleMember: form('/mls-user/update-status.json'),
};
