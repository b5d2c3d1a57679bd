import { useHouseList } from '@/modules/houseList';
import { everyUse } from '@/services/house/uses';
import { isEmpty } from '@/utils/emptiness';
import { commaList } from '@/utils/lists';
import { daysOf } from '@/utils/periods';
import { rangeText } from '@/utils/rangeText';
import { openRange, type Range } from '@/composables/filter';
import { byLevel, isOwnScope, type Scope } from '../b-scope-field/scope';
import { anyOption, filled, one, pair, type Context, type Kind } from './kinds';
import { createOrderBy } from './orders';

/** The kinds of value that no other field shares. */

export interface Rooms {
  roomRanges: string[];
  hallRanges: string[];
  toiletRanges: string[];
  balconyRanges: string[];
}

const counted = [
  ['roomRanges', '室'],
  ['hallRanges', '厅'],
  ['toiletRanges', '卫'],
  ['balconyRanges', '阳'],
] as const;

/** "3" → "3室", "8+" → "8室以上". */
export const countText = (count: string, unit: string) => (count.endsWith('+') ? `${count.slice(0, -1)}${unit}以上` : `${count}${unit}`);

const countOptions = (unit: string, ...counts: string[]) => counts.map((value) => ({ name: countText(value, unit), value }));
const few = ['0', '1', '2', '2+'];

export const roomOptions = {
  roomList: [anyOption, ...countOptions('室', '1', '2', '3', '4', '5', '6', '7', '8', '8+')],
  hallList: countOptions('厅', ...few),
  toiletList: countOptions('卫', ...few),
  balconyList: countOptions('阳', ...few),
};

export const rooms: Kind<Rooms> = {
  empty: () => ({ roomRanges: [], hallRanges: [], toiletRanges: [], balconyRanges: [] }),
  query: (value) => ({ ...value }),
  save: ({ roomRanges, ...others }) => ({ ...others, huxingRanges: filled({ roomRanges, ...others }) }),
  restore: ({ huxingRanges }) =>
    huxingRanges && (Object.fromEntries(counted.map(([key]) => [key, (huxingRanges[key] ?? []).map(String)])) as unknown as Rooms),
  text: ({ huxingRanges = {} }) =>
    counted
      .map(([key, unit]) =>
        [...(huxingRanges[key] ?? [])]
          .map(String)
          .sort()
          .map((count) => countText(count, unit))
          .join('、'),
      )
      .filter(Boolean)
      .join(' '),
};

/** Building, unit and room; several buildings or units are joined by commas. */
export interface Door {
  blockNo: string;
  unitNo: string;
  cell: string;
  exactBlockSearch: boolean;
}

const noDoor = (): Door => ({ blockNo: '', unitNo: '', cell: '', exactBlockSearch: false });

export const door: Kind<Door> = {
  empty: noDoor,
  query: (value) => ({ ...value }),
  save: ({ blockNo, unitNo, cell, exactBlockSearch }) => ({
    doorplate: filled({ blockNo, unitNo, cell }) && { blockNo: commaList(blockNo), unitNo: commaList(unitNo), cell, exactBlockSearch },
  }),
  restore: ({ doorplate }) =>
    doorplate && { ...noDoor(), ...doorplate, blockNo: String(doorplate.blockNo ?? ''), unitNo: String(doorplate.unitNo ?? '') },
  text: ({ doorplate = {} }) =>
    [
      [String(doorplate.blockNo ?? ''), '栋'],
      [String(doorplate.unitNo ?? ''), '单元'],
      [doorplate.cell, '号'],
    ]
      .map(([number, unit]) => (number ? `${number}${unit}` : ''))
      .join(''),
};

/** A business zone, or without `zoneName` a whole district. */
export interface Place {
  name: string;
  districtName: string;
  zoneName?: string;
}

const asPlace = ({ districtName, zoneName }: Omit<Place, 'name'>): Place => ({ districtName, zoneName, name: zoneName || '全部' });

export const zones: Kind<Place[]> = {
  empty: () => [],
  query: (places) => ({
    positionIn: places.map(({ districtName, zoneName }) => ({ districtName, ...(zoneName && { zoneName }) })),
  }),
  save: (_, { positionIn }) => ({ zone: positionIn }),
  restore: ({ zone }) => zone?.map(asPlace),
  text: ({ zone = [] }) => zone.map(({ zoneName, districtName }) => zoneName || `整个${districtName}`).join('、'),
};

export const price: Kind<Range> = {
  empty: ({ bizType }) => openRange(bizType === 'rent' ? '元/月' : undefined),
  query: ({ begin, end, unit }) => ({ totalPriceBegin: begin, totalPriceEnd: end, ...(unit && { priceUnit: unit }) }),
  save: ({ begin, end, unit }) => ({ totalPrice: filled({ begin, end }) && { begin, end, unit } }),
  restore: ({ totalPrice }, { bizType }) =>
    totalPrice && {
      ...openRange(bizType === 'rent' ? totalPrice.unit || '元/月' : undefined),
      begin: String(totalPrice.begin ?? ''),
      end: String(totalPrice.end ?? ''),
    },
  text: ({ totalPrice }, bizType) =>
    totalPrice ? rangeText(totalPrice.begin, totalPrice.end, bizType === 'sell' ? '万' : totalPrice.unit || '元/月') : '',
};

export const floor: Kind<Range> = {
  ...pair('floor', '层'),
  query: ({ begin, end, chosen }) => ({ floorBegin: begin, floorEnd: end, floorList: chosen.length ? chosen : null }),
  save: (_, { floorBegin, floorEnd, floorList }) => ({ floor: filled({ floorBegin, floorEnd, floorList }) }),
  restore({ floor: saved }) {
    if (!saved) return undefined;
    const [begin, end] = [saved.floorBegin ?? '', saved.floorEnd ?? ''];
    return { begin, end, chosen: begin === '' && end === '' ? (saved.floorList ?? []) : [] };
  },
  text({ floor: saved }) {
    if (!saved) return '';
    const names = { '1': '1层', top: '顶层' };
    return rangeText(saved.floorBegin, saved.floorEnd, '层') || (saved.floorList ?? []).map((one) => names[one]).join('、');
  },
};

/** Floors are whole numbers from -9 upward without 0; a lone "-" is a number that has only begun. */
export function floorRule(text: string) {
  if (text === '-') return text;
  const number = Math.max(-9, Math.trunc(Number(text)));
  return number ? String(number) : '';
}

const checks: Record<string, boolean> = { 有核验编码: true, 无核验编码: false };
const savedTrusts: Record<string, string> = { 速销: '速销委托', 独家: '独家委托' };

/** Kinds of entrustment, and whether the listing was verified. */
export const trust: Kind<string[]> = {
  ...one('trustType'),
  query: ([value = '']) => (value in checks ? { trustType: '', checkStatus: checks[value] } : { trustType: value, checkStatus: null }),
  save: ([value = '']) => ({ trustType: savedTrusts[value] ?? value }),
  restore: ({ trustType }) =>
    trustType ? [Object.keys(savedTrusts).find((value) => savedTrusts[value] === trustType) ?? trustType] : undefined,
};

const scopeFields = { 按管理权限: 'houseRangeAuth', 按部门人员: 'houseRangeDeptList', 按经纪人: 'houseRangeUser' } as const;

export const scope: Kind<Scope> = {
  empty: ({ ranges: [first] }) => byLevel(first?.name ?? '', first?.level ?? ''),
  query: ({ houseRangeType, houseRangeUserType, scopeValue }) => ({
    houseRangeAuth: '',
    houseRangeDeptList: '',
    houseRangeUser: '',
    houseRangeType,
    houseRangeUserType,
    [scopeFields[houseRangeType]]: scopeValue ?? '',
  }),
  save: ({ scopeName, houseRangeUserType }, { houseRangeType, houseRangeAuth, houseRangeDeptList, houseRangeUser }) => ({
    scope: {
      scopeName,
      custRangeAuth: useHouseList().houseRangeUserTypeList[houseRangeUserType],
      houseRangeUserType,
      houseRangeType,
      houseRangeDeptList,
      houseRangeUser,
      houseRangeAuth,
    },
  }),
  restore: ({ scope: saved }) =>
    saved && {
      scopeName: saved.scopeName,
      scopeValue: saved[scopeFields[saved.houseRangeType]],
      houseRangeType: saved.houseRangeType,
      houseRangeUserType: Number(saved.houseRangeUserType) || 1,
    },
  text: ({ scope: saved }) => (saved ? `${saved.custRangeAuth}-${saved.scopeName}` : ''),
};

/** When the listing was entered; not kept in saved searches. */
export const createTime: Kind<Range> = {
  empty: () => openRange(),
  query: (value) => {
    const { begin, end } = daysOf(value);
    return { createTimeBegin: begin, createTimeEnd: end };
  },
  save: () => ({}),
  restore: () => undefined,
  text: () => '',
};

/** The user's own listings are a scope, though they stand among the tags. */
export const ownTag = '我的房源';

export const tags: Kind<string[]> = {
  empty: () => [],
  query: (chosen, context) => ({
    pcTagRanges: context.tags.filter(({ tag }) => tag !== ownTag && chosen.includes(tag)).map(({ tag, tagType }) => ({ tag, tagType })),
  }),
  save: (_, { pcTagRanges, ...condition }) => {
    const own = isOwnScope({ ...condition, scopeValue: condition.houseRangeAuth } as unknown as Scope);
    return { pcTagRanges: [...(pcTagRanges as object[]), ...(own ? [{ tag: ownTag, tagType: 'own' }] : [])] };
  },
  restore: ({ pcTagRanges = [] }, context) =>
    context.tags
      .filter(({ tag, tagType }) => tag !== ownTag && pcTagRanges.some((saved) => saved.tag === tag && saved.tagType === tagType))
      .map(({ tag }) => tag),
  text: ({ pcTagRanges = [] }) => pcTagRanges.map(({ tag }) => tag).join('、'),
};

/** A listing must have all the tags; not kept in saved searches. */
export const tagIntersection: Kind<boolean> = {
  empty: () => false,
  query: (pcTagIntersection) => ({ pcTagIntersection }),
  save: () => ({}),
  restore: () => undefined,
  text: () => '',
};

export const order: Kind<string[]> = {
  ...one('orderBy', '0', ['0']),
  // The order by points depends on the uses, so it is not kept.
  save: ([value]) => ({ orderBy: value === '18' ? undefined : value }),
  text({ orderBy, houseTypeRanges }, bizType) {
    if (isEmpty(orderBy) || String(orderBy) === '0') return '';
    const options = createOrderBy(houseTypeRanges ?? everyUse, bizType, true);
    return (options.find(({ value }) => value === String(orderBy)) ?? options[0]!).name;
  },
};

export const uses: Kind<string[]> = {
  empty: (context: Context) => context.uses,
  query: (houseTypeRanges) => ({ houseTypeRanges }),
  save: (houseTypeRanges) => ({ houseTypeRanges }),
  restore: ({ houseTypeRanges = [] }) => houseTypeRanges,
  text: ({ houseTypeRanges = [] }) => houseTypeRanges.join('、'),
};
