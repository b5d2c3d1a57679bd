import { form } from '@/utils/api';
import type { ApiReply } from '@/utils/request';
import type { Agent } from './agent';

export const staffApi = {
  /** With `freeze` 0, frozen accounts are left out. */
  getAgentFilterList: form<ApiReply & { userList?: Agent[] }, [{ searchStr: string; freeze?: 0; current?: number; size?: number }]>(
    '/user/search-user-by-name.json',
  ),
  /** Those who are in service. */
  getAgentList: form<ApiReply & { users?: Agent[] }, [{ userName: string }]>('/user/get-serving-user'),
};
