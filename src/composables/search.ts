import { onScopeDispose, ref, shallowRef, watch } from 'vue';
import { newest } from '@/utils/newest';

/** Searches as the user types, `ms` after the last change; only the newest search counts. */
export function useSearch<Row>(load: (text: string) => Promise<Row[] | undefined>, ms = 400) {
  const text = ref('');
  const results = shallowRef<Row[]>([]);
  const searching = ref(false);
  const failed = ref(false);
  const calls = newest();
  let timer: ReturnType<typeof setTimeout>;

  async function search() {
    const isNewest = calls.start();
    try {
      const found = await load(text.value);
      if (!isNewest()) return;
      results.value = found ?? results.value;
    } catch {
      if (!isNewest()) return;
      failed.value = true;
    }
    searching.value = false;
  }

  watch(
    text,
    (value) => {
      clearTimeout(timer);
      calls.drop();
      failed.value = false;
      searching.value = !!value;
      if (value) timer = setTimeout(search, ms);
      else results.value = [];
    },
    { flush: 'sync' },
  );
  onScopeDispose(() => clearTimeout(timer));

  return { text, results, searching, failed, search };
}

export type SearchState = ReturnType<typeof useSearch<unknown>>;
