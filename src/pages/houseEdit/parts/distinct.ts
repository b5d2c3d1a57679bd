import { having } from '@/utils/lists';

/** The first record of each name, in their order. */
export const distinct = <Row, Name extends keyof Row>(rows: Row[] | undefined, name: Name) =>
  having(rows, name).filter((row, position, all) => all.findIndex((other) => other[name] === row[name]) === position);
