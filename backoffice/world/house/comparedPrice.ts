import type { Fields } from '../../frame/endpoints';
import type { House } from './houses';

/** What a rent of 1 in each unit is in 元/月. */
const monthly: Record<string, (area: number) => number> = {
  '元/月': () => 1,
  '元/平/月': (area) => area,
  '元/平/天': (area) => (area * 365) / 12,
  '万元/年': () => 10_000 / 12,
  '元/年': () => 1 / 12,
};

/** The price in the unit of the query, so that rents in different units can be compared. */
export const comparedPrice = ({ bizType, price: amount, priceUnit, area }: House, query: Fields) => {
  if (bizType === 'sell' || !query.priceUnit || query.priceUnit === priceUnit) return amount;
  return (amount * (monthly[priceUnit]?.(area) ?? 1)) / (monthly[String(query.priceUnit)]?.(area) ?? 1);
};
