/**
 * Declares the interview page's `update` answer, a signal without data.
 */
declare module '@/app/pageEvents' {
  interface PageEvents {
    '/pages/interview/interview': { answers: { update: void } };
  }
}

/**
 * Without an import or export, the block above would declare a new module instead of extending the
 * existing one.
 */
export {};
