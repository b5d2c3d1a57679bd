/*
 * Serves the activity log of a listing: recent follow-ups, pages of entries, pinning, deleting and
 * the encryption flag of call recordings. Handlers go through houseOf with the caller before they
 * return or change an entry. entryFor works out what one reader may do with an entry; the delete
 * and encryption handlers test those same flags, so what a reader is shown and what is enforced
 * stay in step.
 */
import { endpoints, must, ok, type Fields } from '../../frame/endpoints';
import { pageOf } from '../../frame/paging';
import { textOf } from '../../frame/query';
import { houseOf } from '../../world/house/changes';
import { isOfKind } from '../../world/house/logKinds';
import { houseLogs, type HouseLog } from '../../world/house/logs';
import { may } from '../../world/staff/rights';
import { staff, teamOf, type Staff } from '../../world/staff/staff';

const isCall = ({ logType }: HouseLog) => logType.includes('隐号拨打');
const isFollowUp = ({ logType }: HouseLog) => logType.includes('跟进');
const isDeletable = ({ logType }: HouseLog) => /跟进|面访/.test(logType);

/** A log entry with what its reader may do with it. */
function entryFor(user: Staff) {
  // The team and the right are looked up once per reader; the returned function then serves each
  // entry of a page.
  const team = new Set(teamOf(user).map(({ userId }) => userId));
  const viewCustLookLog = may(user, 'viewCustLookLog');
  // Editing is for the author alone, while deleting and encryption extend to the reader's team. An
  // entry without a userId belongs to nobody, so both team flags are false for it.
  return (log: HouseLog) => ({
    ...log,
    viewCustLookLog,
    stars: staff.get(log.userId)?.stars ?? 0,
    createTimeString: log.createTime.slice(0, 16),
    dateString: log.createTime.slice(0, 10),
    canEdit: isFollowUp(log) && log.userId === user.userId,
    canDelete: isDeletable(log) && log.userId !== undefined && team.has(log.userId),
    encryptAuth: isCall(log) && log.userId !== undefined && team.has(log.userId),
  });
}

/**
 * Times are compared as text, which gives time order as long as they run from year down to minute
 * in fixed width. Equal times fall back to the higher id first.
 */
const newestFirst = (one: HouseLog, other: HouseLog) => other.createTime.localeCompare(one.createTime) || other.id - one.id;
/**
 * The double negation lets a missing flag count as not pinned. With only the second entry pinned
 * the result is 1 - 0 = 1, which moves it forward.
 */
const pinnedFirst = (one: HouseLog, other: HouseLog) => Number(!!other.houseLogTop) - Number(!!one.houseLogTop) || newestFirst(one, other);

const logsOf = (user: Staff, houseId: unknown) => {
  const house = houseOf(user, houseId);
  return houseLogs.find((log) => log.houseId === house.houseId);
};

/** A log entry of a listing of the caller's company. */
function entryOf(user: Staff, { houseLogId }: Fields) {
  const log = must(houseLogs.get(houseLogId), '该动态不存在或已删除');
  // Called for its check of user and listing; the result is not used.
  houseOf(user, log.houseId);
  return log;
}

const pin = (user: Staff, data: Fields, houseLogTop: boolean) => {
  must(may(user, 'turnHouseFollowLogToTop'), '你没有置顶跟进的权限');
  houseLogs.update(entryOf(user, data).id, { houseLogTop });
  return ok();
};

const recent = 10;

/** What has happened to a listing, and what may be done with the entries. */
export default endpoints({
  '/house/get-recently-house-log.json': ({ data, user }) => {
    const logs = logsOf(user, data.houseId).filter((log) => isOfKind(log, '跟进'));
    // Sorting comes before the cut, so an old pinned entry still makes it into the ten.
    return ok({ followLogs: logs.sort(pinnedFirst).slice(0, recent).map(entryFor(user)) });
  },

  '/house/showDynamicByHouseId': ({ data, user }) => {
    const { houseId, logType, current } = data;
    // An empty type or '全部' lets every entry through.
    const logs = logsOf(user, houseId).filter((log) => !logType || logType === '全部' || isOfKind(log, textOf(logType)));
    const page = pageOf(logs.sort(logType === '跟进' ? pinnedFirst : newestFirst), { current, size: 10 });
    return ok({ page: { ...page, records: page.records.map(entryFor(user)) } });
  },

  '/house/set-house-log-to-top.json': ({ data, user }) => pin(user, data, true),

  '/house/cancel-house-log-to-top.json': ({ data, user }) => pin(user, data, false),

  '/house/del-follow-house-log.json': ({ data, user }) => {
    const log = entryOf(user, data);
    must(entryFor(user)(log).canDelete, '只能删除自己或下属的跟进');
    houseLogs.remove(log.id);
    return ok();
  },

  '/house/house-log-url-process.json': ({ data, user }) => {
    const log = entryOf(user, data);
    must(entryFor(user)(log).encryptAuth, '你没有加密或解密该录音的权限');
    // Accepts the boolean and its text form; any other value switches encryption off.
    const encrypt = String(data.encrypt) === 'true';
    // The content of a call entry is JSON. Its other fields are carried over and only encrypt is
    // replaced.
    houseLogs.update(log.id, { content: JSON.stringify({ ...JSON.parse(log.content), encrypt }) });
    return ok();
  },
});
