/*
 * Turns raw log entries into what one member of staff reads, and sorts them into tabs. `entryFor`
 * joins an entry with its author, the home or project it names, and its report, then adds whether
 * this reader may delete it. Parts that cannot be found are left out or undefined, so an entry of
 * the system still displays.
 */
import { omit } from '../../frame/omit';
import { houses } from '../house/houses';
import { rowFor } from '../house/rows';
import { newHouses } from '../newHouse/newHouses';
import { factsFor, reports } from '../newHouse/reports';
import { profileOf, teamOf, type Staff } from '../staff/staff';
import { custs } from './custs';
import type { CustLog } from './logs';

/**
 * The order matters, as `isOfKind` takes the first match: "跟进-隐号拨打" goes to 跟进, "视频评论" to 评论, and
 * "录入" matches none and lands in "其他".
 */
const kinds = { 跟进: /跟进|面访/, 带看: /带看/, 新房报备: /新房报备/, 评论: /评论/, 私信: /私信/ };

/** Whether an entry belongs to a tab of the log. "其他" has all entries that no other tab has. */
export const isOfKind = ({ logType }: CustLog, tab: string) =>
  (Object.entries(kinds).find(([, words]) => words.test(logType))?.[0] ?? '其他') === tab;

/**
 * Pinned entries come first, then newer ones; the higher id settles equal times.
 */
export const pinnedFirst = (one: CustLog, other: CustLog) =>
  Number(!!other.top) - Number(!!one.top) || other.createTime.localeCompare(one.createTime) || other.id - one.id;

/** An entry may be deleted by its author and the author's managers. */
export const mayDelete = (user: Staff, { logType, createUserId }: CustLog) =>
  ['跟进', '带看', '面访'].includes(logType) && teamOf(user).some(({ userId }) => userId === createUserId);

/**
 * `houseBizType` decides which table `houseId` belongs to. A missing home gives an empty object,
 * so the spread in `entryFor` adds nothing.
 */
function homeOf(user: Staff, { houseId, houseBizType }: CustLog) {
  const listing = houseBizType === 2 && houses.get(houseId);
  if (listing) return { house: rowFor(user, listing) };
  const project = houseBizType === 1 && newHouses.get(houseId);
  if (!project) return {};
  const { section, img, status, unitPrice: price } = project;
  return { house: { houseId, section, imgUrl: img, status, price }, houseNew: { houseId, section, img } };
}

/** An entry as one member of staff reads it. */
export function entryFor(user: Staff, log: CustLog) {
  const author = profileOf(log.createUserId);
  const report = log.reportId && reports.get(log.reportId);
  return {
    ...omit(log, 'houseId', 'reportId'),
    ...homeOf(user, log),
    ...(report && { houseNewReport: factsFor(user, report), reportUserAvatarUrl: author?.avatarUrl }),
    bizType: custs.get(log.custId)?.bizType,
    createUserId: log.createUserId,
    createUserName: author?.userName,
    createUser: author && { userName: author.userName, avatarUrl: author.avatarUrl, stars: author.stars },
    createTimeString: log.createTime.slice(0, 16),
    dateString: log.createTime.slice(0, 10),
    canDelete: mayDelete(user, log),
  };
}
