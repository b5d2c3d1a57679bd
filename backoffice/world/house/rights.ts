import { isOn, switchesOf } from '../corp/configs';
import type { House } from './houses';
import { rightsOf, type Right } from '../staff/rights';
import { teamOf, type Staff } from '../staff/staff';

/** What everybody may do with a private listing of others. */
const leftToOthers = new Set<Right>(['errorCorrection', 'showMatch', 'turnHouseFollowLogToTop', 'visitSysConfig']);

/** Rights to change the open type of a listing, with the old and the new type. */
const moves = {
  turnPrivateHouseToPublic: ['私盘', '公盘'],
  turnPrivateHouseToRush: ['私盘', '抢盘'],
  turnPublicHouseToPrivate: ['公盘', '私盘'],
  turnPublicHouseToRush: ['公盘', '抢盘'],
} as const;

/** Whether the listing or customer belongs to the user or to somebody in their team. */
export const isInCharge = (user: Staff, { serviceUserId }: { serviceUserId?: number }) =>
  teamOf(user).some(({ userId }) => userId === serviceUserId);

/** What a user may do with one listing: their role's rights, without those that only the maintainer of a private listing has. */
export function houseRights(user: Staff, house: House) {
  const open = house.openType !== '私盘' || isInCharge(user, house);
  const rights = Object.fromEntries(
    Object.entries(rightsOf(user)).map(([right, granted]) => [right, granted && (open || leftToOthers.has(right as Right))]),
  ) as Record<Right, boolean>;
  for (const [right, [from, to]] of Object.entries(moves)) {
    rights[right as Right] &&= house.openType === from && isOn(house.corpId, `是否启用${to}`);
  }
  return { ...rights, viewSealHouse: rights.viewSealHouse || isInCharge(user, house) };
}

/** The same rights and the company's settings, as the listing's page reads them. */
export const houseAuth = (user: Staff, house: House) => ({
  ...switchesOf(user.corpId),
  ...houseRights(user, house),
  houseDetailShowCellInfo: isOn(user.corpId, house.bizType === 'sell' ? '二手房详情页展示门牌号' : '租房详情页展示门牌号'),
  showAgent: false,
});
