/*
 * Lists, pins and deletes the log entries of customers and leads. The reading calls share logsOf,
 * which merges and sorts the entries before they are cut to the latest few or to a page. Changes
 * go through entryOf, which checks the kind of entry and the access to its customer before any
 * right is looked at. Deleting a viewing entry also undoes its traces in the viewing and in the
 * listing's log.
 */
import { endpoints, must, ok, type Call } from '../../frame/endpoints';
import { pageOf } from '../../frame/paging';
import { textOf } from '../../frame/query';
import { custOf } from '../../world/cust/custs';
import { entryFor, isOfKind, mayDelete, pinnedFirst } from '../../world/cust/logEntries';
import { custLogs, type CustLog } from '../../world/cust/logs';
import { custRights } from '../../world/cust/rights';
import { visitorsOf } from '../../world/gain/visitors';
import { houses } from '../../world/house/houses';
import { houseLogs } from '../../world/house/logs';
import { looks } from '../../world/look/looks';

/** The log of a customer together with the entries of their leads, or the log of one lead. */
function logsOf(call: Call) {
  const leadIds = visitorsOf(call).map(({ id }) => id);
  const custId = Number(call.data.custId);
  // A call without custId gives NaN, which equals nothing, so only the leads' entries match then.
  // Entries without a lead fail the second test, as undefined is not among the ids.
  return custLogs.find((log) => log.custId === custId || leadIds.includes(log.portalShareUserId!)).sort(pinnedFirst);
}

/**
 * The cut comes after sorting, so pinned entries take up places among the 20.
 */
const recentOf = (call: Call) =>
  logsOf(call)
    .slice(0, 20)
    .map((log) => entryFor(call.user, log));

/**
 * Filters by kind before paging, so the totals count that kind only. Only the page number is
 * passed on; a size sent by the caller has no effect.
 */
function pageOfKind(call: Call) {
  const { type, current } = call.data;
  const page = pageOf(
    logsOf(call).filter((log) => isOfKind(log, textOf(type))),
    { current },
  );
  return ok({ page: { ...page, records: page.records.map((log) => entryFor(call.user, log)) } });
}

/**
 * Checking the kind keeps each route to its own entries: the id of a viewing sent to the follow-up
 * route is refused, so it cannot be deleted without unview.
 */
function entryOf({ user }: Call, id: unknown, logType: string) {
  const log = must(custLogs.get(id), '该动态不存在或已删除');
  must(log.logType === logType, `该动态不是${logType}`);
  return { log, cust: custOf(user, log.custId) };
}

function pin(call: Call, top: boolean) {
  const { log, cust } = entryOf(call, call.data.custLogId, '跟进');
  must(custRights(call.user, cust).turnCustFollowLogToTopScope, '你没有置顶跟进的权限');
  custLogs.update(log.id, { top });
  return ok();
}

/**
 * The optional last step runs after the entry is gone and works from the record read before, which
 * still holds the ids it needs.
 */
function remove(call: Call, id: unknown, logType: string, then?: (log: CustLog) => void) {
  const { log } = entryOf(call, id, logType);
  must(mayDelete(call.user, log), `只能删除自己或下属的${logType}`);
  custLogs.remove(log.id);
  then?.(log);
  return ok();
}

/** Removes the home from its viewing, and the viewing from the listing's log. */
function unview({ lookId, custId, houseId, houseBizType, lookDate }: CustLog) {
  const look = looks.get(lookId);
  // A home is known by its id and its type together, so another type of home with the same id
  // stays in the viewing.
  if (look) look.lookHouses = look.lookHouses.filter((shown) => shown.houseId !== houseId || shown.houseBizType !== houseBizType);
  // A viewing that has lost its last home is removed as a whole.
  if (look?.lookHouses.length === 0) looks.remove(lookId);
  // Only homes of type 2 are looked up in the listing log. Customer, home and date must all agree,
  // so that viewings on other days keep their entries.
  const told =
    houseBizType === 2 && houseLogs.first((log) => log.houseId === houseId && log.custId === custId && log.lookDate === lookDate);
  if (!told) return;
  houseLogs.remove(told.id);
  // Lowered only when a listing entry was removed, to keep count and log in step. A count of 3
  // becomes 2; a missing one is taken as 1 and becomes 0.
  houses.update(houseId, { lookCount: (houses.get(houseId)?.lookCount ?? 1) - 1 });
}

/** What has happened to a customer or a lead, and what may be done with the entries. */
export default endpoints({
  '/custLog/list-recently-log.json': (call) => ok({ data: recentOf(call) }),
  '/portal-share-user/list-recently-log.json': (call) => ok({ data: recentOf(call) }),
  '/custLog/list-cust-log.json': (call) => ok({ logs: recentOf(call) }),

  '/custLog/list-log.json': pageOfKind,
  '/portal-share-user/list-log.json': pageOfKind,
  '/houseNewReport/list-for-cust.json': pageOfKind,

  '/custLog/set-top.json': (call) => pin(call, true),
  '/custLog/cancel-top.json': (call) => pin(call, false),

  '/cust/del-cust-log.json': (call) => remove(call, call.data.id, '跟进'),
  '/lookInterview/delCustInterview.json': (call) => remove(call, call.data.id, '面访'),
  '/look/remove-house.json': (call) => remove(call, call.data.detailId, '带看', unview),
});
