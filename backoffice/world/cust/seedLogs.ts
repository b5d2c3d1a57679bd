/*
 * Builds the first content of the customer log from four sources: invented histories of seeded
 * customers, viewings found in listing logs, new-house reports, and leads with their messages.
 * Each source returns entries without an id. seedCustLogs joins the four lists, sorts them by
 * creation time and only then numbers them. The invented histories share one random generator, so
 * the order in which they draw from it decides what each customer gets.
 */
import { between, now } from '../../frame/dates';
import { chance, type Chance } from '../../frame/random';
import { sampleCall } from '../call/sampleCall';
import { leads, type Lead } from '../gain/leads';
import { houseLogs } from '../house/logs';
import { reports, reportText } from '../newHouse/reports';
import { custs, type Cust } from './custs';
import type { CustLog } from './logs';
import { seedCusts } from './seed';

/**
 * The id is left out because it depends on an entry's place in the sorted whole, which no single
 * source knows.
 */
type Entry = Omit<CustLog, 'id'>;

/**
 * Keyed by bizType, so historyOf can look up the notes directly; a further bizType needs its own
 * list here.
 */
const notes = {
  buy: [
    '电话沟通了需求，首付已备好，周末可以看房。',
    '推荐了两套同商圈的房源，客户想先看户型图。',
    '客户正在咨询贷款额度，下周给答复。',
    '家人更看重学校，预算可以再加一些。',
  ],
  findRent: ['现在的租约下月到期，希望尽快定下来。', '发了三套房源的视频，客户想周末实地看。', '客户希望押一付一，已在和业主沟通。'],
};

/**
 * The content of a call entry is JSON in a string, unlike the plain sentences of other entries, so
 * whoever shows it has to parse it.
 */
export const callContent = () =>
  JSON.stringify({ title: '隐号拨打客户', result: '已接通', duration: '1分12秒', url: sampleCall(), urlStatus: 1, encrypt: false });

/** What the broker has done since the customer was entered. */
function historyOf(luck: Chance, { custId, bizType, createTime, createUserId, serviceUserId, status, subStatus }: Cust): Entry[] {
  // Credits the serving broker, or whoever entered the customer when nobody serves them, and draws
  // a time between entry and now.
  const later = (logType: string, content: string): Entry => ({
    custId,
    logType,
    content,
    createUserId: serviceUserId ?? createUserId,
    createTime: between(luck, createTime, now()),
  });
  // Made before the odds are asked, because its lookDate below is cut from its own createTime; it
  // uses up a draw even when it is then dropped.
  const interview = later('面访', '客户到店详谈，确认了预算和意向区域。');
  const done = [
    ...notes[bizType].filter(() => luck.odds(55)).map((note) => later('跟进', note)),
    ...(luck.odds(40) ? [later('跟进-隐号拨打', callContent())] : []),
    ...(luck.odds(20) ? [{ ...interview, lookDate: interview.createTime.slice(0, 10), lookTime: '下午' }] : []),
  ];
  // Times are compared as text. Starting from the customer's createTime gives a valid result even
  // when no entry was drawn.
  const last = done.reduce((time, entry) => (entry.createTime > time ? entry.createTime : time), createTime);
  // The second createTime replaces the one from later, so that the customer is closed after the
  // last activity and not in the middle of it.
  const end = {
    ...later('转为无效', `将客源转为无效（${subStatus ?? '暂缓'}）：已与客户电话确认`),
    createTime: between(luck, last, now()),
  };
  return [{ custId, logType: '录入', content: '录入了客源', createUserId, createTime }, ...done, ...(status === '无效' ? [end] : [])];
}

/** The viewings that are in the logs of listings. */
const viewings = (): Entry[] =>
  houseLogs
    .find(({ logType, custId }) => logType === '带看' && !!custId)
    .map(({ custId, logType, content, userId, createTime, houseId, lookDate, lookTime, lookImg, accompanyUserName, ...log }) => ({
      custId,
      logType,
      content,
      createUserId: userId,
      createTime,
      houseId,
      houseBizType: 2,
      lookDate,
      lookTime,
      lookImg,
      accompanyUserName,
      lookId: log.lookId,
      lookConfirm: log.lookConfirm,
      lookRating: log.lookRating,
    }));

/**
 * houseBizType 1 marks the houseId as one from a new-house report; viewings from listing logs
 * carry 2.
 */
const reported = (): Entry[] =>
  reports.all().map(({ reportId, custId, houseId, reportUserId, createTime }) => ({
    custId,
    logType: '新房报备',
    content: reportText(houseId),
    createUserId: reportUserId,
    createTime,
    reportId,
    houseId,
    houseBizType: 1,
  }));

/** How a lead came, and what they wrote on an outside platform. */
function wordsOf({ id, from, nickName, headImg: avatar, createTime }: Lead): Entry[] {
  const entry = { portalShareUserId: id, createTime, nickName, avatar };
  // Gives every text the lead's name and picture, with the time cut to the minute.
  const said = (...texts: string[]) =>
    texts.map((content) => ({ avatarUrl: avatar, name: nickName, time: createTime.slice(0, 16), content }));
  const message = { content: '发来了私信', comments: said('你好，这套房子还在吗？', '周末方便看房吗？') };
  const day = createTime.slice(0, 10);
  // Alternates by id in runs of three: ids 3 to 5 give 1, a live comment, and ids 6 to 8 give 0, a
  // video comment.
  const comment = [
    { logType: '视频评论', videoTitle: '地铁口的南向三房，带你看看', content: '总价多少？首付要几成？' },
    {
      logType: '直播评论',
      content: '',
      comments: said('有小一点的户型吗？'),
      liveIesName: '安家说房',
      liveStartTime: `${day} ${createTime.slice(11, 13)}:00`,
      liveEndTime: `${day} ${createTime.slice(11, 13)}:59`,
    },
  ][Math.floor(id / 3) % 2]!;
  const byPlatform: Record<number, Pick<Entry, 'logType' | 'content'>[]> = {
    8: [comment, { logType: '私信', ...message }],
    9: [{ logType: '微信视频号私信', ...message }],
  };
  // Leads from other platforms wrote nothing, so only the entry of their arrival remains.
  const written = byPlatform[from] ?? [];
  const came = { portalShareUserId: id, createTime, logType: '新增线索', content: from < 8 ? '首次访问了公司官网' : '留下了联系方式' };
  // All entries of a lead share one createTime. Arrival stands first, and the stable sort in
  // seedCustLogs keeps it there.
  return [came, ...written.map((words) => ({ ...entry, ...words }))];
}

export function seedCustLogs(): CustLog[] {
  // One more or one fewer draw in historyOf changes the histories of all customers after it.
  const luck = chance(101);
  // Only seeded customers have a past. Others may have been entered before the log is first read.
  const seeded = seedCusts().flatMap(({ custId }) => custs.get(custId) ?? []);
  return [...seeded.flatMap((cust) => historyOf(luck, cust)), ...viewings(), ...reported(), ...leads.all().flatMap(wordsOf)]
    .sort((one, other) => one.createTime.localeCompare(other.createTime))
    .map((entry, index) => ({ id: index + 1, ...entry }));
}
