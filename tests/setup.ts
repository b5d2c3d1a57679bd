import { beforeEach } from 'vitest';
import { createPinia, setActivePinia } from 'pinia';

beforeEach(() => {
  globalThis.localStorage?.clear();
  setActivePinia(createPinia());
});
