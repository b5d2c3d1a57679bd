import { nextTick, watch, type Ref } from 'vue';

/**
 * Returns the function that sets the user's choice. Such a choice does not scroll the columns; a value that comes from outside
 * moves them to its last entry.
 */
export function useChosenHere<Entry>(chosen: Ref<Entry[]>, moveTo: (last?: Entry) => void) {
  let here = false;
  watch(chosen, (list) => here || moveTo(list.at(-1)), { immediate: true });
  return (list: Entry[]) => {
    here = true;
    chosen.value = list;
    void nextTick(() => (here = false));
  };
}
