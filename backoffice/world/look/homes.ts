import { must } from '../../frame/endpoints';
import { isHidden } from '../corp/emergency';
import { houseOf } from '../house/changes';
import { houses, type House } from '../house/houses';
import { rowFor } from '../house/rows';
import { newHouses } from '../newHouse/newHouses';
import type { Staff } from '../staff/staff';

/** A home that is shown to a customer. */
export interface Shown {
  houseId: number;
  /** 1 for a new-house project, 2 for a second-hand listing. */
  houseBizType: 1 | 2;
}

export const isSameHome = (one: Shown, other: Shown) => one.houseId === other.houseId && one.houseBizType === other.houseBizType;

/** The home whose id the call sends. */
export function shownIn(user: Staff, { houseId, houseBizType }: Record<string, unknown>): Shown {
  if (Number(houseBizType) !== 1) return { houseId: houseOf(user, houseId).houseId, houseBizType: 2 };
  const project = newHouses.get(houseId);
  must(project && (project.corpId ?? user.corpId) === user.corpId, '楼盘不存在或已删除');
  return { houseId: Number(houseId), houseBizType: 1 };
}

/** The record of a home, as `house` or `houseNew`. If it was deleted, both are missing. */
export function homeOf(user: Staff, { houseId, houseBizType }: Shown) {
  const house = houseBizType === 2 ? houses.get(houseId) : undefined;
  const project = houseBizType === 1 ? newHouses.get(houseId) : undefined;
  return {
    house: house && !isHidden(house) ? { ...rowFor(user, house), houseNo: house.houseNo } : undefined,
    houseNew: project && { ...project, price: project.unitPrice, priceUnit: '元/㎡' },
  };
}

/** The homes of a list's row, in one line. */
export const inShort = (user: Staff, homes: Shown[]) =>
  homes
    .map((shown) => {
      const { house, houseNew } = homeOf(user, shown);
      if (!house) return houseNew ? `${houseNew.section}（新房）` : '房源已删除';
      const { section, address, area, price, priceUnit } = house as Partial<House>;
      return [section || address, area && `${area}㎡`, price && `${price}${priceUnit}`].filter(Boolean).join(' ');
    })
    .join('；');
