/** The record in a JSON text. If the text is missing or unreadable, the record is empty. */
export function parsedRecord<Fields extends object>(text?: string): Partial<Fields> {
  try {
    return JSON.parse(text || '{}', (_, value) => value ?? undefined) ?? {};
  } catch {
    return {};
  }
}
