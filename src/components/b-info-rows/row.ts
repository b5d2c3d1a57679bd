export interface InfoRow {
  /** The field, or the name of a row of its own. */
  key: string;
  label: string;
  value: string | number;
  /** Stands in grey for a value that is missing; "暂无" when left out. */
  none?: string;
  /** Takes the whole line; else two rows share one. */
  wide?: boolean;
  /** A long text, cut to one line until it is unfolded. */
  folds?: boolean;
}
