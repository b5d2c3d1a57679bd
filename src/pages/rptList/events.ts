/*
 * Types the events of three statistics pages: the range switch answers without data, the other two
 * get their opening data.
 */
import type { IndexCondition, Indicator } from '@/services/rpt/api';

declare module '@/app/pageEvents' {
  interface PageEvents {
    '/pages/rptList/switchRange/index': { answers: { submit: void } };
    '/pages/rptList/indexDetails': { gets: { acceptDataFromOpenerPage: Indicator } };
    '/pages/rptList/indexDetailed': { gets: { acceptCondition: { params: IndexCondition; title?: string } } };
  }
}
