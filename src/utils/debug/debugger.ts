import { bench } from '@/platform/bench';
import { createCipher, localMark, localPassPhrase } from './cipher';
import { unlockUntil } from './debugLock';

export { closeDebugger, isDebugger } from './debugLock';

const settings = import.meta.env;
const unlockedFor = 7 * 24 * 3600_000;

const mark = settings.VITE_DEBUG_MARK || localMark;
const passPhrase = settings.VITE_DEBUG_PASS_PHRASE || (bench && localPassPhrase);
/** A release build without a pass phrase has no debug console. */
const cipher = passPhrase ? createCipher(passPhrase) : undefined;

/** Unlocks the debug console with a scanned code. It stays unlocked until seven days after the code was made. */
export function openDebugger(text: string) {
  const plain = cipher?.decrypt(text) ?? '';
  if (!plain.includes(mark)) return false;
  const until = Number(plain.split(':')[1]) + unlockedFor;
  if (!(until > Date.now())) return false;
  unlockUntil(until);
  return true;
}
