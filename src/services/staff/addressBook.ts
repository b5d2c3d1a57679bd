/*
 * Fetches a department level, one person or a page of search results, and remembers opened
 * colleagues, with `sameAgent` matching them by user id.
 */
import { remembered } from '@/composables/remembered';
import { form, type Id } from '@/utils/api';
import type { ApiReply } from '@/utils/request';
import { sameAgent } from './agent';
import type { DeptLevel } from './deptWalk';
import type { Person } from './person';

/**
 * `getDeptOrg` takes a bare, optional id, which is the form of `call` that `useDeptWalk` expects.
 */
export const addressBookApi = {
  getDeptOrg: form<DeptLevel, [deptId?: Id]>('/user/get-dept-org.json', 'deptId'),
  getUserInfo: form<ApiReply & { userInfo?: Person }, { userId: Id | undefined }>('/user/get-user-info.json'),
  searchUser: form<ApiReply & { userList?: Person[] }, { searchStr: string; current: number; size: number }>(
    '/user/get-user-by-condition.json',
  ),
};

/** The colleagues who were last opened from the search. */
export const recentContacts = () => remembered<Person>('addressList-userList', { max: 6, same: sameAgent });
