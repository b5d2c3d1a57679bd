/*
 * Writes whole yuan as the capital numerals and the money text of a contract; zero or empty input
 * gives empty texts.
 */
import type { Amount } from './content';

const numerals = '零壹贰叁肆伍陆柒捌玖';
/**
 * Largest first, because `capitals` takes the first unit that fits.
 */
const units = Object.entries({ 亿: 1e8, 万: 1e4, 仟: 1000, 佰: 100, 拾: 10 });

function capitals(yuan: number): string {
  const [unit, size] = units.find(([, least]) => yuan >= least) ?? [];
  if (!size) return numerals[yuan]!;
  const rest = yuan % size;
  // 零 marks a skipped place: 1050 leaves 50, less than a tenth of 1000, so it reads 壹仟零伍拾.
  return capitals((yuan - rest) / size) + unit + (rest ? (rest < size / 10 ? '零' : '') + capitals(rest) : '');
}

export const toChinese = (digits: string) => (Number(digits) ? `人民币 ${capitals(Number(digits))}元整` : '');

export const toMoney = (digits: string) => (Number(digits) ? `（￥${digits}.00）` : '');

/** Whole yuan, with the two texts that a contract prints. */
export const amountOf = (number: string) => ({ number, chineseValue: toChinese(number), money: toMoney(number) }) satisfies Amount;
