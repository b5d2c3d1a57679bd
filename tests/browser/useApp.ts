import { afterAll, afterEach, beforeAll, expect } from 'vitest';
import type { Browser } from 'playwright-core';
import { resetWorld } from '../../backoffice/frame/table';
import { createBackOffice } from '../../backoffice/server';
import { startBrowser, visit, type Visit } from './app';

/**
 * One back office and one browser for a test file. Every test starts with new data, every visit is a new phone. A test fails
 * on any error that the app does not catch.
 */
export function useApp() {
  let backOffice: Awaited<ReturnType<typeof createBackOffice>>;
  let browser: Browser;
  let url: string;
  const uncaught: string[] = [];

  beforeAll(async () => {
    backOffice = await createBackOffice({
      quiet: true,
      ownBuild: process.env.OWN_BUILD,
      dev: process.env.FROM_SOURCES ? { once: true } : undefined,
    });
    url = await backOffice.listen({ port: 0, host: '127.0.0.1' });
    browser = await startBrowser();
  });
  afterEach(async () => {
    await Promise.all(browser.contexts().map((context) => context.close()));
    resetWorld();
    expect(uncaught.splice(0), 'errors that the app left uncaught').toEqual([]);
  });
  afterAll(async () => {
    await browser?.close();
    await backOffice?.close();
  });

  return {
    get url() {
      return url;
    },
    visit: (options: Partial<Visit> = {}) =>
      visit(browser, {
        url,
        ...options,
        before(page) {
          page.on('pageerror', (error) => uncaught.push(error.stack || error.message));
          return options.before?.(page);
        },
      }),
  };
}
