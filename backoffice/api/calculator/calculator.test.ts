// @vitest-environment node
import { expect, test } from 'vitest';
import { signedIn } from '../../testing';

/**
 * Amounts are in units of 10,000 yuan, so 100 is the million of the test names; the rate is in
 * percent per year.
 */
const commercial = { totalLoan: 100, loanTerm: 30, repayment: 1, loanMethod: 1, commercialLoan: 100, lendingRate: 4.9 };

test.each([
  [{}, 5307.27, 91.06],
  [{ repayment: 2 }, 6861.11, 73.7],
  [{ loanMethod: 3, commercialLoan: 50, providentFundLoan: 50, providentFundRate: 3.25 }, 4829.66, 73.87],
])('a million over 30 years with %j costs %f in the first month and is paid off', async (fields, paymentPerMonth, interest) => {
  const { data } = await (await signedIn('13800000003'))('/portal/cal-loan.json', { ...commercial, ...fields });
  expect(data).toMatchObject({ paymentPerMonth, interest, amount: 100 });
  // Index 359 is the last of 30 × 12 months.
  expect(data.calEachMonths[359].remainPrincipalString).toBe('0.00');
});

test('the down payment is the price with its taxes, less the loan', async () => {
  const broker = await signedIn('13800000003');
  const purchase = { ...commercial, totalPrice: 220, taxablePrice: 200, deedTax: 1.5, personalTax: '', vatSurcharge: '', otherTaxes: 80 };
  // 1.5% of 200 is 3, and the other taxes of 80 yuan add 0.008. The down payment is then 220 +
  // 3.008 − 100. Blank tax rates count as zero.
  expect((await broker('/portal/cal-down-payment.json', purchase)).data).toMatchObject({ totalTax: 3.008, totalDownPayment: 123.008 });
  expect((await broker('/portal/cal-down-payment.json', { ...purchase, totalPrice: 90 })).ok).toBe(false);
});
