/*
 * Answers the contract list and the rights its page asks about. A query is a set of fields, and
 * `tests` holds a check for those it knows. The handler picks the checks whose field is filled,
 * keeps the contracts the user may see that meet them all, sorts and cuts out the page. Status
 * checks compare the label sent by the page with the one worked out by `contractRow`.
 */
import { endpoints, ok, type Fields } from '../../frame/endpoints';
import { omit } from '../../frame/omit';
import { pageOf } from '../../frame/paging';
import { textOf } from '../../frame/query';
import { contracts, peopleOf, type Contract } from '../../world/contract/contracts';
import { maySee } from '../../world/contract/access';
import { contractRow } from '../../world/contract/rows';
import { listingOf } from '../../world/contract/terms';
import { deptTree } from '../../world/staff/departments';
import { may, type Right } from '../../world/staff/rights';
import { staff } from '../../world/staff/staff';

/**
 * The whole query goes along because one field can depend on another, as `searchStr` does on
 * `searchStrType`.
 */
type Test = (wanted: string, contract: Contract, query: Fields) => boolean;

const partiesOf = ({ ownerList, custList }: Contract) => [...ownerList, ...custList];

const searched: Record<string, (contract: Contract) => unknown[]> = {
  contractNo: ({ contractNo }) => [contractNo],
  // Padded to six digits, so house 123 is searched as '000123' and is found by '0123' too.
  houseNo: (contract) => [listingOf(contract)?.houseNo.toString().padStart(6, '0')],
  section: ({ section }) => [section],
  address: ({ address }) => [address],
  tel: (contract) => partiesOf(contract).map(({ tel }) => tel),
  name: (contract) => partiesOf(contract).map(({ name }) => name),
};

/**
 * The contract has a day without a time. Midnight is added so that it compares as text with the
 * times of the query.
 */
const signedAt = ({ contractDate }: Contract) => `${contractDate} 00:00:00`;

/** One test for each field of the query. Empty fields are ignored. */
const tests: Record<string, Test> = {
  // An unknown or missing search type falls back to the contract number.
  searchStr: (text, contract, { searchStrType }) =>
    (searched[textOf(searchStrType)] ?? searched.contractNo!)(contract).some((value) => String(value ?? '').includes(text.trim())),
  // One field covers two statuses. Their labels differ, so a match on either is enough.
  bizStatus(wanted, contract) {
    const { incomeStatus, finishStatus } = contractRow(contract);
    return wanted === ['未收齐', '已收齐'][incomeStatus] || wanted === ['未结单', '已结单'][finishStatus];
  },
  assignStatus: (wanted, contract) => wanted === ['未分配', '分配中', '已分配'][contractRow(contract).assignStatus],
  progressStatus: (wanted, contract) => wanted === ['未启动', '交易中', '已完成'][contractRow(contract).progressStatus],
  // What is written on the contract goes before the listing, which may have no such value or not
  // exist.
  blockNo: (wanted, contract) => wanted === (contract.block ?? listingOf(contract)?.blockNo),
  unitNo: (wanted, contract) => wanted === (contract.unit ?? listingOf(contract)?.unitNo),
  cell: (wanted, contract) => wanted === (contract.cell ?? listingOf(contract)?.cell),
  userId: (userId, contract) => peopleOf(contract).includes(Number(userId)),
  relevantUserId: (userId, { progress }) => progress?.dutyUserId === Number(userId),
  deptId: (deptId, { contractUserId, custUserId }) =>
    deptTree(deptId).some((dept) => dept.deptId === staff.get(contractUserId ?? custUserId)?.deptId),
  begin: (time, contract) => signedAt(contract) >= time,
  end: (time, contract) => signedAt(contract) <= time,
  // A contract that isn't finished has no time to compare and drops out of both filters.
  finishBegin: (time, { finishTime }) => !!finishTime && finishTime >= time,
  finishEnd: (time, { finishTime }) => !!finishTime && finishTime <= time,
};

const rules: Right[] = [
  'visitSellContract',
  'visitRentContract',
  'visitHouseNewContract',
  'addSellContract',
  'addRentContract',
  'addHouseNewContract',
  'visitOtherUserContract',
];

export default endpoints({
  '/contract/get-contract-list-init-data.json': ({ user }) =>
    ok({ data: Object.fromEntries(rules.map((right) => [right, may(user, right)])) }),

  '/contract/list-contract-by-condition.json': ({ data, user }) => {
    // Going through `tests` instead of the query means that unknown fields are ignored.
    const asked = Object.entries(tests).filter(([name]) => data[name] && data[name] !== '不限');
    // Newest first. Contracts created in the same second are ordered by the higher id, which keeps
    // pages stable.
    const found = contracts
      .find((contract) => contract.type === data.contractType && maySee(user, contract))
      .filter((contract) => asked.every(([name, test]) => test(String(data[name]), contract, data)))
      .sort((one, other) => other.createTime.localeCompare(one.createTime) || other.contractId - one.contractId);
    const page = pageOf(found, data);
    return ok({ ...page, records: page.records.map((contract) => omit(contractRow(contract), 'auditing')) });
  },
});
