import { isHidden } from '../corp/emergency';
import { houses, type House } from '../house/houses';
import type { Staff } from '../staff/staff';
import { blocks, units, type Room } from './rooms';

/** The company's listings in an estate, without sealed ones, whose place is secret. */
export const housesIn = (user: Staff, sectionId: number) =>
  houses.find((house) => house.corpId === user.corpId && house.sectionId === sectionId && !house.seal && !isHidden(house));

/** The listing of a room and its state: on offer, sold or let, or withdrawn. */
export function listingOf({ blockId, unitId, cellNo }: Room, listings: House[]) {
  const { blockNo } = blocks.get(blockId)!;
  const { unitNo } = units.get(unitId)!;
  const here = listings.filter((house) => house.blockNo === blockNo && house.unitNo === unitNo && house.cell?.split(',').includes(cellNo));
  const offered = here.filter(({ status }) => status === '有效');
  const house = offered[0] ?? here.findLast(({ status }) => status === '无效');
  if (!house) return undefined;
  const { houseId, bizType, subStatus } = house;
  const business = bizType === 'sell' ? '售' : '租';
  if (offered.length) return { houseId, status: offered.some((other) => other.bizType !== bizType) ? '租售' : `在${business}` };
  return { houseId, status: subStatus?.endsWith('成交') ? `已${business}` : '无效' };
}
