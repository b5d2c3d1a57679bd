/*
 * Generates the dictionary of estates from a hand-written list of names per business zone. Each
 * name becomes one row, whose kind sets its uses, price factor and number of buildings, and whose
 * zone sets its price level and rough position. The remaining figures are drawn from one seeded
 * generator. Buildings, rooms and call lists derive from these rows, and the functions at the end
 * look estates up by name, id or part of a name.
 */
import { must } from '../../frame/endpoints';
import { chance } from '../../frame/random';
import { table } from '../../frame/table';
import { zones } from './places';

/** An estate of the dictionary. */
export interface Section {
  sectionId: number;
  sectionName: string;
  /** The property uses found there, joined by commas. */
  sectionType: string;
  district: string;
  zone: string;
  address: string;
  longitude: number;
  latitude: number;
  /**
   * Filled with the same values as longitude and latitude; no conversion takes place.
   */
  gcjLongitude: number;
  gcjLatitude: number;
  /** 元/m² */
  avgPrice: number;
  buildYear: number;
  totalBlock: number;
  totalCell: number;
  totalArea: number;
  greenRate: number;
  plotRate: number;
  carport: number;
  manageFee: number;
  manageTel: string;
  manageCorp: string;
  developer: string;
  remark: string;
  imgUrl: string;
  /** "1" when buildings, units and rooms may only come from the dictionary. */
  blockRule: '0' | '1';
  /** 1 for an estate in the company's special charge. */
  flag: 0 | 1;
}

type Kind = 'homes' | 'villas' | 'offices' | 'works';

/**
 * price multiplies the zone's level. An office in a zone at 56000 starts from 39200, and a draw of
 * 0.5 makes that 39200 * 1.025, rounded to 40200. Other modules search sectionType for words such
 * as 住宅, so its wording decides which rooms are built.
 */
const kinds: Record<Kind, { sectionType: string; price: number; blocks: [number, number]; photo: string }> = {
  homes: { sectionType: '住宅,商铺,车位', price: 1, blocks: [6, 14], photo: 'facade' },
  villas: { sectionType: '别墅,车位', price: 1.5, blocks: [12, 24], photo: 'villa' },
  offices: { sectionType: '写字楼,商铺,车位', price: 0.7, blocks: [1, 3], photo: 'office' },
  works: { sectionType: '厂房,仓库', price: 0.12, blocks: [3, 8], photo: 'factory' },
};

type Span = [least: number, most: number];

/** What one building holds. */
const aVilla: Record<'homes' | 'area' | 'cars', Span> = { homes: [1, 1], area: [300, 460], cars: [2, 3] };
/**
 * Serves offices and works as well as homes; villas alone have their own figures.
 */
const aBlock: typeof aVilla = { homes: [40, 90], area: [5000, 9000], cars: [30, 70] };

/** Estates by business zone; the zone's price level is in 元/m². */
const estates: Record<string, [level: number, names: Partial<Record<Kind, string>>]> = {
  武林: [56000, { homes: '汀澜府 拾光里', offices: '云枢大厦' }],
  大关: [38000, { homes: '松影新村 听橹苑' }],
  桥西: [42000, { homes: '望溪雅苑 桥畔人家', offices: '长桨中心' }],
  申花: [52000, { homes: '栖云里 禾悦名邸' }],
  湖滨: [68000, { homes: '杏庐' }],
  钱江新城: [72000, { homes: '潮汐公馆 江屿天境', offices: '澜塔国际' }],
  望江: [55000, { homes: '帆影里' }],
  凯旋: [48000, { homes: '采棠苑 暮春里' }],
  文教: [60000, { homes: '砚池新村 青藜苑' }],
  黄龙: [61000, { homes: '松月轩', offices: '九曜广场' }],
  蒋村: [50000, { homes: '芦荻水岸', villas: '白鹭洲墅' }],
  之江: [40000, { homes: '云栖半岛', villas: '听松山居' }],
  江南: [54000, { homes: '星澜湾 晴川府', offices: '序章科技园' }],
  长河: [45000, { homes: '长堤春晓 沐阳里' }],
  西兴: [43000, { homes: '渡口花园' }],
  未来科技城: [41000, { homes: '知行雅筑 万物里', offices: '数谷一号' }],
  良渚: [29000, { homes: '陶然里', villas: '玉琮山庄' }],
  闲林: [26000, { homes: '竹里馆', villas: '溪山别院' }],
  市北: [33000, { homes: '北岸新语 橙香苑' }],
  钱江世纪城: [50000, { homes: '棠颂江岸 逐浪府' }],
  临江: [16000, { works: '临江智造园 启航仓储园' }],
};

const roads = ['听潮路', '采荷街', '文澜路', '桂语路', '望山路', '长汀街', '拾翠路', '书台路', '银杏街', '观澜路'];

export const sections = table<Section>('sectionId', () => {
  // Values are drawn in the order in which the code below asks for them, so moving or adding a
  // draw changes the estates that follow.
  const luck = chance(40);
  return zones
    .all()
    .flatMap((zone) => {
      // Every zone must have an entry in estates, or this destructuring throws while the table is
      // built.
      const [level, names] = estates[zone.zoneName]!;
      return Object.entries(names).flatMap(([kind, list]) =>
        list.split(' ').map((sectionName) => ({ zone, level, kind: kind as Kind, sectionName })),
      );
    })
    .map(({ zone, level, kind, sectionName }, index) => {
      const { sectionType, price, blocks, photo } = kinds[kind];
      // Figures for one building, multiplied by totalBlock below so that the totals fit the number
      // of buildings. With one home to a villa, totalCell equals totalBlock.
      const { homes, area, cars } = kind === 'villas' ? aVilla : aBlock;
      const totalBlock = luck.int(...blocks);
      // Scatters estates up to 0.008 degrees either way around the zone's centre, so that those of
      // one zone don't lie on one spot.
      const longitude = Number((zone.longitude + (luck.next() - 0.5) * 0.016).toFixed(6));
      const latitude = Number((zone.latitude + (luck.next() - 0.5) * 0.014).toFixed(6));
      return {
        sectionId: index + 1,
        sectionName,
        sectionType,
        district: zone.districtName,
        zone: zone.zoneName,
        address: `${luck.pick(roads)}${luck.int(8, 680)}号`,
        longitude,
        latitude,
        gcjLongitude: longitude,
        gcjLatitude: latitude,
        avgPrice: Math.round((level * price * (0.85 + luck.next() * 0.35)) / 100) * 100,
        buildYear: luck.int(1998, 2023),
        totalBlock,
        totalCell: totalBlock * luck.int(...homes),
        totalArea: totalBlock * luck.int(...area),
        greenRate: luck.int(25, 45),
        plotRate: Number((1.2 + luck.next() * 2).toFixed(1)),
        carport: totalBlock * luck.int(...cars),
        manageFee: Number((1.5 + luck.next() * 4).toFixed(1)),
        manageTel: `0571-${luck.int(20000000, 89999999)}`,
        manageCorp: luck.pick(['安里物业', '和邻物业', '青檐物业服务']),
        developer: luck.pick(['屿川置地', '禾木地产', '南舟城建']),
        remark: `${sectionName}位于${zone.districtName}${zone.zoneName}，出行方便，周边生活配套齐全。`,
        imgUrl: `/files/photo/${photo}/${index + 1}.jpg`,
        blockRule: index % 5 === 0 ? '1' : '0',
        flag: index % 7 === 0 ? 1 : 0,
      };
    });
});

/**
 * Needs the full name, exactly as written; sectionsLike accepts a part of it.
 */
export const sectionNamed = (sectionName: unknown) => sections.first((section) => section.sectionName === sectionName);

/**
 * For callers that can't go on without the estate: must receives the message to give when the id
 * is unknown.
 */
export const sectionOf = (sectionId: unknown) => must(sections.get(sectionId), '该小区不存在');

/**
 * A missing or blank text becomes an empty string, which every name includes, so all estates are
 * returned.
 */
export const sectionsLike = (text: unknown) => sections.find(({ sectionName }) => sectionName.includes(String(text ?? '').trim()));
