import { table } from '../../frame/table';
import { masked } from '../call/virtualCalls';
import { may } from '../staff/rights';
import { colleagues, nameOf, roleOf, staff, teamOf, type Staff } from '../staff/staff';
import { newHouses } from './newHouses';
import { seedReports } from './seedReports';
import { reviewOf, type Stage } from './stages';

/** A customer whom a broker has reported to a project. Name and phone stay as they were on that day. */
export interface Report {
  reportId: number;
  houseId: number;
  custId: number;
  custName: string;
  tel: string;
  /** 1 male, 2 female. */
  sex: number;
  visitNum: number;
  visitTime: string;
  status: Stage;
  reportUserId: number;
  createTime: string;
  /** When it reached its present stage. */
  updateTime: string;
  /** The last review, with the reason of a refusal. */
  auditUserId?: number;
  auditReason?: string;
}

export const reports = table<Report>('reportId', seedReports);

/** What the company's follow-up log says of a report. */
export const reportText = (houseId: number) => `报备到${newHouses.get(houseId)?.section ?? '新房楼盘'}`;

type Reported = Pick<Report, 'reportUserId'>;

/** Only administrators manage their own reports, because nobody is above them. */
export const manages = (user: Staff, { reportUserId }: Reported) =>
  may(user, 'auditHouseNewReport') &&
  (user.userId !== reportUserId || roleOf(user).key === 'admin') &&
  teamOf(user).some(({ userId }) => userId === reportUserId);

export const mayRead = (user: Staff, report: Report) => user.userId === report.reportUserId || manages(user, report);

/** Those who are asked for a review: the reporter's managers, else the administrators. */
export function reviewersOf(report: Reported) {
  const above = colleagues(staff.get(report.reportUserId)!).filter((user) => manages(user, report));
  const managers = above.filter((user) => roleOf(user).key === 'manager');
  return managers.length ? managers : above;
}

/** The data of a report for the customer's log. */
export const factsFor = (user: Staff, report: Report) => ({
  status: report.status,
  reportUserName: nameOf(report.reportUserId),
  custName: report.custName,
  tel: mayRead(user, report) ? report.tel : masked(report.tel),
  sex: report.sex,
  visitNum: report.visitNum,
  visitTimeString: report.visitTime.slice(0, 16),
});

export function reportFor(user: Staff, report: Report) {
  const { houseId, section, img } = newHouses.get(report.houseId)!;
  return {
    ...factsFor(user, report),
    reportId: report.reportId,
    createTimeString: report.createTime.slice(0, 16),
    houseNew: { houseId, section, img },
    auditUserName: nameOf(report.auditUserId),
    auditReason: report.auditReason,
    canAudit: !!reviewOf(report.status) && manages(user, report),
  };
}
