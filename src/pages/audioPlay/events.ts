/**
 * Declares that the audio page receives one string as initData.
 */
declare module '@/app/pageEvents' {
  interface PageEvents {
    '/pages/audioPlay/index': { gets: { initData: string } };
  }
}

export {};
