import { onScopeDispose, ref, watch } from 'vue';
import { usePagedList, type Paging } from './pagedList';

type Options<Reply, Row> = Omit<Parameters<typeof usePagedList<Reply, Row>>[1], 'manual' | 'cursor'> & {
  /** How long after the last change the search starts. */
  ms?: number;
};

/** A search that loads more results while they are scrolled; `b-search-page` draws them by its slot `row`. */
export function usePagedSearch<Reply, Row>(
  call: (text: string, paging: Paging) => Promise<Reply>,
  { ms = 400, ...options }: Options<Reply, Row>,
) {
  const text = ref('');
  /** The text was changed, but the list still has the rows for the old text. */
  const searching = ref(false);
  let searched = '';
  let timer: ReturnType<typeof setTimeout>;

  const list = usePagedList((paging) => call(searched, paging), { failed: '搜索失败', ...options, manual: true });

  function search() {
    searched = text.value;
    searching.value = false;
    return list.restart();
  }

  watch(
    text,
    (typed) => {
      clearTimeout(timer);
      searching.value = !!typed.trim();
      if (searching.value) timer = setTimeout(search, ms);
    },
    { flush: 'sync' },
  );
  onScopeDispose(() => clearTimeout(timer));

  return { text, searching, list };
}
