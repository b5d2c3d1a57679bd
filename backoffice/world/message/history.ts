/*
 * Makes up the messages that demo accounts received in the past. Each source turns one kind of
 * record into dated messages for one user; `pastMessages` runs them all, sorts the result by time,
 * drops what has already been sent and numbers the rest. Numbering comes last, so the dates that
 * the sources choose also decide the ids within a user.
 */
import { daysAgo, minutesAgo } from '../../frame/dates';
import { table } from '../../frame/table';
import { approvalsFor } from '../audit/approvals';
import { callToDecide } from '../audit/filing';
import { contracts, peopleOf } from '../contract/contracts';
import { custTransfers } from '../cust/batchTransfers';
import { custs } from '../cust/custs';
import { leads } from '../gain/leads';
import { batchTransfers } from '../house/batchTransfers';
import { houses } from '../house/houses';
import { houseLogs } from '../house/logs';
import { newHouses } from '../newHouse/newHouses';
import { reportNews } from '../newHouse/reportNews';
import { reports } from '../newHouse/reports';
import { announcementOf, notices, readTimeOf } from '../notice/notices';
import { demoAccounts, staff, teamOf, type Staff } from '../staff/staff';
import { goodNewsOf } from './contractNews';
import { clockReminder, commissionNews, entrustment, marketNews, sealInvitation, valuation } from './details';
import { hearsOf, houseNews } from './houseNews';
import { messageOf, messages, sessionOf, sessionTypes, talk, type Message, type Sent } from './messages';

/**
 * Without `isRead`, the age of the message decides whether it is read.
 */
type Past = Sent & { time: string; isRead?: boolean };

/**
 * The team is read once, and the returned test can then be used on many ids. A missing id is
 * looked up as 0.
 */
const inTeam = (user: Staff) => {
  const team = teamOf(user).map(({ userId }) => userId);
  return (userId?: number) => team.includes(userId ?? 0);
};

/** A batch is found by the number of its message, so the messages of batches must be the first of their session. */
const batchOf = (msgType: number, what: string, index: number): Past => ({
  msgType,
  content: `${what}已批量转移给你`,
  time: daysAgo(90 - index),
});

function aboutHouses(user: Staff): Past[] {
  const news = houseLogs.all().flatMap((log) => {
    const house = houses.get(log.houseId);
    // A log entry gives nothing if its listing is gone, if it is no news, or if this user doesn't
    // hear of it.
    const sent = house && houseNews(house, log);
    return sent && hearsOf(user, house, log) ? { ...sent, time: log.createTime } : [];
  });
  const batches = batchTransfers.find(({ corpId }) => corpId === user.corpId);
  // Batches are dated from 90 days back, each a day later than the one before. Other news must be
  // younger than 88 days to come after them: two batches lie at 90 and 89 days, so they stay first
  // in the session.
  const recent = news.filter(({ time }) => time > daysAgo(88));
  return [
    ...batches.map(({ houseIds }, index) => batchOf(522, `${houseIds.length}套房源`, index)),
    ...recent.sort((one, other) => one.time.localeCompare(other.time)).slice(-16),
  ];
}

function aboutCusts(user: Staff): Past[] {
  const isOurs = inTeam(user);
  // The reminders below lie 0.3, 2.3 and 4.3 days back. Customers older than a week were therefore
  // there before their reminder.
  const own = custs.find(({ serviceUserId, status, createTime }) => isOurs(serviceUserId) && status === '有效' && createTime < daysAgo(7));
  const reminders = own.slice(0, 3).map(({ custId, custName }, index) => ({
    msgType: 607,
    bizId: custId,
    content: `记得回访${custName}，确认周末的看房时间`,
    time: daysAgo(0.3 + index * 2),
  }));
  const batches = custTransfers.find(({ corpId }) => corpId === user.corpId);
  return [...batches.map(({ custIds }, index) => batchOf(613, `${custIds.length}位客源`, index)), ...reminders];
}

function aboutContracts(user: Staff): Past[] {
  // The last three in the order of the table, not by date.
  const own = contracts.find((contract) => peopleOf(contract).some(inTeam(user))).slice(-3);
  // Both messages get the same time. Sorting is stable, so the commission stays ahead of the good
  // news.
  return own.flatMap((contract) =>
    [commissionNews(contract), goodNewsOf(contract)].map((sent) => ({ ...sent, time: contract.createTime })),
  );
}

const approvalsWaiting = (user: Staff): Past[] =>
  approvalsFor(user).map((approval) => ({ ...callToDecide(approval), time: approval.createTime }));

/**
 * A report can have news for several people; only what is meant for this user is kept.
 */
const aboutReports = ({ userId }: Staff): Past[] =>
  reports.all().flatMap((report) =>
    reportNews(report)
      .filter(({ user }) => user.userId === userId)
      .map(({ sent }) => ({ ...sent, time: report.updateTime })),
  );

/**
 * `isRead` is set here, so an old notice that the user hasn't opened stays unread in spite of its
 * age.
 */
const noticesReceived = ({ userId }: Staff): Past[] =>
  notices
    .find(({ receiverIds }) => receiverIds.includes(userId))
    .map((notice) => ({ ...announcementOf(notice), time: notice.createTime, isRead: !!readTimeOf(notice, userId) }));

function aboutVisitors(user: Staff): Past[] {
  // The text below tells how many times somebody came, so single visits don't count.
  const own = leads.find(({ serviceUserIds, tel, visitTimes }) => serviceUserIds.some(inTeam(user)) && !!tel && visitTimes > 1).slice(0, 4);
  const house = houses.first(
    ({ corpId, status, bizType, seal }) => corpId === user.corpId && status === '有效' && bizType === 'sell' && !seal,
  );
  const [first, second] = own;
  // The chats need two different leads and a home to talk about; if one is missing, the user gets
  // none of these messages, not even those about visits.
  if (!first || !second || !house) return [];
  const chat = (lead: typeof first, lines: [msgType: number, content: string, bizId?: number][]) =>
    lines.map(([msgType, content, bizId], index): Past => {
      const minutesSince = (Date.now() - Date.parse(lead.createTime)) / 60_000;
      // A chat starts halfway between the lead's creation and now, and each line is one hundredth
      // of that span later. For a lead made 1000 minutes ago the lines lie 500, 490, 480 minutes
      // back, and the twelfth 390, so they stay in order and in the past.
      const time = minutesAgo(minutesSince * (0.5 - index / 100));
      // In the first lead's chat the last two lines are unread, here indexes 10 and 11 of twelve,
      // both written by the customer. Other chats are read to the end.
      return { msgType, content, bizId, fromId: lead.id, time, isRead: lead !== first || index < lines.length - 2 };
    });
  return [
    ...own.map((lead) => ({
      msgType: 1103,
      bizId: lead.id,
      content: `${lead.nickName}第${lead.visitTimes}次访问了官网`,
      time: lead.visitTime,
    })),
    { msgType: 610, bizId: first.id, content: `线索「${first.nickName}」已分配给你`, time: first.createTime },
    { ...valuation(second), time: second.visitTime },
    { ...entrustment(second), time: second.visitTime },
    ...chat(first, [
      [202, '[房源]', house.houseId],
      [201, '你好，这套还在吗？'],
      [101, '在的，业主诚心出售。'],
      [201, '满五年了吗？'],
      [101, '满五唯一，税费不高。'],
      [201, '价格还能谈吗？'],
      [101, '有一些空间，看过房我帮您约业主当面谈。'],
      [201, '附近有新房吗？想比较一下。'],
      [103, '[新房]', newHouses.all()[0]?.houseId],
      [101, '这个楼盘也不错，可以一起看。'],
      [201, '好的，周六上午方便吗？'],
      [201, '我和家人一起过去。'],
    ]),
    ...chat(second, [
      [201, '我想把现在的房子换掉，能帮忙估个价吗？'],
      [101, '可以的，您在官网填一下房屋信息，我今天给您答复。'],
    ]),
  ];
}

/**
 * A function, so that the times are counted from the moment the history is made.
 */
const routine = (): Past[] => [
  { msgType: 302, content: '新版本已发布：<br/>1. 房源列表更快了<br/>2. 公告可以带图片了', time: daysAgo(12) },
  { ...marketNews, time: daysAgo(3) },
  { msgType: 1001, content: '上月工资单已生成，请在电脑端核对', time: daysAgo(9) },
  { msgType: 1201, content: '你的房源已全部同步到外网', time: daysAgo(5) },
  { msgType: 1304, title: '新房报备转交', content: '离职同事的新房报备已转交给门店', time: daysAgo(15) },
  { ...clockReminder, time: `${daysAgo(2).slice(0, 10)} 08:45:00` },
  { ...sealInvitation, time: daysAgo(20) },
];

/**
 * For messages with equal times, the order of this list decides which comes first.
 */
const sources = [aboutHouses, aboutCusts, aboutContracts, approvalsWaiting, aboutReports, noticesReceived, aboutVisitors, routine];

/**
 * The same record may have messages of several types or in several sessions, so all three parts
 * are needed: session 4, type 901 and record 12 give "4 901 12".
 */
const keyOf = ({ sessionId, bizId, data }: Pick<Message, 'sessionId' | 'bizId' | 'data'>) => `${sessionId} ${data.msgType} ${bizId}`;

/** Messages that the demo accounts got before the start, made from the world's records. Those older than a day are read. */
export const pastMessages = table<Message>('id', () => {
  // If a record changed before anybody opened the messages, its message may exist already.
  const told = new Set(messages.find(({ bizId }) => !!bizId).map(keyOf));
  const lastIds = new Map<number, number>();
  // Matched by phone number, and within company 1 only.
  const users = staff.find(({ tel, corpId }) => corpId === 1 && demoAccounts.some((account) => account.tel === tel));
  // The sessions are created in this order, so that their ids do not depend on the other data.
  const kinds = Object.values(sessionTypes).filter((sessionType) => sessionType !== talk);
  for (const user of users) for (const sessionType of kinds) sessionOf(user, sessionType);
  return users
    .flatMap((user) =>
      sources
        .flatMap((source) => source(user))
        .sort((one, other) => one.time.localeCompare(other.time))
        .map(({ time, isRead = time < daysAgo(1), ...sent }) => ({ ...messageOf(user, sent, time), isRead })),
    )
    .filter((message) => !told.has(keyOf(message)))
    .map((message, index) => {
      // Counts from 1 within each session, while `id` runs on through all users. Dropped messages
      // are filtered out before this step, so they leave no gaps.
      const contentId = (lastIds.get(message.sessionId) ?? 0) + 1;
      lastIds.set(message.sessionId, contentId);
      return { ...message, id: index + 1, contentId };
    });
});
