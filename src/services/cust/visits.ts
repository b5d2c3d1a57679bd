import type { Id } from '@/utils/api';
import { fileUrl } from '@/utils/config';
import { having } from '@/utils/lists';
import { listCrop } from '@/utils/pictures';
import type { ApiReply } from '@/utils/request';

/** What a visitor of the portal looked at, or a listing that they follow. An empty field may come as the text "null". */
export interface Visit {
  /** 1 a listing, 2 a new-house project, 3 an article, 5 a data package; others are other content. */
  type?: number;
  from?: number;
  shareUserName?: string;
  title?: string;
  sectionName?: string;
  createTime?: string;
  network?: string;
  /** The model of the visitor's phone. */
  phone?: string;
  cover?: string;
  houseImg?: string;
  price?: number | string;
  priceUnit?: string;
  area?: number | string;
  content?: string;
  houseId?: Id;
  bizType?: string;
  houseType?: string;
  bizId?: Id;
  avatar?: string;
}

export interface VisitPage {
  current?: number;
  pages?: number;
  records?: Visit[];
}

/** The page stands in `data` or beside it. */
export type VisitReply = ApiReply<VisitPage> & { page?: VisitPage };

export const visitsOf = ({ data, page }: VisitReply) => data?.records ?? page?.records;

export interface VisitAnalysis {
  /** What the visitor seems to want. */
  tagList?: string[];
  details?: ({ type: string; data?: { name?: string; value?: number | string }[] } | null)[];
}

export const noHousePicture = '/static/default/default-message-house.png';

const sources: Record<number, string | undefined> = {
  1: '小程序官网',
  2: 'Corvelle',
  3: '手机官网',
  4: '网页链接',
  6: '百度小程序',
  7: '抖音小程序',
};

/** The record without the fields that came as "null". */
export const knownOf = (visit: Visit): Visit => Object.fromEntries(Object.entries(visit).filter(([, value]) => value !== 'null'));

/** What an `access-item` shows and opens. */
export type VisitCard = Pick<Visit, 'houseId' | 'bizType' | 'houseType' | 'type' | 'bizId' | 'avatar' | 'houseImg'> &
  Partial<Record<'name' | 'section' | 'price' | 'area' | 'tel' | 'date', string>>;

/** What the cards of all visits have in common. */
export function visitCard(visit: Visit): VisitCard {
  const { network, phone, createTime, houseId, bizType, houseType, type, bizId, avatar, price, priceUnit, area, houseImg } = knownOf(visit);
  return {
    houseId,
    bizType,
    houseType,
    type,
    bizId,
    avatar,
    houseImg,
    price: `${price || '-'}${priceUnit || ' '}`,
    area: area ? `${area}m²` : '',
    tel: `${network || '-'}   ${phone || '-'}`,
    date: createTime ?? '',
  };
}

/** A row of the browse track. */
export function trackCard(visit: Visit): VisitCard {
  const { type = 0, from = 0, shareUserName, title, sectionName, cover, content } = knownOf(visit);
  const card = { ...visitCard(visit), name: `${shareUserName || '-'}分享的${sources[from] ?? ''}`, section: title || sectionName || '-' };
  const houseImg = cover || fileUrl('erp/app/static/batch-house-default-img.jpg');
  if (type === 1 || type === 2) return { ...card, houseImg };
  return type === 5 ? { ...card, houseImg, price: '资料包', area: '' } : { ...card, price: content, area: '' };
}

/** A row of the listings that a visitor follows. */
export function followedCard(visit: Visit): VisitCard {
  const card = visitCard(visit);
  return { ...card, houseImg: card.houseImg || noHousePicture, section: visit.sectionName || '-', area: card.area || '-' };
}

/** A visit among the entries of the log. */
export function loggedVisitCard(visit: Visit): VisitCard {
  const { sectionName, title, cover } = knownOf(visit);
  const houseImg = cover || listCrop(fileUrl('erp/app/default_house_img2x.png'));
  return { ...followedCard(visit), houseImg, section: sectionName || title || '-' };
}

/** The items of one statistic, in whole numbers. */
export const pointsOf = (analysis: VisitAnalysis | undefined, type: string) =>
  having(analysis?.details?.find((detail) => detail?.type === type && detail.data?.length)?.data, 'name').map(({ name, value }) => ({
    name,
    value: parseInt(String(value)) || 0,
  }));
