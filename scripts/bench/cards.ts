import type { Page } from 'playwright-core';
import { longestFrame, report, slowDown } from './figures';

/** In px a frame: the fastest fling that Android knows, 8,000 px a second. */
const step = 8000 / 60;

/** 2,000 listing cards, scrolled from top to bottom as fast as a thumb can. */
export async function measureCards(page: Page, url: string) {
  await page.goto(`${url}/#/pages/kit/index?list=2000`);
  const list = page.locator('.f-list');
  await list.locator('.house-card').first().waitFor();
  await page.waitForTimeout(1000);
  const session = await slowDown(page);
  // Making up all listings at once leaves more behind than a list that grows by pages.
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
