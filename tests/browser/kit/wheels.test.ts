import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { topPage } from '../app';
import { drag, tapButton } from '../taps';
import { useApp } from '../useApp';

const app = useApp();

/** Moves a wheel up by a little more than two rows, so that it is still moving when the finger leaves. */
async function turn(page: Page, wheel: number) {
  const column = page.locator('.van-picker-column').nth(wheel);
  // The sheet may still slide in: a trial waits until the wheel stands still, and taps nothing.
  await column.tap({ trial: true });
  const { x, y, width, height } = (await column.boundingBox())!;
  await drag(page, x + width / 2, y + height / 2, { y: -100 });
}

const [year, hour] = [0, 3];

it.for([{ moving: true }, { moving: false }])('wheels hand over what they show, however soon it is confirmed: %j', async ({ moving }) => {
  const page = await app.visit({
    as: 'broker',
    address: '/pages/custDetails/tip/tip?custId=1&bizId=1',
    moving,
    // Two years after a 29 February the wheels show the 28th, so the test has a day that every year has.
    before: (page) => page.clock.setSystemTime('2026-06-15T10:00'),
  });
  const row = topPage(page).getByText(/^\d{4}\.\d\d\.\d\d \d\d:\d\d$/);
  const before = (await row.innerText()).split(/[. :]/).map(Number);
  await row.tap();
  await turn(page, year);
  await tapButton(page, '下一步');
  // The second pair of wheels slides in.
  await expect.poll(async () => (await page.locator('.van-picker-column').nth(hour).boundingBox())!.x).toBeLessThan(180);
  await turn(page, hour);
  await tapButton(page, '确认');
  await page.locator('.van-picker').first().waitFor({ state: 'detached' });
  const after = (await row.innerText()).split(/[. :]/).map(Number);
  expect(after).toEqual(before.with(0, before[0]! + 2).with(hour, Math.min(before[hour]! + 2, 23)));

  await page.goto(`${app.url}/#/pages/kit/index?part=forms`);
  await topPage(page).getByText('选择时间段').tap();
  const begin = page.locator('.ends button').first();
  const today = await begin.innerText();
  const later = (years: number) => today.replace(/^\d+/, (from) => String(Number(from) + years));
  await turn(page, year);
  await expect.poll(() => begin.innerText()).toBe(later(2));
  await turn(page, year);
  await page.locator('.ends button').last().tap();
  expect(await begin.innerText()).toBe(later(4));
  await tapButton(page, '确定');
  await topPage(page)
    .getByText(`${today} 至 ${later(4)}`)
    .waitFor();
});
