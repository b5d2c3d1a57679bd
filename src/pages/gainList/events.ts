/*
 * Adds this section's page routes to `PageEvents`, so that the messages between a page and its
 * opener are typed. `gets` is what the page is given, `answers` what it sends back; a `void`
 * answer carries no data.
 */
import type { PortalShare } from '@/services/gain/api';
import type { Lead } from '@/services/gain/record';
import type { StaffRange } from '@/services/staff/range';

declare module '@/app/pageEvents' {
  interface PageEvents {
    '/pages/gainList/portalAssignClue/index': { answers: { update: void } };
    '/pages/gainList/portalIndexShare/index': { gets: { init: { shareData?: PortalShare } } };
    '/pages/gainList/portalUserDetail/custList/index': { answers: { set: number } };
    '/pages/gainList/portalUserDetail/index': { answers: { change: Lead } };
    '/pages/gainList/rangeSelection/index': { gets: { initData: StaffRange }; answers: { submit: StaffRange } };
  }
}
