import type { InjectionKey } from 'vue';

/** A row of a form that stands for a member of its record. */
export interface FormField {
  prop: () => string | undefined;
  /** False: its value is collected but not checked. */
  isChecked: () => boolean;
  place: () => Node;
}

/** Id of the control that the label of a row belongs to. */
export const controlKey: InjectionKey<string> = Symbol('control');

export const fieldKey: InjectionKey<(field: FormField) => () => void> = Symbol('field');
