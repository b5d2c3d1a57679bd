/*
 * Turns a contract into the flat row of a list: its terms, approval state, money in yuan and a
 * window on its steps. `contractRow` builds on `stepsOf`, whose numeric `finishStatus` tells it
 * which step is current.
 */
import { omit } from '../../frame/omit';
import { approvalState, pendingOf } from './changes';
import type { Contract } from './contracts';
import { fenOf, isSettled, moneyIn } from './money';
import { assignStatusOf } from './split';
import { placeOf, termsOf } from './terms';

/** The first unfinished step is in progress. */
export function stepsOf({ progress }: Contract) {
  const steps = progress?.steps ?? [];
  // Compared by identity below, so exactly one unfinished step gets 1, later ones get 0 and
  // finished ones 2.
  const current = steps.find(({ finishTime }) => !finishTime);
  return steps.map((step, position) => ({
    ...step,
    stepNo: position + 1,
    stepCount: steps.length,
    finishStatus: step.finishTime ? 2 : Number(step === current),
  }));
}

/** A contract without its parties and files, with how far it has come. */
export function contractRow(contract: Contract) {
  const steps = stepsOf(contract);
  const current = steps.findIndex(({ finishStatus }) => finishStatus === 1);
  // Shows three steps, starting one before the current step but never running past the end. Of
  // five steps, current index 2 starts at 1, and index 4 starts at min(3, 2) = 2. Lists shorter
  // than three start at 0.
  const firstShown = Math.max(0, Math.min(current - 1, steps.length - 3));
  const settled = isSettled(contract);
  // Without receivables both sums stay undefined, so that nothing agreed yet differs from an
  // amount of 0.
  const hasDue = contract.receivables.length > 0;
  return {
    ...omit(termsOf(contract), 'ownerList', 'custList', 'contractFileList'),
    ...approvalState('', contract),
    houseAddress: placeOf(contract),
    rentEndStr: contract.rentEnd,
    finishStatus: contract.finishTime ? 1 : 0,
    incomeStatus: Number(settled),
    paidStatus: settled,
    income: hasDue ? fenOf(contract.receivables) / 100 : undefined,
    paidIncome: hasDue ? fenOf(moneyIn(contract)) / 100 : undefined,
    assignStatus: pendingOf('Assign', contract) ? 1 : assignStatusOf(contract),
    progressStatus: steps.length ? (steps.at(-1)!.finishTime ? 2 : 1) : 0,
    progressStepList: steps.slice(firstShown, firstShown + 3),
  };
}
