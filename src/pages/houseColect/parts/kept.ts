import { storage } from '@/utils/storage';

/** What this user keeps on the phone as JSON text; what cannot be read counts as absent. */
export const kept = <Value>(key: string) => ({
  read(): Value | undefined {
    try {
      return (JSON.parse(storage.getStorageSync<string>(key) ?? '') as Value | null) ?? undefined;
    } catch {
      return undefined;
    }
  },
  write: (value: Value) => storage.setStorageSync(key, JSON.stringify(value)),
});

const mostRead = 30;

/** The oldest first; an entry that is opened again keeps its place. */
export const withRead = (readList: number[], id: number) => [...new Set([...readList, id])].slice(-mostRead);
