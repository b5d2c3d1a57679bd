/*
 * Puts the app through silent hosts, lost connections and new releases, and checks how it
 * recovers. The outage and releases objects change what the server does, while device settings and
 * events in the page stand in for the phone. Choices of host are read from the address of the
 * user's record and from localStorage. Waits for a request are set up before the action that sends
 * it.
 */
import type { Page, Response } from 'playwright-core';
import { afterEach, expect, it } from 'vitest';
import { outage } from '../../../backoffice/frame/outage';
import { releases } from '../../../backoffice/world/system/releases';
import { topPage } from '../app';
import { delay } from '../faults';
import { useApp } from '../useApp';

const app = useApp();
// The outage object is shared by the tests of this file, so a host left silent would spoil the
// next one.
afterEach(() => void (outage.silentHost = ''));

/** The host that the user's record comes from when the app starts again. */
async function userHost(page: Page, start: () => Promise<unknown>) {
  const isUser = (response: Response) => response.url().endsWith('/user/get-app-user-info.json') && response.ok();
  // The wait is created before start() runs, because array items are evaluated in order; a fast
  // answer would be missed otherwise.
  const [answer] = await Promise.all([page.waitForResponse(isUser), start()]);
  // The host is the first part of the path: /backup-api/user/get-app-user-info.json splits into an
  // empty item, backup-api and so on, and item 1 is taken.
  return new URL(answer.url()).pathname.split('/')[1];
}

/**
 * Dates the last change of hosts 61 seconds back, so that it no longer counts as recent and the
 * app may change again.
 */
const longAgo = (page: Page) => page.evaluate(() => localStorage.setItem('domain-reload', String(Date.now() - 61_000)));

it('goes over to the backup host while the main host is silent, and back', async () => {
  const page = await app.visit({ as: 'broker' });
  await page.waitForLoadState('networkidle');

  outage.silentHost = '/api';
  await page.evaluate(() => window.device!.set('networkType', 'wifi'));
  expect(await userHost(page, () => page.reload())).toBe('backup-api');

  // Right after a change of hosts the app asks the user instead of changing again. A browser opens only six connections to
  // one server, so the first page must not wait for more than six calls.
  outage.silentHost = '/backup-api';
  // A new hash alone would not load the page again. The added query makes this a real start of the
  // app.
  await page.goto(`${app.url}/?again#/pages/dialog/index`);
  await page.waitForURL(/networkBalance/);
  // On a busy machine even the host that works may answer too late for a check.
  const works = page.getByText('主服务网络连接正常');
  async function check() {
    await topPage(page).getByRole('button', { name: '开始检测' }).click();
    await works.waitFor({ timeout: 8000 });
  }
  // A check that brings no good result within 8 seconds is run once more; a second failure ends
  // the test.
  await check().catch(check);
  await page.getByRole('button', { name: '否' }).click();

  await longAgo(page);
  expect(await userHost(page, () => page.goto(`${app.url}/`))).toBe('api');
});

it('stays with a host that answers other calls, however late its probes are', async () => {
  const page = await app.visit({ as: 'broker' });
  await page.waitForLoadState('networkidle');
  await page.evaluate(() => window.device!.set('networkType', 'wifi'));
  // The probes are never let go in this test, while the other calls are answered as usual.
  await delay(page, '/hello.json');
  await Promise.all([page.waitForRequest((request) => request.url().endsWith('/hello.json')), page.reload()]);
  // Gives the app three seconds to change hosts by mistake. A null below means that no choice was
  // stored.
  await page.waitForTimeout(3000);
  expect(await page.evaluate(() => localStorage.getItem('domain-balance2'))).toBeNull();
});

it('refreshes an expired session only when the network is there again', async () => {
  // On a slow machine one of these calls may come late. Offline, it would use up the one refresh that this test waits for.
  const firstAnswers: Promise<unknown>[] = [];
  const page = await app.visit({
    as: 'broker',
    address: '/pages/updatePwd/index',
    // Registered before the page loads, so that answers arriving during the visit are caught.
    before: (page) => void firstAnswers.push(page.waitForResponse(/get-current-user-with-auth/), page.waitForResponse(/app-bind-alias/)),
  });
  await Promise.all(firstAnswers);
  // An expiry time of 1 lies far in the past, so the session counts as expired.
  await page.evaluate(() => localStorage.setItem('JSESSIONID_EXPIRE_TIME', '1'));
  await page.context().setOffline(true);
  await page.evaluate(() => window.device!.emit('shown'));
  // The app is shown while offline and gets 1.5 seconds to react. The refresh must still be
  // available when the network returns.
  await page.waitForTimeout(1500);
  await page.context().setOffline(false);
  const refreshed = page.waitForResponse(/refresh-token/);
  await page.evaluate(() => window.device!.emit('shown'));
  await Promise.all([refreshed, page.waitForResponse(/has-unread/)]);
});

it('installs new resources at once and starts on them', async () => {
  const page = await app.visit({ as: 'broker' });
  await page.waitForLoadState('networkidle');
  releases.add({ version: '99.0.0', kind: 'resources', url: 'https://packages.invalid/99.zip', note: '' });
  // A later request that names 99.0.0 as its version proves that the app already runs on the new
  // resources.
  const checkAfterwards = page.waitForRequest((request) => !!request.postData()?.includes('version=99.0.0'));
  await page.evaluate(() => window.device!.emit('shown'));
  await checkAfterwards;
  expect(await page.evaluate(() => window.device!.calls.map(({ service }) => service))).toContain('resources');
});

it('refuses resources that do not come over HTTPS', async () => {
  const page = await app.visit({ as: 'broker' });
  await page.waitForLoadState('networkidle');
  releases.add({ version: '99.0.0', kind: 'resources', url: 'http://10.0.0.9/99.zip', note: '' });
  await page.evaluate(() => window.device!.emit('shown'));
  await page.getByText('更新失败').waitFor();
});

it('offers a new installer without a way past it', async () => {
  releases.add({ version: '99.0.0', kind: 'installer', url: `${app.url}/files/app.apk`, note: '新增夜间模式' });
  const page = await app.visit({ as: 'broker' });
  await page.getByText('新增夜间模式').waitFor();
  // Neither the browser's way back nor the back key of the device may close the offer; the
  // download button must still be there.
  await page.goBack();
  await page.evaluate(() => window.device!.emit('backKey'));
  await page.getByRole('button', { name: '立即下载更新' }).click();
  await page.getByRole('button', { name: '下载完成，立即安装' }).waitFor();
  expect(await page.evaluate(() => window.device!.calls.map(({ service }) => service))).toContain('document');
});
