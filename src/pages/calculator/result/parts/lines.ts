import type { Calculated, Instalment } from '@/services/calculator/api';
import type { Echo } from '../../parts/calculations';

/** A price in 万 at a rate in percent. `toFixed` removes the floating-point error first, so that a half is rounded up. */
const inYuan = (price: number, rate: number) => Math.round(Number((price * rate * 100).toFixed(6)));

export function taxLines({ taxationAmount = 0, deedRate, personalRate, addedRate, otherAmount }: Echo, withAmounts = false) {
  const tax = (rate?: number) => (rate ? `${rate}%${withAmounts ? ` ${inYuan(taxationAmount, rate)}元` : ''}` : '符合条件免征');
  return {
    预估计税价: `${taxationAmount}万`,
    契税: tax(deedRate),
    个税: tax(personalRate),
    增值税附加: tax(addedRate),
    其他费用: otherAmount ? `${otherAmount}元` : '无',
  };
}

export function loanLines({ loanType, year, fundRate, businessRate, repayment }: Echo, { paymentPerMonth = 0, decrease = 0 }: Calculated) {
  const rates: Record<string, string> =
    loanType === '组合贷款'
      ? { 公积金利率: `${fundRate}%`, 商业贷利率: `${businessRate}%` }
      : { 贷款利率: `${loanType === '商业贷款' ? businessRate : fundRate}%` };
  return {
    贷款方式: `${loanType}（${year}）`,
    ...rates,
    每月还款: `${paymentPerMonth}元（每月${repayment === '等额本息' ? '相同' : `减${decrease}元`}）`,
  };
}

/** The first three months and the last three, as the cells of a table. */
export const scheduleRows = (months: Instalment[] = []) =>
  months.flatMap((month, position) => [
    ...(position === 3 ? [Array<string>(5).fill('…')] : []),
    ...(position < 3 || position >= months.length - 3
      ? [[String(position + 1), month.totalString, month.principalString, month.interestString, month.remainPrincipalString]]
      : []),
  ]);
