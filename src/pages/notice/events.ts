/*
 * Types the readers that the notice's user page gets as `initUser`.
 */
import type { Readers } from '@/services/notice/api';

declare module '@/app/pageEvents' {
  interface PageEvents {
    '/pages/notice/noticeUser/index': { gets: { initUser: Readers } };
  }
}
