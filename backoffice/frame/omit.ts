/**
 * Copies a row without the named keys; the row stays unchanged.
 */
export const omit = <Row extends object, Key extends keyof Row>(row: Row, ...keys: Key[]) =>
  Object.fromEntries(Object.entries(row).filter(([key]) => !keys.includes(key as Key))) as Omit<Row, Key>;
