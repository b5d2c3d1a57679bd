/*
 * Converts the customers' filter into the form in which a search is stored, and back again.
 * `createQuickSeachFrom` takes most fields from the finished query, but the chosen periods and the
 * scope from the filter's own values, since the query lacks the names of both. `restoredValues`
 * goes the other way through small readers, which give undefined for a part that was not stored;
 * it then drops those parts, so that the result can be laid over default values. Tags are read if
 * present but not written.
 */
import type { Scope } from '@/components/b-scope-field/scope';
import { openRange, type Range } from '@/composables/filter';
import type { CustQuery } from '@/services/cust/listApi';
import { isNotEmpty } from '@/utils/emptiness';
import { having } from '@/utils/lists';
import { isPeriod } from '@/utils/periods';
import { notFollowDays } from './options';
import { scopeFields, type CustValues } from './values';

type Bounds = { begin?: string | number | null; end?: string | number | null };

/** A saved search, as the service keeps it. Other clients store them too, so anything may be missing. */
export interface Saved extends Pick<
  CustQuery,
  | 'district'
  | 'zone'
  | 'section'
  | 'status'
  | 'openType'
  | 'source'
  | 'levelRanges'
  | 'custType'
  | 'decoration'
  | 'orderBy'
  | 'searchStr'
  | 'searchType'
  | 'tagRanges'
> {
  roomRanges?: (string | number)[];
  price?: Bounds & { unit?: string };
  area?: Bounds;
  floor?: Bounds;
  /** `value` is the ready-made period, if one was chosen; the days beside it are those on which the search was saved. */
  createTime?: Bounds & { value?: string[] };
  /** Its days are written with dots; `value` is the ready-made period. */
  followTime?: Bounds & { value?: string[] };
  scope?: Partial<Record<(typeof scopeFields)[Scope['houseRangeType']], Scope['scopeValue']>> & {
    scopeName?: string;
    custRangeType: Scope['houseRangeType'];
    custRangeUserType: number;
    tempRangeUserType?: string;
  };
}

/** The roles that people can have for a customer, by their number. */
export const custRoles: Record<string, string> = { 1: '维护人', 2: '录入人', 3: '合作人' };

/** The filter knows no other units. */
export const knownPrice = ({ price }: Saved) => (price?.unit === '万' || price?.unit === '元/月' ? price : undefined);

/**
 * With neither bound the whole entry is undefined, and `more` goes with it: a price unit or a
 * chosen period is kept only beside at least one bound.
 */
const boundsOf = (begin: Bounds['begin'], end: Bounds['end'], more = {}) => (begin || end ? { begin, end, ...more } : undefined);

/** What a saved search keeps of the filter: all but the tags and the viewings. */
export function createQuickSeachFrom(query: CustQuery, { createTime, followTime, scope }: CustValues): Saved {
  const { district, zone, section, roomRanges, status, openType, source, levelRanges, custType, decoration, orderBy } = query;
  // `conditionOf` puts the scope's value into one of these three and an empty string into the
  // others, so all three are copied without asking for the type.
  const { custRangeUser, custRangeAuth, custRangeDeptList } = query;
  // Turns "2026-02-01" into "2026.02.01", the stored form of follow-up days; `followTimeOf` undoes
  // it.
  const dotted = (day: string) => day.replaceAll('-', '.');
  const saved: Saved = {
    district,
    zone,
    section,
    roomRanges,
    status,
    openType,
    source,
    levelRanges,
    custType,
    decoration,
    orderBy,
    price: boundsOf(query.priceBegin, query.priceEnd, { unit: query.priceUnit }),
    area: boundsOf(query.areaBegin, query.areaEnd),
    floor: boundsOf(query.floorBegin, query.floorEnd),
    createTime: boundsOf(query.createTimeBegin, query.createTimeEnd, createTime.chosen.length ? { value: createTime.chosen } : {}),
    followTime: followTime.chosen.length
      ? { begin: '', end: '', value: followTime.chosen }
      : boundsOf(dotted(followTime.begin), dotted(followTime.end), { value: ['不限'] }),
    scope: {
      scopeName: scope.scopeName,
      custRangeType: scope.houseRangeType,
      custRangeUser,
      custRangeAuth,
      custRangeDeptList,
      custRangeUserType: scope.houseRangeUserType,
      tempRangeUserType: custRoles[scope.houseRangeUserType] ?? '',
    },
  };
  // Leaves out the fields without a value, so a reader must expect any of them to be absent.
  return Object.fromEntries(Object.entries(saved).filter(([, value]) => isNotEmpty(value)));
}

/**
 * Brings a single value and a list to the same shape: 9 becomes ["9"], and ["2", "6"] stays as it
 * is. Empty strings are removed.
 */
const listOf = (value: unknown) => (isNotEmpty(value) ? [value].flat().map(String).filter(Boolean) : undefined);

/**
 * The filter holds its bounds as text, so the number 3 becomes "3" and a missing or null bound
 * becomes "".
 */
const rangeOf = (bounds?: Bounds): Range | undefined =>
  bounds && { ...openRange(), begin: String(bounds.begin ?? ''), end: String(bounds.end ?? '') };

/**
 * A ready-made period wins over the stored days, which would otherwise pin "本月" to the month of
 * saving. A value that is no period, such as "不限", falls through to the days.
 */
export function createTimeOf({ createTime }: Saved): Range | undefined {
  const period = listOf(createTime?.value)?.find(isPeriod);
  return period ? { ...openRange(), chosen: [period] } : rangeOf(createTime);
}

function followTimeOf({ followTime }: Saved) {
  if (!followTime) return undefined;
  const [begin = '', end = ''] = [followTime.begin, followTime.end].map((day) => String(day ?? '').replaceAll('.', '-'));
  // Keeps only choices that `notFollowDays` knows; the "不限" stored beside plain days is dropped
  // here.
  return { begin, end, chosen: (followTime.value ?? []).filter((choice) => choice in notFollowDays) };
}

/**
 * Reads the value from the field that belongs to the scope's type, for example `custRangeDeptList`
 * for "按部门人员". A role that is missing, 0 or not a number becomes 1.
 */
function scopeOf({ scope }: Saved): Scope | undefined {
  if (!scope) return undefined;
  // Without this check an unknown or missing type would look up no field and give a scope with an
  // empty value. The error passes through `restoredValues` to its caller.
  if (!(scope.custRangeType in scopeFields)) throw new Error('unknown scope');
  return {
    scopeName: scope.scopeName ?? '-',
    scopeValue: scope[scopeFields[scope.custRangeType]] ?? '',
    houseRangeType: scope.custRangeType,
    houseRangeUserType: Number(scope.custRangeUserType) || 1,
  };
}

/** The values of a saved search. Throws if the search is malformed. */
export function restoredValues(saved: Saved): Partial<CustValues> {
  // These have the same name in the stored search and in the filter; rooms and level are named
  // differently and are mapped one by one below.
  const choices = ['district', 'zone', 'section', 'status', 'openType', 'source', 'custType', 'decoration', 'orderBy'] as const;
  const values: Partial<CustValues> = {
    ...Object.fromEntries(choices.map((name) => [name, listOf(saved[name])])),
    rooms: listOf(saved.roomRanges),
    level: listOf(saved.levelRanges),
    tags: saved.tagRanges && having(saved.tagRanges, 'tag').map(({ tag }) => tag),
    area: rangeOf(saved.area),
    price: rangeOf(knownPrice(saved)),
    floor: rangeOf(saved.floor),
    createTime: createTimeOf(saved),
    followTime: followTimeOf(saved),
    scope: scopeOf(saved),
  };
  // An undefined entry would overwrite a default when the result is spread over `defaultValues()`.
  // An empty list is truthy and stays.
  return Object.fromEntries(Object.entries(values).filter(([, value]) => value));
}
