/*
 * Lets people list, read, comment on and delete company notices. The rules in `tabs` serve twice:
 * one of them fills the requested list, and together they decide in `noticeOf` who may open a
 * notice. Reading the detail also marks the notice as read. The handlers for a single notice and
 * its comments go through `noticeOf` first, and deleting needs authorship or a right on top of
 * that.
 */
import { now } from '../../frame/dates';
import { endpoints, must, ok, type Call } from '../../frame/endpoints';
import { pageOf } from '../../frame/paging';
import { textOf } from '../../frame/query';
import { markNoticeRead, noticeComments, notices, readTimeOf, type Notice } from '../../world/notice/notices';
import { may } from '../../world/staff/rights';
import { profileOf, roleOf, teamOf, type Staff } from '../../world/staff/staff';

const mayOversee = (user: Staff) => may(user, 'addNotice');

/**
 * Each rule tells whether a notice belongs in that tab for the user: received, published by them,
 * or published by someone in the team they oversee. A rule added here also widens who may open a
 * notice.
 */
const tabs = new Map<string, (user: Staff, notice: Notice) => boolean>([
  ['accept', ({ userId }, { receiverIds }) => receiverIds.includes(userId)],
  ['release', ({ userId }, { createUserId }) => createUserId === userId],
  ['power', (user, { createUserId }) => mayOversee(user) && teamOf(user).some(({ userId }) => userId === createUserId)],
]);

function noticeOf({ data, user }: Call) {
  const notice = must(notices.get(data.noticeId), '公告已删除');
  // One matching tab is enough. The `&& notice` makes `must` hand back the notice itself instead
  // of `true`.
  return must([...tabs.values()].some((lists) => lists(user, notice)) && notice, '你没有查看该公告的权限');
}

/**
 * Used for notices and comments alike, with the author of whichever is to be deleted.
 */
const mayDelete = (user: Staff, authorId: number) => authorId === user.userId || may(user, 'delNotice');

function personOf(userId: number) {
  const { userName, deptName, roleName, avatarUrl } = profileOf(userId)!;
  return { userName, deptName, roleName, avatarUrl };
}

/**
 * Sixteen characters keep a time down to the minute, as in 2030-01-02 10:30.
 */
function headOf({ noticeId, title, createTime, createUserId }: Notice) {
  const { userName, deptName } = personOf(createUserId);
  return { noticeId, title, createUserName: userName, deptName, createTimeString: createTime.slice(0, 16) };
}

export default endpoints({
  '/notice/get-user-auth.json': ({ user }) =>
    ok({
      addNotice: may(user, 'addNotice'),
      viewNotice: mayOversee(user),
      viewArea: roleOf(user).deptType === '公司' ? '全公司' : '本门店',
    }),

  '/notice/get-notice-list.json': ({ data, user }) => {
    const lists = must(tabs.get(textOf(data.type)), '公告类型不存在');
    // Status 0 marks a notice the user received and hasn't read. Someone who sees it without being
    // a receiver, such as its publisher, gets 1, so it doesn't look unread to them.
    const rows = notices
      .find((notice) => lists(user, notice))
      .reverse()
      .map((notice) => ({
        ...headOf(notice),
        status: notice.receiverIds.includes(user.userId) && !readTimeOf(notice, user.userId) ? 0 : 1,
        userList: notice.receiverIds.map(personOf),
      }));
    return ok({ page: pageOf(rows, data) });
  },

  '/notice/get-notice-detail.json': (call) => {
    const notice = noticeOf(call);
    // Must come before the receivers are gathered, so that a receiver opening the notice for the
    // first time already counts as a reader in this reply.
    markNoticeRead(notice, call.user.userId);
    const receivers = notice.receiverIds.map((userId) => ({
      ...personOf(userId),
      readTimeString: readTimeOf(notice, userId)?.slice(0, 16),
    }));
    // Both lists split the same receivers by whether they have a read time, so the two counts add
    // up to the number of receivers.
    const readUserList = receivers.filter(({ readTimeString }) => readTimeString);
    const unreadUserList = receivers.filter(({ readTimeString }) => !readTimeString);
    return ok({
      notice: { ...headOf(notice), content: notice.content },
      readUserList,
      unreadUserList,
      readUserCount: readUserList.length,
      unreadUserCount: unreadUserList.length,
      noticeFileList: notice.noticeFileList,
      deleteNotice: mayDelete(call.user, notice.createUserId),
    });
  },

  '/notice/delete-notice.json': (call) => {
    // Being able to see the notice isn't enough: a receiver passes `noticeOf` but is stopped by
    // the next check unless they hold the delete right.
    const { noticeId, createUserId } = noticeOf(call);
    must(mayDelete(call.user, createUserId), '你没有删除该公告的权限');
    notices.remove(noticeId);
    return ok();
  },

  '/notice/get-comment-list.json': (call) => {
    const { noticeId } = noticeOf(call);
    // Newest comments come first, and of two with the same time the one with the higher id.
    const rows = noticeComments
      .find((comment) => comment.noticeId === noticeId)
      .sort((one, other) => other.createTime.localeCompare(one.createTime) || other.id - one.id)
      .map(({ id, content, userId, createTime }) => {
        // Takes the name out under the key the reply uses, leaving department, role and avatar to
        // be spread in unchanged.
        const { userName: createUserName, ...post } = personOf(userId);
        return {
          id,
          content,
          createUserName,
          ...post,
          createTimeString: createTime.slice(0, 16),
          deleteComment: mayDelete(call.user, userId),
        };
      });
    return ok({ page: pageOf(rows, call.data) });
  },

  '/notice/comment-notice.json': (call) => {
    // Trimmed before the check, so a comment of nothing but spaces is refused.
    const content = must(String(call.data.content ?? '').trim(), '请输入评论内容');
    noticeComments.add({ noticeId: noticeOf(call).noticeId, userId: call.user.userId, content, createTime: now() });
    return ok();
  },

  '/notice/delete-comment.json': (call) => {
    const { id, userId, noticeId } = must(noticeComments.get(call.data.commentId), '评论已删除');
    // The request names only the comment, so the call is rebuilt with the comment's notice id. The
    // result isn't needed: the call is there to refuse users who may not see that notice.
    noticeOf({ ...call, data: { noticeId } });
    must(mayDelete(call.user, userId), '你没有删除该评论的权限');
    noticeComments.remove(id);
    return ok();
  },
});
