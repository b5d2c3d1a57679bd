/** The app's key-value storage: values as JSON under the keys as they are named. */
export function getStorage<Value>(key: string): Value | undefined {
  try {
    const text = localStorage.getItem(key);
    return text === null ? undefined : (JSON.parse(text) as Value);
  } catch {
    return undefined;
  }
}

/** A stored list. Another version of the app may have stored something else under the key. */
export function listIn<Item>(stored: unknown): Item[] {
  return Array.isArray(stored) ? stored : [];
}

/** Stores a value; `undefined` removes it. If the storage is full, the old value stays. */
export function setStorage(key: string, value: unknown) {
  if (value === undefined) return removeStorage(key);
  try {
    localStorage.setItem(key, JSON.stringify(value));
  } catch (error) {
    console.warn(`"${key}" was not stored`, error);
  }
}

export function removeStorage(key: string) {
  localStorage.removeItem(key);
}
