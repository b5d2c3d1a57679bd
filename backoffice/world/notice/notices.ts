/*
 * Holds the company's notices in three linked tables: the notices, the first time each receiver
 * opened one, and the comments. The reads are seeded from the notices and the comments from the
 * reads, so a seeded comment exists only where its author has a read time. At run time
 * markNoticeRead adds to the reads, and readTimeOf looks them up under a key made of both ids.
 */
import dayjs from 'dayjs';
import { between, daysAgo, now, timeFormat } from '../../frame/dates';
import { chance } from '../../frame/random';
import { table } from '../../frame/table';
import { sampleVideo } from '../house/sampleVideo';
import type { Sent } from '../message/messages';
import { staff, teamOf } from '../staff/staff';

export interface Notice {
  noticeId: number;
  corpId: number;
  title: string;
  content: string;
  createUserId: number;
  createTime: string;
  /** The people who were in the chosen departments and roles or were chosen by name, when it was published. */
  receiverIds: number[];
  noticeFileList: { fileName: string; url: string }[];
}

const photo = (fileName: string, path: string) => ({ fileName, url: `/files/photo/${path}.jpg` });

export const notices = table<Notice>('noticeId', () => {
  const texts: [createUserId: number, days: number, title: string, content: string, files?: Notice['noticeFileList']][] = [
    [
      1,
      41,
      '房源录入规范',
      '为保证房源真实有效，即日起：<br/>1.新增房源须在24小时内补齐实勘图片；<br/>2.价格变动当天更新；<br/>3.钥匙须登记后方可入店保管。',
    ],
    [
      1,
      19,
      '实勘拍摄培训',
      '周四下午两点在总部会议室进行实勘拍摄培训，请各店安排人员参加。<br/>样片见附件。',
      [{ fileName: '样片.mp4', url: sampleVideo() }, photo('客厅.jpg', 'living/3'), photo('卧室.jpg', 'bedroom/2')],
    ],
    [2, 6, '武林店周末值班安排', '周六：陆一鸣、许清禾<br/>周日：贺临川、江望舒<br/>如需换班，请提前一天告知。'],
    [1, 2, '本月业绩冲刺方案', '本月签约两单及以上的同事，提成上浮两个点。<br/>请各位店长在晨会上传达。'],
    [2, 0.2, '明早九点门店晨会', '请带上本周的带看记录，会上一起过一遍重点客户。', [photo('会议室.jpg', 'office/1')]],
  ];
  // The receivers are fixed here as a list of ids: the author's team without the author and
  // without people who have left. Later changes to the staff don't alter it.
  return texts.map(([createUserId, days, title, content, noticeFileList = []], index) => ({
    noticeId: index + 1,
    corpId: 1,
    title,
    content,
    createUserId,
    noticeFileList,
    createTime: daysAgo(days),
    receiverIds: teamOf(staff.get(createUserId)!)
      .filter(({ userId, leaveOffice }) => userId !== createUserId && !leaveOffice)
      .map(({ userId }) => userId),
  }));
});

/** When a receiver first opened a notice. The id "4 17" is notice 4 and user 17. */
const noticeReads = table<{ id: string; readTime: string }>('id', () => {
  // Only notices older than a day get seeded reads, so the one from 0.2 days ago starts unread.
  // Receivers with ids below 8 have read every older one; the others depend on a draw.
  const luck = chance(201);
  return notices
    .find(({ createTime }) => createTime < daysAgo(1))
    .flatMap(({ noticeId, receiverIds, createTime }) =>
      receiverIds
        .filter((userId) => userId < 8 || luck.odds(70))
        .map((userId) => ({
          id: `${noticeId} ${userId}`,
          readTime: between(luck, createTime, dayjs(createTime).add(4, 'hour').format(timeFormat)),
        })),
    );
});

/**
 * The space in the key keeps notice 4 with user 17 apart from notice 41 with user 7. The result is
 * undefined while the notice is unread.
 */
export const readTimeOf = ({ noticeId }: Notice, userId: number) => noticeReads.get(`${noticeId} ${userId}`)?.readTime;

/**
 * Does nothing for people who aren't receivers or who have read the notice already, so the first
 * read time is kept.
 */
export function markNoticeRead(notice: Notice, userId: number) {
  if (notice.receiverIds.includes(userId) && !readTimeOf(notice, userId))
    noticeReads.add({ id: `${notice.noticeId} ${userId}`, readTime: now() });
}

export const noticeComments = table<{ id: number; noticeId: number; userId: number; content: string; createTime: string }>('id', () =>
  notices.all().flatMap((notice) =>
    ['收到', '收到，会准时落实'].flatMap((content, index) => {
      // The first text comes from user 4 and the second from user 3, each at the moment of
      // reading. The ids can't collide: notice 1 takes 2 and 3, notice 2 takes 4 and 5.
      const userId = 4 - index;
      const createTime = readTimeOf(notice, userId);
      return createTime ? { id: notice.noticeId * 2 + index, noticeId: notice.noticeId, userId, content, createTime } : [];
    }),
  ),
);

/** The message by which its receivers hear of a notice. */
export const announcementOf = ({ noticeId, title, createUserId }: Notice): Sent => ({
  msgType: 401,
  bizId: noticeId,
  title,
  content: `${staff.get(createUserId)!.userName}发布了一条公告，请及时查看`,
});
