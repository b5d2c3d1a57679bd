import type { Page, Route } from 'playwright-core';

/** Each fault meets the calls of one endpoint, so many `times` or all, until the function that it gives is called. */
async function meet(page: Page, path: string, times: number | undefined, handle: (route: Route) => unknown) {
  const matches = ({ pathname }: URL) => pathname.replace(/^\/(backup-)?api/, '') === path;
  await page.route(matches, handle, { times });
  return () => page.unroute(matches, handle);
}

/** The service answers with this body: a record as JSON, a text as it stands. */
export const answerWith = (page: Page, path: string, body: object | string, times?: number) =>
  meet(page, path, times, (route) => route.fulfill(typeof body === 'string' ? { body } : { json: body }));

/** The service says no. */
export const refuse = (page: Page, path: string, msg: string, times?: number) => answerWith(page, path, { ok: false, code: 0, msg }, times);

/** No answer comes. */
export const fail = (page: Page, path: string, times?: number) => meet(page, path, times, (route) => route.abort());

/** Calls wait on their way until the function that this gives is called. */
export async function delay(page: Page, path: string, times?: number) {
  let release = () => {};
  const released = new Promise<void>((resolve) => (release = resolve));
  await meet(page, path, times, (route) => released.then(() => route.fallback()));
  return release;
}
