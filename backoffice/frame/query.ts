import type { Staff } from '../world/staff/staff';
import type { Fields } from './endpoints';

/** Taken from a method, because then TypeScript lets each filter declare the type of its value. */
type Filter<Row> = { test(asked: unknown, query: Fields, user: Staff): (row: Row) => unknown }['test'];

/** For each key of a list query, a function that makes the test for the rows from the key's value. */
export type Filters<Row> = Record<string, Filter<Row>>;

const isEmpty = (asked: unknown) => asked === undefined || asked === null || asked === '' || (Array.isArray(asked) && !asked.length);

/** The test of a whole query. Missing and empty keys are ignored. */
export function fitting<Row>(filters: Filters<Row>, query: Fields, user: Staff) {
  const tests = Object.entries(filters).flatMap(([key, filter]) => (isEmpty(query[key]) ? [] : [filter(query[key], query, user)]));
  return (row: Row) => tests.every((fits) => fits(row));
}

/** A field as text; an absent one is empty. */
export const textOf = (value: unknown) => String(value ?? '');

/** A field with a list of records. Any other value gives an empty list. */
export const recordsOf = (value: unknown): Fields[] => (Array.isArray(value) ? value : []);

/** Several values in one field: a list, or a text joined by commas. */
export const listOf = (value: unknown) =>
  [value]
    .flat()
    .flatMap((part) => String(part ?? '').split(','))
    .filter(Boolean);

/** The filter of a field that holds several values: a row fits when it has one of those asked for. */
export const sharing =
  <Field extends string>(field: Field) =>
  (asked: unknown) => {
    const options = new Set(listOf(asked));
    return (row: { [Key in Field]?: unknown }) => listOf(row[field]).some((option) => options.has(option));
  };
