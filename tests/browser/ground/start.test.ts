/*
 * Keeps the first load of the workbench small. It reads from the served document which assets it
 * names, proves that the page draws with these alone, and then adds up their compressed size per
 * kind.
 */
import { gzipSync } from 'node:zlib';
import { expect, it } from 'vitest';
import { topPage } from '../app';
import { useApp } from '../useApp';

const app = useApp();

/** In kB, compressed. Everything that the workbench imports counts. What it does not need at first should be loaded by `import()`. */
const most = { js: 100, css: 15 };

it.skipIf(process.env.FROM_SOURCES)('draws the workbench from the few bytes that the document names', async () => {
  const named: string[] = (await (await fetch(app.url)).text()).match(/\/assets\/[^"]+/g) ?? [];
  const isOtherCode = ({ pathname }: URL) => pathname.startsWith('/assets/') && !named.includes(pathname);
  const page = await app.visit({ as: 'broker', address: '/pages/dialog/index' });
  // The handler neither answers nor continues, so code outside the document's list stays pending
  // and cannot help to draw the page.
  await page.route(isOtherCode, () => {});
  await page.goto(`${app.url}/?again`, { waitUntil: 'commit' });
  await topPage(page).getByText('更新于').waitFor();

  for (const [kind, limit] of Object.entries(most)) {
    let bytes = 0;
    for (const path of named.filter((path) => path.endsWith(`.${kind}`))) {
      const response = await fetch(app.url + path);
      expect(response.headers.get('content-encoding')).toBe('gzip');
      expect(response.headers.get('cache-control')).toContain('immutable');
      // `fetch` has already unpacked the body, so it is packed again to measure it.
      bytes += gzipSync(await response.arrayBuffer()).length;
    }
    // Without this, a kind with no named file would pass the limit with 0 bytes.
    expect(bytes).toBeGreaterThan(0);
    expect(bytes / 1000, `kB of ${kind}`).toBeLessThanOrEqual(limit);
  }
});
