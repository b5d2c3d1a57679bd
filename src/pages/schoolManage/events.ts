/*
 * Adds the two school pages to the app's page events by declaration merging, so the compiler
 * checks what they get and answer.
 */
import type { School } from '@/services/estate/records';

export interface SchoolEntry {
  /** The school's name. */
  label: string;
  /** Its id. */
  value: number;
}

declare module '@/app/pageEvents' {
  interface PageEvents {
    '/pages/schoolManage/schoolSearch/index': {
      gets: { initData: { type?: string; searchStr: string } };
      answers: { search: SchoolEntry };
    };
    '/pages/schoolManage/schoolDetail/index': { gets: { initData: School } };
  }
}
