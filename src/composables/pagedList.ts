import { computed, reactive, ref, shallowRef } from 'vue';
import { $toast } from '@/app/toast';
import { useCalls, type LoadOptions, type Outcome, type RowsOf } from './calls';

export interface Paging {
  /** Counted from 1. */
  current: number;
  size: number;
}

type Cursor = string | number | undefined;

interface Options<Reply, Row> extends LoadOptions<Reply> {
  rows: RowsOf<Reply, Row>;
  size?: number;
  /** Rows are told apart by this, so that one that moved between two pages shows once. */
  idOf?: (row: Row) => unknown;
  /** Where the page after this one begins; the call gets it beside the paging, and nothing for the first page. */
  cursor?: (reply: Reply, lastRow: Row | undefined) => Cursor;
  /** For a service that says where its list ends; otherwise a short page is the end. */
  isLast?: (reply: Reply) => boolean;
  /** Waits for the first `reload()`. */
  manual?: boolean;
}

/**
 * The rows of a list that grows as it is scrolled, asked for at once. Hand `list.bind` to `<f-list v-bind>`.
 * A reload always starts and makes older replies void; the rows stay when a page fails.
 */
export function usePagedList<Reply, Row>(call: (paging: Paging, cursor: Cursor) => Promise<Reply>, options: Options<Reply, Row>) {
  const { size = 10, idOf } = options;
  const rows = shallowRef<Row[]>([]);
  /** The reply of the first page, for what stands beside the rows: a total, a tip. */
  const reply = shallowRef<Reply>();
  const current = ref(0);
  const flags = reactive({ loading: true, pulling: false, downing: false, lasting: false, failed: '' });
  const calls = useCalls(options);
  /** Where the page after the rows begins. */
  let end: Cursor;
  /** The list is being asked for from its first page on. */
  let isStarting = false;

  function finish({ failed, isTold }: Outcome) {
    // An empty list and a further page say so in their place.
    if (failed && !isTold && isStarting && rows.value.length) $toast(failed);
    isStarting = false;
    Object.assign(flags, { loading: false, pulling: false, downing: false, failed });
  }

  /** Adds a page to the rows before it, and then those up to `last`; they show when all are there. */
  async function load(page: number, last: number, rowsBefore: () => Row[], cursor?: Cursor) {
    let following: Promise<void> | undefined;

    function take(answered: Reply) {
      const found = options.rows(answered) ?? [];
      const before = rowsBefore();
      const known = new Set(idOf && before.map(idOf));
      const all = [...before, ...found.filter((row) => !known.has(idOf?.(row)))];
      const next = options.cursor?.(answered, found.at(-1));
      const isLast = options.isLast?.(answered) ?? found.length < size;
      if (page === 1) reply.value = answered;
      if (page < last && !isLast) {
        following = load(page + 1, last, () => all, next);
        return;
      }
      rows.value = all;
      end = next;
      current.value = page;
      flags.lasting = isLast;
    }

    await calls.run(() => call({ current: page, size }, cursor), take, finish);
    await following;
  }

  function start(pages: number) {
    isStarting = true;
    flags.loading = !rows.value.length;
    flags.downing = false;
    return load(1, pages, () => []);
  }

  /**
   * Asks the same query again, after a change or on return: the old rows stay until the new ones are there,
   * and as many pages come as there were, so that the list keeps its place.
   */
  const reload = () => start(current.value);

  /** Asks a new query, such as another filter, order, tab or search: nothing of the old one stays, and the list begins at its top. */
  function restart() {
    rows.value = [];
    current.value = 0;
    end = undefined;
    reply.value = undefined;
    return reload();
  }

  /** Takes deleted rows out at once. Those behind them have moved up, so the list is asked for again. */
  function remove(isDeleted: (row: Row) => boolean) {
    rows.value = rows.value.filter((row) => !isDeleted(row));
    return reload();
  }

  /** The user is at the top, where the first page is enough. */
  function pull() {
    flags.pulling = true;
    return start(1);
  }

  async function next() {
    if (isStarting || flags.downing || flags.lasting) return;
    flags.downing = true;
    const page = current.value + 1;
    // The page may change a row meanwhile.
    await load(page, page, () => rows.value, end);
  }

  /** All that `f-list` takes. */
  const bind = computed(() => ({ ...flags, dataSource: rows.value, idOf, pullEnable: true, onOnPulling: pull, onOnDowning: next }));

  if (!options.manual) void reload();
  return reactive({ rows, reply, current, flags, bind, reload, restart, remove, pull, next });
}

export type PagedList<Row = unknown> = ReturnType<typeof usePagedList<unknown, Row>>;
