/*
 * Shows the log of a contract and lets users write, correct and delete follow-ups in it. Reading
 * goes through `logsOf` and changes through `followUpOf`, and both ask `contractOf` whether the
 * user may see the contract. Entries of other types are written by the system's own steps and
 * can't be changed here.
 */
import { endpoints, must, ok, type Call, type Fields } from '../../frame/endpoints';
import { pageOf } from '../../frame/paging';
import { contractOf } from '../../world/contract/access';
import { contractLogs, logContract, type ContractLog } from '../../world/contract/logs';
import { sendMessage } from '../../world/message/messages';
import { may } from '../../world/staff/rights';
import { colleaguesNamed, staff, type Staff } from '../../world/staff/staff';

/**
 * Editing belongs to the author of a follow-up, while deleting depends on the right to edit
 * contracts, whoever wrote it.
 */
const mayEdit = (user: Staff, { userId, type }: ContractLog) => type === '跟进' && userId === user.userId;
const mayDelete = (user: Staff) => may(user, 'editContract');

/**
 * Times are cut as text: '2026-01-05 09:30:00' gives '2026-01-05 09:30' and '2026-01-05'. The
 * content is sent as a JSON string inside the row.
 */
function rowOf(user: Staff, log: ContractLog) {
  const author = staff.get(log.userId);
  return {
    logId: log.logId,
    type: log.type,
    userName: author?.userName,
    stars: author?.stars,
    createTimeString: log.createTime.slice(0, 16),
    dateString: log.createTime.slice(0, 10),
    editFlag: mayEdit(user, log),
    content: JSON.stringify({ content: log.text, img: log.img }),
  };
}

/**
 * Without a type, entries of all types are returned. Reversing puts the latest first.
 */
function logsOf(user: Staff, id: unknown, type?: string) {
  const { contractId } = contractOf(user, id);
  return contractLogs
    .find((log) => log.contractId === contractId && (!type || log.type === type))
    .reverse()
    .map((log) => rowOf(user, log));
}

function followUpOf(user: Staff, logId: unknown) {
  const log = must(contractLogs.get(logId), '跟进不存在或已删除');
  // Called for its check alone: it throws if the user may not see the contract.
  contractOf(user, log.contractId);
  must(log.type === '跟进', '只能修改跟进');
  return log;
}

/**
 * Blank text counts as missing, so an edit can't empty a follow-up.
 */
const textIn = ({ content }: Fields) => must(String(content ?? '').trim(), '请填写跟进内容');

export default endpoints({
  '/contract/list-recently-follow-log.json': ({ data, user }) =>
    ok({ data: logsOf(user, data.contractId, '跟进').slice(0, 5), deleteAuth: mayDelete(user) }),

  '/contract/list-dynamic.json': ({ data, user }: Call<{ type?: string }>) =>
    ok({ data: pageOf(logsOf(user, data.contractId, data.type), data), deleteAuth: mayDelete(user) }),

  '/contract/add-contract-follow-log.json': ({ data, user }) => {
    const contract = contractOf(user, data.contractId);
    const { text } = logContract(user, contract, '跟进', textIn(data));
    const message = { msgType: 707, bizId: contract.contractId, content: `${user.userName}跟进了合同${contract.contractNo}：${text}` };
    // The names come from the request, and `colleaguesNamed` turns them into the ids to notify.
    for (const userId of colleaguesNamed(user, data.tipUserId)) sendMessage(staff.get(userId)!, message);
    return ok();
  },

  '/contract/edit-contract-follow-log.json': ({ data, user }) => {
    const log = followUpOf(user, data.logId);
    must(mayEdit(user, log), '只能修改自己写的跟进');
    log.text = textIn(data);
    return ok();
  },

  '/contract/del-contract-follow-log.json': ({ data, user }) => {
    must(mayDelete(user), '你没有删除跟进的权限');
    contractLogs.remove(followUpOf(user, data.logId).logId);
    return ok();
  },
});
