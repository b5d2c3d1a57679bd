/*
 * Builds the marker text of an estate or project on the map, such as '3套' with an average of
 * '1.9万' behind the name.
 */
import type { MapSection } from '@/services/houseMap/api';

const longestName = 8;

/**
 * Eight characters stay whole; nine become eight and '...'.
 */
const shortened = (name = '暂无名称') => (name.length > longestName ? `${name.slice(0, longestName)}...` : name);

/**
 * Exactly 10000 stays '10000', while 12345 becomes '1.2345万'. `Number` drops the trailing zeros
 * that `toFixed` adds.
 */
function projectPrice(unitPrice = 0) {
  if (!unitPrice) return '暂无售价';
  return unitPrice > 10_000 ? `${Number((unitPrice / 10_000).toFixed(6))}万` : String(unitPrice);
}

/** Cut off, not rounded: 19999 is shown as 1.9万. */
const average = (price: number) => (price >= 10_000 ? `${Math.floor(price / 1000) / 10}万` : `${Math.round(price)}元`);

export const idOf = ({ houseId, sectionId }: MapSection, isProject: boolean) => (isProject ? houseId : sectionId);

/** The text on the marker of an estate or project. */
export function calloutOf({ section, sectionName, unitPrice, houseCount = 0, avgPrice }: MapSection, isProject: boolean) {
  const [name, figure] = isProject ? [shortened(section), projectPrice(unitPrice)] : [shortened(sectionName), `${houseCount}套`];
  return avgPrice ? `${name}  ${figure} | ${average(avgPrice)}` : `${name} | ${figure}`;
}
