import { defineConfig } from 'vitest/config';

// Back office and phones live in a zone where it is afternoon now, so that no test sees the day change.
// The names of these zones count the hours westwards.
const hoursWest = new Date().getUTCHours() - 14;
const zone = `Etc/GMT${hoursWest < 0 ? '' : '+'}${hoursWest}`;

export default defineConfig({
  test: {
    include: ['tests/browser/**/*.test.ts'],
    // Above the 30 s of a single wait in the browser, which then tells what it missed.
    testTimeout: 90_000,
    hookTimeout: 60_000,
    maxWorkers: process.env.FROM_SOURCES || process.env.OWN_BUILD ? 2 : 4,
    // On a busy machine, or from the sources, a page takes its time to come.
    expect: { poll: { timeout: 10_000 } },
    // The code of every text message.
    env: { DEMO_CODE: '123456', TZ: zone },
  },
});
