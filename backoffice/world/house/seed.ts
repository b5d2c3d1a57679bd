/*
 * Makes the sample listings, 200 unless the environment sets another number. Each takes its kind
 * from a fixed mix, then gets a place, a price, a state and its people. After that it passes
 * through `addTraits`, `mediaOf`, `consistent` and `addHistory` in this order, because each of
 * them reads fields that earlier steps have set. The building steps here share one random source,
 * so an extra draw anywhere changes what is drawn after it.
 */
import { daysAgo, lately } from '../../frame/dates';
import { chance, type Chance } from '../../frame/random';
import { subStatuses } from '../corp/subStatuses';
import { departments } from '../staff/departments';
import { protectedIds } from './protections';
import { addHistory } from './seedLogs';
import { addTraits } from './seedTraits';
import type { BizType, House, HouseType } from './houses';
import { homeCity, zones } from '../estate/places';
import { blocks, rooms, units, type Room } from '../estate/rooms';
import { schoolsNear } from '../estate/schools';
import { sections, type Section } from '../estate/sections';
import { roleOf, staff, type Staff } from '../staff/staff';

/** How many of a hundred listings are of each kind. */
const mix: Record<BizType, [HouseType, number][]> = {
  sell: [
    ['住宅', 38],
    ['别墅', 4],
    ['写字楼', 4],
    ['商铺', 4],
    ['厂房', 2],
    ['仓库', 2],
    ['车位', 3],
    ['土地', 2],
  ],
  rent: [
    ['住宅', 23],
    ['别墅', 2],
    ['写字楼', 5],
    ['商铺', 5],
    ['厂房', 2],
    ['仓库', 2],
    ['车位', 1],
    ['土地', 1],
  ],
};

/**
 * Repeats each kind as often as `mix` says, which gives 100 entries: 59 for sale, then 41 for
 * rent. `seedHouses` relies on the first one being a home for sale.
 */
const listKinds = () =>
  Object.entries(mix).flatMap(([type, uses]) =>
    uses.flatMap(([houseType, count]) => {
      const bizType = type as BizType;
      const kind = { bizType, houseType };
      return Array.from({ length: count }, () => kind);
    }),
  );

/** Share of the estate's price per square metre, and the monthly rent per square metre as a share of that. */
const worth: Record<HouseType, [sale: number, rent: number]> = {
  住宅: [1, 0.0012],
  别墅: [1, 0.0008],
  写字楼: [1, 0.0022],
  商铺: [0.9, 0.0035],
  厂房: [1, 0.009],
  仓库: [1, 0.008],
  车位: [0.3, 0.002],
  土地: [0.4, 0.003],
};

const photos: Record<HouseType, string> = {
  住宅: 'living',
  别墅: 'villa',
  写字楼: 'office',
  商铺: 'shop',
  厂房: 'factory',
  仓库: 'factory',
  车位: 'parking',
  土地: 'land',
};

export function seedHouses(): House[] {
  // Only an unset variable gives 200. Text that is not a number becomes NaN, and `Array.from` then
  // makes an empty list.
  const size = Number(process.env.BACKOFFICE_LISTINGS ?? 200);
  const luck = chance(60);
  const kinds = listKinds();
  // Each use has its own array of rooms, which `placeOf` shortens as it hands them out.
  const roomsFor = Object.fromEntries(
    Object.keys(worth).map((use) => [use, rooms.find((room) => sections.get(room.sectionId)!.sectionType.includes(use))]),
  );
  // People who have left, are frozen or are assistants get no listings. Each corp needs at least
  // one person who remains, since `peopleOf` reads the `userId` of whoever it picks.
  const agentsOf = (corpId: number) =>
    staff.find((user) => user.corpId === corpId && !user.leaveOffice && !user.freeze && roleOf(user).key !== 'assistant');
  const agents = { 1: agentsOf(1), 2: agentsOf(2) };

  // The places of the homes for sale made so far. It is filled before a rental home first looks in
  // it, because the listing at index 0 is a home for sale.
  const homesForSale: ReturnType<typeof placeOf>[] = [];

  return Array.from({ length: size }, (_, index) => {
    // 37 and 100 have no common factor, so a hundred listings in a row use each entry of `kinds`
    // once, in scattered order: 0, 37, 74, 11 and so on. A total in `mix` that is a multiple of 37
    // would break this.
    const { bizType, houseType } = kinds[(index * 37) % kinds.length]!;
    const corpId = index % 18 === 17 ? 2 : 1;
    // Some homes are offered for sale and for rent at once.
    const twin = bizType === 'rent' && houseType === '住宅' && luck.odds(15) && luck.pick(homesForSale);
    // A twin takes over the whole place, with its `propertyId`, area and estate price. Only the
    // price factor, the state and the people are drawn anew.
    const place = twin || placeOf(luck, houseType, roomsFor[houseType]!);
    if (bizType === 'sell' && houseType === '住宅') homesForSale.push(place);
    const house: House = {
      houseId: index + 1,
      houseNo: index + 1,
      corpId,
      cityId: homeCity,
      bizType,
      houseType,
      ...place.fields,
      ...priceOf(luck, bizType, houseType, place.fields.area, place.unitPrice),
      ...stateOf(luck, index + 1),
      vrStatus: 0,
      videoStatus: 0,
      ...peopleOf(luck, agents[corpId]),
    };
    addTraits(house, place.propertyId);
    // The spread makes a new object, and `addHistory` files the history under exactly that object.
    // Copying the listing after this step would cut it off from its logs.
    return addHistory(consistent({ ...house, ...mediaOf(luck, house) }));
  });
}

/**
 * Land has no room behind it, so it gets a random `propertyId`, a fixed base price and no
 * `sectionId`. Other uses take a room from `fitting`, which must hold at least one.
 */
function placeOf(luck: Chance, houseType: HouseType, fitting: Room[]) {
  if (houseType === '土地') {
    const zone = luck.pick(zones.all());
    const address = `${zone.zoneName}${luck.int(1, 60)}号地块`;
    return {
      propertyId: luck.int(1, 1e6),
      unitPrice: 6000,
      fields: { section: '', address, district: zone.districtName, zone: zone.zoneName, area: luck.int(12, 160) * 100 },
    };
  }
  // A room is not used again, unless it is the last one.
  const position = luck.int(0, fitting.length - 1);
  // `splice` takes the room out of the shared array and returns it in an array of one. The last
  // room stays in, so the array never runs empty.
  const room = (fitting.length > 1 ? fitting.splice(position, 1) : fitting)[0]!;
  const section = sections.get(room.sectionId)!;
  return { propertyId: room.id, unitPrice: section.avgPrice, fields: { ...addressOf(section), ...doorOf(luck, houseType, room) } };
}

const addressOf = ({ buildYear, sectionId, sectionName, district, zone, address }: Section) => ({
  sectionId,
  section: sectionName,
  district,
  zone,
  address,
  buildYear,
  schools: schoolsNear(zone)
    .map((school) => school.name)
    .join(','),
});

/**
 * Parking spaces and shops take only the block from the room and make up their own number and
 * area. Room counts are given to homes alone, and `mediaOf` relies on that when it hands out VR.
 */
function doorOf(luck: Chance, houseType: HouseType, room: Room) {
  const { blockNo, blockName } = blocks.get(room.blockId)!;
  const { unitNo, unitName } = units.get(room.unitId)!;
  if (houseType === '车位') return { blockNo, blockName, cell: `B${luck.int(1, 2)}-${luck.int(1, 320)}`, area: luck.int(120, 180) / 10 };
  if (houseType === '商铺')
    return { blockNo, blockName, cell: `商${luck.int(1, 40)}`, area: luck.int(20, 260), floor: luck.int(1, 2), totalFloor: 3 };
  const { cellNo, floor, totalFloor, area } = room;
  const door = { blockNo, blockName, unitNo, unitName, cell: cellNo, floor, totalFloor, area };
  if (houseType !== '住宅' && houseType !== '别墅') return door;
  return { ...door, room: room.room, hall: room.hall, toilet: room.toilet, balcony: room.balcony, towards: room.towards };
}

/**
 * Varies the estate's price by up to 12 percent either way. At 30,000 per square metre, 90 square
 * metres and a factor of 1, a home costs 270 (万) and its lowest price is 259. The unit price is
 * worked out again from the rounded total so that the two agree.
 */
function priceOf(luck: Chance, bizType: BizType, houseType: HouseType, area: number, sectionPrice: number) {
  const [sale, rent] = worth[houseType];
  const unitPrice = sectionPrice * sale * (0.88 + luck.next() * 0.24);
  if (bizType === 'sell') {
    const price = Math.max(1, Math.round((unitPrice * area) / 10_000));
    return {
      price,
      priceUnit: '万',
      unitPrice: Math.round((price * 10_000) / area),
      minPrice: Math.round(price * 0.96),
      buyPrice: luck.odds(40) ? Math.round(price * 0.6) : undefined,
      priceCuts: luck.odds(14) ? Math.max(1, Math.round(price * 0.03)) : 0,
    };
  }
  // Office rent is per square metre and day, so neither the area nor the estate's price plays a
  // part, and there is no lowest price.
  if (houseType === '写字楼') return { price: luck.int(20, 65) / 10, priceUnit: '元/平/天' };
  // Rounded to hundreds, and at least 200. The same home would rent for 30,000 × 0.0012 × 90 =
  // 3,240, so 3,200, with a lowest price of 3,000.
  const price = Math.max(200, Math.round((unitPrice * rent * area) / 100) * 100);
  return { price, priceUnit: '元/月', minPrice: Math.round((price * 0.95) / 100) * 100 };
}

/** In days. Listings that are not older get a time of today. */
const newToday = 9;
const ago = (minutes: number) => lately(minutes, newToday);

/** A listing is entered some time before it goes on the market. A new one goes there at once. */
const entered = (hangMinutes: number, before: number) => ago(hangMinutes > newToday * 24 * 60 ? hangMinutes + before : hangMinutes);

/** Every fiftieth listing waits for its review. */
function statusOf(luck: Chance, houseId: number): House['status'] {
  const withdrawn = luck.odds(10) && !protectedIds.includes(houseId);
  // Waiting for review wins over being withdrawn, also for a protected listing. It falls on ids
  // 25, 75, 125 and so on.
  return houseId % 50 === 25 ? '待审核' : withdrawn ? '无效' : '有效';
}

function stateOf(luck: Chance, houseId: number) {
  const status = statusOf(luck, houseId);
  const hangMinutes = luck.int(30, 150 * 24 * 60);
  const hangTime = ago(hangMinutes);
  const hasKey = luck.odds(38);
  const trustType = luck.weighted('无委托书 14 普通委托 3 速销 2 独家 1');
  // The entrustment starts no more days ago than the listing has been up, and today for a new one.
  // It runs for 90 days, so the limit of 80 keeps it from having ended: a start 30 days ago gives
  // an end 60 days ahead.
  const trustStart = luck.int(0, Math.min(80, hangMinutes > newToday * 24 * 60 ? Math.floor(hangMinutes / 24 / 60) : 0));
  const sealed = status === '有效' && luck.odds(4);
  return {
    status,
    ...(status === '无效' && {
      subStatus: luck.pick(subStatuses),
      invalidReason: '业主暂时不考虑交易',
    }),
    openType: luck.weighted('公盘 9 私盘 9 抢盘 2') as House['openType'],
    level: luck.weighted('A 3 B 8 C 6 D 3'),
    top: status === '有效' && luck.odds(5) ? 1 : 0,
    keyStatus: hasKey ? ('有' as const) : ('无' as const),
    lookType: hasKey ? luck.pick(['有钥匙', '有钥匙', '有门锁密码']) : luck.pick(['预约', '预约', '直接看', '借钥匙']),
    trustType,
    ...(trustType !== '无委托书' && {
      trustNo: `WT${luck.int(100_000, 999_999)}`,
      trustBegin: daysAgo(trustStart).slice(0, 10),
      trustEnd: daysAgo(trustStart - 90).slice(0, 10),
    }),
    seal: sealed,
    ...(sealed && { sealReason: '业主正在签约，暂停带看', unsealTime: daysAgo(-luck.int(3, 20)) }),
    createTime: entered(hangMinutes, luck.int(0, 200 * 24 * 60)),
    hangTime,
    priceTime: hangTime,
    serviceFollowTime: hangTime,
    followTime: hangTime,
  };
}

/**
 * The houseImgUserId may stay empty here. `mediaOf` clears it when there is no picture, and
 * `consistent` fills it with the creator when there is one.
 */
function peopleOf(luck: Chance, agents: Staff[]) {
  const maintainer = luck.pick(agents);
  return {
    createUserId: luck.odds(60) ? maintainer.userId : luck.pick(agents).userId,
    serviceUserId: maintainer.userId,
    houseImgUserId: luck.odds(60) ? luck.pick(agents).userId : undefined,
  };
}

/**
 * Needs the decoration from `addTraits`, since a bare home gets a different picture. VR reuses the
 * picture as its address, so it requires one.
 */
function mediaOf(luck: Chance, { houseType, houseId, decoration, room }: House): Partial<House> {
  const bare = decoration === '毛坯';
  const houseImg = luck.odds(90) ? `/files/photo/${bare ? 'bare' : photos[houseType]}/${houseId}.jpg` : '';
  return {
    houseImg,
    ...(!houseImg && { houseImgUserId: undefined }),
    ...(houseImg && room && luck.odds(18) && { vrStatus: 1, vrUrl: houseImg }),
    ...(houseType === '住宅' && !bare && houseId % 5 === 2 && { videoStatus: 1 }),
  };
}

/** Sets what depends on other fields: who holds the key, signed the entrustment or took the pictures. "抢盘" has no maintainer. */
function consistent(house: House): House {
  // Read before "抢盘" clears the field below, so the key, the entrustment and the seal still name a
  // person on such a listing.
  const { serviceUserId } = house;
  if (house.keyStatus === '有') {
    const holder = staff.get(serviceUserId)!;
    Object.assign(house, { keyUserId: serviceUserId, keyDate: house.hangTime.slice(0, 10) });
    // Six digits and "#", padded with zeros: listing 2 gives 015838#. A home opened by code has no
    // key number and no department that keeps a key.
    if (house.lookType === '有门锁密码') house.keyPassword = `${(house.houseId * 7919) % 1_000_000}#`.padStart(7, '0');
    else
      Object.assign(house, {
        keyDept: holder.deptId,
        keyDeptName: departments.get(holder.deptId)!.deptName,
        keyNo: `K${house.houseId}`,
        keyFile: '/files/paper/key.png',
      });
  }
  if (house.trustType !== '无委托书') Object.assign(house, { trustUserId: serviceUserId, trustFile: '/files/paper/trust.png' });
  if (house.houseImg) house.houseImgUserId ??= house.createUserId;
  if (house.videoStatus) house.houseVideoUserId = house.houseImgUserId ?? house.createUserId;
  if (house.seal) house.dutyUserId = serviceUserId;
  if (house.openType === '抢盘') Object.assign(house, { serviceUserId: undefined, top: 0 });
  if (house.houseType === '写字楼' && house.houseId % 3 === 1) {
    // Splits the office in two while `area` stays the total: 125.5 becomes "62,63.5". `toFixed`
    // removes the rounding noise of the subtraction.
    const half = Math.floor(house.area / 2);
    house.cell = `${house.cell},${house.cell}A`;
    house.multiArea = `${half},${Number((house.area - half).toFixed(2))}`;
  }
  if (house.bizType === 'sell' && house.houseId % 3 === 0) house.checkNo = `3301${String(house.houseId * 7919).padStart(8, '0')}`;
  return house;
}
