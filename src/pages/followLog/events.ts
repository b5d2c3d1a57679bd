/*
 * Types the answer of the follow log's search page as a `FollowSearch`.
 */
import type { FollowSearch } from './parts/filter';

declare module '@/app/pageEvents' {
  interface PageEvents {
    '/pages/followLog/searchSelect/searchSelect': { answers: { getSearch: FollowSearch } };
  }
}
