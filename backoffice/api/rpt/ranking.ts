/*
 * Ranks people or larger units of a company by the income paid in a period. The earnings are
 * filtered once by time and business, and `ranked` then adds them up per unit at the chosen level.
 * It runs twice: over the whole company to place the user's own unit, and over the people in the
 * requested scope for the list shown.
 */
import { endpoints, must, ok, type Call } from '../../frame/endpoints';
import { omit } from '../../frame/omit';
import { textOf } from '../../frame/query';
import { earnings, type Business } from '../../world/rpt/deeds';
import { sumOf } from '../../world/rpt/figures';
import { within } from '../../world/rpt/periods';
import { doneBy } from '../../world/rpt/query';
import { unitLevels, unitOf, unitsOf } from '../../world/rpt/units';
import { peopleWithin, rangesOf } from '../../world/staff/scopes';
import { profile, staff, type Staff } from '../../world/staff/staff';

const businesses: Record<string, Business | undefined> = { 二手房: 'sell', 租房: 'rent', 新房: 'new' };

/**
 * Someone without a store is shown with their department instead.
 */
function personRow(person: Staff) {
  const { userName, avatarUrl, storeName, deptName } = profile(person);
  return { userName, avatarUrl, storeName: storeName || deptName };
}

export default endpoints({
  '/contract/get-rank-list-init-data.json': ({ user }) =>
    ok({
      data: {
        rankGroupList: unitLevels,
        rankListDefaultRange: 0,
        rankListOrder: '实收业绩',
        rankRangeList: rangesOf(user).filter(({ level }) => level),
      },
    }),

  '/contract/list-rank-by-condition.json': ({ data, user }: Call<{ time?: string; timeBegin?: string; timeEnd?: string }>) => {
    // The combined type 综合 has no entry, so `business` stays undefined and the filter below lets
    // all businesses through. Any other type without an entry is refused.
    const business = businesses[textOf(data.contractType)];
    must(business || data.contractType === '综合', '类型不正确');
    const isInTime = within(data.time, data.timeBegin, data.timeEnd);
    const earned = earnings('paidAmount')(user.corpId).filter(
      ({ createTime, subject }) => isInTime(createTime) && (!business || subject.business === business),
    );
    // Without `rankListRange` the app shows a ranking of departments, so it is one of stores.
    const level = Number(data.rankListRange ?? unitLevels[1]!.level);

    // At level 0 a unit is a single person, so its first member supplies the row. Higher levels
    // show the unit's name and its first character.
    const ranked = (people: Staff[]) =>
      unitsOf(people, level)
        .map(({ id, name, people: members }) => ({
          id,
          ...(level ? { deptName: name, firstLetter: name[0] } : personRow(members[0]!)),
          incomeAmount: sumOf(doneBy(members, earned)),
        }))
        .sort((one, other) => other.incomeAmount - one.incomeAmount);

    const everybody = staff.find(({ corpId }) => corpId === user.corpId);
    // When this yields no set of ids, the list isn't narrowed and covers the whole company.
    const scope = peopleWithin(user, { type: '按管理权限', auth: data.scope });
    const company = ranked(everybody);
    // Taken from the company ranking, not the list, so the user's unit is found even if it earned
    // nothing or lies outside the scope. The row's id is needed for this match and is removed only
    // in the reply.
    const own = company.find(({ id }) => id === unitOf(user, level).id)!;
    // Units without income are dropped from the list. The user's rank is one more than the number
    // of units that earned strictly more, so equals share a place: with 500, 300, 300 and 100,
    // both 300s are second and the 100 is fourth.
    return ok({
      rankList: ranked(everybody.filter(({ userId }) => !scope || scope.has(userId))).flatMap((row) =>
        row.incomeAmount ? omit(row, 'id') : [],
      ),
      rankSelf: { ...omit(own, 'id'), corpRank: company.filter(({ incomeAmount }) => incomeAmount > own.incomeAmount).length + 1 },
    });
  },
});
