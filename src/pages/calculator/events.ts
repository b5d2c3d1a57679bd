/*
 * Declares that the result page receives a Result as initData.
 */
import type { Result } from './parts/calculations';

declare module '@/app/pageEvents' {
  interface PageEvents {
    '/pages/calculator/result/result': { gets: { initData: Result } };
  }
}
