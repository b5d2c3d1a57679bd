import type { Lead } from '@/services/gain/record';
import type { StaffRange } from '@/services/staff/range';

declare module '@/app/pageEvents' {
  interface PageEvents {
    '/pages/gainList/portalUserDetail/index': { answers: { change: Lead } };
    '/pages/gainList/rangeSelection/index': { gets: { initData: StaffRange }; answers: { submit: StaffRange } };
  }
}
