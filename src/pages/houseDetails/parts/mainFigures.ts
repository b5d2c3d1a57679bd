/*
 * Gives the main figures of a listing, each a text with a second text below. `columns` holds three
 * pairs for each known use and business, and `mainFigures` works out both texts of a pair from the
 * listing and the company's settings. A missing value becomes a placeholder instead of removing
 * its column, so a known use has three figures even when the listing is nearly empty.
 */
import type { FieldMap, House } from '@/services/house/record';
import { isEmpty } from '@/utils/emptiness';
import { priceUnit } from '@/services/house/priceUnit';
import type { HouseFieldName } from '@/services/house/fields';

interface MainFigure {
  label: string;
  sub: string;
}

/** `isOn`: the company uses the field. */
type Text = string | ((house: House, isOn: (field: string) => boolean) => string);

/**
 * A field that is switched off, missing or 0 gives `missing` as it stands, so a placeholder that
 * needs the unit must include it, as "-㎡" does.
 */
const withUnit =
  (field: HouseFieldName, unit: string, missing: string): Text =>
  (house, isOn) =>
    isOn(field) && house[field] ? `${house[field]}${unit}` : missing;

/**
 * Floor 5 of 18 gives "5/18层", floor 5 alone "5层", and a total of 18 alone "共18层".
 */
const floor: Text = (house, isOn) => {
  // A field that is switched off becomes false here and is then treated like one without a value.
  const [at, total] = (['floor', 'totalFloor'] as const).map((field) => isOn(field) && house[field]);
  if (at) return total ? `${at}/${total}层` : `${at}层`;
  return total ? `共${total}层` : '暂无楼层';
};

/**
 * Room and hall are shown whatever the settings say; toilet and balcony only if the company uses
 * them. Three rooms, no hall and a toilet count of 0 give "3室-0卫".
 */
const rooms: Text = (house, isOn) => {
  // Uses `isEmpty`, unlike `withUnit`, so that a count of 0 is shown as a number and not taken for
  // missing.
  const count = (field: HouseFieldName, unit: string, missing = '') => (isEmpty(house[field]) ? missing : `${house[field]}${unit}`);
  const ifOn = (field: HouseFieldName, unit: string) => (isOn(field) ? count(field, unit) : '');
  return count('room', '室') + count('hall', '厅', '-') + ifOn('toilet', '卫') + ifOn('balcony', '阳');
};

const towards = withUnit('towards', '', '暂无朝向');
const area = withUnit('area', '㎡', '-㎡');
const decoration = withUnit('decoration', '', '-');
const height = withUnit('height', 'm', '-');
const totalFloor = withUnit('totalFloor', '层', '暂无楼层');
const span = withUnit('spanLength', 'm', '-m');
const subType = withUnit('houseSubType', '', '暂无');
const cars = withUnit('containCar', '', '-');

/**
 * Does not ask the company's settings. A price of 0 shows as "-" with the unit kept, such as "-万"
 * for a home for sale.
 */
const price: Text = (house) => `${house.price || '-'}${priceUnit(house)}`;
const unitPrice: Text = ({ unitPrice: each }) => `${each || '-'}元/平`;
const paymode: Text = ({ paymode: mode }) => mode || '-';

/**
 * Either part may be a fixed text, such as "停车数量", or a function of the listing.
 */
type Columns = [figure: Text, caption: Text][];

/**
 * Takes the middle column from outside, because homes put their rooms below the area, offices and
 * shops the decoration, and rented warehouses the span.
 */
const byPlace = (size: Columns[number], caption: Text): Columns => [[floor, towards], size, [price, caption]];
/**
 * For factories, and for warehouses that are for sale: the height takes the first place, with the
 * number of floors below it.
 */
const byHeight = (caption: Text): Columns => [
  [height, totalFloor],
  [area, span],
  [price, caption],
];
const parking = (caption: Text): Columns => [
  [cars, '停车数量'],
  [area, subType],
  [price, caption],
];

/** Three figures for each use and business. */
const columns: Record<string, Columns | undefined> = {
  住宅_sell: byPlace([area, rooms], unitPrice),
  住宅_rent: byPlace([area, rooms], paymode),
  别墅_sell: byPlace([area, rooms], unitPrice),
  别墅_rent: byPlace([area, rooms], paymode),
  写字楼_sell: byPlace([area, decoration], unitPrice),
  写字楼_rent: byPlace([area, decoration], paymode),
  商铺_sell: byPlace([area, decoration], unitPrice),
  商铺_rent: byPlace([area, decoration], paymode),
  厂房_sell: byHeight(unitPrice),
  厂房_rent: byHeight(paymode),
  仓库_sell: byHeight(unitPrice),
  仓库_rent: byPlace([area, span], paymode),
  车位_sell: parking(unitPrice),
  车位_rent: parking(paymode),
  土地_sell: [
    [withUnit('transmode', '', '-'), withUnit('transyear', '年', '-')],
    [area, subType],
    [price, unitPrice],
  ],
  土地_rent: [
    [paymode, '付款方式'],
    [area, '面积'],
    [price, '租金'],
  ],
};

/**
 * A use and business without an entry in `columns` gives an empty list, not placeholders.
 */
export function mainFigures(house: House, fieldMap: FieldMap): MainFigure[] {
  const isOn = (field: string) => !!fieldMap[field]?.enabled;
  const text = (figure: Text) => (typeof figure === 'string' ? figure : figure(house, isOn));
  return (columns[`${house.houseType}_${house.bizType}`] ?? []).map(([figure, caption]) => ({ label: text(figure), sub: text(caption) }));
}
