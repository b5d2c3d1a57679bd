import { availableParallelism } from 'node:os';
import { defineConfig } from 'vitest/config';

// The tests run in a time zone where it is afternoon now, so that the day does not change during a test. In the names of
// these zones "+" means west.
const hoursWest = new Date().getUTCHours() - 14;
const zone = `Etc/GMT${hoursWest < 0 ? '' : '+'}${hoursWest}`;

export default defineConfig({
  test: {
    include: ['tests/browser/**/*.test.ts'],
    // Longer than the 30 s of a single wait in the browser, so that the wait can tell what it missed.
    testTimeout: 90_000,
    hookTimeout: 60_000,
    // With more browsers than processors, waits in the tests run out.
    maxWorkers: Math.min(process.env.FROM_SOURCES || process.env.OWN_BUILD ? 2 : 4, availableParallelism()),
    // On a busy machine, or from the sources, pages load slowly.
    expect: { poll: { timeout: 10_000 } },
    // The code in every SMS.
    env: { DEMO_CODE: '123456', TZ: zone },
  },
});
