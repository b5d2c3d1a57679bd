/**
 * Declares the `refresh` answer of the page that adds company posters.
 */
declare module '@/app/pageEvents' {
  interface PageEvents {
    '/pages/loginPoster/companyPosterAdd/index': { answers: { refresh: void } };
  }
}

export {};
