import { storage } from '@/utils/storage';

/** What this user keeps on the phone as JSON text. If it cannot be read, it counts as missing. */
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

/** Adds an id to the list, oldest first. An id that is already in it keeps its place. */
export const withRead = (readList: number[], id: number) => [...new Set([...readList, id])].slice(-mostRead);
