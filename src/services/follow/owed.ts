import { hasLayers } from '@/app/layers';
import { usePage } from '@/app/page';
import { newest } from '@/utils/newest';

/**
 * Whoever owes a follow-up, for the record of this page or another, is led to write it each time the page shows.
 * `findOwed` gives the id of the first such record, if any.
 */
export function useOwedFollowUp(findOwed: () => Promise<number | undefined>, demand: (id: number) => void) {
  const page = usePage();
  const calls = newest();

  page.onShow(async () => {
    const isNewest = calls.start();
    try {
      const id = await findOwed();
      // Who comes back from a call goes on with the open sheet of numbers.
      if (id && isNewest() && page.isCurrent() && !hasLayers()) demand(id);
    } catch (error) {
      console.warn('检测是否需要强制写跟进失败', error);
    }
  });
}
