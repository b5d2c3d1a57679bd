export interface InfoRow {
  /** The field, or the name of a row of its own. */
  key: string;
  label: string;
  value: string | number;
  /** Takes the whole line; else two rows share one. */
  wide?: boolean;
  /** A long text, cut to one line until it is unfolded. */
  folds?: boolean;
}
