/*
 * Puts the listings found by a query into the order it names. An entry of the order table is a
 * factory: calling it once does the work that needs all listings or collections, and the function
 * it returns turns one listing into a number. The sort then compares pins, that number and last
 * the houseId, highest first.
 */
import { collections } from './collections';
import { comparedPrice } from './comparedPrice';
import { houses, type House } from './houses';

/** A descending order uses the negative number. Texts use their position in the sorted list of all texts. */
const orders: Record<string, () => (house: House) => number> = {
  '0': () => (house) => -Date.parse(house.hangTime),
  '1': () => (house) => house.level.charCodeAt(0) || Infinity,
  '2': () => (house) => -monthlyPrice(house),
  '3': () => monthlyPrice,
  '4': () => (house) => -(house.unitPrice ?? 0),
  '5': () => (house) => house.unitPrice ?? Infinity,
  '6': () => (house) => -house.area,
  '7': () => (house) => house.area,
  '8': () => (house) => -Date.parse(house.serviceFollowTime),
  '9': () => (house) => Date.parse(house.serviceFollowTime),
  '10': () => (house) => house.floor ?? Infinity,
  '11': () => (house) => -(house.floor ?? -Infinity),
  '12': () => (house) => -Date.parse(house.followTime),
  '13': () => (house) => Date.parse(house.followTime),
  '14': () => {
    const names = [...new Set(houses.all().map(({ section }) => section))].sort(new Intl.Collator('zh').compare);
    // An empty name gets Infinity instead of its place, so listings without an estate name come
    // last.
    const places = new Map(names.map((name, place) => [name, name ? place : Infinity]));
    return ({ section }) => places.get(section)!;
  },
  '15': () => (house) => Date.parse(house.rentalExpiryTime ?? '') || Infinity,
  '16': () => (house) => -Date.parse(house.priceTime),
  '17': () => {
    const counts = new Map<number, number>();
    for (const { houseId } of collections.all()) counts.set(houseId, (counts.get(houseId) ?? 0) + 1);
    return ({ houseId }) => -(counts.get(houseId) ?? 0);
  },
  '18': () => (house) => -(house.housePoint ?? 0),
};

/**
 * The table above can refer to this constant because its entries read it only when they are
 * called.
 */
const monthlyPrice = (house: House) => comparedPrice(house, { priceUnit: '元/月' });

/** Pinned listings first, then by the order that the query names. */
export function sorted(found: House[], orderBy: unknown) {
  // The own-property check keeps names such as "toString" from reaching inherited members; an
  // unknown or missing order falls back to "0", latest hangTime first.
  const order = (Object.hasOwn(orders, String(orderBy)) ? orders[String(orderBy)]! : orders['0']!)();
  // Two places of Infinity subtract to NaN, which is falsy, so houseId decides between them.
  return found
    .map((house) => ({ house, place: order(house) }))
    .sort((one, other) => other.house.top - one.house.top || one.place - other.place || other.house.houseId - one.house.houseId)
    .map(({ house }) => house);
}
