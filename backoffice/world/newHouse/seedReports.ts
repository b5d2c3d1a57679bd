/*
 * Creates the initial reports: finished ones from new-home contracts, then open ones for buyers
 * who have no such deal. Both go through reportOf, which derives the visit, update and review data
 * from the stage and a time span. The spans keep events in order: customer, report, visit, update.
 * This module and reports.ts import each other, so reviewersOf may be called inside functions but
 * not while the modules load.
 */
import dayjs from 'dayjs';
import { between, daysAgo, now, timeFormat } from '../../frame/dates';
import { chance, type Chance } from '../../frame/random';
import { contracts } from '../contract/contracts';
import { custs, type Cust } from '../cust/custs';
import { isLady } from '../cust/seed';
import { newHouses } from './newHouses';
import { reviewersOf, type Report } from './reports';
import { stages, type Stage, type StageName } from './stages';

type Seeded = Omit<Report, 'reportId'>;

/**
 * The order matters: running gives stages out by position in this list.
 */
const underWay: StageName[] = ['报备审核中', '到访审核中', '报备成功', '报备失败', '已到访', '已认筹', '已认购', '无效'];
const beforeVisit: Stage[] = [stages.报备审核中, stages.报备成功, stages.报备失败];

/**
 * A time of 18:20 becomes 14:00 on the following day.
 */
const afternoonAfter = (time: string) => dayjs(time).add(1, 'day').hour(14).startOf('hour').format(timeFormat);

/** A report made between two times. The visit is on the day after, or tomorrow while it is still to come. */
function reportOf(luck: Chance, cust: Cust, houseId: number, status: Stage, [from, to]: [string, string]): Seeded {
  const { custId, custName, contacts } = cust;
  // The reporter is the maintainer, or the creator if the customer has none; reviewersOf needs
  // this person to be on the staff.
  const reportUserId = cust.serviceUserId ?? cust.createUserId;
  const createTime = between(luck, from, to);
  // Before a visit, the last update lies between the report and now; afterwards it lies between
  // the visit and now, so the visit time must already have passed.
  const isAhead = beforeVisit.includes(status);
  const visitTime = afternoonAfter(isAhead ? now() : createTime);
  return {
    houseId,
    custId,
    custName,
    tel: contacts[0]!.tel,
    status,
    reportUserId,
    createTime,
    visitTime,
    sex: isLady(custName) ? 2 : 1,
    visitNum: luck.int(1, 4),
    updateTime: status === stages.报备审核中 ? createTime : between(luck, isAhead ? createTime : visitTime, now()),
    auditUserId: status === stages.报备审核中 ? undefined : reviewersOf({ reportUserId })[0]?.userId,
    auditReason: status === stages.报备失败 ? '客户已由其他渠道报备' : undefined,
  };
}

/** Buyers of new homes were first reported to the project. */
const sold = (luck: Chance) =>
  contracts
    .find(({ type }) => type === 'new')
    .flatMap(({ custId, houseId, createTime }) => {
      const cust = custs.get(custId);
      // Two days leave room for the visit, which falls on the day after the report and so before
      // the contract. A customer recorded later than this is left out, as the span would run
      // backwards.
      const latest = dayjs(createTime).subtract(2, 'day').format(timeFormat);
      if (!cust?.contacts.length || !houseId || cust.createTime > latest) return [];
      // Replaces the drawn updateTime, since the deal was reached when the contract was made.
      return { ...reportOf(luck, cust, houseId, stages.已成交, [cust.createTime, latest]), updateTime: createTime };
    });

/** The demo broker has a report at every stage; colleagues have one for each private buyer. */
function running(luck: Chance, deals: Seeded[]) {
  const buyers = custs.find(
    ({ corpId, custId, bizType, openType, status, createTime }) =>
      corpId === 1 &&
      bizType === 'buy' &&
      openType === '私客' &&
      status === '有效' &&
      createTime < daysAgo(8) &&
      !deals.some((deal) => deal.custId === custId),
  );
  const own = buyers.filter(({ serviceUserId }) => serviceUserId === 3);
  // Takes one of the broker's buyers for each of the eight stages, starting over if there are
  // fewer. With none at all, the index is NaN and the empty array drops the entry. The other
  // buyers follow.
  const reported = [...underWay.flatMap((_, index) => own[index % own.length] ?? []), ...buyers.filter((cust) => !own.includes(cust))];
  // Projects must be older than the earliest span below, so that no report precedes its project.
  const projects = newHouses.find(({ status, createTime }) => status === '在售' && createTime < daysAgo(8));
  return reported.map((cust, index) => {
    const status = stages[underWay[index % underWay.length]!];
    // Reports past their visit end two days ago, which puts the visit at 14:00 yesterday at the
    // latest. A later end could place it in the future.
    const span: [string, string] = beforeVisit.includes(status) ? [daysAgo(1.5), daysAgo(0.1)] : [daysAgo(8), daysAgo(2)];
    return reportOf(luck, cust, projects[index % projects.length]!.houseId, status, span);
  });
}

export function seedReports(): Report[] {
  const luck = chance(150);
  // The deals come first because running leaves out their customers.
  const deals = sold(luck);
  // Sorting before numbering makes the ids grow with createTime across both groups.
  return [...deals, ...running(luck, deals)]
    .sort((one, other) => one.createTime.localeCompare(other.createTime))
    .map((report, index) => ({ reportId: index + 1, ...report }));
}
