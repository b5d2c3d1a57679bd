/*
 * Derives the readable side of a contract: where the property is and who is involved. `placeOf`
 * relies on `listingOf` to decide between the linked listing and the contract's own fields, and
 * `contractForReview` adds the result to `termsOf`.
 */
import { omit } from '../../frame/omit';
import { houses } from '../house/houses';
import { nameOf } from '../staff/staff';
import type { Contract } from './contracts';

/**
 * For a new house, `houseId` belongs to a project, so looking it up in `houses` could hit an
 * unrelated listing.
 */
export const listingOf = ({ type, houseId }: Contract) => (type === 'new' ? undefined : houses.get(houseId));

/** Estate and door, or the address if no listing is linked. */
export function placeOf(contract: Contract) {
  const { section = '', block, unit, cell, address } = contract;
  // Missing parts are dropped along with their suffix. Block 3, unit 2 and cell 1201 give
  // 3栋2单元1201 after the section.
  if (contract.type === 'new') return [section, block && `${block}栋`, unit && `${unit}单元`, cell].filter(Boolean).join('');
  const house = listingOf(contract);
  // `join` turns undefined parts into empty text, so a listing without a unit still reads well.
  return house?.section ? [house.section, house.blockNo, house.blockName, house.unitNo, house.unitName, house.cell].join('') : address;
}

/** What was entered, with the names of its people. */
export const termsOf = (contract: Contract) => ({
  ...omit(contract, 'corpId', 'draft', 'receivables', 'shares', 'progress', 'finishTime'),
  houseUserName: nameOf(contract.houseUserId),
  custUserName: nameOf(contract.custUserId),
  contractUserName: nameOf(contract.contractUserId),
  createUserName: nameOf(contract.createUserId),
});

export const contractForReview = (contract: Contract) => ({
  ...termsOf(contract),
  houseDetail: placeOf(contract),
  createTimeString: contract.createTime.slice(0, 16),
  contractDateString: contract.contractDate,
});
