import type { Fields } from '../../frame/endpoints';
import { pick } from '../../frame/pick';
import { configOf, isOn } from '../corp/configs';
import { houses, type House, type HouseType } from './houses';
import { numbersOf } from './ownerRules';
import { owners, ownersOf } from './owners';
import { rowFor } from './rows';
import { nameOf, type Staff } from '../staff/staff';

/** The place of a listing that is being entered, and its owners' phones. */
type Sought = Fields & Pick<House, 'corpId' | 'bizType' | 'houseType'> & { tels: string[] };

export const telsOf = (houseId: unknown) => ownersOf(houseId).flatMap(numbersOf);

export const isPlacedByAddress = (corpId: number, houseType: HouseType) =>
  houseType === '土地' || (['商铺', '厂房', '仓库'].includes(houseType) && !isOn(corpId, '商业房源按小区录入'));

const same = (field: keyof House) => (sought: Sought, house: House) => !!sought[field] && sought[field] === house[field];

const sharesRoom = ({ cell }: Sought, house: House) =>
  !!cell &&
  String(cell)
    .split(',')
    .some((one) => house.cell?.split(',').includes(one));

const criteria: Record<string, ((sought: Sought, house: House) => boolean) | undefined> = {
  小区: same('section'),
  栋座: same('blockNo'),
  单元: ({ unitNo }, house) => (unitNo || '') === (house.unitNo ?? ''),
  房号: sharesRoom,
  车位号: sharesRoom,
  区域: same('district'),
  商圈: same('zone'),
  地址: same('address'),
  业主电话: ({ tels }, house) => telsOf(house.houseId).some((tel) => tels.includes(tel)),
};

function criteriaOf({ corpId, houseType }: Sought) {
  const by = houseType === '车位' ? '车位' : isPlacedByAddress(corpId, houseType) ? '地址' : '小区';
  return configOf(corpId, `房源重复项按${by}`)
    .split(',')
    .flatMap((name) => criteria[name] ?? []);
}

/** The company's listings that match in every field of the duplicate check. If a stored listing keeps its place, there are none. */
export function repeatsOf(sought: Sought, stored?: House) {
  const tests = criteriaOf(sought);
  const isSame = (house: House) => tests.every((test) => test(sought, house));
  if (!tests.length || (stored && isSame(stored))) return [];
  return houses.find(
    (house) =>
      (['corpId', 'bizType', 'houseType'] as const).every((field) => house[field] === sought[field]) &&
      house.status !== '无效' &&
      house !== stored &&
      isSame(house),
  );
}

/** Other listings of the company whose owners have one of these phones. */
export function entrustedBy(user: Staff, tels: string[], houseId?: unknown) {
  const held = new Set(owners.find((owner) => numbersOf(owner).some((tel) => tels.includes(tel))).map((owner) => owner.houseId));
  return houses.find((house) => held.has(house.houseId) && house.corpId === user.corpId && house.houseId !== Number(houseId));
}

const shown = ['houseId', 'bizType', 'houseType', 'status', 'seal', 'houseImg', 'section', 'district', 'zone'] as const;
const figures = ['room', 'hall', 'area', 'floor', 'totalFloor', 'price', 'priceUnit'] as const;

/** Another listing of an owner, as the lists of such listings show it. */
export const entrustedRow = (user: Staff) => (house: House) => ({
  ...pick<Partial<House>, keyof House>(rowFor(user, house), ...shown, ...figures),
  userName: nameOf(house.createUserId),
  createTimeString: house.createTime.slice(0, 10),
});
