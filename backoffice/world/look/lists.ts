import type { Fields } from '../../frame/endpoints';
import { pageOf } from '../../frame/paging';
import { fitting, listOf, type Filters } from '../../frame/query';
import { custs, maySee } from '../cust/custs';
import { peopleWithin } from '../staff/scopes';
import { teamOf, type Staff } from '../staff/staff';

/** What viewings and appointments have in common. */
export interface Meeting {
  corpId: number;
  custId: number;
  /** The broker. */
  userId: number;
  lookDate: string;
}

/** Users see the meetings of their own team, and those with customers whom they may see. */
export function isOpenTo(user: Staff) {
  const team = new Set(teamOf(user).map(({ userId }) => userId));
  return ({ corpId, custId, userId }: Meeting) => {
    const cust = custs.get(custId);
    return corpId === user.corpId && !!cust && (team.has(userId) || maySee(user, cust));
  };
}

const filters: Filters<Meeting> = {
  custBizType: (asked) => (row) => custs.get(row.custId)?.bizType === asked,
  custSources: (asked) => (row) => listOf(asked).includes(custs.get(row.custId)!.source),
  lookDateBegin: (day: string) => (row) => row.lookDate.slice(0, 10) >= day,
  lookDateEnd: (day: string) => (row) => row.lookDate.slice(0, 10) <= day,
  userType(type, { userRange, userId }, user) {
    const people = peopleWithin(user, { type, auth: userRange, user: userId });
    return (row) => !people || people.has(row.userId);
  },
};

/** A page of meetings in the given order. `empty` is true if the user has none to see, even without a filter. */
export function pageOfMeetings<Row extends Meeting>(
  user: Staff,
  query: Fields,
  all: Row[],
  own: Filters<Row>,
  describe: (row: Row) => object,
) {
  const open = all.filter(isOpenTo(user));
  const page = pageOf(open.filter(fitting<Row>({ ...filters, ...own }, query, user)), query);
  return { ...page, records: page.records.map(describe), empty: !open.length };
}
