/*
 * Turns a listing into labelled rows of text. `infoRows` finds the two word lists for the use and
 * business, and `rowOf` makes a row of each word or drops it. By default a row is shown if the
 * company uses the field, is labelled with the company's name for it and shows the plain value;
 * `ownRows` holds the exceptions. That table is filled while the module loads, so the constant
 * helpers it calls must stand above it.
 */
import type { InfoRow } from '@/components/b-info-rows/row';
import { customFieldsOf, type WithCustomFields } from '@/services/corp/customFields';
import type { CustomField, FieldMap, House, HouseAuth } from '@/services/house/record';
import { isEmpty } from '@/utils/emptiness';
import { priceUnit } from '@/services/house/priceUnit';
import type { HouseFieldName } from '@/services/house/fields';
import { wordsOf } from '@/utils/words';
import { infoLists } from './infoLists';

/** The data for the rows. */
interface InfoSource {
  house: House;
  houseAuth: HouseAuth;
  fieldMap: FieldMap;
  /** Undefined until they are loaded. */
  housePapers?: object[];
}

type Value = (source: InfoSource) => string | number | null | undefined;

/** A field of the listing, or a row that combines several. */
type RowKey = HouseFieldName | 'trust' | 'check' | 'papers' | 'tihu' | 'seat';

interface OwnRow extends Pick<InfoRow, 'wide' | 'folds'> {
  /**
   * The function form is for a label that depends on which fields the company uses, as with
   * `tihu`.
   */
  label?: string | ((fieldMap: FieldMap) => string);
  /** When left out, the company's setting of the field decides. */
  shown?: (source: InfoSource) => boolean;
  value?: Value;
}

const isOn = (fieldMap: FieldMap, field: string) => !!fieldMap[field]?.enabled;

/**
 * A value of 0 counts as missing and gives an empty text, never "0元". A `manageFee` of 3 becomes
 * "3元/平".
 */
const withUnit =
  (field: HouseFieldName, unit: string): Value =>
  ({ house }) =>
    house[field] ? `${house[field]}${unit}` : '';
/**
 * `isEmpty` is asked first to keep "no" apart from "not answered": for `canSplit`, false gives
 * "不可以" and undefined gives an empty text.
 */
const yesNo =
  (field: HouseFieldName, yes: string, no: string): Value =>
  ({ house }) =>
    isEmpty(house[field]) ? '' : house[field] ? yes : no;
const always = () => true;

/**
 * Sets neither `shown` nor `value`, so a field that uses it as it stands keeps the defaults of
 * `rowOf`.
 */
const long: OwnRow = { wide: true, folds: true };

/**
 * Two values of `lookType` have texts of their own; another one follows "无钥匙:", so 预约 becomes
 * "无钥匙:预约". A missing value still gives "无钥匙", so this row is not blank.
 */
function viewing({ house: { lookType, keyDeptName } }: InfoSource) {
  if (lookType === '有钥匙') return `钥匙在${keyDeptName ?? ''}`;
  if (lookType === '有门锁密码') return '有门锁密码';
  return lookType ? `无钥匙:${lookType}` : '无钥匙';
}

/**
 * One of these is enough for the row to say that there is a check. Only `checkNo` shows its own
 * value; with the others alone the text is "查看核验".
 */
const checkFields = ['checkNo', 'houseCheckQrcode', 'ownershipCertType', 'ownershipCertNo', 'ownerCertNo'] as const;

/**
 * Only a real boolean counts, so the string 'true' gives an empty text. With `loaning` true, an
 * amount of 80 gives "80万", while 0 or no amount gives "有抵押". `rowOf` tests the same condition for
 * the label, so the two must change together.
 */
function mortgage({ house: { loaning, loaningAmount } }: InfoSource) {
  if (typeof loaning !== 'boolean') return '';
  if (!loaning) return '无抵押';
  return loaningAmount ? `${loaningAmount}万` : '有抵押';
}

/**
 * The combined row appears as soon as one of its two fields is in use.
 */
const byLift = ({ fieldMap }: InfoSource) => isOn(fieldMap, 'ti') || isOn(fieldMap, 'hu');

/** Rows that show more than the value of their field. */
const ownRows: Partial<Record<RowKey, OwnRow>> = {
  section: { label: '小区', wide: true },
  price: { label: '价格', wide: true, value: ({ house }) => (house.price ? `${house.price}${priceUnit(house)}` : '') },
  lookType: { label: '看房方式', wide: true, shown: always, value: viewing },
  trust: {
    label: '委托情况',
    wide: true,
    shown: always,
    // The filter drops a missing remaining time, so that no separator is left at the end: "独家"
    // alone, or "独家 · 剩3天" with both.
    value: ({ house }) => [house.trustType || '无委托书', house.trustTimeRemain].filter(Boolean).join(' · '),
  },
  check: {
    label: '核验信息',
    wide: true,
    shown: always,
    value: ({ house }) => (checkFields.some((field) => house[field]) ? house.checkNo || '查看核验' : '无核验'),
  },
  papers: {
    label: '相关证件',
    wide: true,
    // Only the right decides here; the company's setting of the field is not asked.
    shown: ({ houseAuth }) => !!houseAuth.viewHousePapers,
    // Three states: undefined gives "查看证件", an empty list "无证件", and three papers "共3张".
    value: ({ housePapers }) => (housePapers ? (housePapers.length ? `共${housePapers.length}张` : '无证件') : '查看证件'),
  },
  minPrice: {
    wide: true,
    // An own `shown` replaces the check of the company's setting, so the setting has to be asked
    // again here beside the right.
    shown: ({ houseAuth, fieldMap }) => !!houseAuth.viewHouseMinPrice && isOn(fieldMap, 'minPrice'),
    value: ({ house }) => (house.minPrice ? `${house.minPrice}${priceUnit(house)}` : ''),
  },
  tihu: {
    // With both fields in use the label is "梯户", with one of them just its half.
    label: (fieldMap) => (isOn(fieldMap, 'ti') ? '梯' : '') + (isOn(fieldMap, 'hu') ? '户' : ''),
    shown: byLift,
    // A `ti` of 2 and a `hu` of 4 give "2梯4户"; a count of 0 or none leaves out its half.
    value: ({ house: { ti, hu } }) => (ti ? `${ti}梯` : '') + (hu ? `${hu}户` : ''),
  },
  ti: { label: '电梯数量', shown: byLift },
  schools: { label: '对口学校', wide: true, shown: always },
  fitment: long,
  remark: long,
  priceDetail: long,
  suitBiz: long,
  rentalExpiryTime: long,
  privateRemark: { ...long, shown: ({ houseAuth, fieldMap }) => !!houseAuth.viewHousePrivateRemark && isOn(fieldMap, 'privateRemark') },
  expectRevenue: { ...long, value: withUnit('expectRevenue', '元/月') },
  buyPrice: { value: withUnit('buyPrice', '万') },
  manageFee: { value: withUnit('manageFee', '元/平') },
  freeTerm: { value: withUnit('freeTerm', '天') },
  transferFee: { value: withUnit('transferFee', '元') },
  propertyDate: { value: ({ house }) => (house.propertyDate ?? '').replaceAll('-', '.') },
  loaning: { value: mortgage },
  haveElevator: { value: yesNo('haveElevator', '有电梯', '无电梯') },
  fireControl: { value: yesNo('fireControl', '有', '无') },
  canRegist: { value: yesNo('canRegist', '可注册', '不注册') },
  nearStreet: { value: yesNo('nearStreet', '是', '否') },
  seat: { value: ({ house: { seatMin, seatMax } }) => (isEmpty(seatMin) && isEmpty(seatMax) ? '' : `${seatMin ?? ''} ~ ${seatMax ?? ''}`) },
  ...each(wordsOf('inArea coverArea gardenArea basementArea minSplitArea dormArea officeArea idleArea shareArea'), (field) =>
    withUnit(field, 'm²'),
  ),
  ...each(wordsOf('height width depth'), (field) => withUnit(field, '米')),
  ...each(wordsOf('canDrive canEnterTruck canSplit canInvoice'), (field) => yesNo(field, '可以', '不可以')),
};

/**
 * A function declaration, so that `ownRows` above can call it while the module loads. Its results
 * are spread last there, so a field named in one of those word lists would replace an entry of the
 * same name written above.
 */
function each(fields: HouseFieldName[], valueOf: (field: HouseFieldName) => Value) {
  return Object.fromEntries(fields.map((field) => [field, { value: valueOf(field) }]));
}

type List = (typeof infoLists)[keyof typeof infoLists];

/**
 * Whether the row is shown is settled first, so neither label nor value is worked out for a
 * dropped row.
 */
function rowOf(key: RowKey, source: InfoSource): InfoRow | undefined {
  const { label, shown, value, wide, folds } = ownRows[key] ?? {};
  const { house, fieldMap } = source;
  if (!(shown ? shown(source) : isOn(fieldMap, key))) return undefined;
  // A label of our own wins over the company's name for the field; with neither, the label is
  // empty.
  const name = typeof label === 'function' ? label(fieldMap) : (label ?? fieldMap[key]?.fieldName ?? '');
  // An amount changes what the row says, from whether there is a mortgage to how much it is, so
  // the label changes with it.
  const isAmount = key === 'loaning' && house.loaning === true && house.loaningAmount;
  // A falsy value ends as an empty text. A plain field that is false would thus look unanswered,
  // which is why yes-or-no fields go through `yesNo`.
  return {
    key,
    label: isAmount ? '抵押金额' : name,
    value: (value ? value(source) : (house[key as HouseFieldName] as InfoRow['value'])) || '',
    wide,
    folds,
  };
}

type CustomSource = WithCustomFields<CustomField>;

/**
 * Keeps the order that `customFieldsOf` gives. A field without a value still has its row, with an
 * empty text.
 */
const customRows = (source: CustomSource): InfoRow[] =>
  customFieldsOf(source).map(({ field, fieldName, value }) => ({ key: field, label: fieldName ?? '', value: value ?? '' }));

/** The rows of a listing: those shown at once and those behind "更多信息". An unknown use has none. */
export function infoRows(source: InfoSource & CustomSource) {
  const { houseType, bizType } = source.house;
  // The cast only satisfies the index type. The added undefined keeps the compiler aware that the
  // key, such as 自建房_sell, may not be in the table.
  const list = infoLists[`${houseType}_${bizType}` as keyof typeof infoLists] as List | undefined;
  // `rowOf` gives undefined for a row that is not shown; the empty array in its place makes
  // `flatMap` leave no gap.
  const rows = (keys: List[number] | 'remark privateRemark') => wordsOf(keys).flatMap((key) => rowOf(key, source) ?? []);
  return list
    ? { base: rows(list[0]), more: [...rows(list[1]), ...customRows(source), ...rows('remark privateRemark')] }
    : { base: [], more: [] };
}
