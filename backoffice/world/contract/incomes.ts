import { sumOfHundredths } from '../../../src/services/contract/amounts';
import type { Staff } from '../staff/staff';
import { hasPassed } from './changes';
import { contracts } from './contracts';
import { splitOf } from './split';
import { nameOf } from '../staff/staff';

/** Every share of the company's contracts that have passed, with what it is due (`targetAmount`) and has earned (`paidAmount`) in yuan. */
export const performances = (corpId: number) =>
  contracts
    .find((contract) => contract.corpId === corpId && hasPassed(contract))
    .flatMap((contract) =>
      splitOf(contract).flatMap(({ incomeType, assigns }) => assigns.map((share) => ({ ...share, incomeType, contract }))),
    );

/** The brokers of a company by what they have earned, the best first. */
export function incomeRanking({ corpId }: Staff) {
  const shares = performances(corpId);
  const earnedBy = (userId: number) =>
    sumOfHundredths(shares.filter((share) => share.userId === userId).map(({ paidAmount }) => paidAmount)) / 100;
  return [...new Set(shares.map(({ userId }) => userId))]
    .map((userId) => ({ userId, userName: nameOf(userId), incomeAmount: earnedBy(userId) }))
    .sort((one, other) => other.incomeAmount - one.incomeAmount)
    .map((broker, index) => ({ ...broker, rank: index + 1 }));
}
