import { computed, reactive, ref, shallowRef } from 'vue';
import { $toast } from '@/app/toast';
import { useCalls, type LoadOptions, type RowsOf } from './calls';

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
  let cursor: Cursor;
  let isFirstPending = false;

  function take(page: number, answered: Reply) {
    const found = options.rows(answered) ?? [];
    const known = new Set(page > 1 && idOf ? rows.value.map(idOf) : []);
    const fresh = found.filter((row) => !known.size || !known.has(idOf?.(row)));
    cursor = options.cursor?.(answered, found.at(-1));
    flags.lasting = options.isLast?.(answered) ?? found.length < size;
    rows.value = page === 1 ? fresh : [...rows.value, ...fresh];
    if (page === 1) reply.value = answered;
    current.value = page;
  }

  const loadPage = (page: number) =>
    calls.run(
      () => call({ current: page, size }, page > 1 ? cursor : undefined),
      (answered) => take(page, answered),
      ({ failed, isTold }) => {
        isFirstPending = false;
        Object.assign(flags, { loading: false, pulling: false, downing: false, failed });
        // An empty list and a further page say so in their place.
        if (failed && !isTold && page === 1 && rows.value.length) $toast(failed);
      },
    );

  /** Asks the same query again, after a change or a pull: the old rows stay until the new ones are there. */
  function reload() {
    isFirstPending = true;
    flags.loading = !rows.value.length;
    flags.downing = false;
    return loadPage(1);
  }

  /** Asks a new query, such as another filter, order, tab or search: nothing of the old one stays, and the list begins at its top. */
  function restart() {
    rows.value = [];
    current.value = 0;
    reply.value = undefined;
    return reload();
  }

  function pull() {
    flags.pulling = true;
    return reload();
  }

  async function next() {
    if (isFirstPending || flags.downing || flags.lasting) return;
    flags.downing = true;
    await loadPage(current.value + 1);
  }

  /** All that `f-list` takes. */
  const bind = computed(() => ({ ...flags, dataSource: rows.value, idOf, pullEnable: true, onOnPulling: pull, onOnDowning: next }));

  if (!options.manual) void reload();
  return reactive({ rows, reply, current, flags, bind, reload, restart, pull, next });
}

export type PagedList<Row = unknown> = ReturnType<typeof usePagedList<unknown, Row>>;
