/*
 * Makes up 240 gathered entries: 180 in the home city from the stored sections, and 60 in a second
 * city from the short list below. For each, entryIn draws the business type, then the property,
 * and then the texts of either an offer or a request. Area and average price together give the
 * worth from which the asking price is drawn.
 */
import { between, minutesAgo, now } from '../../frame/dates';
import { chance, type Chance } from '../../frame/random';
import { stranger } from '../estate/disks';
import { homeCity } from '../estate/places';
import { sections, type Section } from '../estate/sections';
import type { GatherBizType, Gathered } from './gathered';

type Estate = Pick<Section, 'sectionName' | 'district' | 'zone' | 'avgPrice' | 'sectionType'>;

const ningbo = 330200;

const ningboEstates = (
  [
    ['月湖里', '海曙区', '鼓楼', 36000],
    ['望春雅苑', '海曙区', '西门', 27000],
    ['槐树新村', '江北区', '外滩', 25000],
    ['姚江水岸', '江北区', '湾头', 34000],
    ['明湖春晓', '鄞州区', '东部新城', 48000],
    ['樟溪花园', '鄞州区', '钟公庙', 31000],
  ] as const
).map(([sectionName, district, zone, avgPrice]): Estate => ({ sectionName, district, zone, avgPrice, sectionType: '住宅' }));

/**
 * Every houseType that an offer can have needs a key here. The first kind matters most: converting
 * an offer makes its first picture the listing's cover.
 */
const photos: Record<string, string[]> = {
  住宅: ['living', 'bedroom', 'kitchen'],
  别墅: ['villa', 'living', 'garden'],
  写字楼: ['office'],
  商铺: ['shop'],
  厂房: ['factory'],
};

/**
 * Homes are absent on purpose: their area follows from the number of rooms.
 */
const areas: Record<string, [number, number]> = { 别墅: [220, 380], 写字楼: [80, 300], 商铺: [30, 120], 厂房: [800, 3000] };

function propertyIn(luck: Chance, { sectionType }: Estate) {
  // A section with several types, such as 住宅,商铺, now and then yields a shop and otherwise its
  // first type.
  const houseType = sectionType.includes('商铺') && luck.odds(10) ? '商铺' : sectionType.split(',')[0]!;
  // Both ranges are drawn whatever the type is; types other than these two end up without rooms
  // and halls.
  const rooms = { 住宅: luck.int(1, 4), 别墅: luck.int(4, 6) }[houseType];
  // Three rooms give 99 to 119 square metres.
  const buildArea = luck.int(...(areas[houseType] ?? [rooms! * 28 + 15, rooms! * 28 + 35]));
  return { houseType, rooms, halls: rooms && Math.min(rooms, 2), buildArea };
}

/**
 * The asking price lies within a tenth of the worth, and 0 means left open. A worth of 3,600,000
 * asked in full becomes 360 (万) for a sale, or 3,600,000 / 75,000 = 48, times 100, so 4800 (元/月)
 * for a rent.
 */
function priceOf(luck: Chance, isSale: boolean, worth: number) {
  const asked = worth * (0.9 + luck.next() * 0.2);
  return luck.odds(6) ? 0 : isSale ? Math.round(asked / 10_000) : Math.round(asked / 75_000) * 100;
}

function offer(luck: Chance, { sectionName }: Estate, houseType: string, what: string, isSale: boolean) {
  // Types without a total here get no floor either; for the rest the floor never exceeds the
  // total.
  const totalFloor = { 住宅: luck.pick([6, 11, 18, 26]), 写字楼: 24 }[houseType];
  const fitType = luck.weighted('精装 5 简装 3 毛坯 1');
  const pitch = luck.pick(isSale ? ['房东直售', '诚心出售', '产权清晰', '看房方便'] : ['房东直租', '随时看房', '可长租', '近地铁']);
  return {
    title: `${sectionName} ${fitType}${what} ${pitch}`,
    description: `本人是业主，${sectionName}${fitType}${what}${isSale ? '出售' : '出租'}，${pitch}。\n周边配套齐全，有意请电话联系。`,
    caseName: sectionName,
    fitType,
    totalFloor,
    floor: totalFloor && luck.int(1, totalFloor),
    toward: luck.weighted('南 4 南北 4 东南 1 东 1'),
    imgList: luck.odds(85) ? photos[houseType]!.map((kind) => `/files/photo/${kind}/${luck.int(300, 999)}.jpg`) : [],
  };
}

/**
 * Requests name a zone but no estate, and the empty imgList is there because every entry must have
 * one.
 */
function request(luck: Chance, { zone }: Estate, what: string, isSale: boolean) {
  const wish = `${isSale ? '求购' : '求租'}${zone}附近${what}`;
  return {
    title: `个人${wish}`,
    description: `${wish}，${luck.pick(['希望交通方便', '近期就要定下来', '价格合适可尽快看房'])}。`,
    imgList: [],
  };
}

function entryIn(luck: Chance, estate: Estate) {
  const bizType = luck.weighted('sell 4 rent 3 wantSell 1 wantRent 1') as GatherBizType;
  // wantSell is a wish to buy, so it is priced like a sale, in 万.
  const isSale = bizType === 'sell' || bizType === 'wantSell';
  const property = propertyIn(luck, estate);
  const what = property.houseType === '住宅' ? `${property.rooms}室` : property.houseType;
  // Either within the last 20 hours, or between 25 hours and almost 21 days ago.
  const createTime = minutesAgo(luck.odds(20) ? luck.int(5, 1200) : luck.int(1500, 30_000));
  const { ownerName, tel } = stranger(luck);
  return {
    ...property,
    ...(bizType.startsWith('want') ? request(luck, estate, what, isSale) : offer(luck, estate, property.houseType, what, isSale)),
    bizType,
    districtName: estate.district,
    area: estate.zone,
    ownerName,
    tel: luck.odds(92) ? tel : undefined,
    createTime,
    updateTime: luck.odds(50) ? between(luck, createTime, now()) : createTime,
    price: priceOf(luck, isSale, estate.avgPrice * property.buildArea),
    suspicion: luck.odds(18) ? luck.pick([1, 1, 2, 6, 7]) : undefined,
  };
}

/** Entries of three weeks, from two cities. */
export function seedGathered(): Gathered[] {
  const luck = chance(161);
  const inCity = (cityId: number, estates: Estate[], length: number) =>
    Array.from({ length }, () => ({ cityId, ...entryIn(luck, luck.pick(estates)) }));
  // Ids run on across both cities: 1 to 180, then 181 to 240. Each entry needs a Map of its own,
  // or a company's mark on one would show on all. Empty, it lets the entry's suspicion count,
  // which is never the converted mark 0.
  return [...inCity(homeCity, sections.all(), 180), ...inCity(ningbo, ningboEstates, 60)].map((entry, index) => ({
    ...entry,
    id: index + 1,
    marks: new Map(),
  }));
}
