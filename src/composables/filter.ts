import { computed, reactive, ref, shallowRef, type Ref } from 'vue';
import { clone } from '@/utils/clone';

/** A typed or picked range, or some ready-made ranges, but never both. */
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
 * One field of a filter menu. With only `options`, its value is the list of the chosen ones; with `bounds` or `dates` it is a
 * `Range`. Anything else is drawn by the slot with the field's name.
 */
export interface FilterField<Name extends string = string> {
  name: Name;
  title?: string;
  options?: FilterOption[];
  single?: boolean;
  /** The options are rows, of which one is always chosen. */
  rows?: boolean;
  /** Long names take no more room than short ones. */
  narrow?: boolean;
  /** Placeholders of two typed bounds. */
  bounds?: [from: string, to: string];
  units?: string[];
  /** Maximum number of characters of a bound. */
  max?: number;
  /** Two picked days; the options are ready-made periods. */
  dates?: boolean;
  /** The two days show which ones the chosen period means now. */
  showsDays?: boolean;
  /** Stands between the ready-made ranges and the bounds. */
  boundsTitle?: string;
  /** Not drawn at the moment, but "重置" still resets it. */
  hidden?: boolean;
  /** Corrects what is typed into a bound. */
  clean?: (text: string) => string;
}

export interface FilterMenu<Name extends string = string> {
  /** The title while nothing in the menu is set. */
  name: string;
  fields: FilterField<Name>[];
  /** The title once something is set. Without it: the name with the number of fields set. */
  title?: (count: number) => string;
  /** The title of a menu that counts in its own way; if empty, the name. */
  heading?: string;
  /** The menu has no buttons: its rows, or its slot, apply a choice at once. */
  instant?: boolean;
  /** Another text for "重置". */
  resetText?: string;
  /** What is wrong with the draft: "确定" shows it and applies nothing. */
  error?: string;
}

const same = (one: unknown, other: unknown) => JSON.stringify(one) === JSON.stringify(other);

/** A range that has only a unit does not filter. */
const asksNothing = (value: unknown) =>
  !!value && typeof value === 'object' && 'chosen' in value && same({ ...value, unit: undefined }, openRange());

/**
 * The state of a filter bar: the applied values, and the draft that its menus edit. `<b-filter-bar>` draws it. `apply` runs after
 * each change of the applied values, and gets them.
 */
export function useFilter<Values extends object>(defaults: () => Values, apply: (values: Values) => void) {
  const fresh = computed(defaults);
  const applied = shallowRef(fresh.value);
  const draft = ref(clone(fresh.value)) as Ref<Values>;

  /** Applies some values at once, without the menus. */
  function set(values: Partial<Values>) {
    applied.value = { ...applied.value, ...clone(values) };
    apply(applied.value);
  }

  return reactive({
    applied,
    draft,
    set,
    /** When a menu opens, changes that were not confirmed are dropped. */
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
