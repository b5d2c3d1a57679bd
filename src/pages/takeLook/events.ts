/*
 * Adds the viewing pages' data and answers, and the event for a saved viewing, to the app's typed
 * registries, so that the compiler can check both ends.
 */
import type { PickedHouse } from '@/services/house/search';
import type { LookRow } from '@/services/look/record';

/**
 * This extends the existing module because the imports above make the file a module itself;
 * without them it would declare a new one.
 */
declare module '@/app/pageEvents' {
  interface PageEvents {
    '/pages/takeLook/lookRemind/index': { gets: { initData: LookRow[] } };
    '/pages/takeLook/searchCust/index': { answers: { save: { custId: number; custName?: string; custType: 'buy' | 'findRent' } } };
    '/pages/takeLook/searchHouse/index': { answers: { save: PickedHouse } };
    '/pages/takeLook/searchSection/index': { answers: { save: PickedHouse } };
  }
}

declare module '@/app/events' {
  interface AppEvents {
    /** A viewing was saved. */
    refreshLookList: void;
  }
}
