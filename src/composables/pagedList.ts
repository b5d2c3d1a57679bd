import { computed, reactive, ref, shallowRef } from 'vue';
import { $toast } from '@/app/toast';
import type { RecordKind } from '@/utils/changes';
import { useCalls, type LoadOptions, type Outcome, type RowsOf } from './calls';
import { useFresh } from './fresh';

export interface Paging {
  /** Counted from 1. */
  current: number;
  size: number;
}

type Cursor = string | number | undefined;

/** A list with at most this number of pages is loaded again as a whole. */
const fewPages = 4;

interface Options<Reply, Row> extends LoadOptions<Reply> {
  rows: RowsOf<Reply, Row>;
  size?: number;
  /** Identifies a row, so that a row that moved between two pages is shown only once. Rows without an id are all shown. */
  idOf?: (row: Row) => unknown;
  /** Returns where the page after this one begins. The call gets it after the paging; for the first page it gets nothing. */
  cursor?: (reply: Reply, lastRow: Row | undefined) => Cursor;
  /** For a service that says where its list ends. Without it, a page that is not full is the last. */
  isLast?: (reply: Reply) => boolean;
  /** Waits for the first `reload()`. */
  manual?: boolean;
  /** The records in the list. When its page shows again, it loads again if one was changed, or if the list is from another day. */
  shows?: RecordKind | RecordKind[];
}

/**
 * The rows of a list that loads more while it is scrolled. The first page loads at once. Pass `list.bind` to `<f-list v-bind>`. A
 * reload always starts a new call and ignores the replies of older ones; the rows stay if a page fails.
 */
export function usePagedList<Reply, Row>(call: (paging: Paging, cursor: Cursor) => Promise<Reply>, options: Options<Reply, Row>) {
  const { size = 10, idOf } = options;
  const rows = shallowRef<Row[]>([]);
  /** The reply of the first page, for what stands beside the rows: a total, a tip. */
  const reply = shallowRef<Reply>();
  const current = ref(0);
  const flags = reactive({ loading: true, pulling: false, downing: false, lasting: false, failed: '' });
  const calls = useCalls(options);
  const fresh = options.shows && useFresh('list', options.shows, reload);
  /** Where the page after each one begins. */
  const cursors: Cursor[] = [];
  /** Where the rows on the screen begin and end, as parts of the whole list from 0 to 1. */
  let seen = { from: 0, to: 1 };
  /** After the last reload, the rows above the screen are still the old ones. */
  let isOldAbove = false;
  /** The list is being loaded again. */
  let isStarting = false;
  /** The last reload has failed, so the next page may not follow the rows that are there. */
  let isOutdated = false;

  function finish({ failed, isRefused, isTold }: Outcome) {
    // An empty list, and a further page that fails, show the error in the list itself.
    if (failed && !isTold && isStarting && rows.value.length) $toast(failed);
    if (isStarting) isOutdated = !!failed;
    // If there was nothing to show, a refusal counts as the answer.
    if (isOutdated && (rows.value.length || !isRefused)) fresh?.fails();
    isStarting = false;
    Object.assign(flags, { loading: false, pulling: false, downing: false, failed });
  }

  function idsOf(some: readonly Row[]) {
    const ids = new Set(idOf && some.map(idOf));
    ids.delete(undefined);
    return ids;
  }

  /** A row that has moved between two pages is shown only once. */
  function joined(before: readonly Row[], added: readonly Row[]) {
    const known = idsOf(before);
    return [...before, ...added.filter((row) => !known.has(idOf?.(row)))];
  }

  interface Plan {
    isEnough: (found: Row[], page: number) => boolean;
    /** Returns the new rows of the list, or nothing if the found rows don't fit into it. */
    join: (found: Row[], isLast: boolean) => Row[] | undefined;
    /** Goes on from a later page if the found rows show that those on the screen are there now. */
    moveOn?: (found: Row[], page: number) => Promise<void> | undefined;
  }

  /** Loads one page after the other, and shows the rows when all of them are there. */
  async function load(page: number, plan: Plan, before: Row[] = []) {
    let following: Promise<void> | undefined;

    function take(answered: Reply) {
      const added = options.rows(answered) ?? [];
      const found = joined(before, added);
      const isLast = options.isLast?.(answered) ?? added.length < size;
      cursors[page] = options.cursor?.(answered, added.at(-1));
      if (page === 1) reply.value = answered;
      if (!isLast && !plan.isEnough(found, page)) {
        following = plan.moveOn?.(found, page) ?? load(page + 1, plan, found);
        return;
      }
      const all = plan.join(found, isLast);
      if (!all && isLast) {
        // The list has become so short that it ends above the screen.
        following = start(() => fewPages);
        return;
      }
      // A new array makes `f-list` look again whether its end is near.
      rows.value = all ?? [...rows.value];
      if (!all) return;
      current.value = page;
      flags.lasting = isLast;
    }

    await calls.run(() => call({ current: page, size }, cursors[page - 1]), take, finish);
    await following;
  }

  function begin() {
    isStarting = true;
    fresh?.begins();
    Object.assign(flags, { loading: !rows.value.length, downing: false, failed: '' });
  }

  /** The number of pages is asked for again after each of them, because the user may scroll on meanwhile. */
  function start(pages: () => number) {
    begin();
    isOldAbove = false;
    return load(1, { isEnough: (_, page) => page >= pages(), join: (found) => found });
  }

  /**
   * Loads the pages on the screen again, beginning with the page before them. The rows above the screen stay, so that nothing on it
   * moves. Those below it are loaded again when the user scrolls.
   */
  function renew(firstPage: number, firstSeenBefore?: number): Promise<void> {
    begin();
    isOldAbove = true;
    /** The row that was at the top of the screen when the reload began: the user may scroll on before the rows come. */
    const firstSeen = firstSeenBefore ?? Math.floor(seen.from * rows.value.length);

    /** The places in the old list of those found rows that were there before. */
    function placesOf(found: Row[]) {
      const ids = idsOf(found);
      return rows.value.flatMap((row, place) => (ids.has(idOf?.(row)) ? [place] : []));
    }

    function join(found: Row[], isLast: boolean) {
      const [firstPlace] = placesOf(found);
      if (!found.length || (firstPlace === undefined && idsOf(found).size)) return undefined;
      const above = firstPlace === undefined ? (firstPage - 1) * size : Math.max(firstPlace, firstSeen);
      // New rows before the first known one belong above the screen.
      const known = idsOf(rows.value);
      const firstKnown = found.findIndex((row) => known.has(idOf?.(row)));
      const all = joined(rows.value.slice(0, above), found.slice(Math.max(firstKnown, 0)));
      return isLast || all.length >= seen.to * rows.value.length ? all : undefined;
    }

    /** If many new rows have come on top, the pages between the found rows and the screen are left out. */
    function moveOn(found: Row[], page: number) {
      const lastPlace = placesOf(found).at(-1);
      if (firstSeenBefore !== undefined || lastPlace === undefined) return undefined;
      const pages = Math.floor(((firstSeen - lastPlace - 1) * (page - firstPage + 1)) / found.length);
      return pages > 0 ? renew(page + pages, firstSeen) : undefined;
    }

    /** After a few pages without any known row, the old rows stay. */
    const isEnough = (found: Row[], page: number) => !!join(found, false) || (page >= firstPage + fewPages && !placesOf(found).length);

    return load(firstPage, { isEnough, join, moveOn });
  }

  /**
   * Runs the same query again, after a change or when the user comes back. The old rows stay until the new ones are there, and the
   * list keeps its scroll position.
   */
  function reload() {
    if (current.value <= fewPages) return start(() => current.value);
    const pageBefore = Math.floor(seen.from * current.value);
    return pageBefore > 1 ? renew(pageBefore) : start(() => Math.ceil(seen.to * current.value) + 1);
  }

  /** When the user comes back to the top and the rows there are old, the list is loaded again. */
  function see(from: number, to: number) {
    const isBack = !from && !!seen.from;
    seen = { from, to };
    if (!isStarting && (isOutdated ? isBack : !from && isOldAbove)) void reload();
  }

  /** Runs a new query, such as another filter, order, tab or search: all old rows go, and the list begins at its top. */
  function restart() {
    rows.value = [];
    current.value = 0;
    reply.value = undefined;
    return reload();
  }

  /** Removes deleted rows at once. The rows after them have moved up, so the list is loaded again. */
  function remove(isDeleted: (row: Row) => boolean) {
    rows.value = rows.value.filter((row) => !isDeleted(row));
    return reload();
  }

  /** The user is at the top, where the first page is enough. */
  function pull() {
    flags.pulling = true;
    return start(() => 1);
  }

  async function next() {
    if (isStarting || flags.downing || flags.lasting) return;
    if (isOutdated) return reload();
    flags.downing = true;
    const page = current.value + 1;
    await load(page, { isEnough: () => true, join: (found) => joined(rows.value, found) });
  }

  /** All that `f-list` takes. */
  const bind = computed(() => ({
    ...flags,
    dataSource: rows.value,
    idOf,
    pullEnable: true,
    onOnPulling: pull,
    onOnDowning: next,
    onSeen: see,
  }));

  if (!options.manual) void reload();
  return reactive({ rows, reply, current, flags, bind, reload, restart, remove, pull, next });
}

export type PagedList<Row = unknown> = ReturnType<typeof usePagedList<unknown, Row>>;
