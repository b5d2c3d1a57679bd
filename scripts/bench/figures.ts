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

/** Runs in the page as text: the tool that runs these scripts would mark functions with a helper that the page lacks. */
const watchFrames = `
  window.frames = { last: performance.now(), longest: 0, running: true };
  requestAnimationFrame(function next(now) {
    frames.longest = Math.max(frames.longest, now - frames.last);
    frames.last = now;
    if (frames.running) requestAnimationFrame(next);
  });
`;

/** The longest time between two frames while `run` goes on, in ms. */
export async function longestFrame(page: Page, run: () => Promise<unknown>) {
  // The tool's own script loads at its first use; that frame is none of the app's.
  await page.locator('body').evaluate(() => 0);
  await page.evaluate(watchFrames.replaceAll('frames', 'watchedFrames'));
  await run();
  return page.evaluate<number>('(watchedFrames.running = false, watchedFrames.longest)');
}
