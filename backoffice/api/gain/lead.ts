/*
 * Shows one lead and changes what hangs on it: the remark, the access settings and the link to a
 * customer. Most endpoints reach the lead through leadIn, which passes the user along with the id,
 * so changes should keep going through it and not read the table directly. Linking and unlinking
 * are also written to the customer's log, with the lead's id, so that the entry can be found from
 * both sides.
 */
import { endpoints, json, must, ok, type Call } from '../../frame/endpoints';
import { pageOf } from '../../frame/paging';
import { custOf } from '../../world/cust/custs';
import { logCust } from '../../world/cust/logs';
import { findCusts } from '../../world/cust/query';
import { custRows } from '../../world/cust/rows';
import { describeLead, leads } from '../../world/gain/leads';
import { leadOf, leadsOpenTo } from '../../world/gain/query';
import { sessionsOf } from '../../world/message/inbox';
import { talk } from '../../world/message/messages';
import { may } from '../../world/staff/rights';

const leadIn = ({ data, user }: Call) => leadOf(user, data.portalShareUserId);

/** One lead, and what is done with it. */
export default endpoints({
  '/portal/count-my-portal-share-user.json': ({ user }) => ok({ data: leadsOpenTo(user).length }),

  '/portal-share-user/detail.json': (call) =>
    ok({ data: describeLead(call.user, leadIn(call)), manualAssignXiansuo: may(call.user, 'manualAssignXiansuo') }),

  '/message/get-portal-share-user-session.json': (call) => {
    const { id } = leadIn(call);
    // Session ids and lead ids are different numbers. The session is found by its kind and its
    // sender; fromId is converted because the lead's id is a number.
    const session = sessionsOf(call.user).find(({ sessionType, fromId }) => sessionType === talk && Number(fromId) === id);
    // Having no conversation yet is not an error: the answer is a success without data.
    return ok(session && { data: { id: session.id } });
  },

  '/portal/edit-portal-share-user-remark.json': (call) => {
    const remark = String(call.data.remark ?? '');
    // Exactly 500 characters still pass. Line breaks and blanks count, as the text is not trimmed.
    must(remark.length <= 500, '备注不能超过500个字');
    leads.update(leadIn(call).id, { remark });
    return ok();
  },

  '/portal/set-portal-user-config.json': (call: Call<{ value: '是' | '否' }>) => {
    // One endpoint serves two settings: type 1 sets whether the lead may visit, for everybody, and
    // type 2 whether this user gets messages from it.
    const { id, portalInnerUser, mutedBy } = leadIn(call);
    const { type, value } = call.data;
    must(['1', '2'].includes(String(type)) && ['是', '否'].includes(value), '配置不正确');
    if (Number(type) === 1) {
      // Colleagues can be set to 是 but not to 否.
      must(value === '是' || !portalInnerUser, '不能限制同事访问获客官网');
      leads.update(id, { visit: value });
    } else {
      // Taking the user out first keeps the list free of duplicates. With 3 and 5 in it, user 3
      // sending 否 gives 5, 3 and sending 是 gives 5; the other user's choice stays.
      const others = mutedBy.filter((userId) => userId !== call.user.userId);
      leads.update(id, { mutedBy: value === '否' ? [...others, call.user.userId] : others });
    }
    return ok();
  },

  '/cust/list-my-private-cust-by-page.json': json(({ data, user }) => {
    // The fixed openType comes after the spread, so a value in the request cannot replace it. The
    // second filter then keeps only the customers that this user serves.
    const own = findCusts(user, { ...data, openType: '私客' }).filter(({ serviceUserId }) => serviceUserId === user.userId);
    const page = pageOf(own, data);
    // Only the rows of the current page are built. Two of their fields are sent under other names,
    // which the client of this list expects in place of the originals.
    const records = custRows(page.records).map(({ createTimeString, latestVisitTimeString, ...row }) => ({
      ...row,
      friendlyCreateTime: `${createTimeString}录入`,
      portalVisitTimeString: latestVisitTimeString,
    }));
    return ok({ page: { ...page, records } });
  }),

  '/portal/connect-portal-user-to-cust.json': (call) => {
    const lead = leadIn(call);
    must(!lead.custId, '该线索已关联客源');
    // The customer is looked up for this user before anything is written, so an id that is refused
    // leaves the lead unlinked.
    const { custId } = custOf(call.user, call.data.custId);
    leads.update(lead.id, { custId });
    logCust(call.user, custId, '关联', `关联了线索「${lead.nickName}」`, { portalShareUserId: lead.id });
    return ok();
  },

  '/portal/disconnect-portal-user-to-cust.json': (call) => {
    const lead = leadIn(call);
    // Kept before the link is cleared, because the log entry below still needs to know the
    // customer.
    const custId = must(lead.custId, '该线索未关联客源');
    leads.update(lead.id, { custId: undefined });
    logCust(call.user, custId, '关联', `取消了与线索「${lead.nickName}」的关联`, { portalShareUserId: lead.id });
    return ok();
  },
});
