/*
 * Shows and replaces how a contract's income is divided among staff. A request holds one entry per
 * income subject; each entry is turned into shares and checked against its subject's limit, then
 * all of them are filed as one change. The company's split mode decides whether a share carries a
 * rate or an amount, and the limit and the log text both follow from that. The stored shares stay
 * as they are until the change is applied.
 */
import { sumOfHundredths } from '../../../src/services/contract/amounts';
import { incomeTypeName } from '../../../src/services/contract/incomeTypes';
import { endpoints, json, must, ok, type Fields } from '../../frame/endpoints';
import { textOf } from '../../frame/query';
import { approvalState, changeContract, pendingOf } from '../../world/contract/changes';
import type { Contract, Share } from '../../world/contract/contracts';
import { contractFor, contractOf } from '../../world/contract/access';
import { logContract } from '../../world/contract/logs';
import { decimalIn, fenOf, subjectsOf } from '../../world/contract/money';
import { usualShares } from '../../world/contract/seed';
import { assignTypeRateMap, shareRow, splitForReview, splitMode, splitOf } from '../../world/contract/split';
import { tellOfShares } from '../../world/message/contractNews';
import { nameOf, staff } from '../../world/staff/staff';

/**
 * Builds the shares of one subject. The contract must have a receivable for that subject, and each
 * person must belong to the contract's company.
 */
function sharesIn(contract: Contract, { incomeType: subject, assigns }: Fields): Share[] {
  const incomeType = Number(subject);
  must(subjectsOf(contract).includes(incomeType) && Array.isArray(assigns), '该合同没有此科目的应收');
  const byRate = splitMode(contract.corpId) === '比例';
  const shares = (assigns as Fields[]).map(({ userId, assignType, assignRate, assignAmount, remark }): Share => {
    must(staff.get(userId)?.corpId === contract.corpId, '请选择分配人员');
    must(Object.hasOwn(assignTypeRateMap, textOf(assignType)), '请选择分配类型');
    // Exactly one of the two fields is set. The sum below and shareText both rely on the other one
    // being undefined.
    const size = byRate ? { assignRate: decimalIn(assignRate, '比例') } : { assignAmount: decimalIn(assignAmount) };
    return { incomeType, userId: Number(userId), assignType: textOf(assignType), ...size, remark: String(remark ?? '') };
  });
  // Both limits are in hundredths: 10,000 stands for 100 percent. Rates of 33.33, 33.33 and 33.34
  // give 3333 + 3333 + 3334 = 10000 and pass. A smaller total passes too, so a subject may be
  // divided in part.
  const whole = byRate ? 10_000 : fenOf(contract.receivables.filter((row) => row.incomeType === incomeType));
  must(
    sumOfHundredths(shares.map((share) => share.assignRate ?? share.assignAmount)) <= whole,
    byRate ? '比例总和不能超过100' : '分配金额不能超过应收',
  );
  return shares;
}

const shareText = ({ incomeType, assignType, userId, assignRate, assignAmount }: Share) =>
  `${incomeTypeName(incomeType)} ${assignType}-${nameOf(userId)} ${assignRate === undefined ? `${assignAmount}元` : `${assignRate}%`}`;

export default endpoints({
  '/contract/list-assign.json': ({ data, user }) => {
    const contract = contractOf(user, data.contractId);
    const { status, auditStatus } = approvalState('Assign', contract);
    const contractAssignType = splitMode(user.corpId);
    const proposals = usualShares(contract).map(shareRow);
    // Proposed shares lose their rate unless the company divides by rate, while assignInfo is left
    // out until there are shares or the status is 2.
    return ok({
      assignsByIncomeTypes: splitOf(contract),
      assignInfo: contract.shares.length || status === 2 ? { status, auditStatus } : undefined,
      config: { contractAssignType },
      assignTypeRateMap,
      defaultAssignList: contractAssignType === '比例' ? proposals : proposals.map((share) => ({ ...share, assignRate: undefined })),
    });
  },

  '/contract/add-assign.json': json(({ data, user }) => {
    // The first division and a later one need different rights, so the contract is read once
    // before the right can be chosen.
    const isFirst = !contractOf(user, data.contractId).shares.length;
    const contract = contractFor(user, data.contractId, isFirst ? 'addContractAssign' : 'editContractAssign');
    must(!pendingOf('Assign', contract), '存在待审批业绩分配', 92);
    const entries: Fields[] = must(Array.isArray(data.assignsByIncomeTypes) && data.assignsByIncomeTypes, '请添加分配人员');
    // The limit is checked entry by entry. Two entries of 60 percent for one subject would each
    // pass, yet make 120 together.
    must(new Set(entries.map(({ incomeType }) => incomeType)).size === entries.length, '科目重复');
    const shares = entries.flatMap((entry) => sharesIn(contract, entry));
    changeContract(user, contract, 'Assign', {
      auditData: { assign: splitForReview(user.corpId, shares) },
      apply() {
        // The whole list is replaced, so a subject that the request leaves out loses its shares.
        // The news goes out only after the new shares are stored.
        contract.shares = shares;
        logContract(user, contract, '分配', ['业绩分配', ...shares.map(shareText)].join('<br/>'));
        tellOfShares(contract);
      },
    });
    return ok();
  }),
});
