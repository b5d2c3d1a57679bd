import type { Page } from 'playwright-core';
import { longestFrame, report, slowDown } from './figures';

/** 2,000 listing cards, scrolled from top to bottom as fast as a thumb can. */
export async function measureCards(page: Page, url: string) {
  await page.goto(`${url}/#/pages/kit/index?list=2000`);
  const list = page.locator('.f-list');
  await list.locator('.house-card').first().waitFor();
  await page.waitForTimeout(1000);
  await slowDown(page);

  const longest = await longestFrame(page, () =>
    list.evaluate(async (scroller) => {
      const screens = scroller.scrollHeight / scroller.clientHeight;
      for (let screen = 0; screen < screens * 4; screen++) {
        scroller.scrollTop += scroller.clientHeight / 4;
        await new Promise(requestAnimationFrame);
      }
    }),
  );
  report('longest frame while 2,000 cards go by', longest, 'ms', 50);
}
