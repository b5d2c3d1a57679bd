import { houses, type House } from '../house/houses';
import { staff, type Staff } from '../staff/staff';

/** What the company earns from a deal that it closed itself, in yuan: a share of the price, or half a month's rent. */
const commissionOf = ({ bizType, price }: House) => Math.round(bizType === 'sell' ? price * 10_000 * 0.01 : price / 2);

/** The brokers of a company by the income that their deals brought, the best first. */
export function incomeRanking({ corpId }: Staff) {
  const deals = houses.find((house) => house.corpId === corpId && house.subStatus === '内成交' && !!house.serviceUserId);
  const incomes = new Map<number, number>();
  for (const deal of deals) incomes.set(deal.serviceUserId!, (incomes.get(deal.serviceUserId!) ?? 0) + commissionOf(deal));
  return [...incomes]
    .sort(([, one], [, other]) => other - one)
    .map(([userId, incomeAmount], index) => ({ rank: index + 1, userName: staff.get(userId)!.userName, incomeAmount }));
}
