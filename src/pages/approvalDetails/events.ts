/*
 * Types the data that an opener passes to the two approval pages, by merging entries into the
 * `PageEvents` interface of `@/app/pageEvents`.
 */
import type { ItemKey } from '@/services/audit/api';
import type { CustRow } from '@/services/cust/record';
import type { FieldMap, HouseRow } from '@/services/houseList';

/**
 * `type` settles which rows `listData` holds, so checking it narrows both.
 */
export type Batch = { title: string; singleType?: boolean; fieldMap?: FieldMap } & (
  { type: 'house'; listData: HouseRow[] } | { type: 'cust'; listData: CustRow[] }
);

declare module '@/app/pageEvents' {
  interface PageEvents {
    '/pages/approvalDetails/index': { gets: { acceptDataFromOpenerPage: ItemKey[] } };
    '/pages/approvalDetails/batchDetails': { gets: { acceptDataFromOpenerPage: Batch } };
  }
}
