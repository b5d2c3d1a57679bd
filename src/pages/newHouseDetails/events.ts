/**
 * Types the new-house details page's `update` answer, which carries no data.
 */
declare module '@/app/pageEvents' {
  interface PageEvents {
    '/pages/newHouseDetails/index': { answers: { update: void } };
  }
}

export {};
