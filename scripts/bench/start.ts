import { gzipSync } from 'node:zlib';
import type { Locator, Page, Response } from 'playwright-core';
import { report, slowDown } from './figures';

const entry = '.page[data-route="/pages/workbench/index"] .page-content > *';

async function zipped(responses: Response[]) {
  const sizes = await Promise.all(responses.map(async (response) => gzipSync(await response.body()).length));
  return sizes.reduce((sum, size) => sum + size, 0) / 1000;
}

/** From the finger's touch until the next page stands on the screen. */
async function tapTime(button: Locator, route: string) {
  await button.waitFor();
  const time = button.page().evaluate(async (target) => {
    const { timeStamp } = await new Promise<Event>((touched) => addEventListener('pointerdown', touched, { capture: true, once: true }));
    while (!document.querySelector(`.page[data-route="${target}"]:not(.covered) .page-content`)) await new Promise(requestAnimationFrame);
    await new Promise(requestAnimationFrame);
    return performance.now() - timeStamp;
  }, route);
  await button.tap();
  return time;
}

/** Opens the user's own menu and from it the page of the password. */
async function openPassword(page: Page) {
  await page.getByRole('button', { name: '账号' }).tap();
  return tapTime(page.getByRole('button', { name: '修改密码' }), '/pages/updatePwd/index');
}

/** What the entry page needs before it is drawn, and how fast the next one stands. */
export async function measureStart(page: Page, url: string) {
  const session = await slowDown(page);
  await session.send('Network.enable');
  await session.send('Network.setCacheDisabled', { cacheDisabled: true });
  const loaded: Response[] = [];
  page.on('response', (response) => loaded.push(response));
  await page.goto('about:blank');
  loaded.length = 0;
  await page.goto(`${url}/`, { waitUntil: 'commit' });
  await page.locator(entry).first().waitFor({ state: 'attached' });
  const before = [...loaded];
  const { metrics } = await session.send('Performance.getMetrics');
  const script = metrics.find(({ name }) => name === 'ScriptDuration')!.value * 1000;

  const ending = (suffix: string) => before.filter((response) => new URL(response.url()).pathname.endsWith(suffix));
  report('JS before the entry page is drawn (gzip)', await zipped(ending('.js')), 'kB', 120);
  report('CSS before the entry page is drawn (gzip)', await zipped(ending('.css')), 'kB', 30);
  report('script time until then', script, 'ms');

  await openPassword(page);
  await page.goBack();
  report('from the tap to the next page, its code loaded', await openPassword(page), 'ms', 100);
}
