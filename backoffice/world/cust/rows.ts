/*
 * Sums up what the logs and portal leads say about customers, and builds list cards from it.
 * `activities` groups both tables by customer once and returns a reader, which works out a
 * customer's figures on first request and remembers them. A list can therefore share one reader
 * between filtering and cards. The reader is a snapshot: entries logged later need a new call.
 */
import { pick } from '../../frame/pick';
import { words } from '../../frame/words';
import { leads } from '../gain/leads';
import type { Cust } from './custs';
import { custLogs } from './logs';

/** What the log and the portal tell about a customer. A time is empty if nothing of its kind has happened. */
export interface Activity {
  /** A viewing of several homes counts once. */
  looks: Set<string>;
  /**
   * The day named by the viewing, or else the day of its entry.
   */
  lookTime: string;
  followTime: string;
  serviceFollowTime: string;
  logTime: string;
  visitTime: string;
  linked: boolean;
  mult: boolean;
}

/**
 * Compares times as text, which works while they share one format. An empty text loses to any
 * other, so it can start a `reduce`.
 */
const later = (one: string, other: string) => (one > other ? one : other);

/** Reads the logs and leads once, for a whole list. */
export function activities() {
  const logs = groupedByCust(custLogs.all());
  const visitors = groupedByCust(leads.all());
  const known = new Map<number, Activity>();

  function read({ custId, serviceUserId }: Cust): Activity {
    const own = logs.get(custId) ?? [];
    const linked = visitors.get(custId) ?? [];
    const latest = (entries: typeof own) => entries.map(({ createTime }) => createTime).reduce(later, '');
    const looks = own.filter(({ logType }) => logType === '带看');
    // Calls such as "跟进-隐号拨打" count as follow-ups too, while viewings need the exact word.
    const follows = own.filter(({ logType }) => logType.includes('跟进'));
    // Three entries with `lookId` 7 all give "look 7" and count once. An entry without a `lookId`
    // counts by its own id, and the prefixes keep the two kinds of number apart.
    return {
      looks: new Set(looks.map(({ lookId, id }) => (lookId ? `look ${lookId}` : `log ${id}`))),
      lookTime: looks.map(({ lookDate, createTime }) => lookDate ?? createTime.slice(0, 10)).reduce(later, ''),
      followTime: latest(follows),
      serviceFollowTime: latest(follows.filter(({ createUserId }) => createUserId === serviceUserId)),
      logTime: latest(own),
      visitTime: linked.map(({ visitTime }) => visitTime).reduce(later, ''),
      linked: linked.length > 0,
      mult: linked.some(({ mult }) => mult),
    };
  }

  return (cust: Cust) => known.get(cust.custId) ?? known.set(cust.custId, read(cust)).get(cust.custId)!;
}

function groupedByCust<Row extends { custId?: number }>(rows: Row[]) {
  // Entries without a customer gather under undefined, which `read` does not ask for.
  const groups = new Map<number | undefined, Row[]>();
  for (const row of rows) (groups.get(row.custId) ?? groups.set(row.custId, []).get(row.custId)!).push(row);
  return groups;
}

const cardFields = words(
  'custId custName avatarUrl status openType level tags bizType priceBegin priceEnd priceUnit areaBegin areaEnd roomRange',
  'district zone section',
);

/** Customers as the cards of a list read them. */
export function custRows(listed: Cust[], activityOf = activities()) {
  // Cutting from position 5 drops the year: up to 10 leaves month and day, up to 16 adds hour and
  // minute.
  return listed.map((cust) => {
    const { looks, lookTime, followTime, visitTime, linked, mult } = activityOf(cust);
    return {
      ...pick(cust, ...cardFields),
      linked,
      mult,
      lookCount: looks.size,
      createTimeString: cust.createTime.slice(0, 10),
      logTimeString: followTime ? `${followTime.slice(5, 10)}跟进` : '暂无跟进',
      latestLookTime: lookTime || undefined,
      latestVisitTimeString: visitTime ? `${visitTime.slice(5, 16)}访问` : undefined,
    };
  });
}
