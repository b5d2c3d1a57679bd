/*
 * Builds the filter menus of the ranking page and turns the chosen values into the fields of a
 * request. `placeOf` gives the opening place in the form of `zoneData`, `menusFor` describes the
 * menus with their current headings, and `fieldsOf` reads the same values back. New houses differ
 * throughout: their place is a city and a district, and they filter by area and type instead of
 * price.
 */
import { createFastSelectArea } from '@/components/b-house-filter/areas';
import { boundsOf } from '@/components/b-house-filter/kinds';
import { structs, useOptions } from '@/components/b-new-house-filter/fields';
import { openRange, type FilterMenu, type FilterOption, type Range } from '@/composables/filter';
import type { Choice } from '@/modules/houseList';
import type { RankFields } from '@/services/rankHouse/api';
import { rangeText } from '@/utils/rangeText';
import type { OpeningCondition } from '../events';

interface RankValues {
  /** At most one pair: a district and a zone, or for new houses a city and a district. */
  zoneData: [parent: Choice, child: Choice][];
  priceData: Range;
  areaData: string[];
  struct: string[];
  typeData: string[];
}

export const defaultValues = (): RankValues => ({ zoneData: [], priceData: openRange(), areaData: [], struct: [], typeData: [] });

/**
 * Stands for a whole district. `fieldsOf` recognises it by its value and sends null for the zone.
 */
const whole: Choice = { name: '全部', value: '-1' };

/**
 * Without a district there is no pair, even if a city is given. A `cityId` selects the form for
 * new houses; otherwise a district without a zone is paired with `whole`.
 */
export function placeOf({ district, zone, districtId, cityId, cityName = '' }: Partial<OpeningCondition>): RankValues['zoneData'] {
  if (!district) return [];
  const named = (name: string, value: string | number = name) => ({ name, value: String(value) });
  return [cityId ? [named(cityName, cityId), named(district, districtId)] : [named(district), zone ? named(zone) : whole]];
}

/** The nine bounds (in 万) between the ten price bands, for each group of cities. */
const tiers: [cities: RegExp, bounds: number[]][] = [
  [/北京|上海|广州|深圳/, [200, 300, 400, 500, 600, 800, 1000, 1500, 2000]],
  [/杭州|南京|苏州|宁波|厦门|天津|成都|武汉|合肥/, [100, 150, 200, 300, 400, 500, 600, 800, 1000]],
  [/^/, [40, 60, 80, 100, 120, 150, 200, 300, 500]],
];

function priceList(cityName: string): FilterOption[] {
  // The last pattern matches every name, even an empty one, so a tier is always found. It must
  // stay last, or it would hide the tiers after it.
  const bounds = tiers.find(([cities]) => cities.test(cityName))![1];
  // The empty string opens the first band and the missing tenth bound closes the last. With the
  // lowest tier the values run "-40", "40-60" and so on up to "500-".
  return ['', ...bounds].map((begin, position) => {
    const end = bounds[position] ?? '';
    return { name: rangeText(begin, end, '万'), value: `${begin}-${end}` };
  });
}

const areaList = createFastSelectArea([]);

/**
 * A chosen band wins over typed bounds. "40-60" gives "40" and "60", while "-40" gives an empty
 * begin, which `fieldsOf` sends as null.
 */
const priceBounds = ({ begin, end, chosen: [band] }: Range) => band?.split('-') ?? [begin, end];

export function menusFor(values: RankValues, isNew: boolean, cityName: string): FilterMenu<keyof RankValues>[] {
  const chips = (name: string, field: 'areaData' | 'struct' | 'typeData', options: FilterOption[]) => ({
    name,
    fields: [{ name: field, title: name, options }],
    heading: options.flatMap((option) => (values[field].includes(option.value) ? option.name : [])).join(),
  });
  const [begin, end] = priceBounds(values.priceData);
  const place = { name: '区域', fields: [{ name: 'zoneData' as const }], heading: values.zoneData[0]?.map(({ name }) => name).join('-') };
  const rooms = chips('户型', 'struct', structs);
  if (isNew) return [place, chips('面积', 'areaData', areaList), rooms, chips('类型', 'typeData', useOptions)];
  const price: FilterMenu<'priceData'> = {
    name: '价格',
    heading: rangeText(begin, end, '万'),
    fields: [
      {
        name: 'priceData',
        title: '自定义价格',
        options: priceList(cityName),
        bounds: ['最低总价', '最高总价'],
      },
    ],
  };
  return [place, price, rooms];
}

/**
 * The parent is the city for new houses and the district otherwise, so the child is sent as
 * `district` or as `zone`.
 */
export function fieldsOf({ zoneData, priceData, areaData, struct, typeData }: RankValues, isNew: boolean): RankFields {
  const [parent, child] = zoneData[0] ?? [];
  const inner = child && child.value !== whole.value ? child.name : null;
  const rooms = struct.join() || null;
  if (isNew) {
    const areaRanges = areaData.map(boundsOf).map(({ areaBegin, areaEnd }) => ({ begin: areaBegin, end: areaEnd }));
    return { rooms, houseTypeRanges: typeData, areaRanges, cityId: parent?.value ?? null, cityName: parent?.name ?? null, district: inner };
  }
  const [begin, end] = priceBounds(priceData);
  return { rooms, priceBegin: begin || null, priceEnd: end || null, district: parent?.name ?? null, zone: inner };
}
