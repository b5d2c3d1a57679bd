/**
 * Declares that the videoPlay page receives one string as initData.
 */
export {};

declare module '@/app/pageEvents' {
  interface PageEvents {
    '/pages/awemeHotList/videoPlay/videoPlay': { gets: { initData: string } };
  }
}
