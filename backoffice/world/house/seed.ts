import { daysAgo, lately } from '../../frame/dates';
import { chance, type Chance } from '../../frame/random';
import { departments } from '../staff/departments';
import { fieldMapOf, type Field } from './fields';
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

const listKinds = () =>
  Object.entries(mix).flatMap(([type, uses]) =>
    uses.flatMap(([houseType, count]) => {
      const bizType = type as BizType;
      const kind = { bizType, houseType, fieldMap: fieldMapOf(bizType, [houseType]) };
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
  const size = Number(process.env.BACKOFFICE_LISTINGS ?? 200);
  const luck = chance(60);
  const kinds = listKinds();
  const roomsFor = Object.fromEntries(
    Object.keys(worth).map((use) => [use, rooms.find((room) => sections.get(room.sectionId)!.sectionType.includes(use))]),
  );
  const agentsOf = (corpId: number) =>
    staff.find((user) => user.corpId === corpId && !user.leaveOffice && !user.freeze && roleOf(user).key !== 'assistant');
  const agents = { 1: agentsOf(1), 2: agentsOf(2) };

  const homesForSale: ReturnType<typeof placeOf>[] = [];

  return Array.from({ length: size }, (_, index) => {
    const { bizType, houseType, fieldMap } = kinds[(index * 37) % kinds.length]!;
    const corpId = index % 18 === 17 ? 2 : 1;
    // Some homes are offered for sale and for rent at once.
    const twin = bizType === 'rent' && houseType === '住宅' && luck.odds(15) && luck.pick(homesForSale);
    const place = twin || placeOf(luck, houseType, roomsFor[houseType]!);
    if (bizType === 'sell' && houseType === '住宅') homesForSale.push(place);
    return {
      houseId: index + 1,
      houseNo: index + 1,
      corpId,
      cityId: homeCity,
      bizType,
      houseType,
      ...place.fields,
      ...priceOf(luck, bizType, houseType, place.fields.area, place.unitPrice),
      ...stateOf(luck),
      ...choicesOf(luck, bizType, houseType, fieldMap),
      ...peopleOf(luck, agents[corpId]),
      ...mediaOf(luck, houseType, index + 1),
    };
  }).map(consistent);
}

function placeOf(luck: Chance, houseType: HouseType, fitting: Room[]) {
  if (houseType === '土地') {
    const zone = luck.pick(zones.all());
    const address = `${zone.zoneName}${luck.int(1, 60)}号地块`;
    return {
      unitPrice: 6000,
      fields: { section: '', address, district: zone.districtName, zone: zone.zoneName, area: luck.int(12, 160) * 100 },
    };
  }
  const room = luck.pick(fitting);
  const section = sections.get(room.sectionId)!;
  return { unitPrice: section.avgPrice, fields: { ...addressOf(section), ...doorOf(luck, houseType, room) } };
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
  if (houseType === '写字楼') return { price: luck.int(20, 65) / 10, priceUnit: '元/平/天' };
  const price = Math.max(200, Math.round((unitPrice * rent * area) / 100) * 100);
  return { price, priceUnit: '元/月', minPrice: Math.round((price * 0.95) / 100) * 100 };
}

/** `"A 1 B 3"`: A once and B three times in four. */
function weighted(luck: Chance, text: string) {
  const parts = text.split(' ');
  return luck.pick(parts.flatMap((part, index) => (index % 2 ? [] : Array.from<string>({ length: Number(parts[index + 1]) }).fill(part))));
}

/** The listings of these days were put up today. */
const newToday = 9;
const ago = (minutes: number) => lately(minutes, newToday);

/** A listing is entered some time before it is put up, a new one at once. */
const entered = (hangMinutes: number, before: number) => ago(hangMinutes > newToday * 24 * 60 ? hangMinutes + before : hangMinutes);

function stateOf(luck: Chance) {
  const status = weighted(luck, '有效 44 无效 5 待审核 1') as House['status'];
  const hangMinutes = luck.int(30, 150 * 24 * 60);
  const hasKey = luck.odds(38);
  const trustType = weighted(luck, '无委托书 14 普通委托 3 速销 2 独家 1');
  const trustStart = luck.int(0, 80);
  const sealed = status === '有效' && luck.odds(4);
  return {
    status,
    ...(status === '无效' && {
      subStatus: luck.pick(['暂缓', '内成交', '外成交', '信息有误', '其他']),
      invalidReason: '业主暂时不考虑交易',
    }),
    openType: weighted(luck, '公盘 9 私盘 9 抢盘 2') as House['openType'],
    level: weighted(luck, 'A 3 B 8 C 6 D 3'),
    top: status === '有效' && luck.odds(5) ? 1 : 0,
    lookCount: luck.odds(35) ? luck.int(1, 9) : 0,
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
    hangTime: ago(hangMinutes),
    priceTime: ago(luck.int(0, hangMinutes)),
    serviceFollowTime: ago(luck.int(0, hangMinutes)),
    followTime: ago(luck.int(0, hangMinutes)),
  };
}

const commonChoices = 'infoFrom situation sellPoint';
const saleChoices = 'propertyType propertyCert period uniq paymode';
const rentChoices = 'minRentTerm priceDetail';
const useChoices: Partial<Record<HouseType, string>> = {
  住宅: 'decoration houseSubType struct propertyYears fitment',
  别墅: 'decoration houseSubType hallStruct basementType propertyYears fitment',
  写字楼: 'towards decoration houseSubType manageLevel',
  商铺: 'towards decoration houseSubType suitBiz fitment',
  厂房: 'newDegree struct',
  仓库: 'newDegree houseSubType',
  车位: 'houseSubType containCar',
  土地: 'houseSubType transmode',
};

const several = new Set(['sellPoint', 'fitment', 'priceDetail', 'suitBiz']);
const rentPaymodes = ['押一付三', '押一付一', '押二付三', '半年付', '年付'];
const salePaymodes = ['一次性付款', '按揭'];

function choicesOf(luck: Chance, bizType: BizType, houseType: HouseType, fieldMap: Record<string, Field>): Partial<House> {
  const keys = [commonChoices, bizType === 'sell' ? saleChoices : rentChoices, useChoices[houseType]!].join(' ').split(' ');
  const chosen = keys.map((key) => {
    const options = fieldMap[key]!.optionList!;
    const first = luck.odds(50) ? 0 : luck.int(0, options.length - 1);
    return [key, several.has(key) ? options.slice(first, first + luck.int(1, 3)).join(',') : options[first]];
  });
  const homes = houseType === '住宅' || houseType === '别墅';
  return {
    ...Object.fromEntries(chosen),
    paymode: luck.pick(bizType === 'rent' ? rentPaymodes : salePaymodes),
    ...(bizType === 'sell' && houseType === '住宅' && { housePoint: luck.int(55, 98) }),
    ...(homes && { ti: luck.int(1, 3), hu: luck.int(2, 4), haveElevator: luck.odds(80) }),
    ...(bizType === 'sell' && { loaning: luck.odds(30), propertyDate: daysAgo(luck.int(400, 4000)).slice(0, 10) }),
    ...(bizType === 'rent' && homes && { rentType: luck.odds(85) ? '整租' : '合租' }),
    ...(houseType === '写字楼' && {
      height: 3.6,
      manageFee: luck.int(6, 25),
      canRegist: luck.odds(80),
      seatMin: 10,
      seatMax: luck.int(20, 90),
    }),
    ...(houseType === '商铺' && { width: luck.int(4, 12), depth: luck.int(8, 20), height: 4.5, nearStreet: luck.odds(70) }),
    ...(houseType === '厂房' && {
      height: luck.int(6, 12),
      currentKva: luck.int(2, 10) * 100,
      fireControl: true,
      canEnterTruck: luck.odds(80),
    }),
    ...(houseType === '仓库' && { height: luck.int(6, 12), fireControl: luck.odds(85) }),
    remark: luck.pick(['房东诚心出让，看房提前一小时联系。', '钥匙在店，随时可看。', '采光无遮挡，楼层好。', '']),
    privateRemark: luck.odds(30) ? '业主急用钱，价格可以再谈。' : '',
  };
}

function peopleOf(luck: Chance, agents: Staff[]) {
  const maintainer = luck.pick(agents);
  return {
    createUserId: luck.odds(60) ? maintainer.userId : luck.pick(agents).userId,
    serviceUserId: maintainer.userId,
    houseImgUserId: luck.odds(60) ? luck.pick(agents).userId : undefined,
  };
}

const mediaOf = (luck: Chance, houseType: HouseType, houseId: number) => ({
  houseImg: luck.odds(90) ? `/files/photo/${photos[houseType]}/${houseId}.jpg` : '',
  vrStatus: luck.odds(12) ? (1 as const) : (0 as const),
  videoStatus: houseType === '住宅' && houseId % 5 === 2 ? (1 as const) : (0 as const),
});

/** What follows from the rest: who holds the key, who signed the entrustment, and no maintainer for a free-for-all. */
function consistent(house: House): House {
  const { serviceUserId } = house;
  if (house.keyStatus === '有') {
    const holder = staff.get(serviceUserId)!;
    Object.assign(house, { keyUserId: serviceUserId, keyDate: house.hangTime.slice(0, 10) });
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
  if (house.seal) house.dutyUserId = serviceUserId;
  if (house.openType === '抢盘') house.serviceUserId = undefined;
  if (house.vrStatus) house.vrUrl = `/files/photo/living/${house.houseId}.jpg`;
  if (house.houseType === '写字楼' && house.houseId % 3 === 1)
    house.multiArea = `${Math.floor(house.area / 2)},,${Math.floor(house.area / 4)}`;
  if (house.houseSubType === '自建房') house.subType = '自建房';
  if (house.bizType === 'sell' && house.houseId % 3 === 0) house.checkNo = `3301${String(house.houseId * 7919).padStart(8, '0')}`;
  if (house.bizType === 'rent') {
    house.checkInTime = daysAgo(14 - ((house.houseId * 13) % 60)).slice(0, 10);
    house.rentalExpiryTime = daysAgo(-30 - ((house.houseId * 17) % 400)).slice(0, 10);
  }
  return house;
}
