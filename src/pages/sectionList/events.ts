/*
 * Declares that the layout page gets a Layout when opened.
 */
import type { Layout } from '@/services/estate/records';

declare module '@/app/pageEvents' {
  interface PageEvents {
    '/pages/sectionList/huxingDetail/huxingDetail': { gets: { initData: Layout } };
  }
}
