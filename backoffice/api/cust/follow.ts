/*
 * Writes and edits follow-up entries on customers, and serves the customer a follow-up is to be
 * written on. Writing and opening both find the customer through custToFollow, which tries the
 * user's owed follow-ups before the ordinary access check; editing starts from the log entry
 * instead. A new entry is logged first, because the reminder to colleagues reuses its creation
 * time.
 */
import { endpoints, must, ok, type Call } from '../../frame/endpoints';
import { followText } from '../../world/corp/followText';
import { custInPublic } from '../../world/cust/changes';
import { custOf, custs } from '../../world/cust/custs';
import { custLogs, logCust } from '../../world/cust/logs';
import { owedFollowUps, settleFollowUp } from '../../world/house/followTasks';
import { followViewing } from '../../world/house/guardedViews';
import { colleaguesNamed } from '../../world/staff/staff';
import { remind } from '../../world/workbench/tips';

/** An owed follow-up can be written even if the customer has gone to another broker. */
const custToFollow = ({ data, user }: Call) =>
  (owedFollowUps(user, '客源').some(({ bizId }) => bizId === Number(data.custId)) && custs.get(data.custId)) || custOf(user, data.custId);

/** Writing follow-ups on customers, the owed ones too. */
export default endpoints({
  '/custLog/follow-cust.json': (call: Call<{ imgs?: string }>) => {
    const { data, user } = call;
    const { custId } = custToFollow(call);
    const content = followText(user, data, 'Cust');
    const { createTime } = logCust(user, custId, '跟进', content, { imgs: data.imgs });
    if (data.followProgressToken) followViewing(user, data.followProgressToken);
    // Settled only after the customer was found, since the owed task may be the user's sole way to
    // them. Without deleteTag it stays owed.
    if (String(data.deleteTag) === 'true') settleFollowUp(user, '客源', custId);
    remind(user, colleaguesNamed(user, data.tipUserId), { content, tipTime: createTime.slice(0, 16), bizType: '客源', bizId: custId }, 609);
    return ok();
  },

  '/cust/edit-cust-log.json': ({ data, user }: Call<{ imgs?: string }>) => {
    const log = must(custLogs.get(data.id), '该跟进不存在或已删除');
    // Being able to see the customer is not enough: the entry must be the user's own and a written
    // follow-up, not an automatic record.
    must(log.createUserId === user.userId && log.logType === '跟进', '只能修改自己的跟进');
    custLogs.update(log.id, { content: followText(user, data, 'Cust'), imgs: data.imgs });
    return ok();
  },

  '/cust/getUnhandledCustById.json': (call) => {
    const cust = custToFollow(call);
    // Pads the number to six digits, so 42 becomes '000042'.
    return ok({ cust: { ...custInPublic(cust), custNoStr: String(cust.custNo).padStart(6, '0') } });
  },
});
