/*
 * Serves two paged lists of what staff have written, one from the house logs and one from the
 * customer logs. Each handler first narrows the entries to those the caller may see, of the asked
 * kind and with the searched text. It then hands them to a shared helper that applies the period
 * and the author scope, sorts them and cuts out one page. House and customer details are looked up
 * only after that, for the rows of the page. Nothing is written here.
 */
import dayjs from 'dayjs';
import { endpoints, must, ok, type Call } from '../../frame/endpoints';
import { pageOf } from '../../frame/paging';
import { textOf } from '../../frame/query';
import { isHidden } from '../../world/corp/emergency';
import { custs, custsOpenTo } from '../../world/cust/custs';
import { isOfKind as standsUnder } from '../../world/cust/logEntries';
import { custLogs, type CustLog } from '../../world/cust/logs';
import { houses, type House } from '../../world/house/houses';
import { isOfKind } from '../../world/house/logKinds';
import { houseLogs } from '../../world/house/logs';
import { rowFor } from '../../world/house/rows';
import { may } from '../../world/staff/rights';
import { peopleWithin, type Scope } from '../../world/staff/scopes';

/**
 * The fields that the shared helper sorts and filters by, so that both kinds of log fit it. Times
 * are compared as text, which needs a form that begins with year, month and day.
 */
interface Entry {
  id: number;
  createTime: string;
}

/** One page of the entries that these people wrote in the period, the newest first. */
function pageOfEntries<Log extends Entry>({ data, user }: Call, logs: Log[], authorOf: (log: Log) => number | undefined, scope: Scope) {
  const beginTime = textOf(data.beginTime);
  const endTime = textOf(data.endTime);
  // The difference counts whole days, so 2026-03-01 to 2026-04-02 is 32 and passes, while
  // 2026-04-03 is refused. Both ends must be given.
  must(beginTime && endTime && dayjs(endTime).diff(beginTime, 'day') <= 32, '时间范围不能超过32天');
  // Without a scope type the authors are not filtered at all.
  const people = scope.type ? peopleWithin(user, { ...scope, deptList: scope.user }) : undefined;
  // The end is compared with the date part alone, so an entry of 2026-03-04 18:20 still falls in a
  // period ending 2026-03-04. The id decides between entries of the same time, which keeps the
  // pages stable.
  const found = logs
    .filter(({ createTime }) => createTime >= beginTime && createTime.slice(0, 10) <= endTime)
    .filter((log) => !people || people.has(authorOf(log)!))
    .sort((one, other) => other.createTime.localeCompare(one.createTime) || other.id - one.id);
  return pageOf(found, data).records;
}

/**
 * The first match wins: 跟进 is tried before 带看, then the type's own text is searched for 查看, and
 * whatever is left counts as 其他.
 */
const custKindOf = (log: CustLog) =>
  ['跟进', '带看'].find((kind) => standsUnder(log, kind)) ?? (log.logType.includes('查看') ? '查看' : '其他');

/** What colleagues have written about the company's listings and customers. */
export default endpoints({
  '/house/list-house-log-by-conditions.json': (call) => {
    const { data, user } = call;
    const { bizType, logType = '跟进', searchStr = '', searchType } = data;
    // Without the right, the text of a 带看 entry is replaced by a fixed sentence. The search below
    // uses the same function, so hidden text can't be found by searching for it.
    const contentOf = ({ content }: { content: string }) =>
      logType === '带看' && !may(user, 'viewCustLookLog') ? '带客户看了房' : content;
    const logs = houseLogs.find((log) => {
      const house = houses.get(log.houseId);
      // An entry whose house no longer exists fails the company comparison and drops out, which is
      // why the rows below can rely on finding the house.
      if (house?.corpId !== user.corpId || house.bizType !== bizType || isHidden(house) || !isOfKind(log, textOf(logType))) return false;
      return (searchType === '小区' ? house.section : contentOf(log)).includes(textOf(searchStr));
    });
    const scope = { type: data.houseRangeType, auth: data.houseRangeAuth, user: data.houseRangeUser };
    const rows = pageOfEntries(call, logs, ({ userId }) => userId, scope).map((log) => {
      const { section, address, room, hall, area, floor, totalFloor, price, priceUnit } = rowFor(
        user,
        houses.get(log.houseId)!,
      ) as Partial<House>;
      return {
        houseId: log.houseId,
        logType,
        logSubType: log.logType.replace(/^跟进-/, ''),
        content: contentOf(log),
        section,
        address,
        room,
        hall,
        area,
        floor,
        totalFloor,
        price,
        priceUnit,
        bizType,
      };
    });
    return ok({ data: rows });
  },

  '/custLog/list.json': (call) => {
    const { data, user } = call;
    const { bizType, type = '跟进', searchStr = '' } = data;
    // Customers of the other business type yield an empty list, which flatMap drops. Entries are
    // matched against this set, so each row below has a customer to look up.
    const open = new Set(custsOpenTo(user).flatMap((cust) => (cust.bizType === bizType ? cust.custId : [])));
    const logs = custLogs.find((log) => open.has(log.custId!) && custKindOf(log) === type && log.content.includes(textOf(searchStr)));
    const scope = { type: data.rangeType, auth: data.rangeAuth, user: data.rangeUser };
    // In a row, `type` is the kind that was asked for and `logType` the entry's own, finer type.
    const rows = pageOfEntries(call, logs, ({ createUserId }) => createUserId, scope).map(({ custId, logType, content }) => {
      const { custName, remark } = custs.get(custId)!;
      return { custId, type, logType, content, custName, remark };
    });
    return ok({ data: rows });
  },
});
