/*
 * Turns the entries of a batch into poster tiles whose texts are ready to show. `tilesOf` drops
 * entries without a house, formats the others with `tileOf` and then cuts the list to the places
 * available.
 */
import { structOf } from '@/services/house/struct';
import type { BatchEntry } from '@/services/share/houseBatchShare';
import { priceUnitOf, type ShownHouse } from '@/services/share/listingCards';
import { fileUrl } from '@/utils/config';
import { processed } from '@/utils/pictures';

const most = 9;

/**
 * With `isNew`, the size is a range of areas and the price is shown even beside a guide price;
 * otherwise a guide price replaces it.
 */
function tileOf(house: ShownHouse, isNew: boolean) {
  const { district, section = '', minArea, maxArea, area, price = '', guide, guidePrice, guideUnitPrice, guideUnit = '' } = house;
  const name = isNew && district ? `${district} · ${section}` : section;
  return {
    picture: processed(house.houseImg || house.img || fileUrl('erp/app/default_house_img2x.png'), 'image/resize,m_fill,h_160,w_200'),
    name: name.length > 12 ? `${name.slice(0, 12)}...` : name,
    size: isNew ? `${[minArea, maxArea].filter(Boolean).join('-') || '-'}m²` : `${structOf(house) || '-'}/${area ? `${area}m²` : '-'}`,
    price: isNew || !guide ? `${price}${priceUnitOf(house)}` : '',
    guidePrice: guide ? `参考价：${guidePrice || guideUnitPrice || '-'}${guideUnit}` : '',
  };
}

/** The tiles of a shop-window poster. If there are too many, the last place shows how many `more` there are. */
export function tilesOf(entries: BatchEntry[]) {
  const all = entries.flatMap(({ house, bizType }) => (house ? tileOf(house, bizType === 1) : []));
  // Ten listings give eight tiles and `more` 2, so `more` is 0 or at least 2.
  const tiles = all.length > most ? all.slice(0, most - 1) : all;
  return { tiles, more: all.length - tiles.length };
}
