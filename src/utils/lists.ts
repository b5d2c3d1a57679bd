import { isEmpty } from './emptiness';

/** The parts of a text that the service joins by commas: ids, names, addresses of pictures. */
export const commaList = (joined?: string | null) => (joined ?? '').split(',').filter(Boolean);

/** The list after a tap on an item: removes the item if it was in the list, otherwise adds it at the end. */
export function toggled<Item>(chosen: readonly Item[], item: Item, idOf: (item: Item) => unknown = (same) => same) {
  const others = chosen.filter((other) => idOf(other) !== idOf(item));
  return others.length < chosen.length ? others : [...chosen, item];
}

/** Only the records that have these members: a file without an address cannot be shown, nor a choice without a name. */
export const having = <Row, Name extends keyof Row>(rows: readonly Row[] | undefined, ...names: Name[]) =>
  (rows ?? []).filter((row): row is Row & Required<Pick<Row, Name>> => !names.some((name) => isEmpty(row[name])));
