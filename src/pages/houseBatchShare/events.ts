/*
 * Types what two pages for listing batches exchange with their openers. Each field of
 * `SharedBatch` is optional, so its reader must cope with gaps.
 */
import type { User } from '@/services/account/user';
import type { BatchEntry, HouseBatch } from '@/services/share/houseBatchShare';

export interface SharedBatch {
  batchDetail?: HouseBatch;
  batchHouses?: BatchEntry[];
  batchQrCode?: string;
  shareLink?: string;
  user?: User;
}

declare module '@/app/pageEvents' {
  interface PageEvents {
    '/pages/houseBatchShare/batchDetail/index': { answers: { refresh: void } };
    '/pages/houseBatchShare/batchPrev/index': { gets: { init: SharedBatch } };
  }
}
