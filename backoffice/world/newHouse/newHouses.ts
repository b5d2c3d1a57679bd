/*
 * Generates the table of new-house projects, one for each name in a fixed list. The position in
 * the list decides the houseId, the kind of building and which projects lie in the second city; a
 * shared random generator supplies the rest. Place and prices are settled first because several
 * fields of a row depend on them, so that area, price, district and coordinates agree with each
 * other.
 */
import { daysAgo } from '../../frame/dates';
import { chance } from '../../frame/random';
import { table } from '../../frame/table';
import { cities, districts, zones } from '../estate/places';

/** A new-house project. */
export interface NewHouse {
  houseId: number;
  /** Absent for projects of the system's own catalogue, which every company sees. */
  corpId?: number;
  /** 0 for the system's catalogue, 1 for a company's own. */
  dataType: 0 | 1;
  section: string;
  cityId: number;
  cityName: string;
  districtId: number;
  district: string;
  zone: string;
  address: string;
  developer: string;
  manageCorp: string;
  longitude: number;
  latitude: number;
  /** Uses, layouts and sell points are joined by commas. */
  houseType: string;
  layout: string;
  sellPoint: string;
  /** 元/m² and 万 a home. */
  unitPrice: number;
  /**
   * The price of the smallest home: 48,300 a m² and a minArea of 80 give 386.4, stored as 386.
   */
  totalPrice: number;
  minArea: number;
  maxArea: number;
  img: string;
  vrStatus: 0 | 1;
  videoStatus: 0 | 1;
  top: 0 | 1;
  status: '在售' | '待售' | '售罄';
  /** 1 while the company works with the developer. */
  cooperationStatus: 0 | 1;
  /**
   * Kept as a string, unlike the other flags, so comparisons need '0' or '1'.
   */
  distributionStatus: '0' | '1';
  createTime: string;
  openTime: string;
}

/**
 * The first part ends in a space so that split keeps the names on both sides of the join apart.
 * Ids follow the position, so a name put in the middle renumbers all that come after it.
 */
const names =
  '云澜府 沐曦里 观棠园 星潮中心 拾野墅 青屿里 溯光城 澄湖公馆 时序天街 松间里 听澜国际 棠岸 枫林渡 岚山院子 汐悦湾 未央里 鹿鸣苑 望潮府 筑梦空间 四季雅集 ' +
  '江曲 明月台 书香里 云起时 半山溪谷 远洋里 海棠汀 栖霞名筑 锦绣云庭 晨光里 天际寓 水岸春晓 和风院 竹语轩 启明广场 揽月台';

/**
 * Each string in layouts is one possible choice for a project. area holds the smallest and largest
 * size that the drawn areas start from, and level is the middle ground from which unitPrice is
 * varied.
 */
const kinds = [
  { houseType: '住宅', layouts: ['2,3', '3,4', '2,3,4', '3,4,5'], area: [78, 165], level: 46_000 },
  { houseType: '住宅', layouts: ['3,4', '4,5,5+'], area: [95, 230], level: 62_000 },
  { houseType: '住宅,商铺', layouts: ['2,3,4'], area: [45, 140], level: 38_000 },
  { houseType: '别墅', layouts: ['4,5,5+'], area: [210, 420], level: 68_000 },
  { houseType: '公寓', layouts: ['1,2'], area: [32, 68], level: 26_000 },
  { houseType: '写字楼,商办', layouts: [''], area: [80, 600], level: 28_000 },
] as const;

const points = ['近地铁', '精装交付', '品牌开发商', '学区配套', '低密社区', '江景', '现房', '公园旁', '大阳台'];
const roads = ['采薇路', '云栖街', '望江东路', '听松路', '文瀚街', '锦帆路'];

export const newHouses = table<NewHouse>('houseId', () => {
  // One generator serves all rows in turn, so a draw that is added, removed or moved changes what
  // later fields and projects receive.
  const luck = chance(90);
  return names.split(' ').map((section, index) => {
    // A few are in the second city, which has no business zones of its own.
    const district = index % 6 === 5 ? luck.pick(districts.find(({ cityId }) => cityId === 330200)) : undefined;
    const zone = luck.pick(zones.all());
    // In the first case the district was drawn directly; otherwise it is found by the zone's name,
    // so each zone must name an existing district.
    const place = district ?? districts.first(({ districtName }) => districtName === zone.districtName)!;
    // Steps of 5 through six kinds give 0, 5, 4, 3, 2, 1 and then repeat, so each kind comes up
    // equally often. The second-city projects, at index 5, 11 and so on, therefore all have kind
    // 1.
    const kind = kinds[(index * 5) % kinds.length]!;
    const minArea = luck.int(kind.area[0], kind.area[0] * 1.3);
    // Varies the level by a factor from 0.8 up to 1.3 and rounds to hundreds: 46,000 with a draw
    // of 0.5 gives 48,300.
    const unitPrice = Math.round((kind.level * (0.8 + luck.next() * 0.5)) / 100) * 100;
    // Decides four fields together: a project of the system's catalogue has no corpId and is
    // neither pinned nor in cooperation.
    const own = luck.odds(55);
    // A start near the end leaves fewer points than drawn: from index 8, even a length of 4 yields
    // just 大阳台.
    const first = luck.int(0, points.length - 1);
    return {
      houseId: 9001 + index,
      corpId: own ? 1 : undefined,
      dataType: own ? 1 : 0,
      section,
      cityId: place.cityId,
      cityName: cities.get(place.cityId)!.cityName,
      districtId: place.districtId,
      district: place.districtName,
      zone: district ? '' : zone.zoneName,
      address: `${luck.pick(roads)}${luck.int(6, 480)}号`,
      developer: `${section.slice(0, 2)}置业有限公司`,
      manageCorp: `${section.slice(0, 2)}物业`,
      longitude: district ? 121.55 + luck.next() * 0.08 : zone.longitude + (luck.next() - 0.5) * 0.02,
      latitude: district ? 29.86 + luck.next() * 0.06 : zone.latitude + (luck.next() - 0.5) * 0.02,
      houseType: kind.houseType,
      layout: luck.pick(kind.layouts),
      sellPoint: points.slice(first, first + luck.int(1, 4)).join(','),
      unitPrice,
      totalPrice: Math.round((unitPrice * minArea) / 10_000),
      minArea,
      maxArea: luck.int(minArea + 20, kind.area[1] + 30),
      img: luck.odds(92) ? `/files/photo/${kind.houseType === '别墅' ? 'villa' : 'facade'}/${500 + index}.jpg` : '',
      vrStatus: luck.odds(20) ? 1 : 0,
      videoStatus: luck.odds(20) ? 1 : 0,
      top: own && luck.odds(12) ? 1 : 0,
      status: luck.pick(['在售', '在售', '在售', '待售', '售罄'] as const),
      cooperationStatus: own && luck.odds(75) ? 1 : 0,
      distributionStatus: luck.odds(35) ? '1' : '0',
      createTime: daysAgo(luck.int(0, 300)),
      openTime: daysAgo(luck.int(-120, 500)).slice(0, 10),
    };
  });
});
