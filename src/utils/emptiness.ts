/** `undefined`, `null`, the empty text and an empty list are empty; false and 0 are not. */
export const isEmpty = (value: unknown): value is null | undefined | '' | [] =>
  value === null || value === undefined || value === '' || (Array.isArray(value) && !value.length);

export const isNotEmpty = (value: unknown) => !isEmpty(value);

/** Keeps the first of each value. */
export const removeDuplicate = <Value>(list: Value[]) => [...new Set(list)];
