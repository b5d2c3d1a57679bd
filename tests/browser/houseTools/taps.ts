/*
 * Gives the tests of the house tools their common steps: waiting for visible text, tapping a text
 * or label on the top page, and collecting request bodies.
 */
import type { Page } from 'playwright-core';
import { topPage } from '../app';

export const see = (page: Page, text: string | RegExp) => page.getByText(text, { exact: true }).filter({ visible: true }).first().waitFor();

export const tap = (page: Page, text: string) =>
  topPage(page)
    .getByText(text, { exact: true })
    .or(topPage(page).getByLabel(text, { exact: true }))
    .filter({ visible: true })
    .last()
    .click();

/** What the app sends to an endpoint from now on. */
export function sentTo(page: Page, path: string) {
  // Handed out while still empty and filled by later requests, so at(-1) is the newest body.
  const bodies: Record<string, unknown>[] = [];
  page.on('request', (request) => request.url().includes(path) && bodies.push(request.postDataJSON()));
  return bodies;
}

export const patiently = { timeout: 20_000 };
