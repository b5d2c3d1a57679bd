import { must, type Fields } from './endpoints';

type Value = string | number;

/** A select with `options`, a checkbox with a `value` of true or false, else a text field. Both are read again each time. */
export interface PlayField {
  label: string;
  options?: () => [value: Value, text: string][];
  value?: Value | boolean | (() => Value);
}

/** Something that happens outside the app. */
export interface Play {
  title: string;
  fields: Record<string, PlayField>;
  /** Returns the text that the desk shows afterwards. `must` refuses. */
  run(data: Fields): string | Promise<string>;
}

/** The plays of one area: name → play. The desk posts to `/desk/<name>`. */
export const plays = <Name extends string>(table: Record<Name, Play>) => table;

/** The fields with their first values. */
export const formOf = ({ fields }: Play) =>
  Object.entries(fields).map(([name, field]) => {
    const options = field.options?.();
    const value = typeof field.value === 'function' ? field.value() : field.value;
    return { name, label: field.label, options, value: value ?? options?.[0]?.[0] };
  });

/** Runs a play, at the desk or in a test. A field that is left out keeps its first value; a choice gets its option's own value. */
export async function play(chosen: Play, given: Fields = {}) {
  const data = { ...given };
  for (const { name, label, options, value } of formOf(chosen)) {
    const sent: unknown = given[name] ?? value;
    const option = options?.find(([offered]) => String(offered) === String(sent));
    data[name] = options ? must(option, `请选择${label}`)[0] : typeof value === 'number' ? Number(sent) : (sent ?? '');
    must(!Number.isNaN(data[name]), `${label}须为数字`);
  }
  return chosen.run(data);
}
