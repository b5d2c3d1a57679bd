/*
 * Applies the follow-ups ticked in `data` to the listing, its owners and the customer behind a
 * contract. Each has its own flag and its own check of the current record, so a listing or
 * customer that is already 无效 is left as it is and gets no second log line.
 */
import type { Fields } from '../../frame/endpoints';
import { custs } from '../cust/custs';
import { logCust } from '../cust/logs';
import { houses } from '../house/houses';
import { logHouse } from '../house/logs';
import { owners, ownersOf } from '../house/owners';
import type { Staff } from '../staff/staff';
import type { Contract } from './contracts';
import { listingOf } from './terms';

/**
 * The same pair of values is what `closedFirst` in the seed looks for.
 */
const closed = { status: '无效', subStatus: '内成交' } as const;

/** Does what the user ticked when adding or finishing the contract: closes the listing or the customer, or adds the buyers as owners. */
export function runQuickActions(user: Staff, contract: Contract, data: Fields) {
  // Goes through text, so `true` and `'true'` both count, while a missing flag becomes
  // `'undefined'` and does not.
  const isTicked = (flag: string) => String(data[flag]) === 'true';
  const why = `转为无效，无效原因：内成交（合同${contract.contractNo}）`;
  const house = listingOf(contract);
  const cust = custs.get(contract.custId);

  if (house && isTicked('turnHouse') && house.status !== '无效') {
    houses.update(house.houseId, { ...closed, top: 0, topUserId: undefined });
    logHouse(user, house.houseId, '转为无效', why);
  }
  if (house && isTicked('turnCust') && contract.type === 'sell') {
    // A buyer needs both a name and a phone number, and is passed over when an owner of this house
    // already has that number.
    const buyers = contract.custList.filter(({ name, tel }) => name && tel && !ownersOf(house.houseId).some((owner) => owner.tel === tel));
    for (const { name, tel } of buyers) owners.add({ houseId: house.houseId, ownerName: name, tel });
  }
  if (cust && isTicked('custInvalid') && cust.status !== '无效') {
    custs.update(cust.custId, closed);
    logCust(user, cust.custId, '转为无效', why);
  }
}
