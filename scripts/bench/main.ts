/*
 * Starts a back office and a browser of its own, runs the wanted measures one after another
 * against them, and closes both at the end.
 */
import { createBackOffice } from '../../backoffice/server';
import { startBrowser, visit } from '../../tests/browser/app';
import { measureCards } from './cards';
import { measureHouseList } from './houseList';
import { measureStart } from './start';
import { measureUpload } from './upload';

/** `npm run bench` runs all, `npm run bench start` one of them. */
const measures = { start: measureStart, cards: measureCards, houseList: measureHouseList, upload: measureUpload };

const wanted = process.argv.slice(2);
const backOffice = await createBackOffice({ quiet: true });
/**
 * Port 0 lets the system choose a free port, so the address is known only from the result.
 */
const url = await backOffice.listen({ port: 0, host: '127.0.0.1' });
const browser = await startBrowser();

for (const [name, measure] of Object.entries(measures)) {
  // A name that is not in `measures` matches nothing and is passed over silently.
  if (wanted.length && !wanted.includes(name)) continue;
  console.log(`\n${name}`);
  const page = await visit(browser, { url, as: 'broker', address: '/pages/dialog/index' });
  await measure(page, url);
  await page.context().close();
}

await browser.close();
await backOffice.close();
