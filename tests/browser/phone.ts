import { randomBytes } from 'node:crypto';
import { readFileSync } from 'node:fs';
import type { Locator, Page } from 'playwright-core';
import sharp from 'sharp';

/** What the app has asked of one service of the phone, oldest first. */
export const askedOf = <Args = unknown>(page: Page, service: string) =>
  page.evaluate((name) => window.device!.calls.filter((call) => call.service === name).map(({ args }) => args), service) as Promise<Args[]>;

/** All that the app has asked of the phone, or of one service, as a text to search in. */
export const askedText = async (page: Page, service?: string) =>
  JSON.stringify(await (service ? askedOf(page, service) : page.evaluate(() => window.device!.calls)));

/** Taps what opens the phone's album, and picks a photo there. */
export async function pickPhoto(page: Page, opener: Locator) {
  const buffer = await sharp({ create: { width: 300, height: 200, channels: 3, background: '#27c' } })
    .jpeg()
    .toBuffer();
  const [chooser] = await Promise.all([page.waitForEvent('filechooser'), opener.click()]);
  await chooser.setFiles({ name: 'room.jpg', mimeType: 'image/jpeg', buffer });
}

export const shortFilm = readFileSync('backoffice/world/house/tour.mp4');

/** A real video, made longer by `size` bytes in a box that players skip. */
export function paddedFilm(size: number) {
  const box = randomBytes(size);
  box.writeUInt32BE(size);
  box.write('free', 4);
  return Buffer.concat([shortFilm, box]);
}
