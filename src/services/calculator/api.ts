import { form, type Id } from '@/utils/api';
import type { ApiReply } from '@/utils/request';

/** A number, or the empty text where nothing was typed. Amounts are in 万, rates in percent a year. */
export type Figure = number | '';

export interface LoanFields {
  totalLoan: Figure;
  /** In years. */
  loanTerm: number;
  repayment: number;
  loanMethod: number;
  providentFundLoan?: Figure;
  providentFundRate?: Figure;
  commercialLoan?: Figure;
  lendingRate?: Figure;
}

/** `otherTaxes` is in yuan. */
export type TaxFields = Record<'taxablePrice' | 'deedTax' | 'personalTax' | 'vatSurcharge' | 'otherTaxes', Figure>;

export type Instalment = Partial<Record<'totalString' | 'principalString' | 'interestString' | 'remainPrincipalString', string>>;

/** What any of the three calculations answers. */
export interface Calculated {
  /** In yuan: the first month's payment, and by how much it falls each month. */
  paymentPerMonth?: number;
  decrease?: number;
  /** The loan. */
  amount?: number;
  interest?: number;
  calEachMonths?: Instalment[];
  totalTax?: number;
  totalDownPayment?: number;
  qrCode?: string;
}

export const calculatorApi = {
  getCalculationLoan: form<ApiReply<Calculated>, LoanFields>('/portal/cal-loan.json'),
  getCalculationTax: form<ApiReply<Calculated>, TaxFields>('/portal/cal-tax.json'),
  getCalculationDown: form<ApiReply<Calculated>, LoanFields & TaxFields & { houseId?: Id; totalPrice: Figure }>(
    '/portal/cal-down-payment.json',
  ),
};
