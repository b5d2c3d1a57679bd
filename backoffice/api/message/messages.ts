import { endpoints, must, ok, type Call } from '../../frame/endpoints';
import { batchTransfers } from '../../world/house/batchTransfers';
import { messages, messageSessions, sessionOf } from '../../world/message/messages';

const pageSize = 10;

const ownSession = ({ data, user }: Call) => {
  const session = messageSessions.get(data.sessionId);
  return must(session?.userId === user.userId && session, '会话不存在');
};

export default endpoints({
  '/message/has-unread.json': ({ user }) =>
    ok({
      data:
        !!batchTransfers.first(({ corpId }) => corpId === user.corpId) ||
        !!messageSessions.first(({ userId, unreadNum }) => userId === user.userId && unreadNum > 0),
    }),

  '/message/get-session-id.json': ({ data, user }) =>
    ok({ data: { sessionId: sessionOf(user, Number(data.sessionType), data.fromId).id } }),

  '/message/get-session.json': (call) => ok({ data: { session: ownSession(call) } }),

  '/message/list-contents.json': (call) => {
    const { id, unreadNum } = ownSession(call);
    const { minContentId = Infinity, maxContentId = 0 } = call.data;
    const found = messages.find(
      ({ sessionId, contentId }) => sessionId === id && contentId < Number(minContentId) && contentId > Number(maxContentId),
    );
    const contents = found.reverse().slice(0, pageSize);
    return ok({ data: { contents: contents.map((message) => ({ message, table: {} })), unreadNum } });
  },
});
