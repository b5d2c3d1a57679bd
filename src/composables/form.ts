import { computed, reactive } from 'vue';
import { $toast } from '@/app/toast';
import { isEmpty } from '@/utils/emptiness';

/** Answers the message of a value that fails. */
export type Rule<Form> = (value: unknown, form: Form) => string | undefined;

/** One that asks the service, say. */
export type SlowRule<Form> = (value: unknown, form: Form) => string | undefined | Promise<string | undefined>;

export interface Field<Form> {
  name: keyof Form & string;
  label: string;
  /** "text" when left out; what a field needs beyond these stands in the slot of its name. */
  kind?: 'text' | 'password' | 'number' | 'tel' | 'textarea' | 'select' | 'date' | 'month' | 'datetime' | 'switch';
  placeholder?: string;
  unit?: string;
  /** Most characters. */
  max?: number;
  /** The first day that a date offers. */
  earliest?: Date;
  options?: string[] | { label: string; value: string | number }[] | ((form: Form) => string[]);
  readonly?: boolean | ((form: Form) => boolean);
  /** Marks the label; the message itself comes from the rules. */
  required?: boolean | ((form: Form) => boolean);
  rules?: Rule<Form>[];
  /** What is not on the form is neither checked nor sent. */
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

/** The message of the first rule that a value fails; a rule that breaks has failed. */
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

/** A form told by a table of fields, drawn by `<f-fields :form>`. */
export function useForm<Form extends object>(initial: Form, fields: Field<Form>[] | (() => Field<Form>[])) {
  const values = reactive(initial) as Form;
  const shown = computed(() => (typeof fields === 'function' ? fields() : fields).filter((field) => field.shown?.(values) ?? true));

  /** The first failure in the order of the form; with `last` the fields below that one don't count. */
  function firstError(last?: keyof Form) {
    for (const { name, rules = [] } of shown.value) {
      for (const rule of rules) {
        const message = rule(values[name], values);
        if (message) return message;
      }
      if (name === last) return undefined;
    }
    return undefined;
  }

  return {
    values,
    shown,
    firstError,
    /** Shows the first error as a toast; answers whether there is none. */
    check() {
      const message = firstError();
      if (message) $toast(message);
      return !message;
    },
    /** What stands on the form. */
    payload: () => Object.fromEntries(shown.value.map(({ name }) => [name, values[name]])) as Partial<Form>,
  };
}

export type FormTable<Form extends object = Record<string, unknown>> = ReturnType<typeof useForm<Form>>;
