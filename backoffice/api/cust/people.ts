/*
 * Changes who entered a customer, who looks after them and who helps. Each change first finds the
 * customer through custOf, then checks the right to make it, and resolves the staff ids sent
 * through colleague before anything is stored. Changes of creator and partners write their own log
 * entry here, while a change of service user is left to handOver.
 */
import { endpoints, json, must, ok, type Endpoint } from '../../frame/endpoints';
import { handOver } from '../../world/cust/changes';
import { custOf, custs } from '../../world/cust/custs';
import { logCust } from '../../world/cust/logs';
import { custRights } from '../../world/cust/rights';
import { colleagues, profileOf, type Staff } from '../../world/staff/staff';

/**
 * Takes ids as text or number. A frozen colleague is refused in the same way as an unknown one.
 */
const colleague = (user: Staff, id: unknown) =>
  must(
    colleagues(user).find(({ userId, freeze }) => userId === Number(id) && !freeze),
    '该员工不存在或已冻结',
  );

const transfer: Endpoint = ({ data, user }) => {
  const cust = custOf(user, data.custId);
  must(custRights(user, cust).editCustServiceUser, '你没有变更维护人的权限');
  handOver(user, cust, colleague(user, data.serviceUserId));
  return ok();
};

/** Who entered a customer, who looks after them, and who helps. */
export default endpoints({
  '/cust/edit-cust-service-user.json': transfer,

  '/cust/trans-cust-to-other-user.json': transfer,

  '/cust/edit-cust-create-user.json': ({ data, user }) => {
    const cust = custOf(user, data.custId);
    must(custRights(user, cust).editCustCreateUser, '你没有变更录入人的权限');
    const { userId, userName } = colleague(user, data.createUserId);
    custs.update(cust.custId, { createUserId: userId });
    logCust(user, cust.custId, '变更人员', `将录入人变更为${userName}`);
    return ok();
  },

  '/cust/list-partners.json': ({ data, user }) =>
    ok({ data: custOf(user, data.custId).partnerUserIds.flatMap((id) => profileOf(id) ?? []) }),

  '/cust/update-partner.json': json(({ data, user }) => {
    const cust = custOf(user, data.custId);
    // No right can stand in for this: a partner or a manager is refused too.
    must(cust.openType === '私客' && cust.serviceUserId === user.userId, '只有私客的维护人可以设置合作人');
    // An empty array is truthy and passes, which is how all partners are removed.
    const ids: unknown[] = must(Array.isArray(data.partnerUserIds) && data.partnerUserIds, '请选择合作人');
    // Duplicates are dropped after the lookup, so 4 and '4' lead to the same colleague and count
    // once towards the limit of five.
    const partners = [...new Set(ids.map((id) => colleague(user, id)))];
    must(partners.length <= 5, '合作人最多5位');
    must(!partners.includes(user), '维护人不能作为合作人');
    custs.update(cust.custId, { partnerUserIds: partners.map(({ userId }) => userId) });
    const names = partners.map(({ userName }) => userName).join('、');
    // No names are left after an empty selection, so the log tells of the removal instead.
    logCust(user, cust.custId, '变更人员', names ? `将合作人设为${names}` : '移除了全部合作人');
    return ok();
  }),
});
