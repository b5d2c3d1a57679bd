import type { Page, Request, Response } from 'playwright-core';
import { topPage, type Role } from '../app';
import type { useApp } from '../useApp';

export const rawValue = /.{0,20}(undefined|NaN|\bnull\b|\[object \w+\]|Invalid Date|页面建设中|页面不存在|页面加载失败).{0,20}/g;
const indicators = '.blocking .turning, .l-load, .f-skeleton';
const patience = 30_000;
const awaited = ['script', 'stylesheet', 'xhr', 'fetch'];

/** Whether one of these elements is on the screen after the next frame. The other tabs are beside the screen and do not count. */
async function drawsAny(selector: string) {
  await new Promise((drawn) => requestAnimationFrame(() => setTimeout(drawn)));
  return [...document.querySelectorAll(selector)].some((element) => {
    const { left, right, top } = element.getBoundingClientRect();
    return element.checkVisibility({ visibilityProperty: true }) && right > 1 && left < innerWidth - 1 && top < innerHeight;
  });
}

/** Replaces all pictures with an empty one. The back office draws a picture when it is first asked for, which takes long. */
async function blankPictures(page: Page) {
  const browser = await page.context().newCDPSession(page);
  const body = btoa('<svg xmlns="http://www.w3.org/2000/svg" width="120" height="90"/>');
  const responseHeaders = [{ name: 'content-type', value: 'image/svg+xml' }];
  browser.on('Fetch.requestPaused', ({ requestId }) => {
    // The page may already be closed.
    browser.send('Fetch.fulfillRequest', { requestId, responseCode: 200, responseHeaders, body }).catch(() => {});
  });
  await browser.send('Fetch.enable', { patterns: [{ urlPattern: '*/files/*', resourceType: 'Image' }] });
}

/** One phone that goes from page to page without loading the app again, and records what goes wrong. */
export async function watchedPhone(app: ReturnType<typeof useApp>, as?: Role) {
  const troubles: string[] = [];
  const running = new Set<Request>();
  let started = 0;

  async function read(response: Response | null) {
    const path = response && new URL(response.url()).pathname;
    // Without a sign-in the first calls are refused, and this opens the login page.
    if (!path?.startsWith('/api/') || (!as && response!.status() === 316)) return;
    const reply = await response!.json().catch(() => undefined);
    if (!response!.ok() || reply?.ok === false) troubles.push(`${path} answers ${response!.status()}: ${reply?.msg}`);
  }

  function listen(page: Page) {
    page.on('pageerror', (error) => troubles.push(`uncaught: ${error.message}`));
    page.on('request', (request) => {
      if (!awaited.includes(request.resourceType())) return;
      running.add(request);
      started++;
    });
    page.on('requestfailed', (request) => running.delete(request));
    page.on(
      'requestfinished',
      (request) =>
        void request
          .response()
          .then(read, () => {})
          .finally(() => running.delete(request)),
    );
    // While the tab of an outside link is in front, the app would be drawn only once a second.
    page.context().on('page', (tab) => void tab.close().catch(() => {}));
    return blankPictures(page);
  }

  const page = await app.visit({ as, before: listen });
  page.setDefaultTimeout(patience);

  /** Waits until the page is drawn, no call is running, and the last replies have led to no new call. */
  async function rest() {
    await topPage(page).locator('.page-content, .page-failed').first().waitFor({ state: 'attached' });
    const deadline = Date.now() + patience;
    for (let calm = 0; calm < 2;) {
      const [before, wasIdle] = [started, !running.size];
      const isWaiting = await page.evaluate(drawsAny, indicators);
      calm = wasIdle && started === before && !isWaiting ? calm + 1 : 0;
      if (Date.now() > deadline) throw new Error(`never comes to rest ${[...running].map((request) => request.url())}`);
    }
  }

  const screenText = () =>
    page.evaluate(() => {
      const fields = [...document.querySelectorAll<HTMLInputElement>('input, textarea')];
      return [document.body.innerText, ...fields.map(({ value, placeholder }) => value || placeholder)].join('\n');
    });

  await page.locator('.page').first().waitFor();
  await rest();

  return {
    page,
    rest,

    /** Types the address, which closes all that is open. */
    async open(address: string) {
      const question = page.locator('.overlay-host [role=dialog]').filter({ visible: true });
      if (await question.count()) {
        await page.evaluate(() => window.device!.emit('backKey'));
        await question.waitFor({ state: 'hidden' });
      }
      await page.evaluate(
        (hash) =>
          new Promise((opened) => {
            addEventListener('popstate', opened, { once: true });
            history.replaceState(history.state, '', '#');
            location.hash = hash;
          }),
        `/pages/${address}`,
      );
      await rest();
    },

    /** A step is a text or label to tap, a selector of the top page to tap, or `label=text` to type. */
    async take(step: string) {
      const [name = '', typed] = step.split('=');
      const named = page
        .getByText(name, { exact: true })
        .or(page.getByLabel(name, { exact: true }))
        .filter({ visible: true });
      if (/^[.a-z]/.test(step)) await topPage(page).locator(step).filter({ visible: true }).first().tap();
      else if (typed) await page.getByLabel(name).fill(typed);
      else await named.last().tap();
      await rest();
    },

    async arriveAt(route: string) {
      await page.locator(`.page[data-route="/pages/${route}"]:not(.covered)`).waitFor();
      await rest();
    },

    /** What went wrong during these steps, and what is wrong on the screen after them. */
    async troublesOf(name: string, steps: () => Promise<unknown>) {
      await steps().catch((error: Error) => troubles.push(error.message.slice(0, 300)));
      for (const text of (await screenText()).match(rawValue) ?? []) troubles.push(`shows "${text}"`);
      return troubles.splice(0).map((trouble) => `${name}: ${trouble}`);
    },
  };
}
