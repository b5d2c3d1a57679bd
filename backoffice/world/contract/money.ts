import { hundredths, sumOfHundredths } from '../../../src/services/contract/amounts';
import {
  incomeName,
  incomeSrcRange,
  incomeTypeName,
  incomeTypeOffers,
  type ContractType,
} from '../../../src/services/contract/incomeTypes';
import { must, type Fields } from '../../frame/endpoints';
import { textOf } from '../../frame/query';
import { approvalState } from './changes';
import type { Contract, Purpose } from './contracts';
import { payOrders, receiptsOf, type Receipt } from './receipts';

export const fenOf = (rows: { amount: number }[]) => sumOfHundredths(rows.map(({ amount }) => amount));

export const isFor = (purpose: Purpose) => (row: Purpose) => row.incomeType === purpose.incomeType && row.incomeSrc === purpose.incomeSrc;

export function receiptState(contract: Contract, { id, prepayId, draft }: Receipt) {
  if (!prepayId) return { type: 1, ...approvalState('Income', contract, id, !!draft) };
  return { type: 2, status: payOrders.get(prepayId)?.refund ? 2003 : 1004, auditStatus: undefined, auditing: false };
}

const isIn = ({ status }: { status: number }) => status === 1 || status === 1004;

/** The receipts that have passed or were paid online. */
export const moneyIn = (contract: Contract) =>
  receiptsOf(contract.contractId).filter((receipt) => !!receipt.draft || isIn(receiptState(contract, receipt)));

/** The same, and the receipts that wait for approval. All of them reduce the open amount. */
export const moneyBooked = (contract: Contract) =>
  receiptsOf(contract.contractId).filter((receipt) => {
    const state = receiptState(contract, receipt);
    return isIn(state) || state.auditing;
  });

/** The open amount in fen. A receipt that is being changed does not count. */
export const openFor = (contract: Contract, purpose: Purpose, changed?: Receipt) =>
  fenOf(contract.receivables.filter(isFor(purpose))) -
  fenOf(
    moneyBooked(contract)
      .filter((receipt) => receipt !== changed)
      .filter(isFor(purpose)),
  );

/** Refuses an amount that is larger than the open one. */
export function mustFit(contract: Contract, purpose: Purpose, fen: number, changed?: Receipt) {
  must(contract.receivables.some(isFor(purpose)), `该合同没有${incomeName(purpose)}的应收`);
  const open = openFor(contract, purpose, changed);
  must(fen <= open, `金额不能超过未收，目前未收${open / 100}元`);
}

export function receivablesOf(contract: Contract) {
  const received = moneyIn(contract);
  return contract.receivables.map((row) => {
    const fen = fenOf(received.filter(isFor(row)));
    const open = hundredths(row.amount) - fen;
    return { ...row, incomeReceivedAmount: fen / 100, incomeUnreceivedAmount: open / 100, isAllIncomeReceived: open <= 0, count: true };
  });
}

export const isSettled = (contract: Contract) =>
  contract.receivables.length > 0 && receivablesOf(contract).every((row) => row.isAllIncomeReceived);

export const subjectsOf = ({ receivables }: Contract) => [...new Set(receivables.map(({ incomeType }) => incomeType))];

/** Subject and source in a call, if this kind of contract has them. */
export function purposeIn(data: Fields, type: ContractType): Purpose {
  must(incomeTypeOffers[type].includes(incomeTypeName(textOf(data.incomeType))), '请选择科目');
  must(incomeSrcRange[type].includes(textOf(data.incomeSrc)), '请选择来源');
  return { incomeType: Number(data.incomeType), incomeSrc: textOf(data.incomeSrc) };
}

/** An amount or a percentage of a call. */
export function decimalIn(value: unknown, label = '金额') {
  must(/^\d{1,9}(\.\d{1,2}0*)?$/.test(String(value)), `${label}须为数字，最多两位小数`);
  return Number(value);
}

export const filesIn = (list: unknown) =>
  (Array.isArray(list) ? list : []).filter((file) => file?.url).map(({ url }) => ({ url: String(url) }));
