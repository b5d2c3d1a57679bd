/*
 * Connects the calculator's three tabs with their checks, requests and results. Each function in
 * calculations takes the entries of all tabs, picks its own and returns a Calculation. call does
 * not look at error, so the caller must do that before sending. The reply and sub then travel
 * together in a Result.
 */
import { calculatorApi, type Calculated } from '@/services/calculator/api';
import type { ContractHouse } from '@/services/contract/formApi';
import type { ApiReply } from '@/utils/request';
import { loanError, loanFields, newLoan, type Loan } from './loan';
import { newTax, taxEcho, taxError, taxFields } from './tax';
import { figureOf } from './typed';

export interface PricedHouse {
  data?: ContractHouse;
  amount: string;
}

/** Each tab keeps its own entries. */
export const newEntries = () => ({
  combination: newLoan(),
  taxation: newTax(),
  downHouse: { amount: '' } as PricedHouse,
  downTaxation: newTax(),
  downCombination: newLoan(),
});

/** The entries that are shown again on the poster. */
export interface Echo extends Partial<ReturnType<typeof taxEcho> & Pick<Loan, 'year' | 'loanType' | 'repayment'>> {
  section?: string;
  floor?: number | string;
  houseAmount?: string;
  businessRate?: number;
  fundRate?: number;
}

/**
 * No error means that the entries can be sent. loan is present only where the tab has a loan form.
 */
interface Calculation {
  error?: string;
  call: () => Promise<ApiReply<Calculated>>;
  sub: Echo;
  loan?: Loan;
}

const loanEcho = ({ year, loanType, repayment }: Loan) => ({ year, loanType, repayment });

export const calculations = {
  combination: ({ combination: loan }): Calculation => ({
    error: loanError(loan),
    // The fields are read when call runs, but error and sub are fixed earlier. An entry edited in
    // between would reach the request and not the echo.
    call: () => calculatorApi.getCalculationLoan(loanFields(loan)),
    sub: loanEcho(loan),
    loan,
  }),
  taxation: ({ taxation }): Calculation => ({
    error: taxError(taxation),
    call: () => calculatorApi.getCalculationTax(taxFields(taxation)),
    sub: taxEcho(taxation),
  }),
  // Reports one error at a time: first the price, then the tax, then the loan.
  downpayment: ({ downHouse: { data: house, amount }, downTaxation: tax, downCombination: loan }): Calculation => ({
    error: amount ? (taxError(tax) ?? loanError(loan)) : '请填写预估成交价',
    // The tax and loan fields have no name in common, so neither spread overwrites the other.
    // Without a chosen house, houseId is undefined and the calculation still goes by the typed
    // price.
    call: () =>
      calculatorApi.getCalculationDown({ houseId: house?.houseId, totalPrice: figureOf(amount), ...taxFields(tax), ...loanFields(loan) }),
    sub: {
      ...loanEcho(loan),
      ...taxEcho(tax),
      section: house?.section ?? '',
      floor: house?.floor ?? '',
      houseAmount: amount,
      businessRate: Number(loan.businessRate),
      fundRate: Number(loan.fundRate),
    },
    loan,
  }),
} satisfies Record<string, (entries: ReturnType<typeof newEntries>) => Calculation>;

export interface Result {
  type: keyof typeof calculations;
  data: Calculated;
  sub: Echo;
}
