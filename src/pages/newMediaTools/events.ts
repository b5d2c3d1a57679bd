/**
 * Types the `initData` string that each of two media tool pages gets.
 */
export {};

declare module '@/app/pageEvents' {
  interface PageEvents {
    '/pages/newMediaTools/copywritingOptimization': { gets: { initData: string } };
    '/pages/newMediaTools/wordDetection': { gets: { initData: string } };
  }
}
