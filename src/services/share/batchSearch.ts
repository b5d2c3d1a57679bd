import { ref } from 'vue';
import { usePagedList } from '@/composables/pagedList';
import { houseBatchShareApi } from './houseBatchShare';

/** The user's batches whose titles hold a text, for `b-search-list`. */
export function useBatchSearch() {
  const text = ref('');
  const list = usePagedList((paging) => houseBatchShareApi.getHouseBatchList({ ...paging, searchString: text.value || undefined }), {
    rows: ({ data }) => data?.records,
    idOf: ({ shareId }) => shareId,
  });
  return { text, list };
}
