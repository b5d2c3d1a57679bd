import { isInCharge } from '../house/rights';
import { may, type Right } from '../staff/rights';
import type { Staff } from '../staff/staff';
import type { Cust } from './custs';

/** What a user may do with one customer: their role's rights, limited by the customer's state. Partners get no further rights. */
export function custRights(user: Staff, cust: Cust) {
  const isOpen = cust.openType !== '私客' || isInCharge(user, cust);
  const has = (right: Right, applies = true) => isOpen && applies && may(user, right);
  const isValid = cust.status === '有效';
  const [isPrivate, isPublic] = [isValid && cust.openType === '私客', isValid && cust.openType === '公客'];
  return {
    editCustOtherInfo: has('editCustOtherInfo'),
    editCustServiceUser: has('editCustServiceUser'),
    editCustCreateUser: has('editCustCreateUser'),
    turnPrivateCustToPublic: has('turnPrivateCustToPublic', isPrivate),
    turnPrivateCustToRush: has('turnPrivateCustToRush', isPrivate),
    turnPublicCustToPrivate: has('turnPublicCustToPrivate', isPublic),
    turnPublicCustToRush: has('turnPublicCustToRush', isPublic),
    turnCustToInvalid: has('turnCustToInvalid', isValid),
    delCust: has('delCust'),
    turnCustFollowLogToTopScope: has('turnCustFollowLogToTopScope'),
    showMatch: may(user, 'showMatch'),
    viewCustLookLog: may(user, 'viewCustLookLog'),
    visitSysConfig: may(user, 'visitSysConfig'),
  };
}

/** The maintainer, the maintainer's managers and the partners look after a customer. */
export const looksAfter = (user: Staff, cust: Cust) => isInCharge(user, cust) || cust.partnerUserIds.includes(user.userId);
