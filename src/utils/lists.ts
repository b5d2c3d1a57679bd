import { isEmpty } from './emptiness';

/** The parts of a text that the service joins by commas: ids, names, addresses of pictures. */
export const commaList = (joined?: string | null) => (joined ?? '').split(',').filter(Boolean);

/** A choice after a tap: without the item if it was in it, else with the item at its end. */
export function toggled<Item>(chosen: readonly Item[], item: Item, idOf: (item: Item) => unknown = (same) => same) {
  const others = chosen.filter((other) => idOf(other) !== idOf(item));
  return others.length < chosen.length ? others : [...chosen, item];
}

/** The records that have these members: a file without its address cannot be shown, a choice without its name not be read. */
export const having = <Row, Name extends keyof Row>(rows: readonly Row[] | undefined, ...names: Name[]) =>
  (rows ?? []).filter((row): row is Row & Required<Pick<Row, Name>> => !names.some((name) => isEmpty(row[name])));
