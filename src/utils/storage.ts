/*
 * Puts the id of the signed-in user before each key; without an id, nothing is read, written or
 * removed.
 */
import { getStorage, removeStorage, setStorage } from '@/platform/storage';
import { useGlobal } from '@/modules/global';

function ownKey(key: string) {
  const { userId } = useGlobal().user;
  if (!userId) console.error(`"${key}": 未找到登录用户`);
  return userId && `${userId}_${key}`;
}

/** Storage for the signed-in user. Each user of the phone has separate values. */
export const storage = {
  getStorageSync<Value>(key: string) {
    const own = ownKey(key);
    // A missing user gives `null`, unlike a missing value; `??` keeps a stored 0 or false.
    return own ? (getStorage<Value>(own) ?? ('' as const)) : null;
  },
  setStorageSync(key: string, value: unknown) {
    const own = ownKey(key);
    if (own) setStorage(own, value);
  },
  removeStorageSync(key: string) {
    const own = ownKey(key);
    if (own) removeStorage(own);
  },
};
