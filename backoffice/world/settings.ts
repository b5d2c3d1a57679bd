/*
 * Returns the same fixed settings for every user and ignores its argument.
 */
import type { Staff } from './staff';

export const corpSettings = (_user: Staff) => ({
  setting: {},
  portal: { portalOpen: true, anyPortalOpen: true },
  wxGetCust: { init: true, openStatus: 1 },
  dataOverprint: '',
  guideStatus: 6,
});
