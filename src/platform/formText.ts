/** Plain values of a list are joined by commas; records go as JSON text. */
function fieldText(value: unknown): string {
  const isNested = typeof value === 'object' && !(Array.isArray(value) && value.every((item) => typeof item !== 'object'));
  return isNested ? JSON.stringify(value) : String(value);
}

/** Fields as a query or a form, without those that have no value. */
export function formText(fields: object): string {
  const form = new URLSearchParams();
  for (const [name, value] of Object.entries(fields)) {
    if (value !== undefined && value !== null) form.append(name, fieldText(value));
  }
  return form.toString();
}
