/** Each option shows its `label`, else its `name`. */
export interface SeveralOf {
  title?: string;
  options?: { value: string; label?: string; name?: string }[];
  value?: string[];
}

/**
 * Both pickers take the names chosen so far and answer with the full new list when saved.
 */
export interface NamesPickerEvents {
  gets: { initData: { value?: string[] } };
  answers: { save: string[] };
}

/**
 * This merges into the app's `PageEvents`, keyed by page path. `gets` types what the opener sends,
 * and `answers` what the page reports back; `void` marks an event without data.
 */
declare module '@/app/pageEvents' {
  interface PageEvents {
    '/pages/custEdit/index': { answers: { save: void; success: void } };
    '/pages/custEdit/pageMSelect/index': { gets: { initData: SeveralOf }; answers: { save: string[] } };
    '/pages/custEdit/remark/index': { gets: { initData: string }; answers: { save: string } };
    '/pages/custEdit/sectionSelect/index': NamesPickerEvents;
    '/pages/custEdit/zoneSelect/index': NamesPickerEvents;
  }
}
