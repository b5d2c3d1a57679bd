/*
 * Defines the requests for message sessions and their contents. The session id is the key to
 * reading, looking up and sending; where only a session type and its sender are known,
 * `getSessionIdBySessionTypeNFromId` supplies that id first. Sending is typed for code 101 alone,
 * which `messageCatalog` lists as a text message.
 */
import { form, json, type Id } from '@/utils/api';
import type { ApiReply } from '@/utils/request';
import type { ChatParty, MessageEntry, MessageSession } from './record';

/**
 * Both fields are optional, so a page without `contents` has to be read as one without entries.
 */
export interface MessagePage {
  /** Newest first. */
  contents?: MessageEntry[];
  /** How many were unread until this call. */
  unreadNum?: number;
}

export const messageApi = {
  getMessageList: form<ApiReply<{ sessions?: MessageSession[] }>>('/message/list-sessions.json'),
  getMessageDetail: form<ApiReply<MessagePage>, { sessionId: Id; minContentId?: Id; maxContentId?: Id }>('/message/list-contents.json'),
  getMessageItem: form<ApiReply<{ session?: MessageSession }>, [sessionId: Id]>('/message/get-session.json', 'sessionId'),
  getSessionIdBySessionTypeNFromId: form<ApiReply<{ sessionId?: Id }>, [sessionType?: number, fromId?: Id]>(
    '/message/get-session-id.json',
    'sessionType',
    'fromId',
  ),
  getRecordUser: form<ApiReply<{ from?: ChatParty; to?: ChatParty }>, [sessionId: Id]>('/message/session-init.json', 'sessionId'),
  sendRecordItem: json<ApiReply, { sessionId: Id; msgType: 101; content: string }>('/message/send-session-message.json'),
  readMessageList: form('/message/read-all.json'),
  setMessageAcceptConfig: form<ApiReply, { messageType: string; enable: '是' | '否' }>('/config/message-accept-config.json'),
};
