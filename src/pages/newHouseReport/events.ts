/**
 * Types the report detail page's `update` answer, which carries no data.
 */
declare module '@/app/pageEvents' {
  interface PageEvents {
    '/pages/newHouseReport/reportDetail': { answers: { update: void } };
  }
}

export {};
