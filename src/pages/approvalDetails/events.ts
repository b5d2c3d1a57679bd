import type { Id } from '@/utils/api';

declare module '@/app/pageEvents' {
  interface PageEvents {
    '/pages/approvalDetails/index': { gets: { acceptDataFromOpenerPage: { bizId: Id; bizType: string }[] } };
  }
}
