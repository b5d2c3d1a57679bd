import { createPinia, setActivePinia } from 'pinia';
import { beforeEach, vi } from 'vitest';

/** Unit tests open pages on the stack without drawing them. */
vi.mock('@/app/pageLoader', () => ({ loadedPage: () => undefined, loadPage: async () => ({}) }));

beforeEach(() => {
  globalThis.localStorage?.clear();
  setActivePinia(createPinia());
});
