import { must } from '../../frame/endpoints';
import { may, rightsOf } from '../staff/rights';
import { teamOf, type Staff } from '../staff/staff';
import { contracts, kindNames, peopleOf, type Contract } from './contracts';

/** The people who take part in a contract and their managers may see it. */
export function maySee(user: Staff, contract: Contract) {
  const people = peopleOf(contract);
  return (
    contract.corpId === user.corpId &&
    may(user, `visit${kindNames[contract.type]}Contract`) &&
    teamOf(user).some(({ userId }) => people.includes(userId))
  );
}

/** The contract whose id the call sends. */
export function contractOf(user: Staff, contractId: unknown): Contract {
  const contract = must(contracts.get(contractId), '合同不存在或已删除');
  must(maySee(user, contract), '无查看权限', 80);
  return contract;
}

/** The role's rights, and some more for the user who entered the contract. The money of a finished contract cannot be changed. */
export function contractRights(user: Staff, contract: Contract) {
  const rights = rightsOf(user);
  const isOwn = contract.createUserId === user.userId;
  const isOpen = !contract.finishTime;
  return {
    visitProgressTemplate: rights.visitProgressTemplate,
    visitContractPrivateInfo: rights.visitContractPrivateInfo || isOwn,
    editContract: rights.editContract || (isOwn && isOpen),
    finishContract: rights.finishContract,
    delContract: rights.delContract,
    addContractAssign: rights.addContractAssign,
    editContractAssign: rights.editContractAssign,
    addContractProgress: rights.addContractProgress,
    editContractProgress: rights.editContractProgress || contract.progress?.dutyUserId === user.userId,
    addContractIncome: rights.addContractIncome && isOpen,
    delContractIncome: rights.delContractIncome && isOpen,
    manageContractIncomeReceivable: rights.manageContractIncomeReceivable && isOpen,
    payOnline: rights.payOnline && isOpen,
    hasPayOnlineAccount: true,
  };
}

/** The contract whose id the call sends, if the user has this right on it. */
export function contractFor(user: Staff, contractId: unknown, right: keyof ReturnType<typeof contractRights>) {
  const contract = contractOf(user, contractId);
  must(
    contractRights(user, contract)[right],
    contract.finishTime && may(user, 'finishContract') ? '合同已结单，或你没有该操作的权限' : '你没有该操作的权限',
  );
  return contract;
}
