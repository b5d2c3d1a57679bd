import type { Paging } from '@/composables/pagedList';
import { form, type Id } from '@/utils/api';
import type { ApiReply } from '@/utils/request';

export interface Tip {
  id: number;
  content?: string;
  tipTime?: string;
  tipUserName?: string;
  /** 0 may be deleted. */
  status?: number;
  /** "房源" or "客源"; other kinds have no page. */
  bizType?: string;
  bizId?: Id;
}

export const tipApi = {
  listMyTip: form<ApiReply<Tip[]>, Paging>('/tip/list-my-tip.json'),
  deleteTip: form<ApiReply, { id: Id }>('/tip/delete.json'),
};
