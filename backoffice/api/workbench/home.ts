/*
 * Works out the figures and picks the advertisements of the home page from the world's records at
 * each request. The company figures count over the user's whole team, while the sharing figures
 * use the user's own logs and the leads open to them. Both kinds depend on `isToday`.
 */
import { now } from '../../frame/dates';
import { endpoints, ok } from '../../frame/endpoints';
import { custs } from '../../world/cust/custs';
import { departments } from '../../world/staff/departments';
import { houseLogs } from '../../world/house/logs';
import { houses } from '../../world/house/houses';
import { incomeRanking } from '../../world/contract/incomes';
import { leadsOpenTo } from '../../world/gain/query';
import { viewings } from '../../world/rpt/deeds';
import { may } from '../../world/staff/rights';
import { teamOf } from '../../world/staff/staff';

/**
 * The first ten characters of a time are its date: "2026-03-09 14:05:00" gives "2026-03-09".
 */
const isToday = ({ createTime }: { createTime: string }) => createTime.slice(0, 10) === now().slice(0, 10);

/** What the first page of the app shows beside the user and the counters. */
export default endpoints({
  '/rpt/get-corp-biz-statistics.json': ({ user }) => {
    const team = new Set(teamOf(user).map(({ userId }) => userId));
    // A record without createUserId is not counted, because the set holds only the ids of team
    // members.
    const isOurs = ({ createUserId }: { createUserId?: number }) => team.has(createUserId!);
    // An empty ranking leaves `best` undefined. Rank, amount and name are then absent, which the
    // reply shows as null.
    const [best] = incomeRanking(user);
    return ok({
      data: {
        rank: best?.rank,
        rankAmount: best && `${best.incomeAmount.toLocaleString('en-US')}元`,
        userName: best?.userName,
        scope: team.size > 1 ? departments.get(user.deptId)!.deptName : '本人',
        addHouseNum: houses.find((house) => isOurs(house) && isToday(house)).length,
        addCustNum: custs.find((cust) => isOurs(cust) && isToday(cust)).length,
        lookNum: viewings().filter((look) => team.has(look.userId!) && isToday(look)).length,
      },
    });
  },

  '/user/get-mine-init-data.json': ({ user }) => {
    const shares = houseLogs.find((log) => log.logType === '分享' && log.userId === user.userId && isToday(log));
    // Repeated shares of a house count once here. Three shares of two houses give 2, but still add
    // 3 * 3 = 9 visitors below.
    const popularizeCount = new Set(shares.map(({ houseId }) => houseId)).size;
    // visitTime is handed over as createTime to reuse `isToday`. obtainCount then tests the lead's
    // own createTime, so it counts today's visitors whose lead was also created today.
    const visitors = leadsOpenTo(user).filter(({ visitTime }) => isToday({ createTime: visitTime }));
    // Each share also brings a few visitors who leave no contact details.
    return ok({
      data: { popularizeCount, visitorCount: visitors.length + 3 * shares.length, obtainCount: visitors.filter(isToday).length },
    });
  },

  '/promotion/list-xcx-workbench-ad.json': ({ user }) =>
    ok({
      data: may(user, 'visitPaidService') ? { adUrl: '/files/erp/ad/portal.png', articleUrl: '/files/erp/ad/portal.html' } : undefined,
    }),

  '/app-ad/get.json': () =>
    ok({
      data: {
        id: 1,
        adUrl: '/files/erp/ad/market.png',
        title: '本周市场：二手房成交回暖，改善型需求明显增加',
        articleUrl: '/files/erp/app/static/marketNews.html',
      },
    }),
});
