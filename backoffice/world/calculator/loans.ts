/** What is paid in one month and what is left after it, in fen. */
export interface Month {
  principal: number;
  interest: number;
  remaining: number;
}

interface Loan {
  fen: number;
  /** Percent a year. */
  rate: number;
}

function scheduleOf({ fen, rate }: Loan, months: number, isLevel: boolean): Month[] {
  const monthly = rate / 1200;
  const payment = Math.round((fen * monthly) / (1 - (1 + monthly) ** -months));
  let remaining = fen;
  return Array.from({ length: months }, (_, month) => {
    const interest = Math.round(remaining * monthly);
    const due = isLevel ? payment - interest : Math.round(fen / months);
    // The last payment includes the difference from rounding.
    const principal = month === months - 1 ? remaining : Math.min(due, remaining);
    remaining -= principal;
    return { principal, interest, remaining };
  });
}

/** The monthly sums of loans that run at the same time: with equal payments (等额本息), or else with equal parts of the principal (等额本金). */
export const schedule = (loans: Loan[], months: number, isLevel: boolean) =>
  loans
    .map((loan) => scheduleOf(loan, months, isLevel))
    .reduce((sum, one) =>
      sum.map(({ principal, interest, remaining }, month) => ({
        principal: principal + one[month]!.principal,
        interest: interest + one[month]!.interest,
        remaining: remaining + one[month]!.remaining,
      })),
    );
