/*
 * Sends a video of 1 GB through the upload field of the kit page and reports the speed and the
 * extra memory. While the upload runs, the memory of all browser processes is read again and
 * again, and the highest sum counts. The idle reading comes before the file is chosen, so the
 * difference belongs to the upload.
 */
import { execFile } from 'node:child_process';
import { mkdtempSync, rmSync, truncateSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { promisify } from 'node:util';
import type { Page } from 'playwright-core';
import { report } from './figures';

const mega = 2 ** 20;
const videoSize = 1024;

/** In MB, for all processes of the browser: the data that a page sends may be in another process. */
async function memoryOf(page: Page) {
  const session = await page.context().browser()!.newBrowserCDPSession();
  const { processInfo } = await session.send('SystemInfo.getProcessInfo');
  await session.detach();
  // `ps` gives the resident memory of each process in KB, one per line. Their sum divided by 1024
  // is in MB.
  const { stdout } = await promisify(execFile)('ps', ['-o', 'rss=', '-p', processInfo.map(({ id }) => id).join(',')]);
  return (
    stdout
      .trim()
      .split(/\s+/)
      .reduce((sum, size) => sum + Number(size), 0) / 1024
  );
}

/** The most memory that is in use until the promise ends. */
async function peakMemory(page: Page, done: Promise<unknown>) {
  let running = true;
  void done.finally(() => (running = false));
  let peak = 0;
  while (running) {
    // `running` is true at first, so even a very short upload gets one reading.
    peak = Math.max(peak, await memoryOf(page));
    await page.waitForTimeout(200);
  }
  await done;
  return peak;
}

/** A signed-in user sends a video of 1 GB to the local store. */
export async function measureUpload(page: Page, url: string) {
  const folder = mkdtempSync(join(tmpdir(), 'kestrum-bench-'));
  const video = join(folder, 'long.mp4');
  writeFileSync(video, '');
  // Lengthens the empty file to 1024 × 2^20 bytes, which read as zeros, without writing them one
  // by one.
  truncateSync(video, videoSize * mega);
  try {
    await page.goto(`${url}/#/pages/kit/index`);
    const add = page.locator('.f-upload-video').getByText('上传视频');
    await add.scrollIntoViewIfNeeded();
    await page.waitForTimeout(2000);
    const idle = await memoryOf(page);

    // The wait has to begin before the click, or the event could pass unseen.
    const [chooser] = await Promise.all([page.waitForEvent('filechooser'), add.click()]);
    const start = Date.now();
    await chooser.setFiles(video);
    // Matches success and failure alike, so a refused video ends the wait at once and not after
    // ten minutes.
    const ended = page.getByText(/上传成功|视频上传失败/);
    const peak = await peakMemory(page, ended.waitFor({ timeout: 600_000 }));
    if ((await ended.innerText()) !== '上传成功') throw new Error('The store did not take the video.');
    report('1 GB video to the local store', videoSize / ((Date.now() - start) / 1000), 'MB/s');
    report('memory above idle while it goes up', peak - idle, 'MB', 150);
  } finally {
    rmSync(folder, { recursive: true });
  }
}
