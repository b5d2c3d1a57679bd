/*
 * Serves a user's message sessions: listing them, reading and sending, and switching some kinds of
 * message on or off. A session id from a call is looked up among the user's own sessions only, so
 * someone else's id is answered like one that doesn't exist. Fetching contents also changes state,
 * since it marks the session as read.
 */
import { endpoints, json, must, ok, type Call } from '../../frame/endpoints';
import { omit } from '../../frame/omit';
import { textOf } from '../../frame/query';
import { cardOf } from '../../world/message/cards';
import { describeSession, lastTimeOf, markRead, messagesOf, sessionsOf, unreadOf, visitorOf } from '../../world/message/inbox';
import { sessionOf, sessionTypes, storeMessage, talk } from '../../world/message/messages';
import type { Staff } from '../../world/staff/staff';

const pageSize = 10;

/** These kinds are listed before they have a message. */
const alwaysListed = ['system', 'notice', 'house', 'cust'].map((kind) => sessionTypes[kind]!);

/**
 * Pairs the label a call sends with the switch it sets. It also serves as the list of permitted
 * labels, so a new switch needs an entry here.
 */
const switches = new Map<string, keyof Staff['accepts']>([
  ['新增房源', 'addHouse'],
  ['房源改价', 'housePriceChange'],
  ['房源转无效', 'houseturnInvalid'],
]);

const ownSession = ({ data, user }: Call) =>
  must(
    sessionsOf(user).find(({ id }) => id === Number(data.sessionId)),
    '会话不存在',
  );

/**
 * Narrows the lookup to sessions of the `talk` type. Any other session of the user gets the same
 * message as a missing one.
 */
function ownChat(call: Call) {
  const session = ownSession(call);
  return must(session.sessionType === talk && session, '会话不存在');
}

export default endpoints({
  '/message/has-unread.json': ({ user }) => ok({ data: sessionsOf(user).some((session) => unreadOf(session).length) }),

  '/message/list-sessions.json': ({ user }) => {
    // A session without a last time has no message yet and is left out here.
    const begun = sessionsOf(user)
      .filter(lastTimeOf)
      .sort((one, other) => lastTimeOf(other).localeCompare(lastTimeOf(one)));
    // If only the system session has begun, the other three kinds follow it without an id. A
    // client can obtain one through the get-session-id call.
    const others = alwaysListed.filter((kind) => !begun.some(({ sessionType }) => sessionType === kind));
    return ok({ data: { sessions: [...begun.map(describeSession), ...others.map((sessionType) => ({ id: undefined, sessionType }))] } });
  },

  '/message/get-session-id.json': ({ data, user }: Call<{ fromId?: number | string }>) =>
    ok({ data: { sessionId: sessionOf(user, Number(data.sessionType), data.fromId).id } }),

  '/message/get-session.json': (call) => ok({ data: { session: describeSession(ownSession(call)) } }),

  // All messages newer than `maxContentId` come at once, so that a chat has no gap.
  '/message/list-contents.json': (call) => {
    const session = ownSession(call);
    const { minContentId = Infinity, maxContentId } = call.data;
    // Both bounds are exclusive, so a client can pass the id of the oldest or newest message it
    // has without getting that message again.
    const found = messagesOf(session).filter(({ contentId }) => contentId < Number(minContentId) && contentId > Number(maxContentId ?? 0));
    // Otherwise the last ten are taken and turned round, newest first. With ids 1 to 25 the first
    // call gives 25 down to 16, and `minContentId` 16 then gives 15 down to 6.
    const contents = (maxContentId ? found : found.slice(-pageSize))
      .reverse()
      .map((message) => ({ message: omit(message, 'id', 'isRead', 'sessionId'), table: { data: cardOf(call.user, message) } }));
    // Counted before the session is marked as read, or the answer would lose the number of
    // messages that were new.
    const unreadNum = unreadOf(session).length;
    markRead(session);
    return ok({ data: { contents, unreadNum } });
  },

  '/message/read-all.json': ({ user }) => {
    sessionsOf(user).forEach(markRead);
    return ok();
  },

  '/message/session-init.json': (call) => {
    const { userId, userName, avatarUrl } = call.user;
    // `from` is the other party of the chat and `to` the user who is signed in.
    return ok({ data: { from: visitorOf(ownChat(call)), to: { id: userId, name: userName, avatar: avatarUrl } } });
  },

  '/message/send-session-message.json': json((call) => {
    // The other party is taken from the user's own session and not from the call, so a message
    // can't be directed elsewhere.
    const { fromId } = ownChat(call);
    must(call.data.msgType === 101, '不支持的消息类型');
    storeMessage(call.user, { msgType: 101, content: must(String(call.data.content ?? '').trim(), '请输入消息内容'), fromId }, true);
    return ok();
  }),

  '/config/message-accept-config.json': ({ data, user }) => {
    // Only '是' switches a kind on; any other value, or none, switches it off. An unknown label is
    // refused before anything is set.
    user.accepts[must(switches.get(textOf(data.messageType)), '消息类型不存在')] = data.enable === '是';
    return ok();
  },
});
