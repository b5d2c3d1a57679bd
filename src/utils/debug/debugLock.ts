import { getStorage, removeStorage, setStorage } from '@/platform/storage';

/** Until when the debug console is unlocked, in ms. */
const key = 'Kx-debugger';

export const isDebugger = () => Number(getStorage(key)) > Date.now();

export const unlockUntil = (time: number) => setStorage(key, time);

/** Takes effect with the next start. */
export const closeDebugger = () => removeStorage(key);
