import type { CDPSession, Page } from 'playwright-core';

/** Prints a figure beside the most that it may be. */
export function report(what: string, value: number, unit: string, most?: number) {
  const judged = most === undefined ? '' : `  ${Math.round(value) <= most ? '✓' : '✗'} at most ${most} ${unit}`;
  console.log(`  ${what.padEnd(52)} ${value.toFixed(value < 10 ? 1 : 0).padStart(7)} ${unit}${judged}`);
}

/** A slow phone. */
export async function slowDown(page: Page, times = 4) {
  const session = await page.context().newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: times });
  await session.send('Performance.enable');
  return session;
}

/**
 * The tool that drives the browser has it record what comes over the network, and each picture that leaves the memory
 * is copied for it: up to 60 ms of a frame that no user's phone spends. The tool offers no way to end that, so this reaches into it.
 */
async function endRecording(page: Page) {
  interface Inside {
    delegate: { _mainFrameSession: { _client: CDPSession } };
  }
  const { _connection: tool } = page as unknown as { _connection: { toImpl(page: unknown): Inside } };
  await tool.toImpl(page).delegate._mainFrameSession._client.send('Network.disable');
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

/** The longest time between two frames while `run` goes on, in ms. From then on the page's calls are no longer reported to the script. */
export async function longestFrame(page: Page, run: () => Promise<unknown>) {
  await endRecording(page);
  // The tool's own script loads at its first use; that frame is none of the app's.
  await page.locator('body').evaluate(() => 0);
  await page.evaluate(watchFrames.replaceAll('frames', 'watchedFrames'));
  await run();
  return page.evaluate<number>('(watchedFrames.running = false, watchedFrames.longest)');
}
