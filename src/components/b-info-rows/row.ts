export interface InfoRow {
  /** The name of the field, or another name if the row has no field. */
  key: string;
  label: string;
  value: string | number;
  /** Shown in grey if there is no value; "暂无" when left out. */
  none?: string;
  /** Takes the whole line; else two rows share one. */
  wide?: boolean;
  /** A long text, cut to one line until it is unfolded. */
  folds?: boolean;
}
