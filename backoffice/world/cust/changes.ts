import { must } from '../../frame/endpoints';
import { omit } from '../../frame/omit';
import { needsApproval, pendingApproval } from '../audit/approvals';
import { fileApproval } from '../audit/filing';
import { sendMessage } from '../message/messages';
import type { Staff } from '../staff/staff';
import { custs, type Cust } from './custs';
import { assertPrivateRoom } from './entry';
import { logCust } from './logs';

/** Operations on a customer that may need approval, with their codes for buyers and tenants. */
const operations = { TurnOpenType: [81, 84], InvalidToValid: [87, 89], TurnInvalid: [88, 90] } as const;

interface CustChange {
  operation: keyof typeof operations;
  fields: Partial<Cust>;
  /** What the log will say. */
  logType: string;
  content: string;
  /** Why the customer becomes invalid. */
  reason?: string;
  /** Takes effect at once, even if the company wants such changes approved. */
  atOnce?: boolean;
}

/** A customer without the fields that only some users may see. */
export const custInPublic = (cust: Cust) => omit(cust, 'contacts', 'collectedBy', 'partnerUserIds', 'customFields');

/** Makes a change to a customer, or files it when the company wants such changes approved. */
export function changeCust(user: Staff, cust: Cust, { operation, fields, logType, content, reason, atOnce }: CustChange) {
  const bizId = cust.custId;
  const isBuyer = cust.bizType === 'buy';
  const bizType = String(operations[operation][isBuyer ? 0 : 1]);
  must(!pendingApproval(bizType, bizId), '该客源已有同类申请正在审批，请等待审批完成后再操作', 92);

  function apply() {
    if (fields.openType === '私客') assertMayKeep(fields.serviceUserId, cust);
    custs.update(bizId, fields);
    logCust(user, bizId, logType, content);
  }
  if (atOnce || !needsApproval(`cust${isBuyer ? 'Buy' : 'FindRent'}${operation}`)) return apply();
  const auditData = {
    cust: custInPublic(cust),
    ...(fields.openType && { openType: { originOpenType: cust.openType, newOpenType: fields.openType } }),
    ...(operation === 'TurnInvalid' && { auditCustTurnInvalid: { subStatus: fields.subStatus, reason } }),
  };
  fileApproval(user, { bizType, bizId, auditData, apply });
}

/** Refuses if the user has too many private customers, or already has one of this type with the same phone. */
export function assertMayKeep(userId: number | undefined, cust: Cust) {
  const sharesPhone = ({ contacts }: Cust) => contacts.some(({ tel }) => tel && cust.contacts.some((own) => own.tel === tel));
  const isKept = ({ serviceUserId, openType, status }: Cust) => serviceUserId === userId && openType === '私客' && status === '有效';
  const twin = custs.first((other) => other !== cust && other.bizType === cust.bizType && isKept(other) && sharesPhone(other));
  must(!twin, '你的私客里已经有此客源电话', 120);
  assertPrivateRoom({ corpId: cust.corpId, userId }, cust.bizType, cust.custId);
}

/** Gives a customer to another maintainer and tells them. An "抢客" customer becomes a public one ("公客"). */
export function handOver(user: Staff, cust: Cust, receiver: Staff) {
  const { custId, custName } = cust;
  must(receiver.userId !== cust.serviceUserId, `${receiver.userName}已是该客源的维护人`);
  if (cust.openType === '私客') assertMayKeep(receiver.userId, cust);
  custs.update(custId, {
    serviceUserId: receiver.userId,
    openType: cust.openType === '抢客' ? '公客' : cust.openType,
    partnerUserIds: cust.partnerUserIds.filter((userId) => userId !== receiver.userId),
  });
  logCust(user, custId, '转移客源', `将客源转移给${receiver.userName}`);
  sendMessage(receiver, { msgType: 612, bizId: custId, content: `${user.userName}将客源“${custName}”转移给了你`, data: { custId } });
}
