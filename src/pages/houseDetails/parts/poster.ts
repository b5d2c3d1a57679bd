import type { Poster } from '@/components/b-house-poster/poster';
import type { HouseDetail } from './houseDetail';

const counts = [
  ['room', '室'],
  ['hall', '厅'],
  ['toilet', '卫'],
  ['balcony', '阳'],
] as const;

/** What the poster of the photos just added tells. */
export function posterOf({ house, currentUser, updateImgs }: HouseDetail, qrCode: string): Poster {
  const { sectionGuide: guide, guidePrice, guideUnitPrice, section, area, desc, bizType } = house;
  const struct = counts.map(([field, unit]) => (house[field] ? `${house[field]}${unit}` : ''));
  const { price, priceUnit } = guide ? { price: guidePrice || guideUnitPrice, priceUnit: guidePrice ? '万/元' : '元/平' } : house;
  const { userName: name, tel } = currentUser;
  return { bizType, section, guide, price, priceUnit, struct: struct.join(''), area, desc, name, tel, qrCode, tempImages: updateImgs };
}
