import { onScopeDispose, ref, shallowRef, watch } from 'vue';
import { asSearched } from '@/utils/typed';
import { useCalls, type LoadOptions, type RowsOf } from './calls';

interface Options<Reply, Row> extends LoadOptions<Reply> {
  rows: RowsOf<Reply, Row>;
  /** How long after the last change the search starts. */
  ms?: number;
  /** Searches for the empty text too, at once, so that the page shows everything until something is typed. */
  whenEmpty?: boolean;
}

/** Searches as the user types; only the newest search counts. */
export function useSearch<Reply, Row>(call: (text: string) => Promise<Reply>, options: Options<Reply, Row>) {
  const { ms = 400, whenEmpty = false } = options;
  const text = ref('');
  const results = shallowRef<Row[]>([]);
  const searching = ref(false);
  /** The error text of the last search. */
  const failed = ref('');
  const calls = useCalls({ failed: '搜索失败，请检查网络后重新输入', ...options });
  let timer: ReturnType<typeof setTimeout>;

  function search() {
    clearTimeout(timer);
    searching.value = true;
    failed.value = '';
    return calls.run(
      () => call(asSearched(text.value)),
      (reply) => (results.value = [...(options.rows(reply) ?? [])]),
      (outcome) => {
        failed.value = outcome.failed;
        searching.value = false;
      },
    );
  }

  watch(
    text,
    (typed) => {
      clearTimeout(timer);
      calls.drop();
      failed.value = '';
      searching.value = !!typed.trim();
      if (searching.value) timer = setTimeout(search, ms);
      else if (whenEmpty) void search();
      else results.value = [];
    },
    { flush: 'sync', immediate: true },
  );
  onScopeDispose(() => clearTimeout(timer));

  return { text, results, searching, failed, search };
}

export type SearchState<Row = unknown> = ReturnType<typeof useSearch<unknown, Row>>;
