import { msgTypeMap, sessionTypeRange } from '../../../src/services/message/messageCatalog';
import { now } from '../../frame/dates';
import { push } from '../../frame/push';
import { table } from '../../frame/table';
import type { Staff } from '../staff/staff';

type Id = string | number;

export interface MessageSession {
  id: number;
  userId: number;
  sessionType: number;
  /** The visitor of a chat; 0 for notices. */
  fromId: Id;
  latestMsg: string;
  unreadNum: number;
  modifyTimeString: string;
}

export interface Message {
  contentId: number;
  sessionId: number;
  title: string;
  content: string;
  bizId: Id;
  data: { msgType: number; createTimeString: string; [field: string]: unknown };
}

export const messageSessions = table<MessageSession>('id');
export const messages = table<Message>('contentId');

/** The thread of one kind of message, begun when it is first asked for. */
export function sessionOf({ userId }: Staff, sessionType: number, fromId: Id = 0) {
  return (
    messageSessions.first(
      (session) => session.userId === userId && session.sessionType === sessionType && String(session.fromId) === String(fromId),
    ) ?? messageSessions.add({ userId, sessionType, fromId, latestMsg: '', unreadNum: 0, modifyTimeString: now() })
  );
}

interface Sent {
  msgType: number;
  content: string;
  bizId?: Id;
  fromId?: Id;
  /** Further fields of the message. */
  data?: object;
}

/** Puts a message into the user's message centre and tells the phone. */
export function sendMessage(user: Staff, { msgType, content, bizId = '', fromId = 0, data = {} }: Sent, event?: 'pushTapped') {
  const { type, messageType } = msgTypeMap[msgType]!;
  const sessionType = sessionTypeRange.indexOf(type);
  if (sessionType > 0) {
    const session = sessionOf(user, sessionType, fromId);
    const createTimeString = now();
    messages.add({ sessionId: session.id, title: messageType, content, bizId, data: { ...data, msgType, createTimeString } });
    Object.assign(session, { latestMsg: content, unreadNum: session.unreadNum + 1, modifyTimeString: createTimeString });
  }
  return push(user, { eventType: 'INFORMATION', bizId, content, data: { msgType, fromId, sessionType } }, event);
}
