import { computed } from 'vue';
import { useLoad } from '@/composables/load';
import { listUserRange } from '@/services/houseList';
import { having } from '@/utils/lists';

/** The levels of management that the user may look at, as a filter's choices; none until the service has told them. */
export function useLevels() {
  const ranges = useLoad(() => listUserRange(), { quiet: true });
  return {
    levels: computed(() => having(ranges.reply?.rangeList, 'name', 'level').map(({ name, level }) => ({ name, value: level }))),
    /** Call it when the filter opens: it loads the levels again if that failed. */
    retryLevels: () => void (ranges.failed && ranges.reload()),
  };
}
