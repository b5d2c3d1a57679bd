import { form } from '@/utils/api';
import type { ApiReply } from '@/utils/request';

/** An account of the company on a short-video or other new-media platform. */
export interface MediaAccount {
  /** Type 9 is identified by `uniqId`, all others by `cUid`. */
  type: number;
  cUid: string;
  uniqId: string;
  name?: string;
  avatar?: string;
  /** 1 while it is authorised. */
  status?: number;
}

export const newMediaApi = {
  listMediaAccount: form<ApiReply<MediaAccount[]>>('/new-media/list-account.json'),
  sendMediaSync: form<ApiReply, { id: string; type: number }>('/new-media/send-sync-data-instruct.json'),
  getToolboxResources: form<ApiReply<{ url?: string }[]>, { type: number }>('/new-media/get-toolbox-resources.json'),
};
