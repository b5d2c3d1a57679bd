/*
 * Keeps the tax form as typed text and converts it for the request and for the echo on the result.
 * Only the taxable price is required.
 */
import type { TaxFields } from '@/services/calculator/api';
import { figureOf, isFilled } from './typed';

export const newTax = () => ({ totalAmount: '', deedRate: '', addedRate: '', personRate: '', otherAmount: '' });
export type Tax = ReturnType<typeof newTax>;

export const taxError = ({ totalAmount }: Tax) => (isFilled(totalAmount) ? undefined : '请填写预估计税价');

/**
 * The request uses other names than the form: addedRate goes out as vatSurcharge, personRate as
 * personalTax.
 */
export const taxFields = (tax: Tax): TaxFields => ({
  taxablePrice: figureOf(tax.totalAmount),
  deedTax: figureOf(tax.deedRate),
  personalTax: figureOf(tax.personRate),
  vatSurcharge: figureOf(tax.addedRate),
  otherTaxes: figureOf(tax.otherAmount),
});

/**
 * Number('') is 0, so a rate left empty is echoed as 0.
 */
export const taxEcho = (tax: Tax) => ({
  taxationAmount: Number(tax.totalAmount),
  deedRate: Number(tax.deedRate),
  personalRate: Number(tax.personRate),
  addedRate: Number(tax.addedRate),
  otherAmount: Number(tax.otherAmount),
});
