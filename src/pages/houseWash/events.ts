/*
 * Types the exchange with the search page: it gets the disk and a keyword, and answers with the
 * matches.
 */
import type { OfDisk } from '@/services/houseWash/api';
import type { Id } from '@/utils/api';

/** The owners that a keyword has found. */
export interface Matches {
  searchStr: string;
  searchList: Id[];
}

declare module '@/app/pageEvents' {
  interface PageEvents {
    '/pages/houseWash/washSearch/index': { gets: { initData: OfDisk & { searchStr: string } }; answers: { updateData: Matches } };
  }
}
