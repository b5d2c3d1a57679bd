import type { Page, Route } from 'playwright-core';

/** Whether an address is that of the endpoint, on either host. */
export const isEndpoint = (path: string, { pathname }: URL) => pathname.replace(/^\/(backup-)?api/, '') === path;

/** Each fault changes the calls of one endpoint, all or only so many `times`. The function that it returns ends the fault. */
async function meet(page: Page, path: string, times: number | undefined, handle: (route: Route) => unknown) {
  const matches = (url: URL) => isEndpoint(path, url);
  await page.route(matches, handle, { times });
  return () => page.unroute(matches, handle);
}

/** The service answers with this body: a record as JSON, a text as it is. */
export const answerWith = (page: Page, path: string, body: object | string, times?: number) =>
  meet(page, path, times, (route) => route.fulfill(typeof body === 'string' ? { body } : { json: body }));

/** The service refuses. */
export const refuse = (page: Page, path: string, msg: string, times?: number) => answerWith(page, path, { ok: false, code: 0, msg }, times);

/** The service fails with status 500. */
export const crash = (page: Page, path: string, times?: number) =>
  meet(page, path, times, (route) => route.fulfill({ status: 500, body: 'Internal Server Error' }));

/** The service does what it was asked, but its reply is changed on the way. */
export const alter = (page: Page, path: string, change: (reply: object) => object) =>
  meet(page, path, undefined, async (route) => route.fulfill({ json: change(await (await route.fetch()).json()) }));

/** No answer comes. */
export const fail = (page: Page, path: string, times?: number) => meet(page, path, times, (route) => route.abort());

/** Calls wait until the function that this returns is called. */
export async function delay(page: Page, path: string, times?: number) {
  let release = () => {};
  const released = new Promise<void>((resolve) => (release = resolve));
  await meet(page, path, times, (route) => released.then(() => route.fallback()));
  return release;
}
