/*
 * Hands a lead to one broker and, if asked, turns it into a customer in the same request. The
 * checks come first: the manager's right, the lead, the broker, then the customer's data. Only
 * after them are the customer, the lead, the log and the message written, so a refused request
 * leaves no half-made assignment.
 */
import { now } from '../../frame/dates';
import { endpoints, must, ok, type Call } from '../../frame/endpoints';
import { addCust, type Cust } from '../../world/cust/custs';
import { assertPrivateRoom, holderOf } from '../../world/cust/entry';
import { custLogs, logCust } from '../../world/cust/logs';
import { custLevels, custModesOf, custSources } from '../../world/cust/settings';
import { leads, type Lead } from '../../world/gain/leads';
import { leadOf } from '../../world/gain/query';
import { sendMessage } from '../../world/message/messages';
import { takesLeads } from '../../world/staff/pauses';
import { may } from '../../world/staff/rights';
import { colleagues, type Staff } from '../../world/staff/staff';

/**
 * The company's switches decide which kinds of customer exist. With usePublicCust off and the
 * others on, the result is 私客 and 抢客. The form and the check in custFrom both use this list, so
 * they agree on the choices.
 */
function openTypesOf({ corpId }: Staff) {
  const { usePrivateCust, usePublicCust, useRushCust } = custModesOf(corpId);
  return [usePrivateCust && '私客', usePublicCust && '公客', useRushCust && '抢客'].filter(Boolean);
}

type CustTerms = Pick<Cust, 'bizType' | 'openType' | 'level'> & { source: string; firstDropHours?: string };

/**
 * Builds the customer from the lead's name and phone; the rest comes from the request and is
 * checked here. The customer belongs to the broker who receives the lead, so switches, duplicates
 * and room are checked for that broker and not for the manager.
 */
function custFrom({ nickName: custName, tel: left }: Lead, broker: Staff, { bizType, openType, level, source, firstDropHours }: CustTerms) {
  const tel = must(left, '该线索没有电话，无法自动创建客源');
  must(['buy', 'findRent'].includes(bizType), '客源类型不正确');
  must(openTypesOf(broker).includes(openType) && custLevels.includes(level) && custSources.includes(source), '请选择客别、等级和来源');
  must(/^\d*$/.test(firstDropHours ?? ''), '首次掉客时间须为整数');
  must(!holderOf(broker.corpId, bizType, tel), '客户电话重复');
  // Only a private customer takes up the broker's private room. This must stay before addCust, or
  // a refusal would come after the customer exists.
  if (openType === '私客') assertPrivateRoom(broker, bizType);
  const { custId } = addCust(broker, { custName, bizType, openType, level, source, contacts: [{ id: 1, custName, tel }] });
  logCust(broker, custId, '录入', '由线索自动创建了客源');
  return custId;
}

/** A manager hands a lead to a broker. */
export default endpoints({
  '/portal/assign-setting-init.json': ({ user }) =>
    ok({ data: { openTypeList: openTypesOf(user), levelList: custLevels, fromList: custSources } }),

  '/portal-share-user/assign.json': ({ data, user }: Call<CustTerms>) => {
    must(may(user, 'manualAssignXiansuo'), '你没有分配线索的权限', 80);
    const lead = leadOf(user, data.portalShareUserIds);
    // A lead has at most one customer. Without this check the update below would overwrite the
    // existing link.
    must(!lead.custId, '该线索已关联客源');
    const broker = must(
      colleagues(user).find(({ userId }) => userId === Number(data.userId)),
      '经纪人不存在',
    );
    must(takesLeads(broker), `${broker.userName}已暂停接收线索`);

    // Comparing as text accepts both the boolean true and the word true. This must run before the
    // lead is updated, since custFrom can still refuse.
    const custId = String(data.autoCreateCust) === 'true' ? custFrom(lead, broker, data) : undefined;
    // Replaces the whole list of brokers with the new one; earlier brokers are not kept.
    leads.update(lead.id, { custId, serviceUserIds: [broker.userId] });
    custLogs.add({
      portalShareUserId: lead.id,
      createUserId: user.userId,
      createTime: now(),
      logType: '分配线索',
      content: `将线索分配给了${broker.userName}`,
    });
    sendMessage(broker, { msgType: 610, bizId: lead.id, content: `线索「${lead.nickName}」已分配给你` });
    return ok();
  },
});
