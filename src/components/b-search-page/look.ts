/** How a search says that it found nothing: in a sentence with the text cut short or whole, by a title above the text, or not at all. */
export type NothingKind = 'short' | 'whole' | 'titled' | 'silent';

/** In what search pages differ, whatever they search. */
export interface SearchLook {
  title?: string;
  placeholder: string;
  /** A button beside the box, which emits `done`. */
  doneText?: string;
  nothing?: NothingKind;
  historyTitle?: string;
  /** The user may empty the history, delete single entries, or neither. */
  historyEdit?: 'clear' | 'delete' | 'none';
}
