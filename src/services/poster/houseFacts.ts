/*
 * Condenses a listing's record into the values that a poster prints, with "-" for an unknown
 * struct or floor.
 */
import type { House } from '@/services/house/record';
import { structOf } from '@/services/house/struct';
import { knownByPlace } from '@/services/share/listingCards';

/** What a poster tells of a listing's record. */
export function houseFacts(house: House) {
  const { sectionGuide, guidePrice, guideUnitPrice, bizType, area, district = '', zone = '' } = house;
  // With a sectionGuide the guide prices replace the listing's own: a guidePrice of 0 and a
  // guideUnitPrice of 9800 give 9800 元/平.
  const { price, priceUnit } = sectionGuide ? { price: guidePrice || guideUnitPrice, priceUnit: guidePrice ? '万' : '元/平' } : house;
  const section = house.section || (knownByPlace.includes(house.houseType) ? `${district}-${zone}` : '');
  return { house, bizType, section, sectionGuide, price, priceUnit, area, struct: structOf(house) || '-', floor: house.floorStr || '-' };
}
