/*
 * Serves the detail page of a contract and the steps that end it: finishing, reopening and
 * deleting. A handler first gets the contract through `contractOf`, which asks for sight of it, or
 * `contractFor`, which asks for a named right. It then works on that shared object in place, so
 * the `must` checks stand before the first change and a refused request leaves the contract as it
 * was.
 */
import { now } from '../../frame/dates';
import { endpoints, must, ok } from '../../frame/endpoints';
import { omit } from '../../frame/omit';
import { approvalState, pendingOf, withdraw } from '../../world/contract/changes';
import { contracts } from '../../world/contract/contracts';
import { contractFor, contractOf, contractRights } from '../../world/contract/access';
import { logContract } from '../../world/contract/logs';
import { isSettled } from '../../world/contract/money';
import { runQuickActions } from '../../world/contract/quickActions';
import { receipts, receiptsOf } from '../../world/contract/receipts';
import { contractRow } from '../../world/contract/rows';
import { listingOf, placeOf } from '../../world/contract/terms';

/** Fields that only the rows of the list have. */
const listedOnly = [
  'houseAddress',
  'rentEndStr',
  'assignStatus',
  'progressStatus',
  'progressStepList',
  'income',
  'paidIncome',
  'paidStatus',
] as const;

export default endpoints({
  '/contract/get-contract-detail-init-data.json': ({ data, user }) => {
    const contract = contractOf(user, data.contractId);
    const auth = contractRights(user, contract);
    // With an empty `custList` there is no buyer, and `cust` is undefined as well.
    const [buyer] = contract.custList;
    return ok({
      auth,
      contract: {
        ...omit(contractRow(contract), ...listedOnly),
        houseDesc: placeOf(contract),
        contractHouseType: contract.houseType,
        houseType: listingOf(contract)?.houseType ?? contract.houseType,
        ...(auth.visitContractPrivateInfo && {
          owners: contract.ownerList,
          custs: contract.custList,
          cust: buyer && { name: buyer.name, tel: buyer.tel },
        }),
      },
    });
  },

  '/contract/list-contract-file.json': ({ data, user }) =>
    ok({ contractFileList: contractFor(user, data.contractId, 'visitContractPrivateInfo').contractFileList }),

  '/contract/finish-contract.json': ({ data, user }) => {
    const contract = contractFor(user, data.contractId, 'finishContract');
    must(!contract.finishTime, '该合同已结单');
    must(approvalState('', contract).status === 1, '合同未通过审批，无法结单');
    must(isSettled(contract), '该合同未结佣，无法结单。', 95);
    // A waiting change could still alter what is due, after the contract was found settled.
    must(!pendingOf('IncomeReceivable', contract), '存在待审批应收记录，无法结单');
    contract.finishTime = now();
    runQuickActions(user, contract, data);
    logContract(user, contract, '其他', '合同结单');
    return ok();
  },

  '/contract/unfinish-contract.json': ({ data, user }) => {
    const contract = contractFor(user, data.contractId, 'finishContract');
    must(contract.finishTime, '该合同未结单');
    // Reopening clears the time and nothing else. What the quick actions did to house and customer
    // stays.
    contract.finishTime = undefined;
    logContract(user, contract, '其他', '取消结单');
    return ok();
  },

  '/contract/del-contract.json': ({ data, user }) => {
    const contract = contractFor(user, data.contractId, 'delContract');
    // The waiting approval holds an `apply` that would act on a contract no longer there.
    must(!pendingOf('', contract), '合同审批中无法进行该操作');
    withdraw('Assign', contract);
    withdraw('IncomeReceivable', contract);
    // Receipts lie in a table of their own, so they and their approvals have to go one by one. The
    // contract is removed last, as `withdraw` needs it.
    for (const { id } of receiptsOf(contract.contractId)) {
      withdraw('Income', contract, id);
      receipts.remove(id);
    }
    contracts.remove(contract.contractId);
    return ok();
  },
});
