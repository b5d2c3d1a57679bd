/*
 * Runs the list of one contract type. A filter or search is kept first and then restarts the list,
 * and loaded rows are copied to the store, from which the pane reads them back.
 */
import { computed, reactive, shallowRef, watch } from 'vue';
import { useFilter } from '@/composables/filter';
import { usePagedList } from '@/composables/pagedList';
import { useContractList } from '@/modules/contractList';
import { contractListApi, type ContractCondition, type ContractSearch } from '@/services/contract/listApi';
import type { ContractType } from '@/services/contract/record';
import { conditionOf, defaultValues } from './filter';

/** The contracts of one kind, with a search and a filter of their own. */
export function usePane(contractType: ContractType) {
  const store = useContractList();
  const listName = `${contractType}List` as const;
  const search = shallowRef<ContractSearch>({});
  let condition: ContractCondition = {};

  // Search fields override filter fields of the same name; the type and page number override both.
  const list = usePagedList(({ current }) => contractListApi.getContractList({ ...condition, ...search.value, contractType, current }), {
    rows: ({ records }) => records,
    idOf: ({ contractId }) => contractId,
    manual: true,
    shows: 'contract',
  });
  // Sync, so that the store already has the new rows when the code that changed them goes on.
  watch(
    () => list.rows,
    (rows) => store.update({ [listName]: rows }),
    { flush: 'sync' },
  );

  const filter = useFilter(defaultValues, (values) => {
    condition = conditionOf(values);
    void list.restart();
  });

  function searchFor(wanted: ContractSearch) {
    search.value = wanted;
    void list.restart();
  }

  const rows = computed(() => store[listName]);

  // An empty array is truthy, so a list that was loaded without results isn't requested again.
  function show() {
    if (!rows.value) void list.restart();
  }

  return { contractType, list, filter, searchFor, state: reactive({ search, rows }), show };
}
