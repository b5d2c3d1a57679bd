/*
 * Chooses the recipients and text for a report's present stage and returns them as pairs, leaving
 * the sending to the caller. It reads the status from the report, which must therefore be updated
 * beforehand.
 */
import type { Sent } from '../message/messages';
import { staff } from '../staff/staff';
import { newHouses } from './newHouses';
import { reviewersOf, type Report } from './reports';
import { reviewBefore, reviewOf, stageName } from './stages';

/** Who is told that a report has reached its stage, and the text. `review` is the review that led there. */
export function reportNews(report: Report, review = reviewBefore(report.status)) {
  const { reportId: bizId, status, auditReason } = report;
  const reporter = staff.get(report.reportUserId)!;
  const about = `${report.custName}（${newHouses.get(report.houseId)!.section}）`;
  const to = (users: (typeof reporter)[], msgType: number, content: string) =>
    users.map((user) => ({ user, sent: { msgType, bizId, content } satisfies Sent }));

  const awaited = reviewOf(status);
  if (awaited) return to(reviewersOf(report), awaited.asks, `${reporter.userName}的客户${about}的${awaited.what}等待你审核`);
  if (!review) return to([reporter], 1303, `${about}的报备进度更新为「${stageName(status)}」`);
  // A refused visit returns to 报备成功, which is also the pass of the first review. reviewBefore
  // would find that one, so the caller must hand over the visit review to get code 1306 and the
  // reason.
  return to([reporter], review.tells, `${about}的${review.what}${status === review.passed ? '已通过审核' : `未通过审核：${auditReason}`}`);
}
