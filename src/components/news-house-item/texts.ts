import { commaList } from '@/utils/lists';
import type { Tag } from '@/utils/tags';

type Value = string | number | null;

/** A new-house project as the list endpoints answer it. */
export interface NewHouse {
  houseId?: number | string;
  img?: string | null;
  vrStatus?: unknown;
  videoStatus?: unknown;
  section?: string | null;
  top?: number | boolean | null;
  /** 0 is a project of the system's own catalogue. */
  dataType?: number;
  sellPoint?: string | null;
  houseType?: string | null;
  cityName?: string | null;
  district?: string | null;
  zone?: string | null;
  unitPrice?: Value;
  totalPrice?: Value;
  /** In a batch of shared houses the price may contain its unit ("30000元/㎡"), or be a number such as 320 with the unit "万/套". */
  price?: Value;
  priceUnit?: string | null;
  /** Room counts: "2,3,4+". */
  layout?: string | null;
  minArea?: Value;
  maxArea?: Value;
}

const mostTags = 6;

export function tagsOf({ top, dataType, sellPoint }: NewHouse): Tag[] {
  const marks: Tag[] = [];
  if (top) marks.push({ text: '公司置顶', tone: 'pinned' });
  if (dataType === 0) marks.push({ text: '系统新房', tone: 'accent' });
  const points = commaList(sellPoint);
  const room = mostTags - Number(top ?? 0) - (dataType === 0 ? 1 : 0);
  return [...marks, ...points.slice(0, Math.max(0, room)).map((text) => ({ text }))];
}

export const placeOf = ({ cityName, district, zone }: NewHouse) => [cityName, district, zone].filter(Boolean).join('') || '-';

const isNumber = (value: Value = '') => !Number.isNaN(Number(value));

export const unitPriceOf = ({ unitPrice }: NewHouse) => (isNumber(unitPrice) ? `${unitPrice || '-'}元/m²` : unitPrice);

export const totalPriceOf = ({ totalPrice, price, priceUnit }: NewHouse) =>
  price && !totalPrice ? `${price}${priceUnit ?? ''}` : `${totalPrice || '-'}万元/套`;

/** "2,3,4+" reads 2室/3室/4室以上. */
export const layoutOf = ({ layout }: NewHouse) => (layout ? `${layout.split(',').join('室/')}室`.replace('+室', '室以上') : '-');

export function areaOf({ minArea, maxArea }: NewHouse) {
  const areas = [minArea, maxArea].filter(Boolean);
  return areas.length ? `${areas.join('-')}m²` : '-';
}
