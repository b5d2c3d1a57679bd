/*
 * Turns customers, houses and new houses into what a card shows of them. `kinds` has the same four
 * entries for each: words for a deleted record, a title, a summary and the page that a tap opens.
 * The summaries gather parts, and a helper leaves its part out by returning an empty text.
 */
import { open } from '@/app/stack';

type Value = string | number | null;

export interface CustRecord {
  custId?: number | string;
  custName?: string | null;
  bizType?: string;
  level?: string | null;
}

export interface HouseRecord {
  houseId?: number | string;
  bizType?: string;
  houseType?: string;
  title?: string | null;
  room?: Value;
  hall?: Value;
  toilet?: Value;
  area?: Value;
  floor?: Value;
  totalFloor?: Value;
  price?: Value;
  priceUnit?: string | null;
}

export interface NewHouseRecord {
  houseId?: number | string;
  section?: string | null;
  status?: string | null;
  totalPrice?: Value;
  price?: Value;
  priceUnit?: string | null;
}

/**
 * Empty parts go together with their separators, so no dot is left hanging.
 */
const join = (...parts: unknown[]) => parts.filter(Boolean).join(' · ');
/**
 * `Number` also catches the text "0", which is truthy by itself. A flat with hall 0 thus reads
 * "3室1卫".
 */
const count = (value: Value | undefined, unit: string) => (Number(value) ? `${value}${unit}` : '');

export function floorText({ floor, totalFloor }: HouseRecord) {
  if (floor && totalFloor) return `${floor}/${totalFloor}层`;
  if (totalFloor) return `共${totalFloor}层`;
  return floor ? `第${floor}层` : '';
}

/**
 * A total price goes before the plain one. The result is never empty, so the summary has an ending
 * even without a price.
 */
function newHousePrice({ totalPrice, price, priceUnit }: NewHouseRecord) {
  if (totalPrice) return `${totalPrice}万元/套`;
  return price ? `${price}${priceUnit ?? ''}` : '暂无价格';
}

/** How a card shows each kind of record, and what a tap on it opens. */
export const kinds = {
  cust: {
    gone: '客源已删除',
    title: ({ custName }: CustRecord) => custName,
    // Everything but "buy" is told as a search for a rent, a missing type included.
    summary: ({ bizType, level }: CustRecord) => join(bizType === 'buy' ? '求购' : '求租', level || '-'),
    open: ({ custId }: CustRecord) => open('/pages/custDetails/index', { custId }),
  },
  house: {
    gone: '房源已删除',
    title: ({ title }: HouseRecord) => title,
    // The rooms are added up without a separator to count as one part. A price without its own
    // unit is in 元/月 for a rent and in 万 otherwise, also when the type is missing.
    summary: (house: HouseRecord) =>
      join(
        count(house.room, '室') + count(house.hall, '厅') + count(house.toilet, '卫'),
        house.area && `${house.area}㎡`,
        floorText(house),
        house.price && `${house.price}${house.priceUnit || (house.bizType === 'rent' ? '元/月' : '万')}`,
      ),
    open: ({ bizType, houseType, houseId }: HouseRecord) => open('/pages/houseDetails/index', { bizType, houseType, houseId }),
  },
  newHouse: {
    gone: '房源已删除',
    title: ({ section }: NewHouseRecord) => section,
    summary: (house: NewHouseRecord) => join('新房', house.status, newHousePrice(house)),
    open: ({ houseId }: NewHouseRecord) => open('/pages/newHouseDetails/index', { houseId }),
  },
};
