import type { Lead } from '@/services/gain/record';

declare module '@/app/pageEvents' {
  interface PageEvents {
    '/pages/gainList/portalUserDetail/index': { answers: { change: Lead } };
  }
}
