/*
 * Prepares houses and new-home projects for customers. For sharing, listingSubject and
 * projectSubject find the record, gather its photos and word its facts; presented then adds the
 * portal link, which carries the sharer's id, and the facts common to both kinds. For batches,
 * shownHouse goes another way and returns a fuller record for one entry.
 */
import { must } from '../../frame/endpoints';
import { houseOf } from '../house/changes';
import { houses, type House } from '../house/houses';
import { imagesOf } from '../house/images';
import { rowFor } from '../house/rows';
import { newHouses, type NewHouse } from '../newHouse/newHouses';
import type { Staff } from '../staff/staff';
import type { BatchEntry } from './batches';
import { portalPage } from './links';

/** A listing or a project as it is presented to customers. */
export interface Subject {
  houseId: number;
  bizType: 'sell' | 'rent' | 'new';
  photos: string[];
  /** Its page on the portal. */
  url: string;
  /** The values for the marks of a text template. */
  facts: Record<Keyword, string>;
}

/**
 * This list yields both the Keyword type and the keys of facts, so a word added here appears in
 * every subject, empty until somebody fills it.
 */
export const keywords = ['小区', '区域', '户型', '面积', '价格', '单价', '朝向', '装修', '卖点', '经纪人', '电话'] as const;
export type Keyword = (typeof keywords)[number];

/**
 * Leaves out empty and missing parts, so a house without a zone shows its district with no stray
 * mark.
 */
const joined = (mark: string, ...parts: (string | number | undefined)[]) => parts.filter(Boolean).join(mark);

/**
 * A project without a company of its own is open to the users of every company.
 */
export const projectOf = (user: Staff, houseId: unknown): NewHouse =>
  must(
    newHouses.first((project) => project.houseId === Number(houseId) && (project.corpId ?? user.corpId) === user.corpId),
    '楼盘不存在',
  );

/**
 * The project's own picture comes first, followed by three whose paths use its id, such as
 * "garden/12.jpg" for project 12. Without a picture of its own it has none at all.
 */
export const projectPhotos = ({ img, houseId }: NewHouse) =>
  img ? [img, ...['garden', 'living', 'bedroom'].map((kind) => `/files/photo/${kind}/${houseId}.jpg`)] : [];

/**
 * Every keyword first gets the caller's value or an empty text, so a template never meets
 * undefined. The six common facts come afterwards and override the caller's. Selling points "a,b"
 * become "a、b", and with none the text is "随时可看".
 */
const presented = (
  user: Staff,
  own: House | NewHouse,
  bizType: Subject['bizType'],
  photos: string[],
  facts: Partial<Subject['facts']>,
): Subject => ({
  houseId: own.houseId,
  bizType,
  photos,
  url: portalPage(user, '/houseDetail', { houseId: own.houseId, bizType }),
  facts: {
    ...(Object.fromEntries(keywords.map((keyword) => [keyword, facts[keyword] ?? ''])) as Subject['facts']),
    小区: own.section || own.address,
    区域: joined('·', own.district, own.zone),
    单价: own.unitPrice ? `${own.unitPrice}元/㎡` : '',
    卖点: own.sellPoint?.replaceAll(',', '、') || '随时可看',
    经纪人: user.userName,
    电话: user.tel,
  },
});

/**
 * Sealed houses are refused here, before any fact is read.
 */
export function listingSubject(user: Staff, houseId: unknown) {
  const house = houseOf(user, houseId);
  must(!house.seal, '该房源未上架，暂时不能分享');
  // Asking for one kind at a time fixes the order of the photos: kind 1, then 4, then 3.
  const photos = ['1', '4', '3'].flatMap((kind) => imagesOf(house, [kind])).map(({ url }) => url);
  // Three rooms without a known hall read "3室0厅". A house without rooms shows its type instead.
  return presented(user, house, house.bizType, photos, {
    户型: house.room ? `${house.room}室${house.hall ?? 0}厅` : house.houseType,
    面积: `${house.area}㎡`,
    价格: `${house.price}${house.priceUnit}`,
    朝向: house.towards,
    装修: house.decoration,
  });
}

/**
 * A layout of "2,3" becomes "2/3室", and areas of 89 and 120 become "89-120㎡". Projects pass no
 * direction or decoration, so those two facts stay empty.
 */
export function projectSubject(user: Staff, houseId: unknown) {
  const project = projectOf(user, houseId);
  return presented(user, project, 'new', projectPhotos(project), {
    户型: project.layout ? `${project.layout.replaceAll(',', '/')}室` : project.houseType,
    面积: `${project.minArea}-${project.maxArea}㎡`,
    价格: `${project.totalPrice}万起`,
  });
}

/** A project in a batch. Its prices include their units. */
const shownProject = (project: NewHouse) => ({
  houseId: project.houseId,
  bizType: 'new',
  houseType: '新房',
  section: project.section,
  district: project.district,
  zone: project.zone,
  minArea: project.minArea,
  maxArea: project.maxArea,
  price: project.totalPrice,
  priceUnit: '万/套',
  unitPrice: `${project.unitPrice}元/㎡`,
  img: project.img,
  houseImg: project.img,
  status: project.status,
  sectionType: project.houseType,
  sellPoint: project.sellPoint,
  vrStatus: project.vrStatus,
  videoStatus: project.videoStatus,
});

/** The record of an entry in a batch. Nothing if it was deleted. */
export function shownHouse(user: Staff, { bizType, houseId }: BatchEntry) {
  // The kind decides which table the id belongs to, so it must be tested before the lookup.
  if (bizType === 1) {
    const project = newHouses.get(houseId);
    return project && shownProject(project);
  }
  // Status and seal aren't tested here; isShowable in batches.ts does that. The fields after
  // rowFor are added to its row and win over any of the same name.
  const house = houses.get(houseId);
  return (
    house && {
      ...rowFor(user, house),
      period: house.period,
      uniq: house.uniq,
      title: house.portalTitle,
      districtName: house.district,
      imgUrl: house.houseImg,
      topHouse: house.top ? '1' : '0',
    }
  );
}
