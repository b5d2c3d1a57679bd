/*
 * Works out which uses a user may see by looking up one right for each use, kept apart for sale
 * and rent.
 */
import { rightsOf, type Right } from '../staff/rights';
import type { Staff } from '../staff/staff';
import type { House, HouseType } from './houses';

export type Use = HouseType | '自建房';

export const useOf = (house: House): Use => (house.subType === '自建房' ? '自建房' : house.houseType);

const useRights: Record<Use, string> = {
  住宅: 'Zhuzhai',
  别墅: 'Bieshu',
  自建房: 'Zijianfang',
  写字楼: 'Xiezilou',
  商铺: 'Shangpu',
  厂房: 'Changfang',
  仓库: 'Cangku',
  车位: 'Chewei',
  土地: 'Tudi',
};

/** The uses whose listings a user may see. */
export function visibleUses(user: Staff, bizType: string) {
  const rights = rightsOf(user);
  // Anything but "rent" counts as a sale, so 住宅 is looked up as `visitRentHouseZhuzhai` or
  // `visitSellHouseZhuzhai`.
  const prefix = `visit${bizType === 'rent' ? 'Rent' : 'Sell'}House`;
  return new Set((Object.keys(useRights) as Use[]).filter((use) => rights[`${prefix}${useRights[use]}` as Right]));
}
