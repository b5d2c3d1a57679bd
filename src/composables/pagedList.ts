import { computed, reactive, ref, shallowRef } from 'vue';
import { $toast } from '@/app/toast';
import { newest } from '@/utils/newest';

interface PagedListOptions<Row> {
  /** Brings the rows of a page, counted from 1; throws the reply when it is a refusal. */
  load: (page: number, size: number) => Promise<Row[] | undefined>;
  size?: number;
  failed?: string;
  /** Rows are told apart by this, so that one that moved between two pages shows once. */
  idOf?: (row: Row) => unknown;
}

/**
 * The rows of a list that grows as it is scrolled. Hand `list.bind` to `<f-list v-bind>`.
 * A reload always starts and makes older replies void; the rows stay when a page fails.
 */
export function usePagedList<Row>({ load, size = 10, failed = '加载失败', idOf }: PagedListOptions<Row>) {
  const rows = shallowRef<Row[]>([]);
  const current = ref(0);
  const calls = newest();
  const flags = reactive({ loading: true, pulling: false, downing: false, lasting: false, failed: '' });

  async function loadPage(page: number) {
    const isNewest = calls.start();
    try {
      const found = (await load(page, size)) ?? [];
      if (!isNewest()) return;
      const known = new Set(page > 1 && idOf ? rows.value.map(idOf) : []);
      const fresh = known.size ? found.filter((row) => !known.has(idOf!(row))) : found;
      rows.value = page === 1 ? fresh : [...rows.value, ...fresh];
      current.value = page;
      flags.lasting = found.length < size || !fresh.length;
      flags.failed = '';
    } catch (error) {
      if (!isNewest()) return;
      console.warn(failed, error);
      flags.failed = (error as { msg?: string })?.msg || failed;
      // An empty list and a further page say so in their place.
      if (page === 1 && rows.value.length) $toast(flags.failed);
    }
    Object.assign(flags, { loading: false, pulling: false, downing: false });
  }

  /** Starts again from the first page: the old rows stay until the new ones are there. */
  function reload() {
    flags.loading = !rows.value.length;
    flags.downing = false;
    return loadPage(1);
  }

  /** A new query: its rows have nothing to do with the old ones. */
  function restart() {
    rows.value = [];
    return reload();
  }

  function pull() {
    flags.pulling = true;
    return reload();
  }

  async function next() {
    if (flags.downing || flags.loading || flags.pulling || flags.lasting) return;
    flags.downing = true;
    await loadPage(current.value + 1);
  }

  /** All that `f-list` takes. */
  const bind = computed(() => ({ ...flags, dataSource: rows.value, idOf, pullEnable: true, onOnPulling: pull, onOnDowning: next }));

  return reactive({ rows, current, flags, bind, reload, restart, pull, next });
}
