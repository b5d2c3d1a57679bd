/**
 * Takes pictures of pages and joins them side by side; prints what went wrong while they loaded.
 *
 *     npx tsx scripts/screenshot.ts "/pages/houseBatch/index?contentId=1" [more addresses] [/tmp/app.png]
 *       [--as admin|manager|broker|nobody] [--full] [--width 375] [--tap 更多 --tap 调价] [--port 8088]
 *
 * Without a port it serves the sources itself, on a fresh world.
 */
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { parseArgs } from 'node:util';
import type { Page } from 'playwright-core';
import sharp from 'sharp';
import { startBrowser, topPage, visit, type Role } from '../tests/browser/app';

const { positionals, values } = parseArgs({
  allowPositionals: true,
  options: {
    as: { type: 'string', default: 'broker' },
    port: { type: 'string' },
    width: { type: 'string', default: '375' },
    full: { type: 'boolean' },
    tap: { type: 'string', multiple: true, default: [] },
  },
});
/**
 * A word with a question mark is never the picture's name, so an address whose query ends in .png
 * stays an address.
 */
const file = positionals.find((word) => /^[^?]*\.png$/.test(word)) ?? join(tmpdir(), 'app.png');
const addresses = positionals.filter((word) => word !== file);
const width = Number(values.width);
const tallest = 4000;
const gap = 16;

/** Prints the page's troubles, and gives a function that waits until its calls have ended. */
function watch(page: Page, address: string) {
  const say = (...words: unknown[]) => console.log(`[${address}]`, ...words);
  const running = new Set<{ url(): string }>();
  let lastCall = Date.now();
  // Deleting gives true only for a request seen starting, so others leave the time of the last
  // call alone.
  const ended = (request: { url(): string }) => running.delete(request) && (lastCall = Date.now());
  page.on(
    'console',
    (message) => ['error', 'warning'].includes(message.type()) && say(message.type(), message.text(), message.location().url),
  );
  page.on('pageerror', (error) => say('uncaught', error.stack ?? error.message));
  page.on('request', (request) => running.add(request));
  page.on('requestfinished', ended).on('requestfailed', ended);
  page.on('response', async (response) => {
    if (!/^\/(backup-)?api\//.test(new URL(response.url()).pathname)) return;
    // A body that is not JSON counts as no reply and is passed over.
    const reply = await response.json().catch(() => undefined);
    if (reply?.ok === false) say(reply.code === 404 ? 'unanswered' : 'refused', new URL(response.url()).pathname, reply.msg);
  });
  // Ends once no request runs and 600 ms have passed since the last one ended. The first pause is
  // unconditional, so calls caused by a tap have time to start. If a call ends after 500 ms, the
  // check at 600 ms goes on and the one at 1200 ms stops. After about 30 s it gives up and names
  // what still runs.
  return async () => {
    const started = Date.now();
    do await page.waitForTimeout(600);
    while ((running.size || Date.now() - lastCall < 600) && Date.now() - started < 30_000);
    for (const request of running) say('still waiting for', request.url());
  };
}

/** Pages scroll inside their frame, so the screen is made higher by the height of the hidden part. */
async function growToContent(page: Page) {
  // The largest hidden part counts, not the sum; without a scrolling element it is 0.
  const hidden = await topPage(page).evaluate((top) =>
    Math.max(
      0,
      ...[...top.querySelectorAll('*')]
        .filter((element) => /auto|scroll/.test(getComputedStyle(element).overflowY))
        .map((element) => element.scrollHeight - element.clientHeight),
    ),
  );
  // A screen of 800 with 1500 hidden becomes 2300 high; with 5000 hidden it stops at 4000.
  await page.setViewportSize({ width, height: Math.min(tallest, page.viewportSize()!.height + hidden) });
}

async function shoot(address: string) {
  // Does nothing until the `before` callback puts the waiting function of `watch` in its place.
  let settle = async () => {};
  const as = values.as === 'nobody' ? undefined : (values.as as Role);
  const page = await visit(browser, { url, as, address, width, before: (page) => void (settle = watch(page, address)) });
  await settle();
  for (const text of values.tap) {
    const target = page.getByText(text, { exact: true }).or(page.getByLabel(text, { exact: true }));
    // Of several visible matches, the last in document order is tapped.
    const tapping = target.filter({ visible: true }).last().tap({ timeout: 3000 });
    // A failed tap is only reported, and the next one is still tried.
    await tapping.then(settle, () => console.log(`[${address}] nothing to tap: ${text}`));
  }
  // The higher screen can make the page load more, so it waits again.
  if (values.full) await growToContent(page).then(settle);
  const input = await page.screenshot({ scale: addresses.length > 2 || values.full ? 'css' : 'device' });
  await page.context().close();
  return { input, size: await sharp(input).metadata() };
}

const backOffice = values.port
  ? undefined
  : await (await import('../backoffice/server')).createBackOffice({ dev: { once: true }, quiet: true });
/**
 * Port 0 lets the system pick a free one. With --port there is no own server, and the given port
 * on localhost is used.
 */
const url = (await backOffice?.listen({ port: 0, host: '127.0.0.1' })) ?? `http://localhost:${values.port}`;
const browser = await startBrowser();
try {
  // Without addresses, one picture of the empty address is taken. The results keep the order of
  // the addresses, whichever page is ready first.
  const shots = await Promise.all((addresses.length ? addresses : ['']).map(shoot));
  // Three pictures 375 wide give a step of 391, so they start at 0, 391 and 782 on a canvas of
  // 1157.
  const step = shots[0]!.size.width + gap;
  const height = Math.max(...shots.map(({ size }) => size.height));
  await sharp({ create: { width: step * shots.length - gap, height, channels: 3, background: '#555' } })
    .composite(shots.map(({ input }, index) => ({ input, left: index * step, top: 0 })))
    .toFile(file);
  console.log(file);
} finally {
  // Also runs when a picture fails, as an open browser or server could keep the process alive.
  await browser.close();
  await backOffice?.close();
}
