import type { Staff } from '../world/staff/staff';
import type { Fields } from './endpoints';

/** Which rows fit a list query: for each key of the query, the test that its value asks for. */
// eslint-disable-next-line @typescript-eslint/no-explicit-any -- each key has a form of its own
export type Filters<Row> = Record<string, (asked: any, query: Fields, user: Staff) => (row: Row) => unknown>;

const isEmpty = (asked: unknown) => asked === undefined || asked === null || asked === '' || (Array.isArray(asked) && !asked.length);

/** The test of a whole query; a key that is absent or empty asks nothing. */
export function fitting<Row>(filters: Filters<Row>, query: Fields, user: Staff) {
  const tests = Object.entries(filters).flatMap(([key, filter]) => (isEmpty(query[key]) ? [] : [filter(query[key], query, user)]));
  return (row: Row) => tests.every((fits) => fits(row));
}

/** Several values in one field: a list, or a text joined by commas. */
export const listOf = (value: unknown) =>
  [value]
    .flat()
    .flatMap((part) => String(part ?? '').split(','))
    .filter(Boolean);
