import { portraitPath } from '../../frame/portraits';
import { chance } from '../../frame/random';
import { table } from '../../frame/table';
import { sections } from '../estate/sections';
import { roleOf, staff } from '../staff/staff';

export const wantKinds = { wantSell: '出售', wantRent: '出租', wantBuy: '求购', wantFindRent: '求租' };

/** What somebody who wants to sell, let, buy or rent has left on the portal. */
export interface Want {
  id: number;
  /** The user whose code they scanned. */
  userId: number;
  bizType: keyof typeof wantKinds;
  name: string;
  tel: string;
  avatarUrl?: string;
  /** 万 for a sale, 元/月 for a rent. */
  price: number;
  /** Owners name their estate, the others a zone and room counts. */
  section?: string;
  zone?: string;
  rooms?: string;
}

export const wants = table<Want>('id', () => {
  const luck = chance(182);
  const people = staff.find((user) => user.corpId === 1 && !user.leaveOffice && roleOf(user).key !== 'assistant');
  const estates = sections.find(({ sectionType }) => sectionType.includes('住宅'));
  const kinds = Object.keys(wantKinds) as Want['bizType'][];

  return Array.from({ length: 88 }, (_, index) => {
    const bizType = kinds[index % kinds.length]!;
    const { sectionName, zone, avgPrice } = luck.pick(estates);
    const rooms = luck.int(1, 4);
    const worth = (avgPrice * (30 + rooms * 22)) / 10_000;
    const { userId } = index < 16 ? staff.get(3)! : luck.pick(people);
    const name = luck.pick([...'赵钱孙周吴郑冯陈沈韩']) + luck.pick(['先生', '女士']);
    return {
      id: index + 1,
      bizType,
      userId,
      name,
      tel: `1350000${String(index + 1).padStart(4, '0')}`,
      avatarUrl: luck.odds(70) ? portraitPath(600 + index, name.endsWith('女士')) : undefined,
      price: bizType.endsWith('Rent') ? Math.round(worth / 7) * 100 : Math.round(worth / 5) * 5,
      ...(bizType === 'wantSell' || bizType === 'wantRent' ? { section: sectionName } : { zone, rooms: `${rooms},${rooms + 1}` }),
    };
  });
});
