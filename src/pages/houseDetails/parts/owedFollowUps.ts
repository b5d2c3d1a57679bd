import { useAppEvent } from '@/app/events';
import { usePage } from '@/app/page';
import { open } from '@/app/stack';
import { userApi } from '@/services/account/user';
import type { HouseDetail } from './houseDetail';

/**
 * Whoever owes a follow-up, for this listing or another, is led to write it each time the page shows.
 * After "stopCheck" the next show passes without.
 */
export function useOwedFollowUps(detail: HouseDetail) {
  const page = usePage();
  let skips = false;
  let isShown = false;
  useAppEvent('stopCheck', () => (skips = true));
  page.onHide(() => (isShown = false));

  page.onShow(async () => {
    isShown = true;
    if (skips) {
      skips = false;
      return;
    }
    try {
      const { ok, houseId } = await userApi.getHouseFirstUnhandledFollowUp();
      const minWord = detail.houseAuth.minWordOfHouseWriteFollow;
      if (ok && houseId && isShown && page.isOpen()) open('/pages/houseDetails/manageLog/editFollowTask/index', { houseId, minWord });
    } catch (error) {
      console.warn('检测是否需要强制写跟进失败', error);
    }
  });
}
