import { hasLayers } from '@/app/layers';
import { usePage } from '@/app/page';
import { newest } from '@/utils/newest';

/**
 * Each time the page is shown, opens the editor for a follow-up that the user still has to write, for this record or another.
 * `findOwed` resolves with the id of the first such record, if any.
 */
export function useOwedFollowUp(findOwed: () => Promise<number | undefined>, demand: (id: number) => void) {
  const page = usePage();
  const calls = newest();

  page.onShow(async () => {
    const isNewest = calls.start();
    try {
      const id = await findOwed();
      // If the sheet of numbers is still open, the user has just come back from a call and can go on there.
      if (id && isNewest() && page.isCurrent() && !hasLayers()) demand(id);
    } catch (error) {
      console.warn('检测是否需要强制写跟进失败', error);
    }
  });
}
