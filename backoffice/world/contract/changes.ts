import type { ContractType } from '../../../src/services/contract/incomeTypes';
import { latestApproval, needsApproval, pendingApproval } from '../audit/approvals';
import { fileApproval, withdraw as withdrawApproval } from '../audit/filing';
import type { Staff } from '../staff/staff';
import { kindNames, type Contract } from './contracts';
import { contractForReview } from './terms';

/** The parts of a contract that may need approval, named as in the company's settings, with a code for each kind. */
const codes = {
  '': { sell: 51, rent: 54, new: 57 },
  Income: { sell: 52, rent: 55, new: 58 },
  Assign: { sell: 53, rent: 56, new: 59 },
  IncomeReceivable: { sell: 100, rent: 101, new: 102 },
};

export type Matter = keyof typeof codes;

export const codeOf = (matter: Matter, type: ContractType) => String(codes[matter][type]);

/** `bizId` is the id of the contract, or of the receipt if it is about one. */
export const pendingOf = (matter: Matter, { type, contractId }: Contract, bizId = contractId) =>
  pendingApproval(codeOf(matter, type), bizId);

/**
 * The state comes from the latest approval. The record itself does not store whether it was passed, rejected or withdrawn. If only
 * a change of it failed (`isValid`), it counts as passed.
 */
export function approvalState(matter: Matter, { type, contractId, draft }: Contract, bizId = contractId, isValid = !matter && !!draft) {
  const latest = latestApproval(codeOf(matter, type), bizId)?.status ?? 1;
  const auditStatus = isValid && latest < 0 ? 1 : latest;
  return { status: auditStatus === 1 ? 1 : 2, auditStatus, auditing: auditStatus === 0 };
}

/** An approved contract stays approved while an edit of it waits. */
export const hasPassed = (contract: Contract) => !!contract.draft || approvalState('', contract).status === 1;

export function withdraw(matter: Matter, contract: Contract, bizId?: number) {
  const pending = pendingOf(matter, contract, bizId);
  if (pending) withdrawApproval(pending);
}

interface Change {
  bizId?: number;
  /** What the reviewer sees beside the contract, or in its place. */
  auditData?: object;
  /** Runs at once, or when the approval passes. */
  apply?: () => void;
}

/** Makes a change. If the company wants it approved, files it instead, and withdraws an earlier one that still waits. */
export function changeContract(
  user: Staff,
  contract: Contract,
  matter: Matter,
  { bizId = contract.contractId, auditData, apply }: Change = {},
) {
  const kind = matter === 'IncomeReceivable' && contract.type === 'new' ? 'New' : kindNames[contract.type];
  if (!needsApproval(`contract${matter}${kind}AddOrUpdate`)) return apply?.();
  withdraw(matter, contract, bizId);
  fileApproval(user, {
    bizType: codeOf(matter, contract.type),
    bizId,
    auditData: { contract: contractForReview(contract), ...auditData },
    apply,
  });
}
