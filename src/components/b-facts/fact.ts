/** A label and its value; with `tap` the value is a link. */
export type Fact = [label: string, value?: string | number, tap?: () => unknown];

export interface FactGroup {
  title?: string;
  facts: Fact[];
}
