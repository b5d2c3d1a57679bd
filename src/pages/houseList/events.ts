/*
 * Declares, as types only, what the pages around the house list exchange. The entries merge into
 * `PageEvents` under each page's path: `gets` is the data a page is opened with, `answers` the
 * events it sends back with their values. The interfaces above them describe the larger payloads.
 */
import type { Choice, TabType } from '@/modules/houseList';
import type { HouseRow, NewHouseRow, UserRange } from '@/services/houseList';
import type { PersonScope } from './rangeSelect/scope';

export interface ListScope extends PersonScope {
  houseRangeUserType: string | number;
  rangeList?: UserRange[];
}

export interface PeopleLevel {
  title?: string;
  scopeName?: string;
  scopeValue?: unknown;
  rangeList?: UserRange[];
  /** Shows the departments below this one instead of the levels; -1 is the company. */
  deptName?: string | number;
  deptId?: string | number | null;
}

interface SearchStart {
  bizType: TabType;
  houseTypeRanges?: string[];
  /**
   * Partial, since a tab may have no choices.
   */
  houseTypes?: Partial<Record<TabType, Choice[]>>;
  str?: string;
}

/**
 * Extends the existing interface rather than declaring a new module, which works only while this
 * file has a top-level import or export.
 */
declare module '@/app/pageEvents' {
  interface PageEvents {
    '/pages/houseList/forwardingHouseList': {
      answers: { onSelect: { list: number[]; bizType?: TabType; multiHouseList: (HouseRow | NewHouseRow)[] } };
    };
    '/pages/houseList/rangeSelect/custRangeAuth': {
      gets: { initData: { houseRangeUserType?: string | number } };
      /**
       * Answers with a bare string, unlike the other range pages, which send an object.
       */
      answers: { update: string };
    };
    '/pages/houseList/rangeSelect/houseRangeAuth': { gets: { initData: PeopleLevel }; answers: { update: PersonScope } };
    '/pages/houseList/rangeSelect/index': { gets: { initData: Partial<ListScope> }; answers: { update: Partial<ListScope> } };
    '/pages/houseList/rangeSelect/searchAgent': { answers: { update: PersonScope } };
    '/pages/houseList/searchSelect/index': { gets: { initData: SearchStart }; answers: { getSearch: { str: string; type: string } } };
  }
}
