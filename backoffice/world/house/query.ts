import { daysAgo } from '../../frame/dates';
import type { Fields } from '../../frame/endpoints';
import { fitting, listOf, type Filters } from '../../frame/query';
import { collections } from './collections';
import { isHidden } from '../corp/emergency';
import { houses, type House, type HouseRole, type HouseType } from './houses';
import { houseTags } from './tags';
import { owners } from './owners';
import { rightsOf, type Right } from '../staff/rights';
import { schools } from '../estate/schools';
import { peopleWithin, scopeIn } from '../staff/scopes';
import { profileOf, type Staff } from '../staff/staff';

type Test = (house: House) => unknown;
type Filter = Filters<House>[string];

type Use = HouseType | '自建房';

const useOf = (house: House): Use => (house.subType === '自建房' ? '自建房' : house.houseType);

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
function visibleUses(user: Staff, bizType: string) {
  const rights = rightsOf(user);
  const prefix = `visit${bizType === 'rent' ? 'Rent' : 'Sell'}House`;
  return new Set((Object.keys(useRights) as Use[]).filter((use) => rights[`${prefix}${useRights[use]}` as Right]));
}

const oneOf =
  (field: keyof House): Filter =>
  (asked) => {
    const options = new Set(listOf(asked));
    return (house) => options.has(String(house[field]));
  };

/** A field that holds several options joined by commas. */
const sharing =
  (field: keyof House): Filter =>
  (asked) => {
    const options = new Set(listOf(asked));
    return (house) => listOf(house[field]).some((option) => options.has(option));
  };

/** Counts such as "3"; "8+" is more than eight. */
const counting =
  (field: keyof House): Filter =>
  (asked) => {
    const tests = listOf(asked).map((text) =>
      text.endsWith('+') ? (count: number) => count > parseInt(text) : (count: number) => count === Number(text),
    );
    return (house) => house[field] !== undefined && tests.some((test) => test(Number(house[field])));
  };

type Figure = (house: House, query: Fields) => number | undefined;
const figure =
  (field: keyof House): Figure =>
  (house) =>
    house[field] as number | undefined;

const atLeast =
  (read: Figure): Filter =>
  (bound, query) =>
  (house) =>
    (read(house, query) ?? -Infinity) >= Number(bound);

const atMost =
  (read: Figure): Filter =>
  (bound, query) =>
  (house) =>
    (read(house, query) ?? Infinity) <= Number(bound);

const within =
  (field: 'area' | 'coverArea' | 'gardenArea'): Filter =>
  (ranges: { areaBegin?: string; areaEnd?: string }[]) =>
  ({ [field]: area }) =>
    area !== undefined && ranges.some(({ areaBegin, areaEnd }) => area >= Number(areaBegin || 0) && area <= Number(areaEnd || Infinity));

/** What 1 of a rent unit comes to in 元/月. */
const monthly: Record<string, (area: number) => number> = {
  '元/月': () => 1,
  '元/平/月': (area) => area,
  '元/平/天': (area) => (area * 365) / 12,
  '万元/年': () => 10_000 / 12,
  '元/年': () => 1 / 12,
};

/** The price in the unit of the query, so that rents told in different units compare. */
const price: Figure = ({ bizType, price: amount, priceUnit, area }, query) => {
  if (bizType === 'sell' || !query.priceUnit || query.priceUnit === priceUnit) return amount;
  return (amount * (monthly[priceUnit]?.(area) ?? 1)) / (monthly[query.priceUnit]?.(area) ?? 1);
};

const ages: Record<string, (age: number) => boolean> = {
  '5年以内': (age) => age <= 5,
  '10年以内': (age) => age <= 10,
  '15年以内': (age) => age <= 15,
  '20年以内': (age) => age <= 20,
  '20年以上': (age) => age > 20,
};

const checkInDays: Record<string, number> = { 立即入住: 0, 近7天内: 7, 近14天内: 14, 近30天内: 30 };

/** By their codes. */
const roles: Record<number, HouseRole> = {
  1: 'serviceUser',
  2: 'createUser',
  3: 'houseImgUser',
  4: 'keyUser',
  5: 'trustUser',
  6: 'validateUser',
  7: 'houseVideoUser',
  8: 'photoshootUser',
  9: 'VRUser',
  10: 'negotiateUser',
};

const searches: Record<string, (text: string) => Test> = {
  小区: (text) => (house) => house.section.includes(text),
  精确小区: (text) => {
    const names = new Set(text.split(','));
    return (house) => names.has(house.section);
  },
  地址: (text) => (house) => house.address.includes(text),
  钥匙编号: (text) => (house) => !!house.keyNo?.includes(text.toUpperCase()),
  房源编号: (text) => (house) => String(house.houseNo) === text,
  业主电话: (text) => {
    const found = new Set(owners.find(({ tel }) => tel.includes(text)).map(({ houseId }) => houseId));
    return (house) => found.has(house.houseId);
  },
};

const doorPart =
  (field: 'blockNo' | 'unitNo'): Filter =>
  (asked, { exactBlockSearch }) => {
    const numbers = listOf(asked);
    return ({ [field]: own = '' }) => numbers.some((number) => (exactBlockSearch ? own === number : own.includes(number)));
  };

const filters: Filters<House> = {
  houseTypeRanges: (uses: Use[]) => (house) => uses.includes(useOf(house)),
  status: (asked) => {
    const [status, subStatus] = listOf(asked).join().split('-');
    if (!status || status === '全部') return ({ status: own }) => own !== '暂存';
    return (house) => house.status === status && (!subStatus || house.subStatus === subStatus);
  },
  searchStr: (text: string, { searchType }) => (searches[searchType] ?? searches.小区!)(text.trim()),
  schoolIdList: (ids: unknown[], { schoolIntersection }) => {
    const names = ids.map((id) => schools.get(id)?.name);
    return (house) => {
      const near = listOf(house.schools);
      return schoolIntersection ? names.every((name) => near.includes(name!)) : names.some((name) => near.includes(name!));
    };
  },
  positionIn: (places: { districtName: string; zoneName?: string }[]) => (house) =>
    places.some(({ districtName, zoneName }) => house.district === districtName && (!zoneName || house.zone === zoneName)),
  blockNo: doorPart('blockNo'),
  unitNo: doorPart('unitNo'),
  cell: (asked) => (house) => house.cell === String(asked).trim(),

  roomRanges: counting('room'),
  hallRanges: counting('hall'),
  toiletRanges: counting('toilet'),
  toilet: counting('toilet'),
  balconyRanges: counting('balcony'),
  totalFloorRanges: counting('totalFloor'),

  areaBegin: atLeast(figure('area')),
  areaEnd: atMost(figure('area')),
  areaRangeList: within('area'),
  coverAreaRangeList: within('coverArea'),
  gardenAreaRangeList: within('gardenArea'),
  totalPriceBegin: atLeast(price),
  totalPriceEnd: atMost(price),
  unitPriceBegin: atLeast(figure('unitPrice')),
  unitPriceEnd: atMost(figure('unitPrice')),
  floorBegin: atLeast(figure('floor')),
  floorEnd: atMost(figure('floor')),
  floorList: (asked: string[]) => (house) =>
    house.floor !== undefined && asked.some((floor) => house.floor === (floor === 'top' ? house.totalFloor : Number(floor))),
  seatBegin: atLeast(figure('seatMax')),
  seatEnd: atMost(figure('seatMin')),
  compartmentBegin: atLeast(figure('compartment')),
  compartmentEnd: atMost(figure('compartment')),

  manageLevelRanges: oneOf('manageLevel'),
  towardsRanges: oneOf('towards'),
  decorationRanges: oneOf('decoration'),
  houseSubTypeRanges: oneOf('houseSubType'),
  levelRanges: oneOf('level'),
  paymodeRanges: oneOf('paymode'),
  minRentTermRanges: oneOf('minRentTerm'),
  hallStructRanges: oneOf('hallStruct'),
  basementTypeRanges: oneOf('basementType'),
  propertyCertRanges: oneOf('propertyCert'),
  rentType: oneOf('rentType'),
  suitBizRanges: sharing('suitBiz'),
  fitmentRanges: sharing('fitment'),
  // Of the listings up for grabs all may be grabbed.
  openTypeRanges: (asked) => {
    const types = new Set(listOf(asked).map((type) => (type.includes('抢盘') ? '抢盘' : type)));
    return (house) => types.has(house.openType);
  },
  houseAgeRanges: (asked) => {
    const year = new Date().getFullYear();
    return ({ buildYear }) => !!buildYear && listOf(asked).some((range) => ages[range]?.(year - buildYear));
  },
  checkInTime: (asked) => {
    const last = daysAgo(-(checkInDays[asked] ?? 0));
    return (house) => !!house.checkInTime && house.checkInTime <= last;
  },
  trustType: oneOf('trustType'),
  checkStatus: (checked) => (house) => !!house.checkNo === checked,
  createTimeBegin: (day) => (house) => house.createTime >= day,
  createTimeEnd: (day) => (house) => house.createTime.slice(0, 10) <= day,
  pcTagRanges: (asked: { tag: string; tagType: string }[], { pcTagIntersection }, user) => {
    const tests = asked.map(({ tag, tagType }) => houseTags.find((known) => known.tag === tag && known.tagType === tagType)?.fits(user));
    return (house) => (pcTagIntersection ? tests.every((fits) => fits?.(house)) : tests.some((fits) => fits?.(house)));
  },
  houseRangeType: (_, query, user) => {
    const people = peopleWithin(user, scopeIn(query, 'houseRange'));
    const role = roles[Number(query.houseRangeUserType) || 1]!;
    // A listing without a maintainer belongs to the whole company.
    if (!people) return role === 'serviceUser' ? () => true : (house) => !!house[`${role}Id`];
    return (house) => people.has(house[`${role}Id`]!);
  },
};

/** Falling orders put a minus before the figure; texts sort by their place among all texts. */
const orders: Record<string, () => (house: House) => number> = {
  '0': () => (house) => -Date.parse(house.hangTime),
  '1': () => (house) => house.level.charCodeAt(0) || Infinity,
  '2': () => (house) => -monthlyPrice(house),
  '3': () => monthlyPrice,
  '4': () => (house) => -(house.unitPrice ?? 0),
  '5': () => (house) => house.unitPrice ?? Infinity,
  '6': () => (house) => -house.area,
  '7': () => (house) => house.area,
  '8': () => (house) => -Date.parse(house.serviceFollowTime),
  '9': () => (house) => Date.parse(house.serviceFollowTime),
  '10': () => (house) => house.floor ?? Infinity,
  '11': () => (house) => -(house.floor ?? -Infinity),
  '12': () => (house) => -Date.parse(house.followTime),
  '13': () => (house) => Date.parse(house.followTime),
  '14': () => {
    const names = [...new Set(houses.all().map(({ section }) => section))].sort(new Intl.Collator('zh').compare);
    const places = new Map(names.map((name, place) => [name, name ? place : Infinity]));
    return ({ section }) => places.get(section)!;
  },
  '15': () => (house) => Date.parse(house.rentalExpiryTime ?? '') || Infinity,
  '16': () => (house) => -Date.parse(house.priceTime),
  '17': () => {
    const counts = new Map<number, number>();
    for (const { houseId } of collections.all()) counts.set(houseId, (counts.get(houseId) ?? 0) + 1);
    return ({ houseId }) => -(counts.get(houseId) ?? 0);
  },
  '18': () => (house) => -(house.housePoint ?? 0),
};

const monthlyPrice = (house: House) => price(house, { priceUnit: '元/月' })!;

/** Pinned listings first, then by the order that the query names. */
function sorted(found: House[], orderBy: unknown) {
  const order = (Object.hasOwn(orders, String(orderBy)) ? orders[String(orderBy)]! : orders['0']!)();
  return found
    .map((house) => ({ house, place: order(house) }))
    .sort((one, other) => other.house.top - one.house.top || one.place - other.place || other.house.houseId - one.house.houseId)
    .map(({ house }) => house);
}

/** A private listing is found by its room number in the store that looks after it only. */
const hidesFrom = (user: Staff): Test => {
  const { storeName } = profileOf(user.userId)!;
  return (house) => house.openType === '私盘' && !!storeName && profileOf(house.serviceUserId)?.storeName !== storeName;
};

/** All listings that fit a query and that the user may see, in order. */
export function findHouses(user: Staff, query: Fields) {
  const uses = visibleUses(user, query.bizType);
  const fits = fitting(filters, query, user);
  const found = houses.find(
    (house) => house.corpId === user.corpId && house.bizType === query.bizType && uses.has(useOf(house)) && !isHidden(house) && fits(house),
  );
  const hidden = query.cell ? hidesFrom(user) : () => false;
  const open = found.filter((house) => !hidden(house));
  return { found: sorted(open, query.orderBy), hidden: found.length - open.length };
}
