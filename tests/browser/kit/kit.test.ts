/*
 * Tries touch behaviour that depends on real layout: pulling a sheet, writing above the keyboard
 * and swiping pictures. The tests measure positions in the browser and poll them, because sheets
 * and strips go on moving after the finger has left.
 */
import { expect, it } from 'vitest';
import { imagesOf } from '../../../backoffice/world/house/images';
import { houses } from '../../../backoffice/world/house/houses';
import { topPage } from '../app';
import { drag } from '../taps';
import { useApp } from '../useApp';

const app = useApp();

it('a sheet goes back up after a short pull and closes after a long one', async () => {
  const page = await app.visit({ as: 'broker', address: '/pages/kit/index?part=choices' });
  await page.getByText('f-popup', { exact: true }).tap();
  const panel = page.getByRole('dialog');
  const { y } = (await panel.boundingBox())!;
  // A pull of 60 px is too short to close the sheet, so it must return to exactly where it stood.
  // The 250 px below close it.
  await drag(page, 180, y + 30, { y: 60 });
  await expect.poll(async () => (await panel.boundingBox())?.y).toBe(y);
  await drag(page, 180, y + 30, { y: 250 });
  await panel.waitFor({ state: 'detached' });
});

it('the field in which the user writes is above the keyboard', async () => {
  const page = await app.visit({ as: 'broker', address: '/pages/contractEdit/index?bizType=rent', width: 360, height: 640 });
  const field = topPage(page).locator('input').nth(5);
  await field.scrollIntoViewIfNeeded();
  await field.tap();
  // The smaller window plays the keyboard, which takes 310 of the 640 px.
  await page.setViewportSize({ width: 360, height: 330 });
  await expect.poll(() => field.evaluate((input) => innerHeight - input.getBoundingClientRect().bottom)).toBeGreaterThanOrEqual(0);
});

it('the pictures of a listing follow the finger, and their kinds lead to them afterwards too', async () => {
  // Needs at least two pictures of the first kind and one of the other, so that a swipe stays
  // within the first kind and the second begins at place 2 or later.
  const house = houses.first(
    (listed) =>
      listed.corpId === 1 &&
      listed.bizType === 'sell' &&
      listed.status === '有效' &&
      !listed.seal &&
      imagesOf(listed, ['1']).length > 1 &&
      imagesOf(listed, ['4']).length > 0,
  )!;
  const page = await app.visit({ as: 'manager', address: `/pages/houseDetails/index?houseId=${house.houseId}&bizType=sell` });
  // Parts above the pictures that load later would move them down.
  await page.waitForLoadState('networkidle');
  const strip = page.locator('.strip');
  // Gives the place of the picture in view, from 0. With pictures 360 px wide, an offset of 350
  // rounds to 1.
  const shown = () => strip.evaluate((element) => Math.round(element.scrollLeft / (element.firstElementChild as HTMLElement).offsetWidth));
  const { y } = (await strip.boundingBox())!;
  await drag(page, 350, y + 80, { x: -330 });
  await expect.poll(shown).toBe(1);
  await page.getByRole('button', { name: '室外图' }).tap();
  await expect.poll(shown).toBeGreaterThan(1);
  await page.getByRole('button', { name: '室内图' }).tap();
  await expect.poll(shown).toBeLessThanOrEqual(1);
});
