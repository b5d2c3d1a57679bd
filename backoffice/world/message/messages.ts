import { msgTypeMap } from '../../../src/services/message/messageCatalog';
import { now } from '../../frame/dates';
import { push } from '../../frame/push';
import { table } from '../../frame/table';
import type { Staff } from '../staff/staff';

type Id = string | number;

export interface MessageSession {
  id: number;
  userId: number;
  sessionType: number;
  /** The lead with whom a chat is held; 0 for notices. */
  fromId: Id;
}

export interface Message {
  id: number;
  /** Grows with time within a session. */
  contentId: number;
  sessionId: number;
  title: string;
  content: string;
  bizId: Id;
  isRead: boolean;
  data: { msgType: number; createTimeString: string; [field: string]: unknown };
}

export const messageSessions = table<MessageSession>('id');

/** What was sent since the start; `history.ts` has what came before. */
export const messages = table<Message>('id');
const firstContentId = 10_000;

/** The number of each kind of session. */
export const sessionTypes: Record<string, number> = {
  talk: 2,
  system: 3,
  notice: 4,
  house: 5,
  cust: 6,
  contract: 7,
  audit: 8,
  goodNews: 9,
  salary: 10,
  visit: 11,
  publish: 12,
  report: 13,
  attend: 14,
  gain: 17,
  sign: 18,
};
export const talk = sessionTypes.talk!;

/** The session for one kind of message, created when it is first needed. The chat with a lead is `sessionOf(user, talk, lead.id)`. */
export function sessionOf({ userId }: Staff, sessionType: number, fromId: Id = 0) {
  return (
    messageSessions.first(
      (session) => session.userId === userId && session.sessionType === sessionType && String(session.fromId) === String(fromId),
    ) ?? messageSessions.add({ userId, sessionType, fromId })
  );
}

export interface Sent {
  msgType: number;
  content: string;
  /** If it is missing, the name of the message type is used. */
  title?: string;
  /** The record that it is about; its card is made from that record whenever it is read. */
  bizId?: Id;
  fromId?: Id;
  /** Further fields of the message. */
  data?: object;
}

/** 0 for a temporary message, which belongs to no session. */
const sessionTypeOf = (msgType: number) => sessionTypes[msgTypeMap[msgType]!.type] ?? 0;

export const messageOf = (user: Staff, { msgType, content, title, bizId = '', fromId, data }: Sent, createTimeString = now()) => ({
  sessionId: sessionOf(user, sessionTypeOf(msgType), fromId).id,
  title: title ?? msgTypeMap[msgType]!.messageType,
  content,
  bizId,
  data: { ...data, msgType, createTimeString },
});

/** Puts a message into the user's message centre without a push. */
export function storeMessage(user: Staff, sent: Sent, isRead = false) {
  const message = messages.add({ ...messageOf(user, sent), contentId: 0, isRead });
  return Object.assign(message, { contentId: firstContentId + message.id });
}

/** The types of message that a user may switch off. */
const switches: Partial<Record<number, keyof Staff['accepts']>> = {
  501: 'addHouse',
  505: 'housePriceChange',
  506: 'housePriceChange',
  508: 'houseturnInvalid',
};

export function accepts(user: Staff, msgType: number) {
  const needed = switches[msgType];
  return !needed || user.accepts[needed];
}

/** Puts a message into the user's message centre and sends a push. Returns whether the app was open and got it. */
export function sendMessage(user: Staff, sent: Sent, event?: 'pushTapped') {
  const { msgType, content, fromId = 0 } = sent;
  if (!accepts(user, msgType)) return false;
  const sessionType = sessionTypeOf(msgType);
  if (sessionType > 0) storeMessage(user, sent);
  // A push about the company's seal has the id of its session, not of a record.
  const bizId = msgTypeMap[msgType]!.subType === 'seal' ? sessionOf(user, sessionType).id : (sent.bizId ?? '');
  return push(user, { eventType: 'INFORMATION', bizId, content, data: { msgType, fromId, sessionType } }, event);
}
