/*
 * Feeds the contract form and its pickers, and takes in new and changed contracts. Input goes
 * through `termsIn`, and the result is filed with `changeContract`, whose `apply` holds what may
 * happen once the change takes effect. A contract that has not passed is changed at once, whereas
 * one that has passed keeps its terms and carries the new ones as `draft` until then. Adding can
 * also file a signing, which brings the money paid on it along.
 */
import type { ContractType } from '../../../src/services/contract/incomeTypes';
import { now } from '../../frame/dates';
import { endpoints, json, must, ok, type Call } from '../../frame/endpoints';
import { pageOf } from '../../frame/paging';
import { latestApproval } from '../../world/audit/approvals';
import { changeContract, codeOf, hasPassed } from '../../world/contract/changes';
import { contracts, kindNames, type Contract } from '../../world/contract/contracts';
import { contractFor } from '../../world/contract/access';
import { entrySettings, isNumberTaken, termsIn } from '../../world/contract/entry';
import { linkedCust, linkedHouse, linkedProject } from '../../world/contract/links';
import { logContract } from '../../world/contract/logs';
import { runQuickActions } from '../../world/contract/quickActions';
import { carrySigningMoney } from '../../world/contract/signingMoney';
import { contractForReview, listingOf, termsOf } from '../../world/contract/terms';
import { custs, custsOpenTo } from '../../world/cust/custs';
import { housesToPick } from '../../world/house/picking';
import { tellOfDeal } from '../../world/message/contractNews';
import { newHouses } from '../../world/newHouse/newHouses';
import { findNewHouses } from '../../world/newHouse/query';
import { signFor } from '../../world/sign/rights';
import { may } from '../../world/staff/rights';
import type { Staff } from '../../world/staff/staff';

/**
 * The type comes from the request. `Object.hasOwn` keeps inherited names such as 'toString' from
 * being looked up as a kind. The checked type is returned, so callers can use it in place.
 */
function addable(user: Staff, type: Contract['type']) {
  must(Object.hasOwn(kindNames, type) && may(user, `add${kindNames[type]}Contract`), '你没有新增该类合同的权限');
  return type;
}

/**
 * Text that isn't a number becomes NaN, which equals nothing. Leading zeros don't matter: '007'
 * finds 7.
 */
const isNumber = (no: number, text: string) => no === Number(text);

/** The contract form and its pickers. */
export default endpoints({
  '/contract/get-add-contract-init-data.json': ({ data, user }: Call<{ contractType: ContractType }>) => {
    addable(user, data.contractType);
    return ok(entrySettings(user.corpId));
  },

  '/contract/get-edit-contract-init-data.json': ({ data, user }) => {
    const stored = contractFor(user, data.contractId, 'editContract');
    // Waiting terms lie over the stored ones, so the form opens with the latest edit.
    const contract = { ...stored, ...stored.draft };
    const house = listingOf(contract);
    // For type 'new', `houseId` points into `newHouses`.
    const project = contract.type === 'new' ? newHouses.get(contract.houseId) : undefined;
    const cust = custs.get(contract.custId);
    return ok({
      ...entrySettings(user.corpId),
      contract: termsOf(contract),
      house: house && linkedHouse(user, house),
      houseNew: project && linkedProject(user, project),
      cust: cust && linkedCust(user, cust),
    });
  },

  '/contract/check-repeat-contract.json': ({ data, user }) => {
    // The contract's own id goes along, so that its unchanged number is no clash when it is
    // edited.
    must(!isNumberTaken(user.corpId, data.contractNo, data.contractId), '已存在合同编号');
    return ok();
  },

  '/contract/add-contract.json': json(({ data, user }: Call<{ type: ContractType }>) => {
    const terms = termsIn(user, addable(user, data.type), data);
    // A missing, empty or non-numeric id becomes undefined, meaning a contract without a signing.
    const signId = Number(data.signId) || undefined;
    must(!signId || signFor(user, signId, 'pigeonholeSign').bizType === terms.type, '签约记录与合同类型不符');
    const contract = contracts.add({
      ...terms,
      signId,
      corpId: user.corpId,
      createUserId: user.userId,
      createTime: now(),
      receivables: [],
      shares: [],
    });
    logContract(user, contract, '其他', '新增合同');
    // Needs the stored contract with its `signId`. Money paid on the signing before now becomes
    // receipts and an amount due.
    carrySigningMoney(contract);
    // The callback keeps this request's `data`, and with it the ticks for the quick actions, until
    // the contract takes effect.
    changeContract(user, contract, '', {
      apply() {
        runQuickActions(user, contract, data);
        tellOfDeal(contract);
      },
    });
    return ok({ contractId: contract.contractId });
  }),

  '/contract/edit-contract.json': json(({ data, user }) => {
    const contract = contractFor(user, data.contractId, 'editContract');
    const terms = termsIn(user, contract.type, data, { ...contract, ...contract.draft });
    // For a contract that has passed, this runs on approval, maybe long after the request. Another
    // contract can have taken the number by then, so it is checked here too. Clearing `draft` ends
    // the waiting edit.
    const store = () => {
      must(!isNumberTaken(user.corpId, terms.contractNo, contract.contractId), '已存在合同编号');
      contracts.update(contract.contractId, { ...terms, draft: undefined });
      logContract(user, contract, '其他', '修改合同');
    };
    if (hasPassed(contract)) {
      // The terms in force stay untouched. The draft is for the form, and `auditData` shows the
      // approver the contract as it would become.
      contract.draft = terms;
      changeContract(user, contract, '', { auditData: { contract: contractForReview({ ...contract, ...terms }) }, apply: store });
    } else {
      store();
      // The new approval replaces the one that has not passed, and keeps what was ticked when the contract was added.
      changeContract(user, contract, '', { apply: latestApproval(codeOf('', contract.type), contract.contractId)?.apply });
    }
    return ok();
  }),

  '/contract/search-contract-house.json': ({ data, user }) => ok(housesToPick(user, data, linkedHouse)),

  '/houseNew/search-house-new-list.json': ({ data, user }) =>
    ok({
      data: pageOf(
        findNewHouses(user, { section: data.section }).map((project) => linkedProject(user, project)),
        data,
      ),
    }),

  '/contract/search-contract-cust.json': ({ data, user }) => {
    // Names match on a part, customer number and telephone on the whole. An empty text is part of
    // any name, so it finds all customers of the kind.
    const text = String(data.searchStr ?? '').trim();
    const found = custsOpenTo(user)
      .filter(({ bizType, status }) => bizType === data.bizType && status === '有效')
      .filter(
        ({ custName, custNo, contacts }) => custName.includes(text) || isNumber(custNo, text) || contacts.some(({ tel }) => tel === text),
      );
    return ok({ custList: pageOf(found, data).records.map((cust) => linkedCust(user, cust)) });
  },
});
