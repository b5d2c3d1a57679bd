/*
 * Describes the requests around notices and the records that they exchange. The noticeId of a list
 * row is what the detail, comment and delete requests take. Publishing needs ids of receivers,
 * which the two receiver requests supply. Publishing and deleting a notice go through `changing`
 * under 'notice'; writing or deleting a comment does not.
 */
import type { Paging } from '@/composables/pagedList';
import type { DeptLevel } from '@/services/staff/deptWalk';
import { form, json, type Id } from '@/utils/api';
import { changing } from '@/utils/changes';
import type { ApiReply } from '@/utils/request';
import type { Receiver } from './receivers';

/** Received, published by the user, or within the user's scope. */
export type NoticeTab = 'accept' | 'release' | 'power';

export interface Reader {
  userName?: string;
  deptName?: string;
  roleName?: string;
  avatarUrl?: string;
  readTimeString?: string;
}

/**
 * In the reply of getNoticeDetail these fields stand beside `notice`, not inside it.
 */
export interface Readers {
  readUserList?: Reader[];
  unreadUserList?: Reader[];
  readUserCount?: number;
  unreadUserCount?: number;
}

export interface Notice {
  noticeId: number;
  title?: string;
  /** Line ends are "<br/>" and blanks "&nbsp;"; nothing else in it is HTML. */
  content?: string;
  createUserName?: string;
  createTimeString?: string;
  deptName?: string;
  /** 0 until the user has read it. */
  status?: number;
  userList?: Reader[];
}

export interface NoticeFile {
  fileName?: string;
  url?: string;
}

interface NoticeComment extends Pick<Reader, 'deptName' | 'roleName' | 'avatarUrl'> {
  id: number;
  content?: string;
  createUserName?: string;
  createTimeString?: string;
  deleteComment?: boolean;
}

/**
 * One list for each kind of receiver. kindOf tests the user id first, so a person whose record
 * also has a role belongs in userIdList alone.
 */
interface NewNotice extends Record<'userIdList' | 'deptIdList' | 'roleIdList', number[]> {
  title: string;
  content: string;
  noticeFileList: { fileName?: string; url: string }[];
}

/**
 * Rows are under page.records, not under data.records as in the replies about reports. Both levels
 * may be absent.
 */
type Paged<Row> = ApiReply & { page?: { records?: Row[]; size?: number } };

/**
 * Only addNotice is made with `json`: its body nests lists and file records, while the other
 * requests send flat values.
 */
export const noticeApi = {
  getNoticeAuth: form<ApiReply & { addNotice?: boolean; viewNotice?: boolean; viewArea?: string }>('/notice/get-user-auth.json'),
  getNoticeList: form<Paged<Notice>, Paging & { type: NoticeTab }>('/notice/get-notice-list.json'),
  getNoticeDetail: form<ApiReply & Readers & { notice?: Notice; noticeFileList?: NoticeFile[]; deleteNotice?: boolean }, { noticeId: Id }>(
    '/notice/get-notice-detail.json',
  ),
  getNoticeComment: form<Paged<NoticeComment>, Paging & { noticeId: Id }>('/notice/get-comment-list.json'),
  setNoticeComment: form<ApiReply, { noticeId: Id; content: string }>('/notice/comment-notice.json'),
  delNoticeComment: form<ApiReply, { commentId: Id }>('/notice/delete-comment.json'),
  delNotice: changing('notice', form<ApiReply, { noticeId: Id }>('/notice/delete-notice.json')),
  addNotice: changing('notice', json<ApiReply & { noticeId?: Id }, NewNotice>('/notice/release-new-notice.json')),
  getReceiverInfo: form<DeptLevel & { roleList?: Receiver[] }, { type?: string; roleId?: Id; deptId?: Id }>('/notice/choose-receiver.json'),
  searchReceiverUser: form<Paged<Receiver>, Paging & { userName: string }>('/notice/search-receiver.json'),
};
