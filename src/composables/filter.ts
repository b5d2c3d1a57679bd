import { computed, reactive, ref, shallowRef, type Ref } from 'vue';
import { clone } from '@/utils/clone';

/** A typed or picked range; ready-made ranges may stand beside it, never together with it. */
export interface Range {
  begin: string;
  end: string;
  chosen: string[];
  unit?: string;
}

export const openRange = (unit?: string): Range => ({ begin: '', end: '', chosen: [], ...(unit && { unit }) });

export interface FilterOption {
  name: string;
  value: string;
}

/**
 * One field of a filter menu. With `options` alone its value is the list of those chosen; with `bounds` or `dates`
 * it is a `Range`. Anything else stands in the slot of its name.
 */
export interface FilterField<Name extends string = string> {
  name: Name;
  title?: string;
  options?: FilterOption[];
  single?: boolean;
  /** Options as rows, of which one is always chosen. */
  rows?: boolean;
  /** Long names take no more room than short ones. */
  narrow?: boolean;
  /** Placeholders of two typed bounds. */
  bounds?: [from: string, to: string];
  units?: string[];
  /** Most characters of a bound. */
  max?: number;
  /** Two picked days; the options are ready-made periods. */
  dates?: boolean;
  /** Stands between the ready-made ranges and the bounds. */
  boundsTitle?: string;
  /** Not drawn for now; "重置" reaches it all the same. */
  hidden?: boolean;
  /** Puts right what is typed into a bound. */
  clean?: (text: string) => string;
}

export interface FilterMenu<Name extends string = string> {
  /** Its title while nothing in it is set. */
  name: string;
  fields: FilterField<Name>[];
  /** What the bar says once something is set; else the name with the number of fields set. */
  title?: (count: number) => string;
  /** What the bar says, for a menu that counts in a way of its own; the name when empty. */
  heading?: string;
  /** Has no buttons: its rows, or its slot, apply a choice at once. */
  instant?: boolean;
  /** Other words for "重置". */
  resetText?: string;
  /** What is wrong with the draft: "确定" tells it and applies nothing. */
  error?: string;
}

const same = (one: unknown, other: unknown) => JSON.stringify(one) === JSON.stringify(other);

/** The unit of an open range asks nothing. */
const asksNothing = (value: unknown) =>
  !!value && typeof value === 'object' && 'chosen' in value && same({ ...value, unit: undefined }, openRange());

/**
 * What a filter bar holds: the values that apply, and the draft that its menus edit. Drawn by `<b-filter-bar>`.
 * `apply` runs whenever the values change for good; it gets them, and `applied` holds them by then.
 */
export function useFilter<Values extends object>(defaults: () => Values, apply: (values: Values) => void) {
  const fresh = computed(defaults);
  const applied = shallowRef(fresh.value);
  const draft = ref(clone(fresh.value)) as Ref<Values>;

  /** Applies some values at once, past the menus. */
  function set(values: Partial<Values>) {
    applied.value = { ...applied.value, ...clone(values) };
    apply(applied.value);
  }

  return reactive({
    applied,
    draft,
    set,
    /** A menu opens: edits that were never confirmed are gone. */
    open: () => void (draft.value = clone(applied.value)),
    /** "重置" of a menu; nothing applies before "确定". */
    reset(names: (keyof Values)[]) {
      for (const name of names) draft.value[name] = clone(fresh.value[name]);
    },
    confirm: () => set(draft.value),
    /** Whether a value that applies differs from its default. */
    isSet: (name: keyof Values) => !same(applied.value[name], fresh.value[name]) && !asksNothing(applied.value[name]),
  });
}

export type FilterState<Values extends object = Record<string, unknown>> = ReturnType<typeof useFilter<Values>>;
