import { reactive, useTemplateRef } from 'vue';
import type { RowsOf } from '@/composables/calls';
import { usePagedList, type Paging } from '@/composables/pagedList';

export interface Search<Type> {
  str?: string;
  type?: Type;
}

interface Options<Type, Reply, Row> {
  rows: RowsOf<Reply, Row>;
  idOf: (row: Row) => unknown;
  /** Opens the search page with the current text. */
  ask: (str?: string) => Promise<Search<Type> | undefined>;
}

/**
 * A list with a filter and a search. It loads when the filter sends its first query. The view's `f-list` must have the ref
 * "scroller", and its filter the ref "bar".
 */
export function useSearchedList<Condition, Type, Reply, Row>(
  call: (query: Condition & Paging, search: Search<Type>) => Promise<Reply>,
  { ask, ...options }: Options<Type, Reply, Row>,
) {
  const search = reactive({}) as Search<Type>;
  let condition: () => Condition;
  const list = usePagedList((paging) => call({ ...condition(), ...paging }, search), { ...options, manual: true, shows: 'cust' });

  const bar = useTemplateRef<{ close(): void; openQuickSearchBox?(): void }>('bar');
  const scroller = useTemplateRef<{ onScrollTop(): void }>('scroller');
  const closeMenus = () => bar.value?.close();

  /** Stores a search for the next query. */
  const keep = ({ str, type }: Search<Type> = {}) => void Object.assign(search, { str, type });

  /** The filter's query is worked out for each call, because "本月" means other days tomorrow. */
  function filter(query: () => Condition) {
    condition = query;
    void list.restart();
  }

  function find(wanted?: Search<Type>) {
    keep(wanted);
    void list.restart();
  }

  async function openSearch() {
    closeMenus();
    const wanted = await ask(search.str);
    if (wanted) find(wanted);
  }

  return {
    list,
    search,
    keep,
    filter,
    find,
    openSearch,
    openQuickSearchBox: () => bar.value?.openQuickSearchBox?.(),
    /** What the tab calls in its view. */
    handles: { closeMenus, onScrollTop: () => scroller.value?.onScrollTop() },
  };
}
