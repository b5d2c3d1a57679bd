import type { SignSearch } from '@/services/sign/api';

declare module '@/app/pageEvents' {
  interface PageEvents {
    '/pages/sign/searchSelect/searchSelect': { answers: { getSearch: SignSearch } };
  }
}

declare module '@/app/events' {
  interface AppEvents {
    /** A signing record was saved or deleted. */
    refreshSignList: { msg: string };
  }
}
