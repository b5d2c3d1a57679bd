import type { Page } from 'playwright-core';
import { longestFrame, report, slowDown } from './figures';

/** In px per frame: the fastest scrolling on Android, 8,000 px per second. */
const step = 8000 / 60;

/** 2,000 listing cards, scrolled from top to bottom as fast as a thumb can. */
export async function measureCards(page: Page, url: string) {
  await page.goto(`${url}/#/pages/kit/index?list=2000`);
  const list = page.locator('.f-list');
  await list.locator('.house-card').first().waitFor();
  await page.waitForTimeout(1000);
  const session = await slowDown(page);
  // Making all listings at once leaves more garbage in memory than loading them page by page.
  await session.send('HeapProfiler.collectGarbage');

  const longest = await longestFrame(page, () =>
    list.evaluate(async (scroller, distance) => {
      const end = scroller.scrollHeight - scroller.clientHeight;
      for (let top = 0; top < end; top += distance) {
        scroller.scrollTop = top;
        await new Promise(requestAnimationFrame);
      }
    }, step),
  );
  report('longest frame while 2,000 cards go by', longest, 'ms', 50);
}
