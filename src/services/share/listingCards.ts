/*
 * Turns raw house records into the one card shape that lists draw, so that the drawing needs no
 * knowledge of listings and projects. One path serves batches and rankings: it picks a listing or
 * a project builder, both of which return the same intermediate texts, and then adds the guide
 * price, the notes and the tag colours. The other path serves articles and builds its card
 * directly, with its own rules for titles, pictures and rooms. Nothing here keeps state. Zero and
 * empty values mostly count as missing and are dropped, dashed or replaced by a fallback.
 */
import { structOf } from '@/services/house/struct';
import { fileUrl } from '@/utils/config';
import { listCrop } from '@/utils/pictures';
import type { Tag } from '@/utils/tags';
import { withUnit } from '@/utils/withUnit';

type Figure = number | string;

/** A listing or project as customers are shown it. */
export interface ShownHouse {
  houseId: number;
  /** "sell" or "rent"; anything else is a project. */
  bizType?: string;
  houseType?: string;
  title?: string;
  section?: string;
  district?: string;
  districtName?: string;
  zone?: string;
  room?: number;
  hall?: number;
  toilet?: number;
  balcony?: number;
  towards?: string;
  area?: number;
  minArea?: number;
  maxArea?: number;
  price?: number;
  priceUnit?: string;
  /**
   * Read for projects and for houses under articles. For a listing, `portalCard` works the figure
   * out from price and area instead.
   */
  unitPrice?: Figure;
  totalPrice?: number;
  /** The price is a reference price. */
  guide?: boolean;
  /**
   * In 万. In `portalCard` it takes the place of `price`.
   */
  guidePrice?: number;
  /**
   * In yuan per square metre; used only when `guidePrice` is set too.
   */
  guideUnitPrice?: number;
  guideUnit?: string;
  houseImg?: string;
  /**
   * The fallback of `recommendedCard` when `houseImg` is empty; `portalCard` falls back to
   * `imgUrl` instead.
   */
  img?: string;
  imgUrl?: string;
  /**
   * Also sets the colour of the card's tags, see `statusTones`.
   */
  status?: string;
  /** The kinds of a project, joined by commas. */
  sectionType?: string;
  vrStatus?: number;
  videoStatus?: number;
  /** "1": a must-see. */
  topHouse?: string;
  isNew?: boolean;
  keyStatus?: string;
  period?: string;
  uniq?: string;
  trustType?: string;
  /**
   * Either one text joined by commas or a list whose items are texts or objects; `merits` accepts
   * them all.
   */
  sellPoint?: string | (string | { value?: string })[];
}

/** A house that is recommended under an article; `id` is that of the entry. */
export interface RecommendedHouse extends ShownHouse {
  id: number;
  /**
   * Houses under articles tell this directly, where `portalCard` reads `vrStatus`.
   */
  hasVr?: boolean;
  hasVideo?: boolean;
}

/** The data that `b-listing-card` draws, for any kind of record. */
export interface ListingCard {
  picture: string;
  hasVr: boolean;
  hasVideo: boolean;
  title: string;
  detail: string;
  price: string;
  /** Smaller, after the price. */
  notes: string[];
  tags: Tag[];
}

/**
 * Drops every falsy value, so a 0 disappears as well; don't use it where 0 has to be shown.
 */
const present = <Value>(...values: (Value | '' | 0 | false | undefined)[]) => values.filter((value): value is Value => !!value);
/**
 * A 0 becomes a dash too.
 */
const dash = (value?: Figure) => value || '-';

/**
 * Without a unit of its own, a sale is in 万 and anything else in 元/月.
 */
export const priceUnitOf = ({ priceUnit, bizType }: ShownHouse) => priceUnit || (bizType === 'sell' ? '万' : '元/月');

/**
 * The record's own picture wins. Otherwise a stock picture is chosen by use: homes share the 二手房
 * one, and `usual` serves only for a use that is in neither list.
 */
function portalPicture({ houseImg, imgUrl, houseType = '' }: ShownHouse, usual: string) {
  const own = ['商铺', '写字楼', '厂房', '仓库', '车位', '土地', '新房'].includes(houseType) && houseType;
  const kind = own || (['住宅', '别墅', '二手房'].includes(houseType) ? '二手房' : usual);
  return houseImg || imgUrl || fileUrl(`erp-publish/portal/houseList/${kind}.jpg`);
}

function merits({ isNew, keyStatus, period, uniq, trustType, sellPoint = [], imgUrl, bizType }: ShownHouse) {
  // Splitting an empty string gives one empty item, which `present` removes below.
  const points =
    typeof sellPoint === 'string' ? sellPoint.split(',') : sellPoint.map((point) => (typeof point === 'string' ? point : point.value));
  const own = present<string>(
    isNew && '新上房源',
    keyStatus === '有' && '随时看房',
    period === '满两年' && '满两年',
    period === '满五年' && uniq === '是' && '满五唯一',
    trustType?.includes('独家') && '独家委托',
    ...points,
  );
  // The set drops a selling point that repeats one of the fixed labels and keeps the first place
  // of each. With no merit at all there is still one tag, so a listing's card never lacks one.
  return own.length ? [...new Set(own)] : [imgUrl ? '有图片' : bizType === 'rent' ? '出租中' : '出售中'];
}

function unitPriceOf({ bizType, area, price, priceUnit, guidePrice, guideUnitPrice }: ShownHouse, inWholeYuan: boolean) {
  // A rent has no price per square metre, and without an area there is nothing to divide by.
  if (bizType === 'rent' || !area) return '';
  if (guidePrice && guideUnitPrice) return `${guideUnitPrice}元/㎡`;
  // Counts in fen, the hundredth of a yuan: 1万 is 10,000 yuan or 1,000,000 fen. Rounding removes
  // the floating-point noise of a price with decimals.
  const total = Math.round((price ?? 0) * (priceUnit?.includes('万') ? 1_000_000 : 100));
  // Cuts instead of rounding. The tiny addend keeps a quotient that floating point left just under
  // a whole number from losing a fen. 1,000,000 over 30 gives 33,333, shown as 333.33 or, in whole
  // yuan, 333.
  const fen = Math.floor(total / area + 1e-6);
  return withUnit(inWholeYuan ? Math.floor(fen / 100) : fen / 100, '元/㎡');
}

/**
 * The unit is already part of `price` here, so `unit` stays empty and no second one lands in the
 * notes.
 */
function listingTexts(house: ShownHouse, inWholeYuan: boolean) {
  const { title, section, price, priceUnit = '', districtName, zone, towards } = house;
  const area = withUnit(house.area, '㎡');
  // An office shows its area and place, other uses show rooms, area, orientation and zone. The
  // result is also the last resort for the title.
  const detail =
    house.houseType === '写字楼'
      ? `${dash(area)}  ${dash(present(districtName, zone).join('·'))}`
      : present(structOf({ ...house, balcony: 0 }), area, towards, zone).join('/') || '-';
  const picture = portalPicture(house, '二手房');
  return {
    picture,
    title: title || section || detail,
    detail,
    price: withUnit(price, priceUnit) || '面议',
    unit: '',
    unitPrice: unitPriceOf(house, inWholeYuan),
    marks: merits(house),
  };
}

/**
 * Returns the same keys as `listingTexts`, since `portalCard` treats both results alike. Here the
 * unit is kept apart from the price, so that it is drawn smaller among the notes.
 */
function projectTexts(house: ShownHouse) {
  const { section = '', district, zone, minArea, maxArea, price, priceUnit, unitPrice, status, sectionType = '' } = house;
  // A range needs both ends: with `minArea` 80 alone, the text is 建面 -.
  const size = `建面 ${minArea && maxArea ? `${minArea}-${maxArea}㎡` : '-'}`;
  return {
    picture: portalPicture(house, '新房'),
    title: section,
    detail: present(present(district, zone).join(' | '), size).join('  '),
    price: String(price || ''),
    unit: price ? priceUnit : '',
    unitPrice: String(unitPrice || ''),
    marks: present<string>(status, ...sectionType.split(',')),
  };
}

const statusTones: Record<string, Tag['tone'] | undefined> = { 在售: 'accent', 待售: 'danger' };

/** A listing or project of a batch or a ranking. Rankings show the price per square metre in whole yuan. */
export function portalCard(house: ShownHouse, { inWholeYuan = false } = {}): ListingCard {
  const { bizType, guidePrice, area, status = '' } = house;
  // A missing `bizType` also makes the record a project.
  const isListing = bizType === 'sell' || bizType === 'rent';
  // Takes out what still has to be combined; `texts` keeps the picture, title and detail, which go
  // to the card as they are.
  const { price, unit, unitPrice, marks, ...texts } = isListing ? listingTexts(house, inWholeYuan) : projectTexts(house);
  // The tone follows the status of the house, not the text of the tag: a project 待售 gets all its
  // marks in "danger", its kinds included.
  const tags = marks.map((text): Tag => ({ text, tone: statusTones[status] ?? 'plain' }));
  return {
    ...texts,
    hasVr: !!house.vrStatus,
    hasVideo: !!house.videoStatus,
    price: withUnit(guidePrice, '万') || price,
    notes: present<string>(guidePrice && area ? '(参考价)' : unit, unitPrice),
    tags: house.topHouse === '1' ? [{ text: '必看好房', tone: 'danger' }, ...tags] : tags,
  };
}

/** For these uses, the place is shown instead of the estate's name. */
export const knownByPlace = ['商铺', '土地', '仓库', '厂房'];

/** A listing or project under an article. */
export function recommendedCard(house: RecommendedHouse): ListingCard {
  const { houseType = '', section, district, zone = '', room, hall, area, towards = '', minArea, maxArea } = house;
  // Stricter than in `portalCard`: only "new" is a project here, and a missing `bizType` is
  // treated as a listing.
  const isProject = house.bizType === 'new';
  const picture = house.houseImg || house.img;
  // Only homes tell their rooms. With 3 rooms and no hall this is 3室-厅; for other uses the empty
  // text is dropped from the detail.
  const rooms = ['住宅', '别墅'].includes(houseType) ? `${dash(room)}室${dash(hall)}厅` : '';
  return {
    picture: picture ? listCrop(picture) : fileUrl('erp/app/default_house_img2x.png'),
    hasVr: !!house.hasVr,
    hasVideo: !!house.hasVideo,
    title: !isProject && knownByPlace.includes(houseType) ? `${dash(district)}  ${zone}` : section || '-',
    detail: isProject
      ? `${dash(district)}  ${dash(zone)}  ${present(minArea, maxArea).join('-')}m²`
      : present(rooms, `${dash(area)}m²`, towards).join('  '),
    price: isProject ? withUnit(house.totalPrice, '万元/套') : withUnit(house.price, priceUnitOf(house)),
    notes: present(withUnit(house.unitPrice, '元/m²')),
    tags: [],
  };
}
