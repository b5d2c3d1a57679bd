/*
 * Prepares approval records for the seeded contracts, some decided and some still waiting. `at`
 * picks contracts by their stage in `plan`, and `filed` wraps each with its code, applicant, time
 * and a snapshot for the reviewer. The waiting split and receivables carry an `apply` that writes
 * to the contract, so until it runs the contract lacks them. The contracts must have been built
 * from the same `plan`.
 */
import { omit } from '../../frame/omit';
import type { Seeded } from '../audit/seeded';
import { codeOf, type Matter } from './changes';
import { contracts, type Contract } from './contracts';
import { receiptsOf, type Receipt } from './receipts';
import { along, plan, usualShares, type Stage } from './seed';
import { splitForReview } from './split';
import { contractForReview } from './terms';

/**
 * Leaves out the links to contract and user and any unpassed change, and adds the day as its own
 * field.
 */
export const receiptForReview = (receipt: Receipt) => ({
  ...omit(receipt, 'contractId', 'userId', 'draft'),
  incomeDateString: receipt.incomeDate.slice(0, 10),
});

/**
 * `more` is spread last, so a receipt can replace `bizId` and `applyUserId` with its own.
 * `auditData` is taken out first, otherwise it would overwrite the contract snapshot. The contract
 * itself (`''`) is filed at its creation, other matters at 0.3 of the time since then.
 */
const filed = (contract: Contract, matter: Matter, { auditData, ...more }: Partial<Seeded>): Seeded => ({
  bizType: codeOf(matter, contract.type),
  bizId: contract.contractId,
  applyUserId: contract.createUserId,
  createTime: along(contract.createTime, matter ? 0.3 : 0),
  auditData: { ...auditData, contract: contractForReview(contract) },
  ...more,
});

/**
 * A contract whose id lies beyond `plan` has no stage and never matches.
 */
const at = (type: string, stage: Stage) =>
  contracts.find((contract) => contract.type === type && plan[contract.contractId - 1]?.stage === stage);

/** A finished deal of each kind has passed with all its parts. */
const passed = () =>
  (['sell', 'rent', 'new'] as const).flatMap((type) => {
    // Requires shares as well, since the split is filed as passed too.
    const contract = contracts.first((deal) => deal.type === type && !!deal.finishTime && !!deal.shares.length);
    if (!contract) return [];
    // Receipts that came from an online order are not filed for approval.
    const receipts = receiptsOf(contract.contractId).filter(({ prepayId }) => !prepayId);
    return [
      filed(contract, '', { status: 1 }),
      filed(contract, 'IncomeReceivable', { status: 1, auditData: { incomeReceivables: contract.receivables } }),
      filed(contract, 'Assign', { status: 1, auditData: { assign: splitForReview(contract.corpId, contract.shares) } }),
      ...receipts
        .slice(0, 1)
        .map((receipt) => filed(contract, 'Income', { status: 1, bizId: receipt.id, auditData: { income: receiptForReview(receipt) } })),
    ];
  });

/** Sales that wait, were rejected and were withdrawn; a receipt, a split and receivables of new houses that wait. */
export function seedContractApprovals(): Seeded[] {
  const firstNew = (stage: Stage) => at('new', stage).slice(0, 1);
  return [
    ...passed(),
    ...at('sell', 'signed')
      .slice(0, 3)
      .map((contract, position) => filed(contract, '', { status: ([0, -1, -2] as const)[position] })),
    ...firstNew('partly').flatMap((contract) =>
      receiptsOf(contract.contractId)
        .slice(0, 1)
        .map((receipt) =>
          filed(contract, 'Income', { bizId: receipt.id, applyUserId: receipt.userId, auditData: { income: receiptForReview(receipt) } }),
        ),
    ),
    ...firstNew('due').map((contract) => {
      // Built once, so what the reviewer sees and what `apply` stores come from the same shares.
      const shares = usualShares(contract);
      return filed(contract, 'Assign', {
        auditData: { assign: splitForReview(contract.corpId, shares) },
        apply() {
          contract.shares = shares;
        },
      });
    }),
    ...firstNew('signed').map((contract) => {
      // Matches the first row that `receivablesOf` gives a new house: 1.5% of a price in 万, so 250
      // gives 37,500 yuan.
      const incomeReceivables = [{ incomeType: 1, incomeSrc: '开发商', amount: contract.contractPrice * 150, remark: '按总价1.5%结算' }];
      return filed(contract, 'IncomeReceivable', {
        auditData: { incomeReceivables },
        apply() {
          contract.receivables = incomeReceivables;
        },
      });
    }),
  ];
}
