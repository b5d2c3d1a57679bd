/*
 * Gives each test empty local storage and a new Pinia.
 */
import { createPinia, setActivePinia } from 'pinia';
import { beforeEach } from 'vitest';

beforeEach(() => {
  globalThis.localStorage?.clear();
  setActivePinia(createPinia());
});
