import { nextTick, watch, type Ref } from 'vue';

/**
 * What the user chooses in the columns leaves them as they are; a value that comes from outside moves them to its last entry.
 * Answers the function that chooses.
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
