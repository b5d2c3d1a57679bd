import { onScopeDispose, ref } from 'vue';
import type { MediaAccount } from '@/services/gain/newMedia';
import { storage } from '@/utils/storage';

const storageKey = 'clueSyncState';
/** In ms: how long a started sync of an account counts as running, and how often this is checked. */
const fetchTime = 120_000;
const tick = 30_000;

/** When the sync of each account was last started; `lastTime` is the newest of them. */
type SyncState = Partial<Record<string, number>>;

export const idOf = ({ type, uniqId, cUid }: MediaAccount) => (type === 9 ? uniqId : cUid);
export const keyOf = (account: MediaAccount) => `${account.type}-${idOf(account)}`;

export function useSyncState() {
  const now = ref(Date.now());
  const timer = setInterval(() => (now.value = Date.now()), tick);
  onScopeDispose(() => clearInterval(timer));
  const isRecent = (time = 0) => time > now.value - fetchTime;

  const stored = storage.getStorageSync<SyncState>(storageKey) || {};
  const state = ref(isRecent(stored.lastTime) ? stored : {});

  return {
    isRunning: (account: MediaAccount) => isRecent(state.value[keyOf(account)]),
    begin(account: MediaAccount) {
      now.value = Date.now();
      state.value = { ...state.value, [keyOf(account)]: now.value, lastTime: now.value };
      storage.setStorageSync(storageKey, state.value);
    },
  };
}
