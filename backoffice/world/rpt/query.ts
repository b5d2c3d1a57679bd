import { must, type Fields } from '../../frame/endpoints';
import { textOf } from '../../frame/query';
import { deptTree } from '../staff/departments';
import { may } from '../staff/rights';
import { teamOf, type Staff } from '../staff/staff';
import type { Deed } from './deeds';
import { indexOf, type Figure } from './figures';
import { within } from './periods';

const beyond = '你没有查看该范围的权限';

/** A department that the user manages. */
export const managedDept = (user: Staff, deptId: unknown) =>
  must(may(user, 'visitRptList') && deptTree(user.deptId).find((dept) => dept.deptId === Number(deptId)), beyond);

/** The people whose work the call asks for. */
export function peopleIn(user: Staff, { userId, deptId, userStatus }: Fields) {
  const team = teamOf(user);
  const depts = new Set(userId ? [] : deptTree(managedDept(user, deptId).deptId).map((dept) => dept.deptId));
  const named = userId
    ? [
        must(
          team.find((person) => person.userId === Number(userId)),
          beyond,
        ),
      ]
    : team.filter((person) => depts.has(person.deptId));
  return named.filter(({ leaveOffice }) => !leaveOffice || Number(userStatus) !== 1);
}

export const doneBy = (people: Staff[], deeds: Deed[]) => deeds.filter((deed) => people.some(({ userId }) => userId === deed.userId));

/** A figure's deeds in the period, the kind of business and the index that the call sends. The newest come first. */
export function deedsIn(user: Staff, figure: Figure, { dateString, beginDate, endDate, bizType, indexName }: Fields) {
  const isInTime = within(textOf(dateString), textOf(beginDate), textOf(endDate));
  return figure
    .deeds(user.corpId)
    .filter((deed) => isInTime(deed.createTime) && (!bizType || deed.subject.business === bizType))
    .filter((deed) => !indexName || indexOf(figure, deed) === indexName)
    .sort((one, other) => other.createTime.localeCompare(one.createTime));
}
