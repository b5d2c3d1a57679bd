/*
 * Reads a user's message centre by joining each session's earlier messages with those sent since,
 * and derives the unread count, latest text and time from that joined list. Each value is worked
 * out afresh on every call, so a change made by markRead shows the next time a session is
 * described.
 */
import dayjs from 'dayjs';
import { leads } from '../gain/leads';
import type { Staff } from '../staff/staff';
import { pastMessages } from './history';
import { messages, messageSessions, talk, type MessageSession } from './messages';

/** Oldest first. */
export const messagesOf = ({ id }: MessageSession) =>
  [pastMessages, messages].flatMap((all) => all.find(({ sessionId }) => sessionId === id));

export function sessionsOf(user: Staff) {
  // Reading the history also creates its sessions.
  pastMessages.all();
  return messageSessions.find(({ userId }) => userId === user.userId);
}

/**
 * markRead writes isRead on the objects returned here, so they have to be the stored messages
 * themselves, not copies.
 */
export const unreadOf = (session: MessageSession) => messagesOf(session).filter(({ isRead }) => !isRead);

export const markRead = (session: MessageSession) => unreadOf(session).forEach((message) => (message.isRead = true));

export function visitorOf({ fromId }: MessageSession) {
  // A session's fromId need not match a lead; the name then falls back to 访客, while tel and avatar
  // stay undefined.
  const lead = leads.get(fromId);
  return { id: fromId, name: lead?.nickName ?? '访客', tel: lead?.tel, avatar: lead?.headImg };
}

export const lastTimeOf = (session: MessageSession) => messagesOf(session).at(-1)?.data.createTimeString ?? '';

/** A session as the tab lists it. */
export function describeSession(session: MessageSession) {
  const { id, sessionType, fromId } = session;
  // A last message from today is shown as 14:05, an older one as 03-21.
  const time = dayjs(lastTimeOf(session));
  return {
    id,
    sessionType,
    fromId,
    from: sessionType === talk ? visitorOf(session) : undefined,
    latestMsg: messagesOf(session).at(-1)?.content.replaceAll('<br/>', ' '),
    unreadNum: unreadOf(session).length,
    modifyTimeString: time.isValid() ? time.format(time.isSame(dayjs(), 'day') ? 'HH:mm' : 'MM-DD') : undefined,
  };
}
