import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: {
    include: ['tests/browser/**/*.test.ts'],
    // Above the 30 s of a single wait in the browser, which then tells what it missed.
    testTimeout: 90_000,
    hookTimeout: 60_000,
    maxWorkers: 4,
    // The code of every text message.
    env: { DEMO_CODE: '123456' },
  },
});
