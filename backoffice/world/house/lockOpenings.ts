/*
 * Seeds the smart-lock openings of joint sales. A joint sale whose mlsLock is 1 yields between 3
 * and 26 entries, each with a randomly picked member and a time between the listing's hangTime and
 * now.
 */
import { between, now } from '../../frame/dates';
import { chance } from '../../frame/random';
import { table } from '../../frame/table';
import { houses } from './houses';
import { jointSaleMembers } from './jointSaleMembers';
import { jointSales } from './jointSales';

/** A broker of the joint sale has opened the smart lock of a listing. */
interface LockOpening {
  id: number;
  houseId: number;
  mlsUserId: number;
  createTime: string;
}

export const lockOpenings = table<LockOpening>('id', () => {
  const luck = chance(96);
  const members = jointSaleMembers.all();
  // Ids count through the joint sales in turn, so a higher id does not mean a later createTime.
  return jointSales
    .find(({ mlsLock }) => mlsLock === 1)
    .flatMap(({ houseId }) => Array.from({ length: luck.int(3, 26) }, () => houseId))
    .map((houseId, index) => ({
      id: index + 1,
      houseId,
      mlsUserId: luck.pick(members).mlsUserId,
      createTime: between(luck, houses.get(houseId)!.hangTime, now()),
    }));
});
