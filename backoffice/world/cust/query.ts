/*
 * Finds the customers that fit a query. `findCusts` starts from those the user may see, joins each
 * with its activity from the logs and leads, runs the tests built from `filters`, and sorts by one
 * number from `orders`. Query values are turned into tests once, before the list is walked, so
 * costly lookups belong outside the inner function of a filter. The merged rows serve filtering
 * and ordering; the result holds the customers themselves.
 */
import { daysAgo } from '../../frame/dates';
import type { Fields } from '../../frame/endpoints';
import { fitting, listOf, sharing, textOf, type Filters } from '../../frame/query';
import { sections } from '../estate/sections';
import { peopleWithin, scopeIn } from '../staff/scopes';
import type { Staff } from '../staff/staff';
import { custsOpenTo, type Cust } from './custs';
import { activities, type Activity } from './rows';
import { custWords } from './settings';

type Row = Cust & Activity;
type Test = (row: Row) => boolean;

interface CustTag {
  tag: string;
  /** From the words in it ("mine", "collect", "linked") the app chooses the tags of the quick strip. */
  tagType: string;
  fits: (row: Row, user: Staff) => boolean;
}

/**
 * The first four tags are worked out from the customer's state and the reader; the rest are words
 * stored in the customer's `tags`. `tagRanges` looks tags up here by name.
 */
export const custTags = (bizType: Cust['bizType']): CustTag[] => [
  { tag: '我的客源', tagType: 'mine', fits: (row, { userId }) => row.serviceUserId === userId },
  { tag: '我的收藏', tagType: 'collect', fits: (row, { userId }) => row.collectedBy.includes(userId) },
  { tag: '已关联访客', tagType: 'linked', fits: (row) => row.linked },
  { tag: '多次留资', tagType: 'mult', fits: (row) => row.mult },
  ...custWords[bizType].tags.map((tag) => ({ tag, tagType: 'custom', fits: (row: Row) => listOf(row.tags).includes(tag) })),
];

const searches: Record<string, (text: string) => Test> = {
  // Searches the names of all contacts, not the customer's own `custName`.
  客户称呼: (text) => (row) => row.contacts.some(({ custName }) => custName.includes(text)),
  备注: (text) => (row) => row.remark.includes(text),
  // Needs the whole number. Text that is no number becomes NaN, which equals nothing.
  客源编号: (text) => (row) => row.custNo === Number(text),
  客户电话: (text) => (row) => row.contacts.some(({ tel }) => tel.includes(text)),
};

/** A customer who wants a trade area is also found by its district. */
function inDistricts(asked: unknown): Test {
  const zones = sections.find(({ district }) => listOf(asked).includes(district)).map(({ zone }) => zone);
  return (row) => sharing('district')(asked)(row) || sharing('zone')(zones)(row);
}

type Spanned = 'price' | 'area' | 'floor';

/** A rent per m² is multiplied by the area that the customer wants. */
function scaleOf(row: Row, field: Spanned) {
  const days = field === 'price' && { '元/平/月': 1, '元/平/天': 30 }[row.priceUnit];
  // At 2 元/平/天 and 100 m² the factor is 30 × 100, so the monthly rent is 6000. Without an area the
  // factor is NaN, every comparison fails, and the customer is not found by price.
  return days ? days * (row.areaBegin ?? row.areaEnd ?? NaN) : 1;
}

/** The customer's range must overlap the query's. Without a price or an area customers are not found, without a floor they are. */
function overlapping(field: Spanned): Filters<Row> {
  const isNamed = (row: Row) => field === 'floor' || (row[`${field}Begin`] ?? row[`${field}End`]) !== undefined;
  return {
    // A missing upper bound counts as unlimited and a missing lower one as 0. A customer wanting
    // 200 to 300 fits a query from 250 (300 >= 250), but not one up to 180 (200 <= 180 fails).
    [`${field}Begin`]: (low) => (row: Row) => isNamed(row) && (row[`${field}End`] ?? Infinity) * scaleOf(row, field) >= Number(low),
    [`${field}End`]: (high) => (row: Row) => isNamed(row) && (row[`${field}Begin`] ?? 0) * scaleOf(row, field) <= Number(high),
  };
}

const lookCounts: Record<string, (count: number) => boolean> = {
  0: (count) => count === 0,
  1: (count) => count === 1,
  2: (count) => count === 2,
  3: (count) => count >= 3,
  4: (count) => count > 0,
};

const roles: Record<string, (row: Row) => (number | undefined)[]> = {
  1: (row) => [row.serviceUserId],
  2: (row) => [row.createUserId],
  3: (row) => row.partnerUserIds,
};

const filters: Filters<Row> = {
  // An unknown search type falls back to the customer's name.
  searchStr: (text, { searchType }) => (searches[textOf(searchType)] ?? searches.客户称呼!)(String(text).trim()),
  district: inDistricts,
  zone: sharing('zone'),
  section: sharing('section'),
  roomRanges: sharing('roomRange'),
  custType: sharing('custType'),
  decoration: sharing('decoration'),
  levelRanges: sharing('level'),
  source: sharing('source'),
  ...overlapping('price'),
  ...overlapping('area'),
  ...overlapping('floor'),
  status: (asked) => (row) => asked === row.status || asked === `${row.status}-${row.subStatus}`,
  // "可抢抢客" and "全部抢客" are all rush customers here.
  openType: (asked) => (row) => String(asked).endsWith(row.openType),
  // Counts viewings, not homes shown. An unknown code has no test, so nobody fits.
  lookStatus: (asked) => (row) => lookCounts[textOf(asked)]?.(row.looks.size),
  // A full time sorts after its own bare day, so the first day is included as it stands. The end
  // filters must cut the time off, or the last day would drop out.
  createTimeBegin: (day: string) => (row) => row.createTime >= day,
  createTimeEnd: (day: string) => (row) => row.createTime.slice(0, 10) <= day,
  allLatestFollowTimeBegin: (day: string) => (row) => row.followTime >= day,
  // An empty time would sort before any day, so customers without a follow-up are excluded first.
  allLatestFollowTimeEnd: (day: string) => (row) => row.followTime && row.followTime.slice(0, 10) <= day,
  // 0 asks for customers who were never followed up. With 7, those are found too, because an empty
  // time sorts before `since`.
  allLatestNotFollowDays: (days) => {
    const since = daysAgo(Number(days));
    return (row) => (Number(days) ? row.followTime < since : !row.followTime);
  },
  tagRanges: (asked: { tag: string }[], { bizType, tagIntersection }, user) => {
    // An unknown tag stays undefined and fits nobody: it empties the result when all tags are
    // required, and adds nothing when one is enough.
    const tags = asked.map(({ tag }) => custTags(bizType === 'buy' ? 'buy' : 'findRent').find((known) => known.tag === tag));
    return (row) => tags[tagIntersection ? 'every' : 'some']((tag) => tag?.fits(row, user));
  },
  custRangeType: (_, query, user) => {
    const people = peopleWithin(user, scopeIn(query, 'custRange'));
    // An unknown role means the maintainer. For role 3 a customer without partners has an empty
    // list, so even an unlimited scope does not find them.
    const partOf = roles[textOf(query.custRangeUserType)] ?? roles[1]!;
    // A customer without a maintainer belongs to the whole company.
    return (row) => partOf(row).some((userId) => !people || people.has(userId!));
  },
};

/**
 * An empty time counts as 0, the oldest: last in descending orders, first in ascending ones.
 */
const timeOf = (time: string) => Date.parse(time) || 0;

/** A descending order uses the negative number. */
const orders: Record<string, (row: Row) => number> = {
  1: (row) => -timeOf(row.createTime),
  11: (row) => timeOf(row.createTime),
  // "A类" gives 65 and "B类" 66, so A comes first. An empty level gives NaN, and the fallback puts
  // it last.
  2: (row) => row.level.charCodeAt(0) || Number.MAX_VALUE,
  3: (row) => -timeOf(row.serviceFollowTime),
  4: (row) => timeOf(row.serviceFollowTime),
  5: (row) => -row.looks.size,
  6: (row) => row.looks.size,
  7: (row) => -timeOf(row.followTime),
  8: (row) => timeOf(row.followTime),
  9: (row) => -timeOf(row.lookTime),
  10: (row) => -Math.max(timeOf(row.logTime), timeOf(row.visitTime)),
};

/** All customers that fit a query and that the user may see, in order. */
export function findCusts(user: Staff, query: Fields, activityOf = activities()) {
  const fits = fitting(filters, query, user);
  const order = orders[Number(query.orderBy)] ?? orders[1]!;
  // Each row's sort number is worked out once, before sorting. Equal numbers put the higher
  // `custId` first.
  return custsOpenTo(user)
    .filter(({ bizType }) => bizType === query.bizType)
    .map((cust) => ({ cust, row: { ...cust, ...activityOf(cust) } }))
    .filter(({ row }) => fits(row))
    .map(({ cust, row }) => ({ cust, place: order(row) }))
    .sort((one, other) => one.place - other.place || other.cust.custId - one.cust.custId)
    .map(({ cust }) => cust);
}
