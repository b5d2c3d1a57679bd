/** The first record of each name, in their order. */
export const distinct = <Row>(rows: Row[] | undefined, name: keyof Row) =>
  (rows ?? []).filter((row, position, all) => all.findIndex((other) => other[name] === row[name]) === position);
