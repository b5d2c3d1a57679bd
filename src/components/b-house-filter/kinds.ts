import type { BizType, FieldMap, HouseTag, School, UserRange } from '@/services/houseList';
import type { HouseCondition } from '@/services/houseList/condition';
import { isEmpty, isNotEmpty } from '@/utils/emptiness';
import { rangeText } from '@/utils/rangeText';
import { openRange, type FilterOption, type Range } from '@/composables/filter';
import type { Scope } from '../b-scope-field/scope';
import type { Door, Place } from './places';
import type { Rooms } from './rooms';

/** What the fields of the filter depend on. */
export interface Context {
  bizType: BizType;
  /** The chosen uses; an empty list means all. */
  uses: string[];
  permittedUses: string[];
  fieldMap: FieldMap;
  tags: HouseTag[];
  ranges: UserRange[];
  openTypes: string[];
  /** Ranks homes by points. */
  enableHousePoint?: boolean;
}

type Texts<Name extends string> = Partial<Record<Name, string>>;
type Preset = { areaBegin: string; areaEnd: string };
type SizeKey = 'area' | 'coverArea' | 'gardenArea';

/** A saved search, as the service keeps it. Earlier versions and other clients have stored it, so anything may be missing. */
export interface Saved extends Texts<'searchType' | 'searchStr'> {
  houseTypeRanges?: string[];
  totalPrice?: Texts<'unit'> & Partial<Record<'begin' | 'end', string | number>>;
  toilet?: string;
  floor?: Texts<'floorBegin' | 'floorEnd'> & { floorList?: ('1' | 'top')[] };
  pcTagRanges?: HouseTag[];
  school?: School[];
  huxingRanges?: Partial<Record<keyof Rooms, (string | number)[]>>;
  doorplate?: Partial<Pick<Door, 'cell' | 'exactBlockSearch'> & Record<'blockNo' | 'unitNo', string | string[]>>;
  zone?: Omit<Place, 'name'>[];
  trustType?: string;
  scope?: Omit<Scope, 'scopeValue'> &
    Record<'houseRangeAuth' | 'houseRangeDeptList' | 'houseRangeUser', Scope['scopeValue']> & { custRangeAuth?: string };
  /** Each kind of value reads the members that it has saved. */
  [field: string]: unknown;
}

type SavedSizes = (Texts<string> & Partial<Record<`${SizeKey}RangeList`, Preset[]>>) | undefined;

/** How one kind of value is converted: to the query, to a saved search and back, and to a line of text. */
export interface Kind<Value> {
  empty: (context: Context) => Value;
  /** Write the return type in each implementation: only then does the compiler refuse a misspelt name. */
  query: (value: Value, context: Context) => HouseCondition;
  /** Members without a value are left out. */
  save: (value: Value, condition: HouseCondition) => Record<string, unknown>;
  /** Nothing if the saved search doesn't contain it. */
  restore: (saved: Saved, context: Context) => Value | undefined;
  text: (saved: Saved, bizType: BizType) => string;
}

export const anyOption: FilterOption = { name: '不限', value: '不限' };

const listOf = (value: unknown) => (isEmpty(value) ? undefined : [value].flat().map(String));

/** The record, or nothing if all its members are empty. */
export const filled = <Fields extends object>(fields: Fields) => (Object.values(fields).some(isNotEmpty) ? fields : undefined);

/** The keys of the query that have this ending, without the ending. */
export type KeyBefore<End extends string, Key = keyof HouseCondition> = Key extends `${infer Start}${End}` ? Start : never;

/** Several options of a list. */
export function several(key: KeyBefore<'Ranges'>, textOf = (value: string) => value): Kind<string[]> {
  const name = `${key}Ranges` as const;
  return {
    empty: () => [],
    query: (value) => ({ [name]: value }),
    save: (_, condition) => ({ [name]: condition[name] }),
    restore: (saved) => listOf(saved[name]),
    text: (saved) => (listOf(saved[name]) ?? []).map(textOf).join('、'),
  };
}

/** One option of a list; `none` is sent if nothing is chosen. */
export const one = (key: keyof HouseCondition, none?: unknown, first: string[] = []): Kind<string[]> => ({
  empty: () => first,
  query: ([value]) => ({ [key]: value ?? none }),
  save: ([value]) => ({ [key]: value }),
  restore: (saved) => listOf(saved[key]),
  text: (saved) => listOf(saved[key])?.join('、') ?? '',
});

const pairOf = (search: Saved, key: string) => search[key] as Texts<'begin' | 'end'> | undefined;

/** Two typed bounds. */
export const pair = (key: KeyBefore<'Begin'>, unit: string): Kind<Range> => ({
  empty: () => openRange(),
  query: ({ begin, end }): HouseCondition => ({ [`${key}Begin`]: begin, [`${key}End`]: end }),
  save: ({ begin, end }) => ({ [key]: filled({ begin, end }) }),
  restore(search) {
    const saved = pairOf(search, key);
    return saved && { ...openRange(), begin: saved.begin ?? '', end: saved.end ?? '' };
  },
  text: (search) => rangeText(pairOf(search, key)?.begin, pairOf(search, key)?.end, unit),
});

/** "50,70" → its bounds; an open side is empty. */
export const boundsOf = (preset: string) => {
  const [areaBegin = '', areaEnd = ''] = preset.split(',');
  return { areaBegin, areaEnd };
};

/** Ready-made sizes, or two typed bounds. The names are those of the bounds in a saved search. */
export function sizes(key: SizeKey, beginName: string, endName: string): Kind<Range> {
  const listName = `${key}RangeList` as const;
  const presetsOf = ({ chosen }: Range) => (chosen.length ? chosen.map(boundsOf) : null);
  return {
    empty: () => openRange(),
    query(value): HouseCondition {
      const { begin, end } = value;
      if (key === 'area') return { areaBegin: begin, areaEnd: end, areaRangeList: presetsOf(value) };
      return { [listName]: presetsOf(value) ?? (begin || end ? [{ areaBegin: begin, areaEnd: end }] : null) };
    },
    save(value) {
      const presets = presetsOf(value);
      return { [key]: filled({ [beginName]: value.begin, [endName]: value.end, ...(presets && { [listName]: presets }) }) };
    },
    restore(search) {
      const saved = search[key] as SavedSizes;
      if (!saved) return undefined;
      const [begin, end] = [saved[beginName] ?? '', saved[endName] ?? ''];
      const presets = saved[listName] ?? [];
      return { begin, end, chosen: begin || end ? [] : presets.map(({ areaBegin, areaEnd }) => `${areaBegin},${areaEnd}`) };
    },
    text(search) {
      const saved = search[key] as SavedSizes;
      if (!saved) return '';
      const presets = saved[listName] ?? [];
      return (
        rangeText(saved[beginName], saved[endName], 'm²') ||
        presets.map(({ areaBegin, areaEnd }) => rangeText(areaBegin, areaEnd, 'm²')).join('、')
      );
    },
  };
}
