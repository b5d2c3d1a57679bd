/*
 * Measures the listings tab in three ways on one slowed page: the time from a filter to its new
 * rows, the longest frame while pages come in, and the memory that the rows and pictures keep. The
 * order matters, since the scrolling continues from the last filter's first page and each memory
 * figure is the difference from the reading before it. The helpers run inside the page and look
 * only at the page that is not covered, because covered ones may hold the same elements.
 */
import type { Page } from 'playwright-core';
import { longestFrame, report, slowDown } from './figures';

const listPath = '/house/pc-list-by-condition.json';
const pageSize = 10;
const pages = 50;

/** From the tap on "确定" until the new rows were painted, without the time that the service took. */
const filterTime = (page: Page) =>
  page.evaluate(async (path) => {
    // Without this, `find` below could return the request of an earlier filter, whose times lie
    // before the tap.
    performance.clearResourceTimings();
    // `offsetParent` is null for an element that is not displayed, so this takes the first confirm
    // button that has a place in the layout.
    const confirm = [...document.querySelectorAll<HTMLElement>('.page:not(.covered) .confirm')].find((button) => button.offsetParent)!;
    const tapped = performance.now();
    confirm.click();
    await new Promise(requestAnimationFrame);
    while (!document.querySelector('.page:not(.covered) .house-card')) await new Promise(requestAnimationFrame);
    // Frame callbacks run before the browser paints, so only the next one shows that the rows'
    // frame is over.
    await new Promise(requestAnimationFrame);
    const shown = performance.now();
    const calls = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
    const { startTime, responseEnd } = calls.find(({ name }) => name.endsWith(path))!;
    // If the rows stand 480 ms after the tap and the request took 400 ms, the result is 80 ms.
    return shown - tapped - (responseEnd - startTime);
  }, listPath);

/** Scrolls down until `count` more pages have come. */
const scrollIn = (page: Page, count: number) =>
  page.evaluate(
    async ([path, wanted]) => {
      let loaded = 0;
      // Only requests that end after `observe` count, since earlier entries are not asked for.
      // Pages that were there before do not add to `loaded`.
      const observer = new PerformanceObserver((list) => (loaded += list.getEntries().filter(({ name }) => name.endsWith(path)).length));
      observer.observe({ type: 'resource' });
      const list = document.querySelector('.page:not(.covered) .f-list')!;
      const timer = setInterval(() => (list.scrollTop += 60), 16);
      while (loaded < wanted) await new Promise((resolve) => setTimeout(resolve, 100));
      clearInterval(timer);
      observer.disconnect();
    },
    [listPath, count] as const,
  );

/** From the first row to the last, so that every picture is drawn once more. */
const scrollThrough = (page: Page) =>
  page.evaluate(async () => {
    const list = document.querySelector('.page:not(.covered) .f-list')!;
    for (list.scrollTop = 0; list.scrollTop + list.clientHeight < list.scrollHeight - 2000; list.scrollTop += 400)
      await new Promise(requestAnimationFrame);
  });

/** A broker filters the listings tab and looks through many pages. This needs a back office with 20,000 listings. */
export async function measureHouseList(page: Page, url: string) {
  await page.waitForLoadState('networkidle');
  // The query makes this a new document if the current address lacks it. A change of the hash
  // alone would keep the running app.
  await page.goto(`${url}/?start#/pages/houseList/index`);

  const top = page.locator('.page:not(.covered)');
  await top.locator('.house-card').first().waitFor();
  const session = await slowDown(page);
  const heap = async () => {
    // Garbage would hide what the rows really hold, so it is collected before each reading. Bytes
    // divided by 1000 give kB.
    await session.send('HeapProfiler.collectGarbage');
    const { metrics } = await session.send('Performance.getMetrics');
    return metrics.find(({ name }) => name === 'JSHeapUsedSize')!.value / 1000;
  };

  const times: number[] = [];
  for (const rooms of ['2室', '3室', '4室', '2室', '3室']) {
    await top.getByRole('menubar').getByText('常用').click();
    await top.getByRole('option', { name: rooms, exact: true }).click();
    await page.waitForTimeout(500);
    times.push(await filterTime(page));
    await page.waitForTimeout(500);
  }
  // The middle of five sorted times, so a single slow round does not move the figure.
  report('from "确定" to the new rows, beyond the reply', times.sort((one, other) => one - other)[2]!, 'ms', 100);

  const before = await heap();
  const longest = await longestFrame(page, () => scrollIn(page, pages - 1));
  report(`longest frame while ${pages} pages come in`, longest, 'ms', 50);
  const after = await heap();
  // The first page was there before, so 49 pages of 10 rows came in: 9,800 kB more over 490 rows
  // makes 20 kB a row.
  report('memory for each row', (after - before) / ((pages - 1) * pageSize), 'kB', 40);
  await scrollThrough(page);
  report('more memory once all pictures were seen again', (await heap()) - after, 'kB', 1000);
}
