import { hundredths, sumOfHundredths } from '../../../src/services/contract/amounts';
import { commission } from '../../../src/services/contract/incomeTypes';
import { configOf } from '../corp/configs';
import { staff } from '../staff/staff';
import type { Contract, Share } from './contracts';
import { fenOf, moneyIn, subjectsOf } from './money';

/** The roles that earn from a deal, with their usual percentages. */
export const assignTypeRateMap = {
  房源维护人: 30,
  客源维护人: 30,
  签约人: 40,
  新房负责人: 30,
  买方经纪人: 70,
  钥匙奖: 5,
  委托奖: 5,
  图片奖: 2,
  合作人: 0,
  其他: 0,
};

/** What the company keeps of a commission before it is split, in percent. */
const managementFee = 5;

export const splitMode = (corpId: number) => configOf(corpId, '业绩分配方式');

const feeOf = (incomeType: number, fen: number) => (incomeType === commission ? Math.round((fen * managementFee) / 100) : 0);

/** Rounds the running sum instead of each part, so that no fen is lost or given twice. */
function wholeFen(parts: number[]) {
  let sum = 0;
  return parts.map((part) => {
    const before = Math.round(sum);
    sum += part;
    return Math.round(sum) - before;
  });
}

/** What each share of one subject has earned when `fen` of it have come in. */
function earnings(contract: Contract, shares: Share[], fen: number) {
  return wholeFen(
    shares.map(({ incomeType, assignRate, assignAmount }) => {
      if (assignRate !== undefined) return ((fen - feeOf(incomeType, fen)) * hundredths(assignRate)) / 10_000;
      const due = fenOf(contract.receivables.filter((row) => row.incomeType === incomeType));
      return due && (hundredths(assignAmount) * fen) / due;
    }),
  );
}

export function shareRow({ userId, assignType, assignRate, assignAmount, remark }: Share) {
  const { userName, avatarUrl } = staff.get(userId) ?? {};
  return { userId, userName, avatarUrl, assignType, assignRate, assignAmount, remark };
}

function partsOf(incomeType: number, fen: number) {
  const fee = feeOf(incomeType, fen);
  return fee
    ? [
        { name: '可分配业绩', amount: (fen - fee) / 100 },
        { name: '管理费', amount: fee / 100, percentage: managementFee },
      ]
    : undefined;
}

/** Each subject with its people, and what they are due and have earned. */
export function splitOf(contract: Contract, allShares = contract.shares) {
  const received = moneyIn(contract);
  return subjectsOf(contract).map((incomeType) => {
    const isOurs = (row: { incomeType: number }) => row.incomeType === incomeType;
    const shares = allShares.filter(isOurs);
    const due = fenOf(contract.receivables.filter(isOurs));
    const paid = fenOf(received.filter(isOurs));
    const targets = earnings(contract, shares, due);
    const earned = earnings(contract, shares, paid);
    return {
      incomeType,
      assigns: shares.map((share, position) => ({
        ...shareRow(share),
        targetAmount: targets[position]! / 100,
        paidAmount: earned[position]! / 100,
        isAllIncomeReceived: paid >= due,
      })),
      assignCountIncome: { amount: paid / 100 },
      assignCountIncomes: partsOf(incomeType, paid),
      assignCountIncomeReceivable: { amount: due / 100 },
      assignCountIncomeReceivables: partsOf(incomeType, due),
    };
  });
}

export const splitForReview = (corpId: number, shares: Share[]) => ({
  contractAssignType: splitMode(corpId),
  assignsByIncomeTypes: [...new Set(shares.map(({ incomeType }) => incomeType))].map((incomeType) => ({
    incomeType,
    assigns: shares.filter((share) => share.incomeType === incomeType).map(shareRow),
  })),
});

/** 0 not split, 1 in part, 2 every subject in full. */
export function assignStatusOf(contract: Contract) {
  if (!contract.shares.length) return 0;
  const isWhole = (shares: Share[]) =>
    shares.some(({ assignAmount }) => assignAmount !== undefined) || sumOfHundredths(shares.map(({ assignRate }) => assignRate)) === 10_000;
  return subjectsOf(contract).every((subject) => isWhole(contract.shares.filter(({ incomeType }) => incomeType === subject))) ? 2 : 1;
}
