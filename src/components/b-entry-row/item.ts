import { computed, inject, onMounted, type InjectionKey } from 'vue';
import { asChoices } from '@/utils/choices';

/** The company's settings of one field of an entry form. */
export interface EntryField {
  enabled?: boolean;
  field?: string;
  fieldName?: string;
  optionList?: string[];
  required?: boolean;
}

export type EntryFields<Name extends string = string> = Partial<Record<Name, EntryField>>;

/** "disable" and "display" show a value that cannot be changed, "none" hides it. */
export type Access = 'edit' | 'disable' | 'display' | 'none';

/** What every item of an entry form takes. It writes its value straight into `form`. */
export interface ItemProps<Form> {
  form: Form;
  prop: keyof Form & string;
  /** Left out, the item is shown and required. */
  field?: EntryField;
  status?: Access;
  /** In rpx. Without it, long labels get more width than the form's default. */
  labelWidth?: number | string;
}

export interface Choice {
  label: string;
  value: string | number | boolean;
}

export interface ChoiceProps {
  options?: readonly Choice[];
  /** Texts that are both label and value. */
  list?: readonly string[];
}

export const plainField: EntryField = { enabled: true, required: true };

export const placeholderOf = ({ required }: EntryField = plainField) => (required ? '必填' : '');

export const choicesOf = ({ options, list, field }: ChoiceProps & { field?: EntryField }) =>
  options ?? asChoices(list ?? field?.optionList);

/** The member of a form's record that an item stands for. */
export const useMember = <Value>(props: { form: object }, name: () => string) =>
  computed({
    get: () => (props.form as Record<string, Value | undefined>)[name()],
    set: (value) => ((props.form as Record<string, Value | undefined>)[name()] = value),
  });

interface FormFold {
  setRequied(required: boolean): void;
  setEnabled(enabled: boolean): void;
}

export const formFold: InjectionKey<FormFold> = Symbol('formFold');

/** Tells the surrounding `form-fold`, if any, whether the item is shown and whether it is required. */
export function useFoldReport(fields: () => (EntryField | undefined)[]) {
  const fold = inject(formFold, undefined);
  onMounted(() => {
    const shown = fields().filter((field) => field?.enabled);
    fold?.setRequied(shown.some((field) => field?.required));
    fold?.setEnabled(shown.length > 0);
  });
}
