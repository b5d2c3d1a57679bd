import { computed, reactive, shallowRef } from 'vue';
import { $toast } from '@/app/toast';
import { isEmpty } from '@/utils/emptiness';

/** Returns the error message if the value is wrong. */
export type Rule<Form> = (value: unknown, form: Form) => string | undefined;

/** A rule that may ask the service. */
export type SlowRule<Form> = (value: unknown, form: Form) => string | undefined | Promise<string | undefined>;

export interface Field<Form> {
  name: keyof Form & string;
  label: string;
  /** "text" when left out. For anything else, use the slot with the field's name. */
  kind?: 'text' | 'password' | 'number' | 'tel' | 'textarea' | 'select' | 'date' | 'month' | 'datetime' | 'switch';
  placeholder?: string;
  unit?: string;
  /** Maximum number of characters. */
  max?: number;
  /** The first day that a date offers. */
  earliest?: Date;
  options?: string[] | { label: string; value: string | number }[] | ((form: Form) => string[]);
  readonly?: boolean | ((form: Form) => boolean);
  /** Marks the label; the message itself comes from the rules. */
  required?: boolean | ((form: Form) => boolean);
  rules?: Rule<Form>[];
  /** A field that is not on the form is neither checked nor sent. */
  shown?: (form: Form) => boolean;
}

export const required =
  (message: string): Rule<unknown> =>
  (value) =>
    isEmpty(typeof value === 'string' ? value.trim() : value) ? message : undefined;

export const matches =
  (pattern: RegExp, message: string): Rule<unknown> =>
  (value) =>
    isEmpty(value) || pattern.test(String(value)) ? undefined : message;

export const atLeast =
  (length: number, message: string): Rule<unknown> =>
  (value) =>
    String(value ?? '').length < length ? message : undefined;

export const atMost =
  (length: number, message: string): Rule<unknown> =>
  (value) =>
    String(value ?? '').length > length ? message : undefined;

/** The message of the first rule that fails. A rule that throws has failed too. */
export async function failureOf<Form>(rules: SlowRule<Form>[], value: unknown, form: Form) {
  try {
    for (const rule of rules) {
      const message = await rule(value, form);
      if (message) return message;
    }
    return undefined;
  } catch (error) {
    console.warn('校验出错', error);
    return '校验失败，请重试';
  }
}

/** A form described by a table of fields; `<f-fields :form>` draws it. */
export function useForm<Form extends object>(initial: Form, fields: Field<Form>[] | (() => Field<Form>[])) {
  const values = reactive(initial) as Form;
  const shown = computed(() => (typeof fields === 'function' ? fields() : fields).filter((field) => field.shown?.(values) ?? true));

  /** The field that was refused last. `f-fields` scrolls to its row. */
  const refused = shallowRef<{ name: keyof Form }>();
  const show = (name: keyof Form) => void (refused.value = { name });

  /** The first error in the order of the form; its row is shown. With `last`, fields below that one are not checked. */
  function firstError(last?: keyof Form) {
    for (const { name, rules = [] } of shown.value) {
      for (const rule of rules) {
        const message = rule(values[name], values);
        if (message) {
          show(name);
          return message;
        }
      }
      if (name === last) return undefined;
    }
    return undefined;
  }

  return {
    values,
    shown,
    refused,
    show,
    firstError,
    /** Shows the first error as a toast; returns whether there is none. */
    check() {
      const message = firstError();
      if (message) $toast(message);
      return !message;
    },
    /** The values of the fields that are on the form. */
    payload: () => Object.fromEntries(shown.value.map(({ name }) => [name, values[name]])) as Partial<Form>,
  };
}

export type FormTable<Form extends object = Record<string, unknown>> = ReturnType<typeof useForm<Form>>;
