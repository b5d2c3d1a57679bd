/*
 * Tests uploads in a real browser, from the file chooser to the bytes that the store gives back.
 * Photos go through a route that refuses one of them; videos are sent with expiring keys, late
 * credentials and a held store. The tests read the progress from the texts of the kit page, and
 * fetch the stored files themselves to compare size or content.
 */
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { FileChooser, Page } from 'playwright-core';
import sharp from 'sharp';
import { expect, it } from 'vitest';
import { expireKeys } from '../../../backoffice/frame/storeKeys';
import { delay } from '../faults';
import { paddedFilm, shortFilm } from '../phone';
import { useApp } from '../useApp';

const app = useApp();

/**
 * The noise keeps the JPEG large. A plain grey area would shrink to almost nothing.
 */
async function photo(name: string, width: number, height: number) {
  const noise = { type: 'gaussian' as const, mean: 128, sigma: 30 };
  const picture = sharp({ create: { width, height, channels: 3, background: '#888', noise } });
  return { name, mimeType: 'image/jpeg', buffer: await picture.jpeg({ quality: 95 }).toBuffer() };
}

/**
 * The wait for the chooser starts together with the tap, because the event may fire before a later
 * wait could begin.
 */
async function choose(page: Page, section: string, button: string, files: Parameters<FileChooser['setFiles']>[0]) {
  const add = page.locator(section).first().getByText(button);
  const [chooser] = await Promise.all([page.waitForEvent('filechooser'), add.click()]);
  await chooser.setFiles(files);
}

it('shrinks photos, keeps one that was refused for another try, and stores the rest', async () => {
  const page = await app.visit({ as: 'broker', address: '/pages/kit/index' });
  const uploads: { name: string; stored?: string }[] = [];
  await page.route('**/common/upload-file.json', async (route) => {
    // latin1 turns every byte into one character, so the binary part of the body cannot disturb
    // the search for the name.
    const [, name = ''] = /filename="([^"]+)"/.exec(route.request().postDataBuffer()?.toString('latin1') ?? '') ?? [];
    // One entry means that this is the second request. The refusal is recorded as well, so the
    // next attempt finds two entries and passes.
    if (uploads.length === 1) {
      uploads.push({ name });
      return route.fulfill({ json: { ok: false, code: 0, msg: '图片违规' } });
    }
    const response = await route.fetch();
    uploads.push({ name, stored: (await response.json()).imgUrl });
    return route.fulfill({ response });
  });

  const tiles = page.locator('.f-upload').first().locator('.tile');
  await tiles.first().waitFor();
  // The section may already show photos, so the counts below are relative to this one.
  const before = await tiles.count();
  await choose(page, '.f-upload', '上传图片', [
    await photo('a.jpg', 2600, 1300),
    await photo('b.jpg', 900, 700),
    await photo('c.jpg', 800, 800),
  ]);
  await page.getByText('图片违规').waitFor();
  await page.getByText(`${before + 2} 张图片已上传`).waitFor();
  await page.getByText('点击重试').click();
  await page.getByText(`${before + 3} 张图片已上传`).waitFor();

  // The refused photo does not stop the third, and only the tap on retry sends it again.
  expect(uploads.map(({ name }) => name)).toEqual(['a.jpg', 'b.jpg', 'c.jpg', 'b.jpg']);
  const response = await fetch(uploads[0]!.stored!);
  // The longer side shrinks from 2600 to 2000, and the other in proportion: 1300 × 2000 / 2600 =
  // 1000.
  expect(await sharp(await response.arrayBuffer()).metadata()).toMatchObject({ format: 'jpeg', width: 2000, height: 1000 });
});

it('sends a long video slice by slice, goes on when its keys expire, and plays back every byte', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'kestrum-uploads-'));
  const film = paddedFilm(51 * 2 ** 20);
  // Playwright accepts no buffer above 50 MB, so this film is passed as a path.
  writeFileSync(join(folder, 'film.mp4'), film);
  const page = await app.visit({ as: 'broker', address: '/pages/kit/index' });

  await choose(page, '.f-upload-video', '上传视频', join(folder, 'film.mp4'));
  await page.getByText('已完成').waitFor();
  // Part of the film is already up, so the keys run out in the middle of the upload.
  expireKeys();
  await page.evaluate(() => window.device!.emit('backKey'));
  // The back key must not close the sheet while the video is on its way.
  expect(await page.locator('.f-sheet:not(.f-sheet-leave-active)').getByText('视频上传中...').count()).toBe(1);
  await page.getByText('上传成功').waitFor();
  // The browser reads from this file during the upload, so it stays until the success is shown.
  rmSync(folder, { recursive: true });

  const [, address = ''] =
    /done (\S+\/TEMP\/video\/\S+)/.exec(await page.locator('.kit-section', { hasText: 'f-upload-video' }).innerText()) ?? [];
  const whole = Buffer.from(await (await fetch(address)).arrayBuffer());
  expect(whole.equals(film)).toBe(true);
  // Twenty bytes around 10 MiB (10485760), ten on each side. A range includes its last byte but
  // `subarray` does not, hence 10485769 here and 10485770 below.
  const seam = await fetch(address, { headers: { range: 'bytes=10485750-10485769' } });
  expect([seam.status, Buffer.from(await seam.arrayBuffer())]).toEqual([206, film.subarray(10485750, 10485770)]);
});

it('lets films be chosen while credentials are late and another film goes up, and refuses what is no film', async () => {
  const page = await app.visit({ as: 'broker', address: '/pages/kit/index' });
  const add = (buffer: Buffer) => choose(page, '.f-upload-video', '上传视频', { name: 'film.mp4', mimeType: 'video/mp4', buffer });
  const stored = () =>
    page
      .locator('.kit-section', { hasText: 'f-upload-video' })
      .innerText()
      .then((text) => text.match(/done \S+\/TEMP\/video\//g)?.length);
  // Name and type claim a film, so only the content can give the letter away.
  await add(Buffer.from('a letter'));
  await page.getByText('读取视频信息失败').waitFor();

  let store = () => {};
  // The promise runs its callback at once, so `store` is the real release before any route can
  // wait for it.
  const slowStore = new Promise<void>((resolve) => (store = resolve));
  await page.route(/\/files\/?$/, (route) => slowStore.then(() => route.continue()));
  const authorize = await delay(page, '/common/upload-video-param.json', 1);
  await add(shortFilm);
  authorize();
  await page.getByText('上传中...').waitFor();
  // The first film is still held at the store, so the second is chosen during a running upload.
  await add(shortFilm);
  store();
  // Without a match `stored` gives undefined, so the poll goes on until both films are listed.
  await expect.poll(stored, { timeout: 20_000 }).toBe(2);
});
