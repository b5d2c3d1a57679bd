import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: {
    include: ['tests/browser/**/*.test.ts'],
    // Above the 30 s of a single wait in the browser, which then tells what it missed.
    testTimeout: 90_000,
    hookTimeout: 60_000,
    maxWorkers: process.env.FROM_SOURCES || process.env.OWN_BUILD ? 2 : 4,
    // On a busy machine, or from the sources, a page takes its time to come.
    expect: { poll: { timeout: 10_000 } },
    // The code of every text message; and the phones' time zone, so that the back office's today is theirs.
    env: { DEMO_CODE: '123456', TZ: 'Asia/Shanghai' },
  },
});
