/** As the service sends it, or as it was typed. */
export type Amount = number | string;

/** Yuan as fen, a percentage as its hundredths: whole numbers add up exactly. */
export const hundredths = (amount: Amount = 0) => Math.round(Number(amount) * 100);

export const sumOfHundredths = (amounts: (Amount | undefined)[]) => amounts.reduce<number>((sum, amount) => sum + hundredths(amount), 0);

export const yuanText = (yuan?: Amount) => `¥${yuan || 0}`;

export const fenText = (fen = 0) => yuanText(fen / 100);

/** Digits, with or without decimals; no sign and no exponent. */
export const isDecimal = (amount: Amount) => /^\d+(\.\d+)?$/.test(String(amount));
