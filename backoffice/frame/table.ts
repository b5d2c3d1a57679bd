type Id = string | number;

const resets: (() => void)[] = [];

/** Every table starts again from its seed. */
export const resetWorld = () => resets.forEach((reset) => reset());

/**
 * The records of one entity, in memory. The seed runs at first use, so it may read other tables.
 * `key` names the field that holds the id; ids match as text or number alike.
 */
export function table<Row extends object>(key: keyof Row & string, seed: () => Row[] = () => []) {
  let rows: Map<string, Row> | undefined;
  let lastId = 0;

  const idOf = (row: Row) => row[key] as Id;
  const store = (row: Row) => {
    rows!.set(String(idOf(row)), row);
    lastId = Math.max(lastId, Number(idOf(row)) || 0);
    return row;
  };
  const load = () => {
    if (!rows) {
      const seeded = seed();
      rows = new Map();
      seeded.forEach(store);
    }
    return rows;
  };
  resets.push(() => {
    rows = undefined;
    lastId = 0;
  });

  return {
    all: () => [...load().values()],
    get: (id: unknown) => load().get(String(id)),
    find: (test: (row: Row) => boolean) => [...load().values()].filter(test),
    first(test: (row: Row) => boolean) {
      for (const row of load().values()) if (test(row)) return row;
    },
    /** Without an id the record gets the next number. */
    add(row: Omit<Row, typeof key> & Partial<Row>) {
      load();
      return store({ ...row, [key]: idOf(row as Row) ?? lastId + 1 } as Row);
    },
    update(id: unknown, fields: Partial<Row>) {
      const row = load().get(String(id));
      return row && Object.assign(row, fields);
    },
    remove: (id: unknown) => load().delete(String(id)),
  };
}
