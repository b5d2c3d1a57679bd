import { hundredths } from '../../../src/services/contract/amounts';
import { contracts, type Contract } from './contracts';
import { logContract, receiptText } from './logs';
import { isFor, openFor } from './money';
import { payOrders, receipts, type PayOrder } from './receipts';

/** The contract that an order pays into: its own, or the one filed from its signing. */
export const contractOfOrder = ({ type, bizId }: PayOrder) =>
  type === 2 ? contracts.get(bizId) : contracts.first(({ signId }) => signId === bizId);

export function bookOrder(contract: Contract, { prepayId, incomeType, incomeSrc, remark, userId, amount, payTime = '' }: PayOrder) {
  const paid = { prepayId, incomeType, incomeSrc, remark, userId, amount: amount / 100, incomeDate: payTime, incomeFileList: [] };
  logContract(undefined, contract, '实收', `在线收款：${receiptText(receipts.add({ ...paid, contractId: contract.contractId }))}`);
}

/** Books the payments of a contract's signing, each once. A signing has no receivables, so they are raised to cover the payments. */
export function carrySigningMoney(contract: Contract) {
  for (const order of payOrders.find(
    ({ type, bizId, payTime, refund }) => type === 3 && bizId === contract.signId && !!payTime && !refund,
  )) {
    const { prepayId, incomeType, incomeSrc } = order;
    if (!receipts.first((receipt) => receipt.prepayId === prepayId)) bookOrder(contract, order);
    if (!contract.receivables.some(isFor(order))) contract.receivables.push({ incomeType, incomeSrc, amount: 0, remark: '' });
    const due = contract.receivables.find(isFor(order))!;
    due.amount = (hundredths(due.amount) - Math.min(0, openFor(contract, order))) / 100;
  }
}
