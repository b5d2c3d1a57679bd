import type { CDPSession, Page } from 'playwright-core';

/** Prints a figure and the most that is allowed. */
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
 * The tool that controls the browser makes it record all network data. This also copies each picture that leaves the memory,
 * which costs up to 60 ms in a frame. No user's phone does that. The tool has no option to stop it, so this uses its
 * internals.
 */
async function endRecording(page: Page) {
  interface Inside {
    delegate: { _mainFrameSession: { _client: CDPSession } };
  }
  const { _connection: tool } = page as unknown as { _connection: { toImpl(page: unknown): Inside } };
  await tool.toImpl(page).delegate._mainFrameSession._client.send('Network.disable');
}

/** Runs in the page as text. The tool that runs these scripts would add a helper to functions, which the page does not have. */
const watchFrames = `
  window.frames = { last: performance.now(), longest: 0, running: true };
  requestAnimationFrame(function next(now) {
    frames.longest = Math.max(frames.longest, now - frames.last);
    frames.last = now;
    if (frames.running) requestAnimationFrame(next);
  });
`;

/** The longest time between two frames while `run` works, in ms. Afterwards the script gets no more events about the page's calls. */
export async function longestFrame(page: Page, run: () => Promise<unknown>) {
  await endRecording(page);
  // The tool's own script is loaded at its first use. That must not count as a frame of the app.
  await page.locator('body').evaluate(() => 0);
  await page.evaluate(watchFrames.replaceAll('frames', 'watchedFrames'));
  await run();
  return page.evaluate<number>('(watchedFrames.running = false, watchedFrames.longest)');
}
