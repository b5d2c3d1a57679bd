/*
 * Seeds one owner for each listing, reusing the listing's id as ownerId, and finds owners by
 * listing.
 */
import { chance } from '../../frame/random';
import { table } from '../../frame/table';
import { houses } from './houses';

export interface Owner {
  ownerId: number;
  houseId: number;
  ownerName: string;
  /**
   * May hold several numbers joined by "|", which numbersOf takes apart.
   */
  tel: string;
}

const surnames = ['周', '吴', '郑', '冯', '蒋', '韩', '杨', '朱', '许', '吕', '施', '张', '孔', '曹', '金', '魏', '陶', '戚', '谢', '邹'];

export const owners = table<Owner>('ownerId', () => {
  const luck = chance(70);
  return houses.all().map(({ houseId }) => ({
    ownerId: houseId,
    houseId,
    ownerName: luck.pick(surnames) + luck.pick(['先生', '女士']),
    tel: `1390000${String(luck.int(0, 9999)).padStart(4, '0')}`,
  }));
});

/**
 * Number lets an id from a query match as text: "7" finds listing 7, while undefined becomes NaN
 * and finds nobody.
 */
export const ownersOf = (houseId: unknown) => owners.find((owner) => owner.houseId === Number(houseId));
