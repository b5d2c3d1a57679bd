/*
 * Controls how staff get to see and call a customer's phone numbers. A request first finds the
 * customer, then tests whether the user is kept away from it; the list of contacts must also pass
 * the follow-up rule, which may hold the numbers back and hand out a token instead. Buyers'
 * numbers can be masked on the way out, and views and calls are written to the customer's log.
 */
import { endpoints, must, ok, refuse, type Call } from '../../frame/endpoints';
import { textOf } from '../../frame/query';
import { masked, placeCall } from '../../world/call/virtualCalls';
import { custOf, type Cust } from '../../world/cust/custs';
import { logCust } from '../../world/cust/logs';
import { looksAfter } from '../../world/cust/rights';
import { callContent } from '../../world/cust/seedLogs';
import { viewGuarded, type FollowUpRule } from '../../world/house/guardedViews';
import { may } from '../../world/staff/rights';
import type { Staff } from '../../world/staff/staff';

/** Buyers are called through privacy numbers, tenants directly. */
const protectionOf = (user: Staff, cust: Cust) => ({
  virtualTelStatus: cust.bizType === 'buy' ? 1 : 0,
  virtualTelShowOwnerTel: may(user, 'editCustServiceUser'),
  viewRealTel: looksAfter(user, cust),
  currentTel: user.tel,
});

/** Only those who look after them may contact the best public customers. */
const isKeptFrom = (user: Staff, cust: Cust) =>
  cust.level === 'A类' && cust.openType === '公客' && cust.status === '有效' && !looksAfter(user, cust);

/**
 * Those who look after the customer owe no follow-up. Others must write one before viewing a 抢客,
 * and after viewing any other kind.
 */
const ruleOf = (user: Staff, cust: Cust): FollowUpRule =>
  looksAfter(user, cust) ? '不需要' : cust.openType === '抢客' ? '查看前' : '查看后';

/** How customers are reached. */
export default endpoints({
  '/cust/list-cust-contact.json': ({ data, user }: Call<{ followProgressToken?: string }>) => {
    const cust = custOf(user, data.custId);
    const protection = protectionOf(user, cust);
    // Users who are kept away stop here, before the follow-up rule is consulted. The refusal still
    // carries the protection fields.
    if (isKeptFrom(user, cust)) return refuse('无权查看', 0, protection);
    const { shown, status, token } = viewGuarded(user, cust.custId, ruleOf(user, cust), data.followProgressToken, '客源');
    const rule = { followWhenViewCustContact: status, followProgressToken: token, ...protection };
    // Without the contacts, the app gets only the rule and the token to come back with, and no
    // view is logged.
    if (!shown) return ok(rule);
    logCust(user, cust.custId, '查看', '查看了客户联系方式');
    // Masking applies to buyers when the user lacks the right editCustServiceUser: 13512340001 is
    // sent as 135****0001.
    const hidden = protection.virtualTelStatus !== 0 && !protection.virtualTelShowOwnerTel;
    return ok({
      ...rule,
      custContactList: cust.contacts.map((contact) => ({ ...contact, tel: hidden && contact.tel ? masked(contact.tel) : contact.tel })),
    });
  },

  '/cust/get-real-contact.json': ({ data, user }) => {
    const cust = custOf(user, data.custId);
    must(protectionOf(user, cust).viewRealTel, '你没有查看真实号码的权限');
    logCust(user, cust.custId, '查看', '查看了客户真实号码');
    return ok({ data: cust.contacts });
  },

  '/virtualTel/get-cust-virtual-tel.json': ({ data, user }) => {
    const cust = custOf(user, data.custId);
    must(!isKeptFrom(user, cust), '无权查看');
    // The list may have given the app a masked number, so either form is matched against the
    // contacts. The call is then placed with the stored number and not with the one sent.
    const contact = must(
      cust.contacts.find(({ tel }) => [tel, masked(tel)].includes(textOf(data.called))),
      '客户电话已变更，请重新查看',
    );
    const answer = placeCall(user, contact.tel, must(String(data.caller ?? ''), '请选择主叫号码'));
    // The call is logged as a follow-up only if the answer's data has a type field; other answers
    // are passed on without a log entry.
    if ('data' in answer && 'type' in (answer.data as object)) logCust(user, cust.custId, '跟进-隐号拨打', callContent());
    return answer;
  },
});
