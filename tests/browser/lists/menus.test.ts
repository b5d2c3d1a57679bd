/*
 * Checks in a browser that the confirm button of a long menu stays within reach on two addresses
 * of the same listing page. The usable screen changes in turn: first a home bar takes its foot,
 * then a keyboard, then neither.
 */
import type { Locator } from 'playwright-core';
import { expect, it } from 'vitest';
import { topPage } from '../app';
import { menu } from '../taps';
import { useApp } from '../useApp';

const app = useApp();
const homeBar = 34;

/** Whether the control can be tapped and is above the lowest `strip` px of the screen. */
const isReached = (control: Locator, strip = 0) =>
  control.evaluate((element, above) => {
    const { left, right, top, bottom } = element.getBoundingClientRect();
    // A control that something covers fails, because elementFromPoint gives the topmost element at
    // its centre. A centre off the screen gives null, which no element contains.
    return bottom <= innerHeight - above && element.contains(document.elementFromPoint((left + right) / 2, (top + bottom) / 2));
  }, strip);

it.each([
  ['the home bar', 'type=2'],
  ['the foot of its page', 'type=5&multi=1&bizType=sell'],
])('a long menu ends above %s, and above the keyboard', async (_, query) => {
  const page = await app.visit({ as: 'broker', address: `/pages/houseList/forwardingHouseList?${query}`, width: 360, height: 640 });
  const browser = await page.context().newCDPSession(page);
  await browser.send('Emulation.setSafeAreaInsetsOverride', { insets: { bottom: homeBar } });
  await menu(page, '常用').click();
  const confirm = topPage(page).locator('.confirm:visible');
  // On a screen of 640 px the button has to end at 606 or higher up.
  await expect.poll(() => isReached(confirm, homeBar)).toBe(true);

  const floor = topPage(page).getByPlaceholder('最低楼层');
  await floor.tap();
  // The part of the screen above the keyboard, which covers the home bar.
  await browser.send('Emulation.setSafeAreaInsetsOverride', { insets: { bottom: 0 } });
  await page.setViewportSize({ width: 360, height: 360 });
  await expect.poll(async () => [await isReached(floor), await isReached(confirm)]).toEqual([true, true]);

  await page.setViewportSize({ width: 360, height: 640 });
  // 480 lies below the 360 px screen, so the button must have moved down again.
  await expect.poll(async () => (await confirm.boundingBox())?.y).toBeGreaterThan(480);
});
