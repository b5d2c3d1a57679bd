/*
 * Lists the cities, districts and business zones on which the other estate data rests. Districts
 * and zones are both derived from zonesByDistrict, so they can't disagree. Their ids come from
 * positions in that list, and other tables build on the order of zones.
 */
import { table } from '../../frame/table';

interface City {
  cityId: number;
  cityName: string;
  province: string;
}

interface District {
  districtId: number;
  cityId: number;
  districtName: string;
}

interface Zone {
  zoneId: number;
  zoneName: string;
  /**
   * Zones refer to their district by name, not by districtId, so a renamed district has to change
   * in both.
   */
  districtName: string;
  longitude: number;
  latitude: number;
}

/** Where the demo companies work. */
export const homeCity = 330100;

/**
 * Written by province for reading, then flattened so that each city carries its province.
 */
export const cities = table<City>('cityId', () =>
  Object.entries({
    北京市: [[110100, '北京']],
    上海市: [[310100, '上海']],
    江苏省: [
      [320100, '南京'],
      [320200, '无锡'],
      [320500, '苏州'],
    ],
    浙江省: [
      [homeCity, '杭州'],
      [330200, '宁波'],
      [330400, '嘉兴'],
      [330600, '绍兴'],
    ],
    安徽省: [[340100, '合肥']],
    湖北省: [[420100, '武汉']],
    广东省: [
      [440100, '广州'],
      [440300, '深圳'],
    ],
    四川省: [[510100, '成都']],
  } as Record<string, [number, string][]>).flatMap(([province, list]) =>
    list.map(([cityId, cityName]) => ({ cityId, cityName, province })),
  ),
);

/**
 * Append rather than insert: an entry put in the middle moves the ids of all that follow. A new
 * zone also needs an entry in the estates of sections.ts, which looks up every zone by name.
 */
const zonesByDistrict: Record<string, [zoneName: string, longitude: number, latitude: number][]> = {
  拱墅区: [
    ['武林', 120.163, 30.276],
    ['大关', 120.157, 30.302],
    ['桥西', 120.135, 30.319],
    ['申花', 120.118, 30.306],
  ],
  上城区: [
    ['湖滨', 120.165, 30.256],
    ['钱江新城', 120.212, 30.245],
    ['望江', 120.188, 30.231],
    ['凯旋', 120.19, 30.264],
  ],
  西湖区: [
    ['文教', 120.134, 30.284],
    ['黄龙', 120.129, 30.27],
    ['蒋村', 120.08, 30.29],
    ['之江', 120.088, 30.168],
  ],
  滨江区: [
    ['江南', 120.212, 30.208],
    ['长河', 120.188, 30.189],
    ['西兴', 120.219, 30.186],
  ],
  余杭区: [
    ['未来科技城', 120.018, 30.283],
    ['良渚', 120.046, 30.357],
    ['闲林', 120.002, 30.229],
  ],
  萧山区: [
    ['市北', 120.262, 30.19],
    ['钱江世纪城', 120.249, 30.226],
    ['临江', 120.563, 30.262],
  ],
};

/**
 * Districts of the home city count from 1, those of the second city from 21. The latter have no
 * zones, so code that goes from district to zone must allow for none.
 */
export const districts = table<District>('districtId', () => [
  ...Object.keys(zonesByDistrict).map((districtName, index) => ({ districtId: index + 1, cityId: homeCity, districtName })),
  ...['海曙区', '江北区', '鄞州区'].map((districtName, index) => ({ districtId: index + 21, cityId: 330200, districtName })),
]);

/**
 * Numbers run on across districts, so a zoneId is unique without its district.
 */
export const zones = table<Zone>('zoneId', () =>
  Object.entries(zonesByDistrict)
    .flatMap(([districtName, list]) => list.map(([zoneName, longitude, latitude]) => ({ zoneName, districtName, longitude, latitude })))
    .map((zone, index) => ({ zoneId: index + 1, ...zone })),
);
