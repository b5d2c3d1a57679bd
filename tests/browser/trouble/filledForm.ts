import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { topPage } from '../app';
import { rawValue } from '../everyPage/watch';
import { isEndpoint } from '../faults';
import type { useApp } from '../useApp';
import type { Save } from './saves';

/** If the app ever draws this text as HTML, its picture is in the document. */
export const markup = '<img src="data:," class="planted">';

interface Seen {
  /** The texts of toasts and dialogs. */
  told: string[];
  wrong: string[];
}

/** Runs in the app and records the texts that are shown, because some disappear before a busy machine can read them. */
function keepWhatIsSeen() {
  const seen: Seen = { told: [], wrong: [] };
  Object.assign(window, { seen });
  new MutationObserver(() => {
    seen.told.push(document.querySelector('.overlay-host')?.textContent ?? '');
    if (document.querySelector('.notice img[src*=success]')) seen.told.push('(success)');
    if (document.querySelector('.planted')) seen.wrong.push('markup was drawn');
  }).observe(document.body, { subtree: true, childList: true, characterData: true });
}

/** Opens the form of a save and fills it in. */
export async function filledForm(app: ReturnType<typeof useApp>, save: Save) {
  const page = await app.visit({ as: save.as, address: `/pages/${save.address}`, before: (page) => page.clock.install() });
  await save.fill(page);
  const button = topPage(page).getByRole('button', { name: save.button, exact: true });
  await button.click({ trial: true });
  await page.evaluate(keepWhatIsSeen);

  // With the test's clock, errors in timers appear only in the console.
  const thrown: string[] = [];
  page.on('console', (message) => message.type() === 'error' && message.args().length && thrown.push(message.text()));

  let sent = 0;
  page.on('request', (request) => (sent += Number(isEndpoint(save.path, new URL(request.url())))));

  return {
    page,
    button,
    /** How often the save has left the phone. */
    sent: () => sent,
    /** Resolves with the next call of the endpoint. */
    call: (path: string) => page.waitForRequest((request) => isEndpoint(path, new URL(request.url()))),

    /** Lets the time pass until toasts are gone and a saved form has closed. No indicator or question may stay. */
    async comesToRest() {
      await page.clock.fastForward(3000);
      await page.locator('.overlay-host > *').first().waitFor({ state: 'detached' });
    },
    typed: () => typedOn(page),

    /** All messages since `forget`, and the text of the top page. They may contain no error, raw value or HTML. */
    async read() {
      const { told, wrong } = await page.evaluate(() => (window as unknown as { seen: Seen }).seen);
      const text = [...new Set(told), await topPage(page).innerText()].join('\n');
      expect([...thrown, ...wrong, ...(`${text}\n${page.url()}`.match(rawValue) ?? [])]).toEqual([]);
      return text;
    },
    forget: () => page.evaluate(() => void (window as unknown as { seen: Seen }).seen.told.splice(0)),
  };
}

export type FilledForm = Awaited<ReturnType<typeof filledForm>>;

const typedOn = (page: Page) =>
  topPage(page)
    .locator('input, textarea')
    .evaluateAll((fields: HTMLInputElement[]) => fields.map(({ value }) => value));
