import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { useApp } from '../useApp';
import { rowsOf } from './table';
import { watchedPhone } from './watch';

const app = useApp();

/** Only these fields of a reply are certain: the verdict, ids and kinds. */
const certain = /^(ok|code|data|page|records|id|type)$|(Id|Type|[sS]tatus)$/;

/** What a record may lack: all texts and numbers, or all lists and records. */
const lacks = {
  'texts and numbers': (value: unknown) => typeof value === 'string' || typeof value === 'number',
  'lists and records': (value: unknown) => typeof value === 'object',
};

/** The service sends `null` for what a record lacks. */
function thinned(value: unknown, isLacking: (value: unknown) => boolean): unknown {
  if (Array.isArray(value)) return value.map((item) => thinned(item, isLacking));
  if (typeof value !== 'object' || value === null) return value;
  const members = Object.entries(value).map(([name, member]) => [
    name,
    !certain.test(name) && isLacking(member) ? null : thinned(member, isLacking),
  ]);
  return Object.fromEntries(members);
}

/** From now on replies lack the values that `lacking` names, until it is cleared. */
async function thinReplies(page: Page) {
  const thinning: { lacking?: keyof typeof lacks } = {};
  await page.route(/\/api\//, async (route) => {
    const { lacking } = thinning;
    if (!lacking) return route.fallback();
    const response = await route.fetch();
    const isJson = response.headers()['content-type']?.includes('json');
    if (!isJson) return route.fulfill({ response });
    return route.fulfill({ json: thinned(await response.json(), lacks[lacking]) });
  });
  return thinning;
}

const visitors = ['broker', 'manager', 'admin'] as const;
const cases = visitors.flatMap((visitor) => [[visitor, 'texts and numbers'] as const, [visitor, 'lists and records'] as const]);

test.for(cases)('the pages of %s stand without the %s of the replies', { timeout: 480_000 }, async ([visitor, lacking]) => {
  const phone = await watchedPhone(app, visitor);
  const thinning = await thinReplies(phone.page);
  const troubles: string[] = [];
  for (const { address, steps } of rowsOf(visitor, app.url)) {
    const found = await phone.troublesOf([address, ...steps].join(' '), async () => {
      if (!steps.length) thinning.lacking = lacking;
      await phone.open(address);
      // On the way to the page the replies are complete.
      for (const [position, step] of steps.entries()) {
        if (position === steps.length - 1) thinning.lacking = lacking;
        await phone.take(step);
      }
    });
    thinning.lacking = undefined;
    troubles.push(...found);
  }
  expect(troubles).toEqual([]);
});
