/*
 * Checks the rules of the loan form and the rows of the result page. The loans are built by one
 * helper, in which shares replaces the empty amounts and the stored rates, and each case then
 * overrides what it needs.
 */
import { expect, test } from 'vitest';
import { scheduleRows, taxLines } from '../result/parts/lines';
import { followTotal, loanError, loanFields, newLoan, split, type Loan } from './loan';

/**
 * All shares are filled in, so a single loan that wrongly took its share would send 70 or 30
 * instead of 100.
 */
const shares = { totalAmount: '100', fundAmount: '70', businessAmount: '30', fundRate: '3.1', businessRate: '4.9' };
const loan = (entries: Partial<Loan>) => ({ ...newLoan(), ...shares, ...entries });

test.each([
  ['商业贷款', { loanMethod: 1, commercialLoan: 100, lendingRate: 4.9 }],
  ['公积金贷款', { loanMethod: 2, providentFundLoan: 100, providentFundRate: 3.1 }],
  ['组合贷款', { loanMethod: 3, commercialLoan: 30, lendingRate: 4.9, providentFundLoan: 70, providentFundRate: 3.1 }],
] as const)('%s sends only what its form shows', (loanType, fields) =>
  expect(loanFields(loan({ loanType }))).toEqual({ totalLoan: 100, loanTerm: 30, repayment: 1, ...fields }),
);

// An amount of '0' counts as missing. The second case passes because a commercial loan needs no
// fund entries. In the last, two entries are missing and the amount is reported, as it stands
// before the rates.
test.each<[Partial<Loan>, string | undefined]>([
  [{ totalAmount: '0' }, '请填写贷款总额'],
  [{ fundRate: '', fundAmount: '' }, undefined],
  [{ loanType: '公积金贷款', fundRate: '' }, '公积金利率不能为空'],
  [{ loanType: '组合贷款', businessAmount: '0', fundRate: '' }, '商业贷款不能为空'],
])('%j: %s', (entries, error) => expect(loanError(loan(entries))).toBe(error));

// 120 is cut to the total of 100 and leaves 0; that cut share stays when the total grows to 200.
// 100 - 64.1 is not exactly 35.9 in floating point, so this case also covers the rounding in
// split.
test.each([
  ['120', ['100', '0'], ['100', '100']],
  ['64.1', ['64.1', '35.9'], ['64.1', '135.9']],
])('a fund loan of %s out of 100 splits into %j; once the total is 200, into %j', (fundAmount, parts, corrected) => {
  const combined = loan({ fundAmount });
  split(combined, 'fundAmount');
  expect([combined.fundAmount, combined.businessAmount]).toEqual(parts);
  combined.totalAmount = '200';
  followTotal(combined);
  expect([combined.fundAmount, combined.businessAmount]).toEqual(corrected);
});

// With five rows, the first three and the last two are shown, so no month appears twice.
test.each([
  [360, '1 2 3 … 358 359 360'],
  [5, '1 2 3 … 4 5'],
  [3, '1 2 3'],
])('a schedule of %i months shows %s', (length, shown) => {
  const rows = scheduleRows(Array.from({ length }, () => ({})));
  expect(rows.map(([number]) => number).join(' ')).toBe(shown);
});

// 1.005 × 10,000 at 1% is 100.5, shown as 101.
test('half a yuan of tax rounds up', () => {
  expect(taxLines({ taxationAmount: 1.005, deedRate: 1 }, true)).toMatchObject({ 契税: '1% 101元', 个税: '符合条件免征', 其他费用: '无' });
});
