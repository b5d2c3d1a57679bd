/*
 * Types the options that the dialog page gets and its two answers, neither of which carries data.
 */
import type { DialogPageOptions } from '@/app/helpers';

declare module '@/app/pageEvents' {
  interface PageEvents {
    '/pages/dialog/index': { gets: { initOptions: DialogPageOptions }; answers: { confirm: void; cancel: void } };
  }
}
