/** The record in a JSON text; one that is absent or unreadable has no members. */
export function parsedRecord<Fields extends object>(text?: string): Partial<Fields> {
  try {
    return JSON.parse(text || '{}', (_, value) => value ?? undefined) ?? {};
  } catch {
    return {};
  }
}
