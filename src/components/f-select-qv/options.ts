import { isEmpty } from '@/utils/emptiness';

/** A choice as pages give it: a text, or a record with a label. */
export type Option = string | { label?: string; name?: string; value?: unknown };

/** A position in the list as text: "0", "1" … */
type Position = `${number}`;

type Reported<Value> = Value extends null | undefined | '' ? Position : 0 extends Value ? Exclude<Value, 0> | '0' : Value;

/** What a choice reports: the record's value (0 as "0"). A plain text, or a record without a value, reports its position. */
export type Chosen<Choice> = Choice extends string ? Position : 'value' extends keyof Choice ? Reported<Choice['value']> : Position;

/** The value that a choice reports; its position if it has no value. */
function valueOf(option: Option, position: number) {
  const value = typeof option === 'string' ? undefined : option.value;
  return isEmpty(value) ? String(position) : value === 0 ? '0' : value;
}

export const optionsOf = (list: readonly Option[]) =>
  list.map((option, position) => ({
    label: typeof option === 'string' ? option : (option.label ?? option.name ?? ''),
    value: valueOf(option, position),
  }));

/** The same value may come as a number or as text, so values are compared as text. */
export const sameValue = (one: unknown, other: unknown) => !isEmpty(one) && !isEmpty(other) && String(one) === String(other);
