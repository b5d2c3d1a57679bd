/*
 * Rebuilds comments and private conversations from the customer log, as there is no table of their
 * own here. entriesOf picks the log entries of the visitors the call may see, and each entry is
 * then unfolded into one or more rows. Comments are listed from the last log entry back;
 * conversations keep the order of the log.
 */
import { endpoints, ok, type Call } from '../../frame/endpoints';
import { pageOf } from '../../frame/paging';
import { corps } from '../../world/corp/corps';
import { custLogs } from '../../world/cust/logs';
import { visitorsOf } from '../../world/gain/visitors';

/**
 * Entries without a lead drop out, since a missing id is not among the visitors' ids. The kind
 * only has to be part of logType, so a longer log type that contains it matches as well.
 */
function entriesOf(call: Call, kind: string) {
  const leadIds = visitorsOf(call).map(({ id }) => id);
  return custLogs.find(({ portalShareUserId, logType }) => leadIds.includes(portalShareUserId!) && logType.includes(kind));
}

const accountOf = ({ user }: Call) => `${corps.get(user.corpId)!.corpName}官方号`;

/**
 * Returns the handler for one kind of comment, so video and live comments share this code and
 * differ only in the word searched for.
 */
const comments = (kind: string) => (call: Call) => {
  const all = entriesOf(call, kind).flatMap((entry) => {
    const { avatar, nickName, videoTitle: desc, liveIesName: iesName, liveStartTime, liveEndTime } = entry;
    // An entry without a list of comments still gives one row, made of its own content and the
    // first 16 characters of its creation time.
    return (entry.comments ?? [{ content: entry.content, time: entry.createTime.slice(0, 16) }]).map(({ content, time }) => ({
      avatar,
      nickName,
      content,
      publishTime: time,
      companyName: accountOf(call),
      desc,
      iesName,
      liveStartTime,
      liveEndTime,
    }));
  });
  // The reversal works on the new array from flatMap and leaves the log as it is. It also turns
  // round the comments within one entry.
  return ok({ data: pageOf(all.reverse(), call.data) });
};

/** The company's account replies to each group of messages automatically. */
function conversation(call: Call) {
  // An entry with three messages gives four rows: three of senderType 1 and the company's reply of
  // senderType 2. The reply is made up here and not stored.
  const all = entriesOf(call, '私信').flatMap(({ comments: written = [], createTime }) => [
    ...written.map(({ avatarUrl, name, time, content }) => ({ senderType: 1, avatarUrl, name, publishTime: time, content })),
    {
      senderType: 2,
      avatarUrl: undefined,
      name: accountOf(call),
      publishTime: createTime.slice(0, 16),
      content: '您好，经纪人会尽快联系您。',
    },
  ]);
  return ok({ data: pageOf(all, call.data) });
}

/** What leads wrote on an outside platform, taken from their log. */
export default endpoints({
  '/portal/list-video-comment.json': comments('视频评论'),
  '/portal/list-live-comment.json': comments('直播评论'),
  '/portal/list-douyin-conversation-msg.json': conversation,
  '/cust/list-douyin-conversation-msg.json': conversation,
});
