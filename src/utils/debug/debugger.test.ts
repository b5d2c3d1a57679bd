/*
 * Makes codes of chosen ages and checks, under a clock the test controls, which of them unlock the
 * console.
 */
import { expect, test, vi } from 'vitest';
import { createCipher, localMark, localPassPhrase } from './cipher';
import { isDebugger, openDebugger } from './debugger';

const day = 24 * 3600_000;
const code = (daysAgo: number, passPhrase = localPassPhrase) =>
  createCipher(passPhrase).encrypt(`${localMark}${Date.now() - daysAgo * day}`);

test('a code unlocks the console until seven days after its issue', () => {
  vi.useFakeTimers();
  expect(openDebugger(code(6))).toBe(true);
  expect(isDebugger()).toBe(true);
  for (const text of ['', 'https://example.com', code(8), code(0, 'another phrase!')]) expect(openDebugger(text)).toBe(false);
  expect(isDebugger()).toBe(true);
  // The six-day-old code now ends exactly at the present, which no longer counts as unlocked.
  vi.advanceTimersByTime(day);
  expect(isDebugger()).toBe(false);
});
