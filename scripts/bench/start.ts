import { gzipSync } from 'node:zlib';
import type { Locator, Page, Response } from 'playwright-core';
import { report, slowDown } from './figures';

const entry = '.page[data-route="/pages/workbench/index"] .page-content > *';

/** Runs in the page and notes which files had loaded when the entry page appeared. */
const watchDrawing = `
  new MutationObserver((_, observer) => {
    if (!document.querySelector('${entry}')) return;
    observer.disconnect();
    window.arrivedBefore = performance.getEntriesByType('resource').map(({ name }) => name);
  }).observe(document, { childList: true, subtree: true });
`;

async function zipped(responses: Response[]) {
  const sizes = await Promise.all(responses.map(async (response) => gzipSync(await response.body()).length));
  return sizes.reduce((sum, size) => sum + size, 0) / 1000;
}

/** The time from the touch until `sign` is on the next page. */
async function tapTime(button: Locator, route: string, sign = '.page-content') {
  await button.waitFor();
  const time = button.page().evaluate(async (target) => {
    const { timeStamp } = await new Promise<Event>((touched) => addEventListener('pointerdown', touched, { capture: true, once: true }));
    while (!document.querySelector(target)) await new Promise(requestAnimationFrame);
    await new Promise(requestAnimationFrame);
    return performance.now() - timeStamp;
  }, `.page[data-route="${route}"]:not(.covered) ${sign}`);
  await button.tap();
  return time;
}

/** Opens the user's own menu and from it the page of the password. */
async function openPassword(page: Page) {
  await page.getByRole('button', { name: '账号' }).tap();
  return tapTime(page.getByRole('button', { name: '修改密码' }), '/pages/updatePwd/index');
}

/** What the entry page needs before it is drawn, and how fast the next page appears. */
export async function measureStart(page: Page, url: string) {
  const session = await slowDown(page);
  await session.send('Network.enable');
  await session.send('Network.setCacheDisabled', { cacheDisabled: true });
  const loaded: Response[] = [];
  page.on('response', (response) => loaded.push(response));
  await page.addInitScript(watchDrawing);
  await page.goto('about:blank');
  loaded.length = 0;
  await page.goto(`${url}/`, { waitUntil: 'commit' });
  await page.locator(entry).first().waitFor({ state: 'attached' });
  const arrived = await page.evaluate<string[]>('arrivedBefore');
  const before = loaded.filter((response) => arrived.includes(response.url()));
  const { metrics } = await session.send('Performance.getMetrics');
  // The browser's script time does not include promise callbacks, and the framework draws in those.
  const busy = metrics.find(({ name }) => name === 'TaskDuration')!.value * 1000;

  const ending = (suffix: string) => before.filter((response) => new URL(response.url()).pathname.endsWith(suffix));
  report('JS before the entry page is drawn (gzip)', await zipped(ending('.js')), 'kB', 100);
  report('CSS before the entry page is drawn (gzip)', await zipped(ending('.css')), 'kB', 15);
  report("the main thread's task time until then", busy, 'ms');

  await openPassword(page);
  await page.goBack();
  report('from the tap to the next page, its code loaded', await openPassword(page), 'ms', 100);

  await page.goBack();
  await page.locator('.page:not(.covered) nav').getByText('房源', { exact: true }).tap();
  const card = page.locator('.page:not(.covered) .house-card').first();
  report('from the tap on a listing to its title', await tapTime(card, '/pages/houseDetails/index', 'h1'), 'ms');
}
