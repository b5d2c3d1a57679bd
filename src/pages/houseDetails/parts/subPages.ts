/*
 * Opens the pages for follow-ups, logs and portal texts of a listing. Each call passes the
 * listing's id in the query and one function of the detail under `on`, keyed by its own name, so
 * renaming that function also changes the key.
 */
import { open } from '@/app/stack';
import { useGlobal } from '@/modules/global';
import { $log } from '@/utils/aliLog';
import type { HouseDetail } from './houseDetail';

/** The pages about a listing that several of its blocks open. */

export function writeFollowUp({ houseId, house: { bizType }, houseAuth, initFollowLogs }: HouseDetail) {
  // The minimum length of a follow-up comes from the user's rights and travels with the query.
  const query = { houseId, bizType, minWord: houseAuth.minWordOfHouseWriteFollow };
  open('/pages/houseDetails/manageLog/editFollow/index', query, { on: { initFollowLogs } });
}

export function openLog({ houseId, initFollowLogs }: HouseDetail, logType: string) {
  open('/pages/houseDetails/manageLog/dynamicList/index', { houseId, logType }, { on: { initFollowLogs } });
}

export function editPortalTexts({ houseId, initHousePortal }: HouseDetail) {
  // The click is logged before the page opens. The spread logs a shallow copy of the portal, or an
  // empty object if there is none.
  $log({ type: 5, action: 'click', extJson: { ...useGlobal().portal } });
  open('/pages/houseDetails/editPortalDesc/index', { houseId }, { on: { initHousePortal } });
}
