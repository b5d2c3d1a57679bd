/*
 * Turns contracts into messages for staff and sends them to the signer's store or to those who
 * share in the deal. Building the good news is kept apart from sending it, so it can also be used
 * for a message of the past.
 */
import type { Contract } from '../contract/contracts';
import { profile, staff } from '../staff/staff';
import { sendMessage, type Sent } from './messages';

/**
 * The creator stands in if no signer is set. Whoever it is must still be in the staff table.
 */
const signerOf = ({ contractUserId, createUserId }: Contract) => staff.get(contractUserId ?? createUserId)!;

export function goodNewsOf(contract: Contract): Sent {
  const { contractId: bizId, contractNo, section = '新房' } = contract;
  const { userName, deptName: contractDeptName } = profile(signerOf(contract));
  return { msgType: 901, bizId, title: '签约喜报', content: `恭喜${userName}签约${section}！`, data: { contractNo, contractDeptName } };
}

/** Tells the signer's store about a deal that is in force. */
export function tellOfDeal(contract: Contract) {
  const { deptId } = signerOf(contract);
  for (const user of staff.find((person) => person.deptId === deptId)) sendMessage(user, goodNewsOf(contract));
}

export function tellOfShares({ contractId: bizId, contractNo, shares }: Contract) {
  for (const { userId, assignRate } of shares) {
    // A share whose owner is no longer in the staff table is skipped.
    const user = staff.get(userId);
    if (user) sendMessage(user, { msgType: 702, bizId, content: '该合同的业绩已分配给你', data: { contractNo, assignRate } });
  }
}
