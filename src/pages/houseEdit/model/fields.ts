/*
 * Describes how each listing field is drawn, prompted for and checked, as one table of items. The
 * entries come from a few shared bases and small factories, and often spread one of these to
 * change its kind or prompt, so the order of the properties matters. The layouts pick fields from
 * the table by name and may lay their own changes over an entry.
 */
import type { Choice } from '@/components/b-entry-row/item';
import type { HouseFieldName } from '@/services/house/fields';
import { asChoices } from '@/utils/choices';
import * as checks from './checks';

export interface Item {
  /** The component that draws it. A "part" has no row of its own: it is drawn by the place or by a combined row. */
  kind: 'select' | 'multi' | 'input' | 'date' | 'text' | 'price' | 'area' | 'rooms' | 'floors' | 'lifts' | 'seats' | 'part';
  /** The beginning of the message for an empty required field. Without it the field is never required. */
  ask?: string;
  /**
   * Gets the field's label only when the rule is made, so one check can serve many fields and
   * still word its messages for each.
   */
  check?: checks.Check;
  keypad?: 'digit' | 'number';
  unit?: string;
  /** Replaces the company's options. */
  options?: Choice[];
  /** Of the sheet that edits a long text. */
  title?: string;
}

/**
 * Entries such as `level` and `infoFrom` hold this very object. Vary it by spreading it into a new
 * one; a change in place would reach all of them.
 */
const select: Item = { kind: 'select', ask: '请选择' };
const multi: Item = { kind: 'multi', ask: '请选择' };
const date: Item = { kind: 'date', ask: '请输入' };
export const input: Item = { kind: 'input', ask: '请输入' };
/**
 * The four layout fields share one prompt, whichever of them is empty. `room` spreads this and
 * becomes the combined row, while the others stay parts.
 */
const layoutPart: Item = { kind: 'part', ask: '请选择户型' };

/**
 * Parts keep their own prompt and check although another component draws them, so each value is
 * still judged separately.
 */
const part = (check: checks.Check): Item => ({ kind: 'part', ask: '请输入', check });
/**
 * Spreads `input` before adding to it, so the shared base stays unchanged. If no check is passed,
 * as for `height`, the table sets no limit on the value.
 */
const decimal = (unit?: string, check?: checks.Check): Item => ({ ...input, keypad: 'digit', unit, check });
const whole = (unit?: string, check?: checks.Check): Item => ({ ...input, keypad: 'number', unit, check });
/**
 * Adds the limits for money and areas: at most 99999999 before the point and two decimals after
 * it. `price` passes no unit, because `itemOf` takes that from the layout.
 */
const amount = (unit?: string) => decimal(unit, checks.amount);

/**
 * The values are text, as `valuesOf` puts them into the form. `bodyOf` turns them into booleans
 * only for the names in `yesNoKeys`; `canRegist` is not among them and is sent as "1" or "0".
 */
export const yesNo = (yes: string, no: string): Item => ({
  ...select,
  options: [
    { label: yes, value: '1' },
    { label: no, value: '0' },
  ],
});

/** Every field of the listing form. The company decides on its label and options, and whether it is shown and required. */
export const fields = {
  section: part(checks.longest(50)),
  blockNo: part(checks.longest(50)),
  unitNo: part(checks.longest(10)),
  cell: part(checks.cell),
  district: part(checks.longest(30)),
  zone: part(checks.longest(30)),
  address: part(checks.longest(100)),

  level: select,
  openType: { ...select, options: asChoices(['公盘', '私盘']) },
  sellPoint: multi,
  infoFrom: select,
  situation: select,
  remark: { kind: 'text', ask: '请输入', title: '备注' },
  privateRemark: { kind: 'text', ask: '请输入', title: '隐私备注' },

  price: { ...amount(), kind: 'price' },
  minPrice: amount(),
  buyPrice: amount('万元'),
  paymode: select,
  rentType: select,
  priceDetail: multi,
  priceIncreace: input,
  manageFee: amount('元/平'),
  transferFee: decimal('元'),
  expectRevenue: decimal('元/月'),
  freeTerm: { ...whole('天'), ask: '请选择' },
  minRentTerm: select,
  rentalExpiryTime: date,
  checkInTime: date,
  canInvoice: yesNo('可以', '不可以'),

  room: { ...layoutPart, kind: 'rooms' },
  hall: layoutPart,
  toilet: layoutPart,
  balcony: layoutPart,
  floor: { ...part(checks.floor), kind: 'floors' },
  totalFloor: part(checks.totalFloor),
  ti: { ...part(checks.upTo(10)), kind: 'lifts' },
  hu: part(checks.upTo(100)),
  houseSubType: select,
  towards: select,
  decoration: select,
  fitment: multi,
  haveElevator: yesNo('有电梯', '无电梯'),
  struct: { ...select, ask: '请输入' },
  buildYear: whole('年', checks.buildYear),

  area: { ...amount('平'), kind: 'area' },
  inArea: amount('平'),
  coverArea: amount('平'),
  gardenArea: amount('平'),
  basementArea: amount('平'),
  dormArea: amount('平'),
  officeArea: amount('平'),
  idleArea: amount('平'),
  shareArea: amount('平'),
  minSplitArea: amount(),

  period: select,
  uniq: select,
  propertyType: select,
  propertyYears: select,
  propertyCert: select,
  propertyDate: { ...date, ask: '请选择' },
  loaning: yesNo('有', '无'),
  loaningAmount: { kind: 'input', keypad: 'digit', unit: '万' },

  hallStruct: select,
  basementType: select,
  garage: whole('', checks.upTo(10)),
  carport: whole('', checks.upTo(10)),

  height: decimal('米'),
  width: decimal('米'),
  depth: decimal('米'),
  spanLength: decimal('米', checks.longest(3)),
  manageLevel: select,
  canRegist: yesNo('可注册', '不可注册'),
  canSplit: yesNo('可拆分', '不可拆分'),
  seat: { kind: 'seats', check: checks.seat },
  compartment: whole('', checks.longest(5)),
  nearStreet: { ...yesNo('是', '否'), ask: '请输入' },
  suitBiz: { ...multi, ask: '请输入' },
  currentKva: decimal('KVA'),
  capableKva: decimal('KVA'),
  newDegree: select,
  fireControl: yesNo('有', '无'),
  canDrive: yesNo('有', '无'),
  canEnterTruck: yesNo('可以', '不可以'),
  containCar: select,
  transmode: select,
  transyear: whole('年', checks.upTo(999)),
} satisfies Partial<Record<HouseFieldName | 'openType' | 'seat', Item>>;

/**
 * The table is checked with `satisfies`, which keeps its exact keys, so this is a union of the
 * names in use. `ListingForm` and the layouts build on it: a new entry becomes a form value, and a
 * removed one makes its remaining uses fail to compile.
 */
export type FieldName = keyof typeof fields;
