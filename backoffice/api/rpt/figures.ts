/*
 * Serves the report overview, its refresh cycle, the choice of departments and a user's points for
 * the day. A refresh stores a record in `countings` marked as not ready; the next list request
 * marks it ready and returns no data, and the one after that gets the figures. Each figure is
 * summed at the time of the request from the deeds of the people in range, so `countings` holds no
 * results.
 */
import { minutesAgo, now } from '../../frame/dates';
import { endpoints, must, ok } from '../../frame/endpoints';
import { table } from '../../frame/table';
import { figures, sumOf } from '../../world/rpt/figures';
import { deedsIn, doneBy, managedDept, peopleIn } from '../../world/rpt/query';
import { unitLevels } from '../../world/rpt/units';
import { departments, type Department } from '../../world/staff/departments';
import { may } from '../../world/staff/rights';
import { deptWithLevel, rangeLevel } from '../../world/staff/scopes';
import { staff } from '../../world/staff/staff';

/** When each user last refreshed the figures. The next request still gets none, as if they were being counted. */
const countings = table<{ userId: number; time: string; isReady: boolean }>('userId');

/**
 * People who have left are not offered, although their record still names the department.
 */
const peopleOf = (dept: Department) => staff.find(({ deptId, leaveOffice }) => deptId === dept.deptId && !leaveOffice);

/**
 * Below 10,000 yuan the amount is rounded to whole yuan, above it shown in 万 with one decimal:
 * 8500.4 becomes 8500元 and 12345 becomes 1.2万.
 */
const moneyText = (yuan: number) => (yuan < 10_000 ? `${Math.round(yuan)}元` : `${(yuan / 10_000).toFixed(1)}万`);

export default endpoints({
  '/rpt/init.json': ({ user }) =>
    ok({
      data: { dept: deptWithLevel(departments.get(user.deptId)!), rptModel: may(user, 'visitRptList') ? 1 : 2, rangeList: unitLevels },
    }),

  '/rpt/check-rpt-data-refresh.json': ({ user }) => ok({ data: { needRefresh: (countings.get(user.userId)?.time ?? '') < minutesAgo(5) } }),

  '/rpt/refresh-rpt-data.json': ({ user }) => {
    // Not ready yet, which makes the next list request come back without data.
    countings.add({ userId: user.userId, time: now(), isReady: false });
  },

  '/rpt/list-rpt-data.json': ({ data, user }) => {
    const people = peopleIn(user, data);
    must(data.dateString || (data.beginDate && data.endDate), '请选择时间');
    // Compared with `false` on purpose: a user who never refreshed has no record, gives
    // `undefined` and receives the figures at once. The range and date checks come earlier, so a
    // refused request doesn't use up the one empty reply.
    if (countings.get(user.userId)?.isReady === false) {
      countings.update(user.userId, { isReady: true });
      return ok();
    }
    // Figures are grouped by category, and a category's list is created when its first figure
    // turns up.
    const rptUnit: Record<string, object[]> = {};
    for (const figure of figures) {
      const { category, appName, rptName, indexUnit } = figure;
      const rptValue = sumOf(doneBy(people, deedsIn(user, figure, data)));
      // Only money gets a text form. The plain number is still sent beside it.
      const rptValueString = indexUnit === '元' ? moneyText(rptValue) : undefined;
      (rptUnit[category] ??= []).push({ appName, rptName, categoryName: rptName, indexUnit, rptValue, rptValueString });
    }
    return ok({ data: { refreshStatus: true, rptUnit } });
  },

  '/dept/list-rpt-range.json': ({ data, user }) => {
    // Without a department in the request, the choice starts from the user's own.
    const dept = managedDept(user, data.deptId ?? user.deptId);
    return ok({ data: rangeLevel(dept, peopleOf) });
  },

  '/rpt/get-individual-point.json': ({ user }) => {
    must(may(user, 'visitRptPoints'), '你没有查看积分的权限');
    const details = figures.flatMap((figure) => {
      if (!figure.points) return [];
      // Points go by the number of deeds, not their summed value: three deeds today on a figure
      // worth 5 points give 15. Figures without points are left out altogether.
      const count = doneBy([user], deedsIn(user, figure, { dateString: '今天' })).length;
      return { module: figure.category, indexName: figure.rptName, points: figure.points * count };
    });
    return ok({ data: { total: details.reduce((sum, { points }) => sum + points, 0), details } });
  },
});
