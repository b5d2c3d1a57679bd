import { reactive } from 'vue';
import type { RowsOf } from '@/composables/calls';
import { usePagedList, type Paging } from '@/composables/pagedList';

export interface Search<Type> {
  str?: string;
  type?: Type;
}

/** A list under a filter and a search, which waits for the filter's first query. */
export function useSearchedList<Condition, Type, Reply, Row>(
  call: (query: Condition & Paging, search: Search<Type>) => Promise<Reply>,
  options: { rows: RowsOf<Reply, Row>; idOf: (row: Row) => unknown },
) {
  const search = reactive({}) as Search<Type>;
  let condition: Condition;
  const list = usePagedList((paging) => call({ ...condition, ...paging }, search), { ...options, manual: true });

  /** Takes a search over for the next query. */
  const keep = ({ str, type }: Search<Type> = {}) => void Object.assign(search, { str, type });

  return {
    list,
    search,
    keep,
    filter(query: Condition) {
      condition = query;
      void list.restart();
    },
    find(wanted?: Search<Type>) {
      keep(wanted);
      void list.restart();
    },
  };
}
