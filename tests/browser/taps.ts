import type { Locator, Page } from 'playwright-core';
import { topPage } from './app';

type Text = string | RegExp;

/** Waits until the text is on the screen, as the whole of an element or a part of it. */
export const sees = (within: Page | Locator, text: Text) => within.getByText(text).filter({ visible: true }).first().waitFor();

/** Waits until the page of this route is on top. */
export const reaches = (page: Page, route: string) => page.locator(`.page:not(.covered)[data-route*="${route}"]`).waitFor();

export const button = (page: Page, name: Text) => topPage(page).getByRole('button', { name, exact: true });

/** The first button whose name contains the text. */
export const buttonWith = (page: Page, name: Text) => topPage(page).getByRole('button', { name }).first();

export const field = (page: Page, label: string) => topPage(page).getByLabel(label, { exact: true });

export const option = (page: Page, name: string) => topPage(page).getByRole('option', { name, exact: true });

/** A heading of the filter bar, and the button that applies its open menu. */
export const menu = (page: Page, name: Text) => topPage(page).getByRole('menubar').getByText(name);
export const confirmMenu = (page: Page) => topPage(page).locator('.confirm:visible').click();

export const houseCards = (page: Page) => topPage(page).locator('.house-card');

/** Taps one button after the other: each time the uppermost one with this text, on the page or on a sheet above it. */
export async function tapThrough(page: Page, ...texts: Text[]) {
  for (const hasText of texts) await page.locator('button:not(.covered *, [inert] *):visible').filter({ hasText }).last().click();
}

/** Taps the uppermost button of exactly this name. */
export const tapButton = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last().click();

/**
 * Taps a place twice, and waits for the effect of the first tap in between. The touches carry their own times: so these are the
 * taps of a double tap on a slow machine too.
 */
export async function doubleTap(page: Page, { x, y }: { x: number; y: number }, effect: () => Promise<unknown>) {
  const session = await page.context().newCDPSession(page);
  const start = Date.now() / 1000 - 1;
  for (const timestamp of [start, start + 0.3]) {
    await session.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x, y }], timestamp });
    await session.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [], timestamp });
    await effect();
  }
}

/** Moves a finger over the screen like a hand: in steps, and with a stop before it leaves. */
export async function drag(page: Page, x: number, y: number, by: { x?: number; y?: number }) {
  const session = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', part = 0) =>
    session.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: type === 'touchEnd' ? [] : [{ x: x + (by.x ?? 0) * part, y: y + (by.y ?? 0) * part }],
    });
  await touch('touchStart');
  for (let step = 1; step <= 10; step++) await touch('touchMove', step / 10);
  await page.waitForTimeout(320);
  await touch('touchMove', 1);
  await touch('touchEnd');
  // The page knows how far it was scrolled only in its next frame.
  await page.evaluate(() => new Promise(requestAnimationFrame));
}
