/*
 * Opens the pages in the table as each kind of visitor and expects no trouble on the way. Every
 * row is an address, the steps to take from there and the route to arrive at. Troubles are
 * gathered over all rows, so one run reports them together.
 */
import { expect, test } from 'vitest';
import { useApp } from '../useApp';
import { built } from './routes';
import { rowsOf, type Visitor } from './table';
import { watchedPhone } from './watch';

const app = useApp();
const visitors: Visitor[] = ['broker', 'manager', 'admin', 'nobody'];

test('every page that has a file has a row', () => {
  const listed = visitors.flatMap((visitor) => rowsOf(visitor, app.url)).map(({ route }) => route);
  // Compares in one direction: a page file without a row fails here and is named.
  expect(built.filter((route) => !listed.includes(route))).toEqual([]);
});

test.for(visitors)('the pages of %s open without trouble', { timeout: 480_000 }, async (visitor) => {
  const phone = await watchedPhone(app, visitor === 'nobody' ? undefined : visitor);
  // Without these two, the offer of an update and the debug console close at once.
  await phone.page.evaluate(() => {
    localStorage.release = JSON.stringify({ url: '/files/app.apk' });
    localStorage['Kx-debugger'] = Date.now() + 3_600_000;
  });

  const troubles: string[] = [];
  for (const { route, address, steps } of rowsOf(visitor, app.url)) {
    const found = await phone.troublesOf([address, ...steps].join(' '), async () => {
      await phone.open(address);
      for (const step of steps) await phone.take(step);
      await phone.arriveAt(route);
    });
    troubles.push(...found);
  }
  expect(troubles).toEqual([]);
});
