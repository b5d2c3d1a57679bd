/*
 * Turns the search conditions of the listing page into tests on a listing. Each key of the filter
 * table is a query field; its function gets the value asked for, and where needed the whole query
 * and the user, and returns a test. Work that does not depend on the listing, such as parsing
 * choices or finding phone numbers, is mostly done before the test is returned, so it is not
 * repeated for each listing. Small builders cover the common shapes: choices, counts, bounds and
 * area ranges.
 */
import { daysAgo } from '../../frame/dates';
import type { Fields } from '../../frame/endpoints';
import { listOf, sharing, textOf, type Filters } from '../../frame/query';
import { schools } from '../estate/schools';
import { peopleWithin, scopeIn } from '../staff/scopes';
import { comparedPrice } from './comparedPrice';
import type { House, HouseRole } from './houses';
import { owners } from './owners';
import { houseTags } from './tags';
import { useOf, type Use } from './visibleUses';

type Test = (house: House) => unknown;
type Filter = Filters<House>[string];

const oneOf =
  (field: keyof House): Filter =>
  (asked) => {
    const options = new Set(listOf(asked));
    return (house) => options.has(String(house[field]));
  };

/** Counts such as "3"; "8+" is more than eight. */
const counting =
  (field: keyof House): Filter =>
  (asked) => {
    // "8+" matches 9 but not 8, while a plain "8" matches only 8.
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

/**
 * A listing without the figure counts as minus infinity here and as plus infinity in the upper
 * bound, so it fails both. For seats the lower bound reads seatMax and the upper one seatMin,
 * which makes it an overlap: 10 to 20 seats match a search for 15 to 30.
 */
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

/**
 * Both ends are included and a blank end is open: a blank begin with an end of 90 accepts 0 to 90.
 * One matching range is enough.
 */
const within =
  (field: 'area' | 'coverArea' | 'gardenArea'): Filter =>
  (ranges: { areaBegin?: string; areaEnd?: string }[]) =>
  ({ [field]: area }) =>
    area !== undefined && ranges.some(({ areaBegin, areaEnd }) => area >= Number(areaBegin || 0) && area <= Number(areaEnd || Infinity));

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
  房源编号: (text) => (house) => house.houseNo === Number(text),
  // The owners are searched once, when the filter is built, and the test then only looks up the
  // listing's id. Part of a phone number is enough.
  业主电话: (text) => {
    const found = new Set(owners.find(({ tel }) => tel.includes(text)).map(({ houseId }) => houseId));
    return (house) => found.has(house.houseId);
  },
};

/**
 * By default "1" also finds "12"; with exactBlockSearch it finds only "1".
 */
const doorPart =
  (field: 'blockNo' | 'unitNo'): Filter =>
  (asked, { exactBlockSearch }) => {
    const numbers = listOf(asked);
    return ({ [field]: own = '' }) => numbers.some((number) => (exactBlockSearch ? own === number : own.includes(number)));
  };

export const filters: Filters<House> = {
  houseTypeRanges: (uses: Use[]) => (house) => uses.includes(useOf(house)),
  status: (asked) => {
    // The value may carry a sub-status after a hyphen; without one, any sub-status matches.
    const [status, subStatus] = listOf(asked).join().split('-');
    // Drafts saved for later appear only when their status is asked for by name.
    if (!status || status === '全部') return ({ status: own }) => own !== '暂存';
    return (house) => house.status === status && (!subStatus || house.subStatus === subStatus);
  },
  // An unknown or missing search type searches by estate name.
  searchStr: (text: string, { searchType }) => (searches[textOf(searchType)] ?? searches.小区!)(text.trim()),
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
  // A listing may hold several doors joined by commas. Whole doors are compared, so "102" finds
  // "101,102" but "10" does not.
  cell: (asked) => (house) => !!house.cell?.split(',').includes(String(asked).trim()),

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
  totalPriceBegin: atLeast(comparedPrice),
  totalPriceEnd: atMost(comparedPrice),
  unitPriceBegin: atLeast(figure('unitPrice')),
  unitPriceEnd: atMost(figure('unitPrice')),
  floorBegin: atLeast(figure('floor')),
  floorEnd: atMost(figure('floor')),
  // "top" means the listing's own highest floor. The check for a missing floor matters here: if
  // both floors were missing, they would count as equal.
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
  // "可抢抢盘" and "全部抢盘" are the same here.
  openTypeRanges: (asked) => {
    const types = new Set(listOf(asked).map((type) => (type.includes('抢盘') ? '抢盘' : type)));
    return (house) => types.has(house.openType);
  },
  houseAgeRanges: (asked) => {
    const year = new Date().getFullYear();
    // The age is a difference of calendar years: exactly 10 passes "10年以内" but not "5年以内".
    // Listings without a build year never match.
    return ({ buildYear }) => !!buildYear && listOf(asked).some((range) => ages[range]?.(year - buildYear));
  },
  checkInTime: (asked) => {
    // The negative count gives a day ahead, so "近7天内" accepts dates up to seven days from now,
    // including those already past.
    const last = daysAgo(-(checkInDays[textOf(asked)] ?? 0));
    return (house) => !!house.checkInTime && house.checkInTime <= last;
  },
  trustType: oneOf('trustType'),
  // The strict comparison needs a real boolean; text such as "1" would match no listing.
  checkStatus: (checked) => (house) => !!house.checkNo === checked,
  createTimeBegin: (day: string) => (house) => house.createTime >= day,
  // Only the day is compared, because a full time sorts after its bare day and would shut out the
  // last day itself.
  createTimeEnd: (day: string) => (house) => house.createTime.slice(0, 10) <= day,
  pcTagRanges: (asked: { tag: string; tagType: string }[], { pcTagIntersection }, user) => {
    // An unknown tag has no test. It fails every listing when all tags must fit, and is ignored
    // when one is enough.
    const tests = asked.map(({ tag, tagType }) => houseTags.find((known) => known.tag === tag && known.tagType === tagType)?.fits(user));
    return (house) => (pcTagIntersection ? tests.every((fits) => fits?.(house)) : tests.some((fits) => fits?.(house)));
  },
  houseRangeType: (_, query, user) => {
    const people = peopleWithin(user, scopeIn(query, 'houseRange'));
    const role = roles[Number(query.houseRangeUserType) || 1]!;
    // A listing without a maintainer belongs to the whole company.
    if (!people) return role === 'serviceUser' ? () => true : (house) => !!house[`${role}Id`];
    // A listing with nobody in this role is left out once the search is limited to certain people.
    return (house) => people.has(house[`${role}Id`]!);
  },
};
