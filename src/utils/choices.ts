/** Texts as the choices of a popup or a form: each is its own label and value. */
export const asChoices = <Text extends string>(texts: readonly Text[] = []) => texts.map((text) => ({ label: text, value: text }));

/** The same for a filter, whose options have a name in place of a label. */
export const asOptions = (names: readonly (string | undefined)[] = []) =>
  names.filter((name) => name !== undefined).map((name) => ({ name, value: name }));
