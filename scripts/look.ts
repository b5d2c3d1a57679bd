/**
 * Takes a picture of a page as it stands in the running app:
 *
 *     npx tsx scripts/look.ts "/pages/houseBatch/index?contentId=1" /tmp/batch.png [--as admin|manager|broker|nobody] [--port 8088] [--width 375]
 */
import { parseArgs } from 'node:util';
import { startBrowser, visit, type Role } from '../tests/browser/app';

const { positionals, values } = parseArgs({
  allowPositionals: true,
  options: {
    as: { type: 'string', default: 'broker' },
    port: { type: 'string', default: '8088' },
    width: { type: 'string', default: '375' },
  },
});
const [address = '', file = '/tmp/look.png'] = positionals;

const browser = await startBrowser();
const page = await visit(browser, {
  url: `http://localhost:${values.port}`,
  as: values.as === 'nobody' ? undefined : (values.as as Role),
  address,
  width: Number(values.width),
});
page.on('console', (message) => ['error', 'warning'].includes(message.type()) && console.log(message.type(), message.text()));
page.on('pageerror', (error) => console.log('page error', error.message));
await page.waitForLoadState('networkidle');
await page.waitForTimeout(500);
await page.screenshot({ path: file });
await browser.close();
