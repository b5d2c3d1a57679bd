/*
 * Searches the valid listings of the user's company for a picker. A section in the query turns the
 * text into a door number; without one the text is tried on several fields and estates are
 * suggested as well. Estates come from all matches, but only one page of listings is described.
 */
import type { Fields } from '../../frame/endpoints';
import { pageOf } from '../../frame/paging';
import { isHidden } from '../corp/emergency';
import type { Staff } from '../staff/staff';
import { houses, type House } from './houses';
import { ownersOf } from './owners';

/**
 * An empty text is contained in every section, so an empty search offers all listings.
 */
const isFoundBy = (text: string) => (house: House) =>
  house.section.includes(text) ||
  house.address.includes(text) ||
  house.houseNo === Number(text) ||
  ownersOf(house.houseId).some(({ tel }) => tel === text);

/**
 * A sealed listing appears only while no door number is typed, so a search cannot reveal its door.
 */
const hasDoor = (text: string) => (house: House) =>
  !text || (!house.seal && [house.blockNo, house.cell].some((part) => part?.includes(text)));

/** What a picker of listings finds: by any text listings and their estates, or within one estate by the door number. */
export function housesToPick(user: Staff, query: Fields, describe: (user: Staff, house: House) => object) {
  const text = String(query.searchStr ?? '').trim();
  const offered = houses.find(
    (house) => house.corpId === user.corpId && house.bizType === query.bizType && house.status === '有效' && !isHidden(house),
  );
  const found = query.section
    ? offered.filter(({ section }) => section === query.section).filter(hasDoor(text))
    : offered.filter(isFoundBy(text));
  // A listing found by phone or address suggests its estate only if the estate's name contains the
  // text too.
  const sections = query.section ? [] : new Set(found.map(({ section }) => section).filter((section) => section.includes(text)));
  return {
    sectionList: [...sections].map((section) => ({ section })),
    houseList: pageOf(found, query).records.map((house) => describe(user, house)),
  };
}
