/*
 * Moves customers between public, private and free to take, marks them invalid or valid, and
 * deletes them. Each route first fetches the customer with a check of rights or availability, then
 * validates the input, and hands the new fields with their log text to changeCust. Limits on
 * private customers are checked before that call. Deletion goes its own way: it is refused while
 * contracts or open requests refer to the customer, and otherwise clears up the related records.
 */
import { endpoints, must, ok, type Call, type Texts } from '../../frame/endpoints';
import { approvals } from '../../world/audit/approvals';
import { contracts } from '../../world/contract/contracts';
import { subStatuses } from '../../world/corp/subStatuses';
import { changeCust, assertMayKeep } from '../../world/cust/changes';
import { custOf, custs, type Cust } from '../../world/cust/custs';
import { custRights } from '../../world/cust/rights';
import { leadsOfCust } from '../../world/gain/leads';
import { followTasks } from '../../world/house/followTasks';
import { lookAppointments } from '../../world/look/appointments';
import { looks } from '../../world/look/looks';

/** The customer whose id the call sends, if the user has one of these rights on them. */
function custFor({ data, user }: Call, ...rights: (keyof ReturnType<typeof custRights>)[]) {
  const cust = custOf(user, data.custId);
  const own = custRights(user, cust);
  // Turning a customer free to take names two rights, one for public and one for private
  // customers, and holding either will do.
  must(
    rights.some((right) => own[right]),
    '你没有操作该客源的权限',
  );
  return cust;
}

/** Only making a customer private may need approval; only private ones have partners. */
function turnTo({ user }: Call, cust: Cust, openType: Cust['openType']) {
  // A customer free to take has nobody looking after them. Otherwise the present person stays, and
  // the user steps in only if there is none.
  const serviceUserId = openType === '抢客' ? undefined : (cust.serviceUserId ?? user.userId);
  // The limit is checked for whoever will look after the customer, who need not be the user making
  // the call.
  if (openType === '私客') assertMayKeep(serviceUserId, cust);
  changeCust(user, cust, {
    operation: 'TurnOpenType',
    atOnce: openType !== '私客',
    logType: '转换客别',
    content: `将客源由${cust.openType}转为${openType}`,
    fields: { openType, serviceUserId, partnerUserIds: [] },
  });
  return ok();
}

/**
 * Free to take means 抢客 or invalid, whatever the type of an invalid customer. Used by both the
 * check and the taking itself, since somebody else may get the customer between the two calls.
 */
function freeCust({ data, user }: Call) {
  const cust = custOf(user, data.custId);
  must(cust.openType === '抢客' || cust.status === '无效', '该客源已被他人获取');
  return cust;
}

/** Deletes a customer with their owed follow-ups, appointments and viewings. */
function forget({ custId }: Cust) {
  // Leads outlive the customer. They only lose the link, and so can be tied to a new one.
  for (const lead of leadsOfCust(custId)) lead.custId = undefined;
  // The type is compared as well, because bizId alone does not say what kind of record a task is
  // about.
  for (const { id } of followTasks.find((task) => task.bizType === '客源' && task.bizId === custId)) followTasks.remove(id);
  for (const { appointmentId } of lookAppointments.find((met) => met.custId === custId)) lookAppointments.remove(appointmentId);
  for (const { lookId } of looks.find((look) => look.custId === custId)) looks.remove(lookId);
  custs.remove(custId);
}

/** Whether a customer is public, private or free to take; whether they are still looking. */
export default endpoints({
  '/cust/turn-cust-to-public.json': (call) => turnTo(call, custFor(call, 'turnPrivateCustToPublic'), '公客'),

  '/cust/turn-cust-to-private.json': (call) => turnTo(call, custFor(call, 'turnPublicCustToPrivate'), '私客'),

  '/cust/turn-cust-to-rush.json': (call) => turnTo(call, custFor(call, 'turnPublicCustToRush', 'turnPrivateCustToRush'), '抢客'),

  '/cust/turn-cust-to-invalid.json': (call: Call<Texts<'subStatus' | 'content'>>) => {
    const cust = custFor(call, 'turnCustToInvalid');
    const { subStatus, content } = call.data;
    // The reason must be one of the known sub-statuses; free text belongs in the remark.
    must(subStatuses.includes(subStatus), '请选择无效原因');
    // The remark is checked while the log text is being built, so an empty one stops the call
    // before changeCust runs.
    changeCust(call.user, cust, {
      operation: 'TurnInvalid',
      fields: { status: '无效', subStatus },
      reason: content,
      logType: '转为无效',
      content: `将客源转为无效（${subStatus}）：${must(content, '请填写备注')}`,
    });
    return ok();
  },

  '/cust/turn-cust-to-valid.json': ({ data, user }) => {
    const cust = custOf(user, data.custId);
    must(cust.status === '无效', '该客源已是有效客源');
    // Clears the reason too, so that a valid customer does not carry an old one.
    const fields = { status: '有效', subStatus: undefined } as const;
    changeCust(user, cust, { operation: 'InvalidToValid', fields, logType: '转为有效', content: '将客源转为有效' });
    return ok();
  },

  '/cust/check-obtain-cust.json': (call) => {
    freeCust(call);
    return ok();
  },

  '/cust/obtain-cust.json': (call: Call<{ openType: Cust['openType'] }>) => {
    const cust = freeCust(call);
    const { data, user } = call;
    // Yields the chosen type itself. 抢客 is refused, since taking a customer must give them
    // somebody to look after them.
    const openType: Cust['openType'] = must(['公客', '私客'].includes(data.openType) && data.openType, '请选择客别');
    if (openType === '私客') assertMayKeep(user.userId, cust);
    // An invalid customer becomes valid by being taken, so the change counts as InvalidToValid
    // even though the type may change too. Former partners are dropped with the former service
    // user.
    changeCust(user, cust, {
      operation: cust.status === '无效' ? 'InvalidToValid' : 'TurnOpenType',
      fields: { openType, status: '有效', subStatus: undefined, serviceUserId: user.userId, partnerUserIds: [] },
      logType: '获取客源',
      content: `获取了客源，转为${openType}`,
    });
    return ok();
  },

  '/cust/delete-cust-by-id.json': (call) => {
    const cust = custFor(call, 'delCust');
    must(!contracts.first(({ custId }) => custId === cust.custId), '该客源已关联合同，不能删除');
    // A request without a status is still open. Deleting now would leave it pointing at a customer
    // who is gone.
    must(!approvals.first(({ status, auditData }) => !status && auditData.cust?.custId === cust.custId), '该客源有申请正在审批，不能删除');
    forget(cust);
    return ok();
  },
});
