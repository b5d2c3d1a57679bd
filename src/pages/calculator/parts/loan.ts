import { getStorage, setStorage } from '@/platform/storage';
import type { LoanFields } from '@/services/calculator/api';
import { figureOf, isFilled } from './typed';

export const loanTypes = { 商业贷款: 1, 公积金贷款: 2, 组合贷款: 3 };
export const repayments = { 等额本息: 1, 等额本金: 2 };
export const years = Array.from({ length: 30 }, (_, position) => `${position + 1}年`);

const storedRate = (key: 'fundRate' | 'businessRate') => String(getStorage<number | string>(key) ?? '');

export const newLoan = () => ({
  year: '30年',
  totalAmount: '',
  fundAmount: '',
  fundRate: storedRate('fundRate'),
  businessAmount: '',
  businessRate: storedRate('businessRate'),
  loanType: '商业贷款' as keyof typeof loanTypes,
  repayment: '等额本息' as keyof typeof repayments,
});
export type Loan = ReturnType<typeof newLoan>;

const missing = {
  totalAmount: '请填写贷款总额',
  fundAmount: '公积金贷款不能为空',
  businessAmount: '商业贷款不能为空',
  fundRate: '公积金利率不能为空',
  businessRate: '商业贷利率不能为空',
};

const needed: Record<Loan['loanType'], (keyof typeof missing)[]> = {
  商业贷款: ['totalAmount', 'businessRate'],
  公积金贷款: ['totalAmount', 'fundRate'],
  组合贷款: ['totalAmount', 'fundAmount', 'businessAmount', 'fundRate', 'businessRate'],
};

export function loanError(loan: Loan) {
  const empty = needed[loan.loanType].find((field) => !isFilled(loan[field]));
  return empty && missing[empty];
}

/** If there is only one kind of loan, it has the whole amount, even if shares for a combined loan were typed before. */
export function loanFields({ loanType, totalAmount, ...loan }: Loan): LoanFields {
  const part = (share: string) => figureOf(loanType === '组合贷款' ? share : totalAmount);
  return {
    totalLoan: figureOf(totalAmount),
    loanTerm: parseInt(loan.year),
    repayment: repayments[loan.repayment],
    loanMethod: loanTypes[loanType],
    ...(loanType !== '商业贷款' && { providentFundLoan: part(loan.fundAmount), providentFundRate: figureOf(loan.fundRate) }),
    ...(loanType !== '公积金贷款' && { commercialLoan: part(loan.businessAmount), lendingRate: figureOf(loan.businessRate) }),
  };
}

/** Keeps the rates on the phone for the next calculation. */
export function rememberRates(loan: Loan) {
  const { lendingRate, providentFundRate } = loanFields(loan);
  if (lendingRate) setStorage('businessRate', lendingRate);
  if (providentFundRate) setStorage('fundRate', providentFundRate);
}

/** One part of a combined loan is at most the total, and the other part is the rest. */
export function split(loan: Loan, part: 'fundAmount' | 'businessAmount') {
  const total = Number(loan.totalAmount);
  const share = Math.min(Number(loan[part]), total);
  loan[part] = String(share);
  loan[part === 'fundAmount' ? 'businessAmount' : 'fundAmount'] = String(Number((total - share).toFixed(6)));
}

/** When the total is corrected, the fund's part stays and the commercial part follows. */
export function followTotal(loan: Loan) {
  if (isFilled(loan.totalAmount) && loan.fundAmount) split(loan, 'fundAmount');
}
