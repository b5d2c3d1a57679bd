import { omit } from '../../frame/omit';
import { pick } from '../../frame/pick';
import { words } from '../../frame/words';
import { configOf, type ConfigName } from '../corp/configs';
import type { House } from './houses';
import { jointSales } from './jointSales';
import { may } from '../staff/rights';
import type { Staff } from '../staff/staff';

/** How much of the door plate the company's lists show. */
const plateConfig = { sell: '二手房列表页展示门牌号', rent: '租房列表页展示门牌号' } as const satisfies Record<string, ConfigName>;

const cardFields = words(
  'houseId bizType houseType subType status subStatus openType level top seal groupLook housePoint keyStatus trustType',
  'section address district zone blockNo blockName unitNo unitName cell room hall balcony toilet area floor totalFloor',
  'manageLevel towards decoration price priceUnit unitPrice paymode priceCuts lookCount sellPoint',
  'houseImg videoUrl vrStatus videoStatus',
);

/** A listing as the cards of lists read it. The company decides how much of the door plate they show. */
export function houseRow(house: House) {
  const plate = configOf(house.corpId, plateConfig[house.bizType]);
  return {
    ...pick(house, ...cardFields),
    ...(!plate.includes('栋座') && { blockNo: undefined, blockName: undefined }),
    ...(!plate.includes('单元') && { unitNo: undefined, unitName: undefined }),
    ...(!plate.includes('房号') && { cell: undefined }),
    trustTimeRemain: trustTimeRemain(house),
    houseJointSale: !!jointSales.get(house.houseId)?.status,
  };
}

const place = ['blockNo', 'blockName', 'unitNo', 'unitName', 'cell', 'address'] as const;
const figures = ['price', 'unitPrice', 'area', 'room', 'hall', 'toilet', 'balcony', 'floor', 'district', 'zone'] as const;

/** A row as this user may see it. Nobody sees the address of a sealed listing, and only some see its price and size. */
export function rowFor(user: Staff, house: House) {
  const row = houseRow(house);
  if (!house.seal) return row;
  return omit(row, ...place, ...(may(user, 'viewSealHouse') ? [] : figures));
}

const dayMs = 86_400_000;

/** "剩45天"; before the entrustment begins, the day from which it counts: "2026-05-01起". */
export function trustTimeRemain({ trustBegin, trustEnd }: Pick<House, 'trustBegin' | 'trustEnd'>) {
  if (!trustBegin || !trustEnd) return '';
  if (Date.parse(trustBegin) > Date.now()) return `${trustBegin}起`;
  const days = Math.ceil((Date.parse(trustEnd) - Date.now()) / dayMs);
  return days > 0 ? `剩${days}天` : '已到期';
}
