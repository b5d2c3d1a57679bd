import dayjs from 'dayjs';
import { hundredths, isDecimal } from '@/services/contract/amounts';
import { incomeName, incomeTypeName } from '@/services/contract/incomeTypes';
import type { IncomeInfo, Receipt } from '@/services/contract/money';
import { dayOf } from '@/services/contract/texts';
import { isEmpty } from '@/utils/emptiness';

export const sourcesOf = ({ incomeTypes }: IncomeInfo, incomeType?: number) =>
  incomeTypes?.find((subject) => Number(subject.incomeType) === Number(incomeType))?.incomeSrcs ?? [];

export function receiptError({ incomeType, incomeSrc, amount }: Receipt) {
  if (!incomeTypeName(incomeType)) return '请选择科目';
  if (!incomeSrc) return '请选择来源';
  if (isEmpty(amount)) return '请输入支付金额';
  return isDecimal(amount) ? undefined : '支付金额必须是数字';
}

/** The error text for an amount above the open amount. A receipt that keeps its subject and source may keep its amount too. */
export function overLimit(receipt: Receipt, opened: Receipt, info: IncomeInfo) {
  const sources = sourcesOf(info, receipt.incomeType);
  const unpaid = (sources.find(({ incomeSrc }) => incomeSrc === receipt.incomeSrc) ?? sources[0])?.incomeReceivableAmountUnpaid ?? 0;
  const own = incomeName(opened) === incomeName(receipt) ? opened.amount : 0;
  if (hundredths(receipt.amount) <= hundredths(unpaid) + hundredths(own)) return undefined;
  return `目前未收${incomeName(receipt)} ${unpaid}元。请调整支付金额或应收金额。`;
}

const isTime = (date: string) => /^\d{4}-\d\d-\d\d \d\d:\d\d:\d\d$/.test(date);

/**
 * A new receipt without a chosen day was paid now, on the day that the form shows. A stored one keeps its time (or no time) until the
 * user chooses a day.
 */
export function timeOf({ id, incomeDate }: Receipt, shownDay: string) {
  if (incomeDate) return isTime(incomeDate) ? incomeDate : `${dayOf(incomeDate)} 00:00:00`;
  return id ? undefined : `${shownDay} ${dayjs().format('HH:mm:ss')}`;
}
