/*
 * Maps a customer's wishes onto the filter's own value shapes, so that a caller can lay the result
 * over the defaults. Comma lists become arrays, districts become places and bounds become strings.
 * Fields that are not returned, such as status or order, are left to the caller.
 */
import type { MatchCondition } from '@/modules/houseList';
import { openRange } from '@/composables/filter';
import { custRooms } from '@/services/cust/record';
import { commaList } from '@/utils/lists';
import type { HouseValues } from './fields';

/**
 * Unlike `amount`, this keeps a bound of 0 as "0"; only null and undefined turn into ''.
 */
const text = (value: unknown) => String(value ?? '');
/**
 * The outer `Number` drops trailing zeros: "120.50" becomes "120.50" by `toFixed`, then "120.5".
 * Zero, null and non-numeric input give '', meaning no bound.
 */
const amount = (value: unknown) => (Number(value) ? String(Number(Number(value).toFixed(2))) : '');

/** A customer's "6" means more than five rooms; a listing's filter counts further. */
const roomsFor = (wanted?: string) =>
  commaList(wanted)
    .filter((room) => custRooms.includes(room))
    .flatMap((room) => (room === '6' ? ['6', '7', '8', '8+'] : room));

/** What a customer looks for, as the values of the filter. */
export const matchValues = (condition: MatchCondition): Partial<HouseValues> => ({
  zones: (condition.district ?? []).flatMap(({ district: districtName, zoneList = [] }) =>
    zoneList.length ? zoneList.map((zoneName) => ({ name: zoneName, zoneName, districtName })) : [{ name: '全部', districtName }],
  ),
  rooms: { roomRanges: roomsFor(condition.room), hallRanges: [], toiletRanges: [], balconyRanges: [] },
  area: { ...openRange(), begin: text(condition.areaBegin), end: text(condition.areaEnd) },
  floor: { ...openRange(), begin: text(condition.floorBegin), end: text(condition.floorEnd) },
  price: {
    ...openRange(condition.bizType === 'rent' ? condition.priceUnit || '元/月' : undefined),
    begin: amount(condition.priceBegin),
    end: amount(condition.priceEnd),
  },
  decoration: commaList(condition.decoration),
});
