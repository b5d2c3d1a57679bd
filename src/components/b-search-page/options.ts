/** What a search shows if it finds nothing: a sentence with the text (shortened or whole), a title above the text, or nothing. */
export type NothingKind = 'short' | 'whole' | 'titled' | 'silent';

/** How search pages differ from each other. */
export interface SearchOptions {
  title?: string;
  placeholder: string;
  /** A button beside the box, which emits `done`. */
  doneText?: string;
  nothing?: NothingKind;
  historyTitle?: string;
  /** The user may empty the history, delete single entries, or neither. */
  historyEdit?: 'clear' | 'delete' | 'none';
}
