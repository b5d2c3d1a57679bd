import type { Page } from 'playwright-core';

/** Prints a figure beside the most that it may be. */
export function report(what: string, value: number, unit: string, most?: number) {
  const judged = most === undefined ? '' : `  ${value <= most ? '✓' : '✗'} at most ${most} ${unit}`;
  console.log(`  ${what.padEnd(52)} ${value.toFixed(value < 10 ? 1 : 0).padStart(7)} ${unit}${judged}`);
}

/** A slow phone that has never seen the app. */
export async function slowDown(page: Page, times = 4) {
  const session = await page.context().newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: times });
  await session.send('Performance.enable');
  await session.send('Network.enable');
  await session.send('Network.setCacheDisabled', { cacheDisabled: true });
  return session;
}

/** The longest time between two frames while `run` goes on, in ms. */
export async function longestFrame(page: Page, run: () => Promise<unknown>) {
  await page.evaluate(() => {
    const frames = { last: performance.now(), longest: 0, running: true };
    Object.assign(window, { frames });
    const next = (now: number) => {
      frames.longest = Math.max(frames.longest, now - frames.last);
      frames.last = now;
      if (frames.running) requestAnimationFrame(next);
    };
    requestAnimationFrame(next);
  });
  await run();
  return page.evaluate(() => {
    const { frames } = window as unknown as { frames: { longest: number; running: boolean } };
    frames.running = false;
    return frames.longest;
  });
}
