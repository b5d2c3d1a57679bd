/*
 * Files reports of customers to projects and moves them through their stages. fileReport and
 * reviewReport check everything first and change data afterwards, so a failed check leaves no
 * half-made report. Both end in announce, which sends what reportNews composes from the report as
 * it then stands.
 */
import dayjs from 'dayjs';
import { now, timeFormat } from '../../frame/dates';
import { must, type Fields } from '../../frame/endpoints';
import { textOf } from '../../frame/query';
import { custOf } from '../cust/custs';
import { logCust } from '../cust/logs';
import { isInCharge } from '../house/rights';
import { sendMessage } from '../message/messages';
import { projectOf } from '../share/subjects';
import type { Staff } from '../staff/staff';
import { reportNews } from './reportNews';
import { manages, reports, reportText, type Report } from './reports';
import { hasLapsed, reviewOf, stages, type Review, type Stage } from './stages';

/**
 * An undefined review lets reportNews work it out from the status.
 */
const announce = (report: Report, review?: Review) => reportNews(report, review).forEach(({ user, sent }) => sendMessage(user, sent));

export function moveReport(report: Report, status: Stage, review?: Review, auditReason?: string) {
  // Must come before announce, which reads the new status and reason. Without an auditReason the
  // earlier one is overwritten with undefined, so a refusal does not linger after a later move.
  Object.assign(report, { status, auditReason, updateTime: now() });
  announce(report, review);
}

function visitFrom({ sex, visitNum, ...data }: Fields) {
  const visitTime = textOf(data.visitTime);
  must([1, 2].includes(Number(sex)), '请选择性别');
  // Allows 1 to 99 without a leading zero, so 0, 07 and 100 are refused.
  must(/^[1-9]\d?$/.test(textOf(visitNum)), '人数应为1至99的整数');
  must(visitTime && dayjs(visitTime).isValid(), '请选择预计到访时间');
  // Compares whole days, so an hour that has already passed today is still accepted.
  must(!dayjs(visitTime).isBefore(dayjs(), 'day'), '预计到访时间不能早于今天');
  return { sex: Number(sex), visitNum: Number(visitNum), visitTime: dayjs(visitTime).format(timeFormat) };
}

export function fileReport(user: Staff, data: Fields) {
  const cust = custOf(user, data.custId);
  const { custId, custName } = cust;
  const { houseId, status } = projectOf(user, data.houseId);
  must(isInCharge(user, cust), '只能报备自己维护的客户');
  must(cust.status === '有效', '无效的客源不能报备');
  must(status !== '售罄', '该楼盘已售罄，不能报备');
  // A refused or invalid report does not count, so the customer can be reported to the same
  // project again.
  const isReported = reports.first((report) => report.custId === custId && report.houseId === houseId && !hasLapsed(report.status));
  must(!isReported, '该客户已报备过此楼盘');
  const tel = must(cust.contacts[0]?.tel, '该客户没有联系电话');
  const visit = visitFrom(data);

  // Write the log first: when it is first used, it adds an entry for every report that exists then.
  const log = logCust(user, custId, '新房报备', reportText(houseId), { houseId, houseBizType: 1 });
  const report = reports.add({
    houseId,
    custId,
    custName,
    tel,
    ...visit,
    status: stages.报备审核中,
    reportUserId: user.userId,
    createTime: log.createTime,
    updateTime: log.createTime,
  });
  // The log entry is older than the report and can get its id only now. Both share the log's
  // createTime.
  log.reportId = report.reportId;
  announce(report);
  return report;
}

export function reviewReport(user: Staff, report: Report, { status, pass, reason }: Fields) {
  must(manages(user, report), '你没有审核该报备的权限');
  // The request names the stage that the reviewer saw. If a colleague has decided meanwhile, say
  // from -2 to 1, the numbers differ and the second decision is turned away.
  const review = must(Number(status) === report.status && reviewOf(report.status), '该报备已被处理');
  const passes = String(pass) === 'true';
  const auditReason = passes ? undefined : must(String(reason ?? '').trim(), '请输入拒绝原因');
  // moveReport does not record who decided, so that is done here.
  report.auditUserId = user.userId;
  moveReport(report, passes ? review.passed : review.refused, review, auditReason);
}
