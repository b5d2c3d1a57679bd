/*
 * Takes in reports of customers to new-housing projects, lists them and passes on review
 * decisions. Detail and review both go through `reportIn`, so a report must exist and be readable
 * by the user before anything else happens. Whatever is shown passes through `reportFor`, which
 * shapes it for the reader.
 */
import { endpoints, must, ok, type Call } from '../../frame/endpoints';
import { pageOf } from '../../frame/paging';
import { fileReport, reviewReport } from '../../world/newHouse/reporting';
import { manages, mayRead, reportFor, reports } from '../../world/newHouse/reports';
import { may } from '../../world/staff/rights';

function reportIn({ data, user }: Call) {
  const report = must(reports.get(data.reportId), '报备不存在');
  must(mayRead(user, report), '无权查看该报备', 80);
  return report;
}

export default endpoints({
  '/houseNewReport/add.json': ({ data, user }) => ok({ data: fileReport(user, data).reportId }),

  '/houseNewReport/list.json': ({ data, user }) => {
    // Type 2 asks for the reports the user manages, and other values give the user's own.
    const found = reports.find((report) => (Number(data.type) === 2 ? manages(user, report) : report.reportUserId === user.userId));
    const page = pageOf(found.reverse(), data);
    // Shapes only the records of the requested page.
    const records = page.records.map((report) => reportFor(user, report));
    return ok({ data: { ...page, records }, canManage: may(user, 'auditHouseNewReport') });
  },

  '/houseNewReport/detail.json': (call) => ok({ data: reportFor(call.user, reportIn(call)) }),

  '/houseNewReport/audit.json': (call) => {
    reviewReport(call.user, reportIn(call), call.data);
    return ok();
  },
});
