/*
 * Takes each entry of `saves` through a row of failures and then through one slow success, all on
 * the same open form. `expectFailure` checks after every trouble that the input and the address
 * are unchanged; `saveSlowly` then presses the button without pause while the replies are held
 * back. Requests are counted by the form and records by `stored`, so both a second request and a
 * second record would be noticed.
 */
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { alter, answerWith, crash, delay, fail, refuse } from '../faults';
import { useApp } from '../useApp';
import { filledForm, markup, type FilledForm } from './filledForm';
import { saves, type Save } from './saves';

const app = useApp();

interface Trouble {
  name: string;
  /**
   * Starts the trouble on an endpoint and resolves with the function that ends it.
   */
  meet: (page: Page, path: string) => Promise<() => Promise<unknown>>;
  /** Of a refusal. */
  msg?: string;
}

/**
 * The test waits for the tag as readable text, which appears only if the page escapes it.
 */
const hostile = `系统繁忙${markup}`;
const troubles: Trouble[] = [
  { name: 'status 500', meet: crash },
  { name: 'a hostile refusal', meet: (page, path) => refuse(page, path, hostile), msg: hostile },
  { name: 'no connection', meet: fail },
  { name: 'a refusal without words', meet: (page, path) => answerWith(page, path, { ok: false, msg: null }), msg: '' },
  { name: 'broken JSON', meet: (page, path) => answerWith(page, path, '{"ok":true,"data":{"id') },
];

/** Taps save, reads the failure, and checks that the form is unchanged. If not `goesOut`, the save must not be sent. */
async function expectFailure(form: FilledForm, save: Save, { words, goesOut }: { words: string; goesOut: boolean }) {
  const { page } = form;
  // Taken before the tap, as the state that the failure must leave behind.
  const [address, typed, sent] = [page.url(), await form.typed(), form.sent()];
  // Otherwise the message of the trouble before could satisfy the poll below.
  await form.forget();
  await form.button.click();
  // Questions that follow the check never appear when the check stops the save, and waiting for
  // them would hang.
  if (goesOut || !save.answersLast) await save.answers?.(page);
  await expect.poll(form.read, { timeout: 30_000, interval: 20 }).toContain(words);

  const notice = page.locator('.overlay-host').getByRole('button', { name: '我知道了' });
  if (await notice.count()) await notice.click();
  // A trial click only checks that the button can be reached, without pressing it.
  await form.button.click({ trial: true });
  await form.comesToRest();
  expect(await form.read()).not.toMatch(/\(success\)|(保存|提交|房源)成功/);
  expect(page.url()).toBe(address);
  expect(await form.typed()).toEqual(typed);
  expect(form.sent() - sent, 'saves sent').toBe(goesOut ? 1 : 0);
}

/** From now on the button is pressed again and again until it disappears, even behind an indicator. */
const keepPressing = (form: FilledForm) =>
  form.button.evaluate((button: HTMLElement) => {
    // A click from script reaches the button even under an overlay.
    const press = () => button.isConnected && button.click();
    press();
    setInterval(press, 20);
  });

async function saveSlowly(form: FilledForm, save: Save) {
  const { page } = form;
  await alter(page, save.path, (reply) => ({ ...reply, msg: `保存成功${markup}` }));
  // Both replies are held before the first press, so none can slip through.
  const [releaseCheck, release] = [save.check && (await delay(page, save.check.path)), await delay(page, save.path)];
  const [checking, saving] = [save.check && form.call(save.check.path), form.call(save.path)];
  await keepPressing(form);
  if (!save.answersLast) await save.answers?.(page);
  await checking;
  releaseCheck?.();
  if (save.answersLast) await save.answers?.(page);
  await saving;
  await page.locator('.blocking .turning').waitFor();
  release();
  await save.arrive(page);
}

const during = (name: string, steps: Promise<unknown>) =>
  steps.catch((cause: Error) => Promise.reject(new Error(`Under ${name}: ${cause.message}`, { cause })));

it.each<[string, () => Save]>(Object.entries(saves))(
  '%s outlasts every trouble, then is saved once',
  { timeout: 240_000 },
  async (_, setUp) => {
    const save = setUp();
    const form = await filledForm(app, save);
    const { page } = form;

    for (const { name, meet, msg } of troubles) {
      const mend = await meet(page, save.path);
      await during(name, expectFailure(form, save, { words: msg || save.failed, goesOut: true }));
      await mend();
    }

    const { check } = save;
    if (check) {
      const accept = await refuse(page, save.path, '还不能保存');
      for (const { name, meet, msg } of troubles) {
        // No `msg` means that no proper answer came. An empty `msg` is still a refusal.
        const words = msg === undefined ? check.unanswered : check.refused;
        const mend = await meet(page, check.path);
        await during(`${name} at the check`, expectFailure(form, save, { words: words ?? '还不能保存', goesOut: !words }));
        await mend();
      }
      await accept();
    }

    expect(save.stored()).toEqual([]);
    const sent = form.sent();
    await saveSlowly(form, save);
    await form.comesToRest();
    await form.read();
    expect(form.sent() - sent).toBe(1);
    expect(save.stored()).toHaveLength(1);
  },
);
