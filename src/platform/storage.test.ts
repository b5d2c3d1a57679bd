/*
 * Checks that storage failures reach the caller as an absent or unchanged value, not as an
 * exception.
 */
import { expect, test, vi } from 'vitest';
import { getStorage, setStorage } from './storage';

test('a value that cannot be read counts as absent', () => {
  localStorage.setItem('filter', '{broken');
  expect(getStorage('filter')).toBeUndefined();
});

test('a full storage keeps what it had', () => {
  setStorage('draft', { text: 'a' });
  const stored = localStorage.getItem('draft');
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  // The stub's write throws as a full storage does, so `setStorage` has to catch the error itself.
  vi.stubGlobal('localStorage', {
    getItem: () => stored,
    setItem() {
      throw new DOMException('full', 'QuotaExceededError');
    },
  });
  setStorage('draft', { text: 'b' });
  expect(getStorage('draft')).toEqual({ text: 'a' });
  vi.unstubAllGlobals();
});
