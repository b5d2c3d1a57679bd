/*
 * Works out loans, taxes and down payments for a home purchase. Amounts arrive in wan, are turned
 * into whole fen for the sums and go back to wan or yuan only in the answer, which keeps fractions
 * of a wan from adding up to errors. The down payment builds on both the tax and the loan
 * calculation, so their input checks apply to it too.
 */
import { endpoints, must, ok, type Fields } from '../../frame/endpoints';
import { schedule, type Month } from '../../world/calculator/loans';
import { houseOf } from '../../world/house/changes';
import { codePicture, portalPage } from '../../world/share/links';

/**
 * One wan is 10,000 yuan, and one yuan is 100 fen.
 */
const fenInWan = 1_000_000;

/** Exact to the yuan. */
const inWan = (fen: number) => Math.round(fen / 100) / 10_000;
const yuanText = (fen: number) => (fen / 100).toFixed(2);
const paidIn = ({ principal, interest }: Month) => principal + interest;

/**
 * Zero, blank and non-numeric amounts are refused, and so is an amount so small that it rounds to
 * 0 fen.
 */
const fenOf = (wan: unknown, name: string) => must(Number(wan) > 0 && Math.round(Number(wan) * fenInWan), `${name}不正确`);

/**
 * A missing or blank rate counts as 0, which suits optional taxes. Loans reject that 0 in a
 * further check.
 */
function rateOf(percent: unknown = 0) {
  must(Number(percent) >= 0 && Number(percent) <= 100, '利率或税率不正确');
  return Number(percent);
}

function loanOf(data: Fields) {
  const [method, repayment, years] = [data.loanMethod, data.repayment, data.loanTerm].map(Number) as [number, number, number];
  must([1, 2, 3].includes(method) && [1, 2].includes(repayment), '贷款方式不正确');
  must(Number.isInteger(years) && years >= 1 && years <= 30, '贷款年限不正确');
  const part = (amount: unknown, rate: unknown) => ({ fen: fenOf(amount, '贷款金额'), rate: must(rateOf(rate), '请填写贷款利率') });
  // Method 1 takes only the commercial part, 2 only the provident fund and 3 both, so the fields
  // of an unused part are not checked.
  const loans = [
    method === 2 ? [] : part(data.commercialLoan, data.lendingRate),
    method === 1 ? [] : part(data.providentFundLoan, data.providentFundRate),
  ].flat();
  const months = schedule(loans, years * 12, repayment === 1);
  // The shortest term is one year, so there is a second month to compare with.
  const [first, second] = months.map(paidIn) as [number, number];
  return { fen: loans.reduce((sum, { fen }) => sum + fen, 0), months, paymentPerMonth: first / 100, decrease: (first - second) / 100 };
}

/** In fen. */
function taxOf(data: Fields) {
  const percent = rateOf(data.deedTax) + rateOf(data.personalTax) + rateOf(data.vatSurcharge);
  const other = Number(data.otherTaxes ?? 0);
  must(other >= 0, '其他费用不正确');
  // For a taxable price of 200 wan at 1.5% with 80 yuan of other costs: 3,000,000 + 8,000 =
  // 3,008,000 fen, or 3.008 wan.
  return Math.round((fenOf(data.taxablePrice, '计税价') * percent) / 100 + other * 100);
}

export default endpoints({
  '/portal/cal-loan.json': ({ data, user }) => {
    const { fen, months, paymentPerMonth } = loanOf(data);
    return ok({
      data: {
        paymentPerMonth,
        amount: inWan(fen),
        interest: Number(inWan(months.reduce((sum, { interest }) => sum + interest, 0)).toFixed(2)),
        calEachMonths: months.map((month) => ({
          totalString: yuanText(paidIn(month)),
          principalString: yuanText(month.principal),
          interestString: yuanText(month.interest),
          remainPrincipalString: yuanText(month.remaining),
        })),
        qrCode: codePicture(portalPage(user, '/')),
      },
    });
  },

  '/portal/cal-tax.json': ({ data, user }) => ok({ data: { totalTax: inWan(taxOf(data)), qrCode: codePicture(portalPage(user, '/')) } }),

  '/portal/cal-down-payment.json': ({ data, user }) => {
    const price = fenOf(data.totalPrice, '成交价');
    const tax = taxOf(data);
    const { fen, paymentPerMonth, decrease } = loanOf(data);
    // A loan equal to the price is still accepted and leaves only the taxes to pay.
    must(fen <= price, '贷款总额不能超过成交价');
    const house = data.houseId ? houseOf(user, data.houseId) : undefined;
    return ok({
      data: {
        paymentPerMonth,
        decrease,
        totalDownPayment: inWan(price + tax - fen),
        totalTax: inWan(tax),
        amount: inWan(fen),
        qrCode: house && codePicture(portalPage(user, '/houseDetail', { houseId: house.houseId, bizType: house.bizType })),
      },
    });
  },
});
