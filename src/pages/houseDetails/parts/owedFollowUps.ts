import { useAppEvent } from '@/app/events';
import { open } from '@/app/stack';
import { userApi } from '@/services/account/user';
import { useOwedFollowUp } from '@/services/follow/owed';
import { accepted } from '@/utils/replies';
import type { HouseDetail } from './houseDetail';

/** If the user must still write a follow-up for any listing, opens its page. After "stopCheck" the next check is skipped. */
export function useOwedFollowUps(detail: HouseDetail) {
  let skips = false;
  useAppEvent('stopCheck', () => (skips = true));

  async function findOwed() {
    if (!skips) return accepted(await userApi.getHouseFirstUnhandledFollowUp()).houseId;
    skips = false;
    return undefined;
  }

  useOwedFollowUp(findOwed, (houseId) =>
    open('/pages/houseDetails/manageLog/editFollowTask/index', { houseId, minWord: detail.houseAuth.minWordOfHouseWriteFollow }),
  );
}
