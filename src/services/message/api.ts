import { form, type Id } from '@/utils/api';
import type { ApiReply } from '@/utils/request';

/** One thread of the user's messages: a chat with a visitor, or all notices of one kind. */
export interface MessageSession {
  /** Empty while a kind has no message yet. */
  id?: Id;
  sessionType: number;
  fromId?: Id;
  from?: { name: string; avatar: string };
  latestMsg?: string;
  unreadNum?: number;
  modifyTimeString?: string;
}

export interface Message {
  contentId: number;
  title?: string;
  content?: string;
  bizId?: Id;
  data?: { msgType: number; createTimeString?: string; [field: string]: unknown };
}

/** Newest first. */
interface MessagePage {
  contents: { message: Message; table?: { data?: Record<string, unknown> } }[];
  unreadNum: number;
}

export const messageApi = {
  getMessageDetail: form<ApiReply<MessagePage>, { sessionId: Id; minContentId?: number; maxContentId?: number }>(
    '/message/list-contents.json',
  ),
  getMessageItem: form<ApiReply<{ session?: MessageSession }>, [sessionId: Id]>('/message/get-session.json', 'sessionId'),
  getSessionIdBySessionTypeNFromId: form<ApiReply<{ sessionId?: Id }>, [sessionType?: number, fromId?: Id]>(
    '/message/get-session-id.json',
    'sessionType',
    'fromId',
  ),
};
