/*
 * Checks the packaged app from its first start to uploads, sharing, pushed messages, new resources
 * and the face check. One build, made before the first test, serves them all, and each test
 * installs it on a new phone. A test then alternates between taps on the page, events told by the
 * phone, and looks at what the app asked of the plug-ins or left in the back office. The phones
 * gather in a shared list, which the hooks use to find unplayed calls and the folders to delete.
 */
import { rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Locator, Page } from 'playwright-core';
import sharp from 'sharp';
import { afterAll, afterEach, beforeAll, expect, it } from 'vitest';
import { houses } from '../../../backoffice/world/house/houses';
import { imagesOf } from '../../../backoffice/world/house/images';
import { staff } from '../../../backoffice/world/staff/staff';
import { releases } from '../../../backoffice/world/system/releases';
import { paddedFilm } from '../phone';
import { reaches } from '../taps';
import { useApp } from '../useApp';
import { buildForPhone, service } from './build';
import { intoPhone, origin, type Phone } from './phone';

/** The build that goes to the stores, on the real bridge between the app and its plug-ins. The plug-ins are simulated. */
const app = useApp();
let build: string;

const phones: Phone[] = [];

beforeAll(async () => void (build = await buildForPhone()), 300_000);
// A call that no simulated method plays is still answered as a success without data, so it would
// go unnoticed if this check were missing.
afterEach(() => expect(phones.flatMap(({ unplayed }) => unplayed)).toEqual([]));
afterAll(() => {
  for (const folder of [build, ...phones.map(({ disk }) => disk)]) rmSync(folder, { recursive: true });
});

const slowly = { timeout: 30_000 };
const boxOf = (element: Locator) => element.evaluate((shown) => shown.getBoundingClientRect().toJSON() as DOMRect);
const shown = (page: Page, text: string | RegExp) => page.getByText(text, { exact: true }).filter({ visible: true }).last();
async function tap(page: Page, ...texts: (string | RegExp)[]) {
  for (const text of texts) await shown(page, text).tap();
}

/** A phone on which the app has just been installed. */
async function newPhone() {
  // The bridge and the routes must be in place before the first page loads. Taking the last phone
  // below is right as long as phones are made one at a time.
  const before = async (page: Page) => void phones.push(await intoPhone(page, { build, backOffice: app.url }));
  const page = await app.visit({ url: origin, moving: true, before });
  return { page, phone: phones.at(-1)! };
}

async function signIn(page: Page, tel: string) {
  await tap(page, '账号密码登录');
  await page.getByLabel('手机号').fill(tel);
  await page.getByLabel('密码').fill('kestrum123');
  await tap(page, '登录', '同意并继续');
}

const manager = { tel: '13800000002', userId: 2 };

async function managersPhone() {
  const { page, phone } = await newPhone();
  await tap(page, '同意');
  await signIn(page, manager.tel);
  await reaches(page, 'workbench/index');
  return { page, phone };
}

/** Starts the app again, on a page. */
const startOn = (page: Page, address: string) => page.goto(`${origin}/?${Date.now()}#/pages/${address}`);

/**
 * The house has no film yet, so a saved one must be its sole image of kind '5', and it has at
 * least three of kind '1'. The search runs again at each call; hold on to the result where a test
 * changes the house.
 */
function listing() {
  const home = houses.first(
    (house) => house.corpId === 1 && house.status === '有效' && !house.seal && !house.videoStatus && imagesOf(house, ['1']).length > 2,
  )!;
  return { home, query: `houseId=${home.houseId}&bizType=${home.bizType}` };
}

it('asks for consent first, lays a web page where there is room for it, and keeps the session in the keystore', async () => {
  const { page, phone } = await newPhone();
  await page.getByText('用户协议和隐私政策').waitFor();
  // Before the consent the app may hide its splash screen and ask nothing else of the phone.
  expect(phone.asked.map(({ call }) => call).filter((call) => call !== 'SplashScreen.hide')).toEqual([]);
  await tap(page, '同意', '《用户协议》');

  await expect.poll(() => phone.options('InAppBrowser.openWebView')).toHaveLength(1);
  await reaches(page, 'login/policy/index');
  const room = page.locator('.web-view');
  // This id is not that of the open view, so the app must ignore the event and keep the page.
  await phone.tell('InAppBrowser.closeEvent', { id: 'opened by the page itself' });
  await expect.poll(() => boxOf(room)).toMatchObject({ x: 0 });
  const { x, y, width, height } = await boxOf(room);
  expect(phone.options('InAppBrowser.openWebView')).toMatchObject([{ x, y, width, height, preventDeeplink: true, mayFilm: false }]);
  await phone.tell('InAppBrowser.closeEvent');
  await reaches(page, 'login/index');

  await signIn(page, manager.tel);
  await phone.tell('PushNotifications.registration', { value: 'token-7' });
  await expect.poll(() => staff.get(manager.userId)?.cid, slowly).toBe('token-7');
  expect(await page.evaluate(() => Object.keys(localStorage))).not.toContain('Authorization');
  // Nobody signs in again here: the phone's secrets live outside the page, so the session has to
  // come back from there.
  await startOn(page, 'workbench/index');
  await shown(page, '更多').waitFor();
});

it('sends several photos at once, and a long film byte by byte', async () => {
  const { page, phone } = await managersPhone();
  const { home, query } = listing();
  const photo = sharp({ create: { width: 2400, height: 1600, channels: 3, background: '#27c' } });
  phone.gallery.push(...['客厅 1.jpg', '2.jpg', '3.jpg'].map((name) => join(phone.disk, name)));
  for (const path of phone.gallery) await photo.clone().jpeg().toFile(path);
  await startOn(page, `houseDetails/managePic/editImage/index?${query}`);
  await page.getByText('上传图片').first().tap();
  await tap(page, '从相册选择');
  await expect.poll(() => phone.options('FileTransfer.uploadFile'), slowly).toHaveLength(3);

  // 51 * 2 ** 20 makes 53,477,376 bytes of mostly random padding, so a block lost, doubled or out
  // of order would show in the comparison below.
  const film = paddedFilm(51 * 2 ** 20);
  const path = join(phone.disk, 'film.mp4');
  writeFileSync(path, film);
  // Changed in place, because the chooser reads this very array.
  phone.gallery.splice(0, 3, path);
  await startOn(page, `houseDetails/editVideo/index?${query}`);
  await tap(page, '上传视频');
  await page.getByText('上传成功').waitFor({ timeout: 200_000 });
  await tap(page, '保存');
  await expect.poll(() => imagesOf(home, ['5'])).toHaveLength(1);
  // Stored addresses name the service, which answers just inside the phone's page; from here the
  // back office is asked directly.
  const stored = await fetch(imagesOf(home, ['5'])[0]!.url.replace(service, app.url));
  expect(film.equals(Buffer.from(await stored.arrayBuffer()))).toBe(true);
}, 300_000);

it('saves a poster with its photos to the album, and hands it to WeChat as a file', async () => {
  const { page, phone } = await managersPhone();
  await startOn(page, `houseDetails/index?${listing().query}`);
  await tap(page, '分享获客', '房源海报');
  await page.getByLabel('二图模板1').tap();
  const photo = page.locator('#housePoster .photo').first();
  await photo.waitFor();
  await tap(page, /^(下载|保存)图片$/, '分享朋友圈');

  await expect.poll(() => phone.options('CapacitorWechat.share'), slowly).toMatchObject([{ scene: 1, type: 'image' }]);
  const poster = sharp(phone.album[0]);
  const whole = await boxOf(page.locator('#housePoster'));
  const { x, y, width, height } = await boxOf(photo);
  // Pixels of the file per CSS pixel: a poster 1125 wide, shown 375 wide, gives 3, and a photo 20
  // from its left edge is cut out at 60. Rounding down gives the whole numbers that the cut needs
  // and keeps it inside the picture.
  const scale = (await poster.metadata()).width / whole.width;
  const cut = (length: number) => Math.floor(length * scale);
  // Sharp takes its statistics from the input and not from a pending cut, hence the detour by a
  // buffer below.
  const place = poster.extract({ left: cut(x - whole.x), top: cut(y - whole.y), width: cut(width), height: cut(height) });
  // If the photo were missing, this place would have only one colour.
  expect((await sharp(await place.toBuffer()).stats()).entropy).toBeGreaterThan(3);

  await startOn(page, `houseTimeline/timelineDetail/index?${listing().query}`);
  await tap(page, '保存并分享朋友圈');
  await shown(page, '下载成功!').waitFor(slowly);
  // The album still holds the poster from above, so the count spans both halves of the test: three
  // matching images make five entries.
  expect(phone.album).toHaveLength(2 + imagesOf(listing().home, ['1', '3', '4']).length);
});

it('tells of a pushed message, and a tap opens it, also from the closed app', async () => {
  const { page, phone } = await managersPhone();
  const pushed = (msgType: number, sessionType: number) => {
    const event = { eventType: 'INFORMATION', content: '房源有变', data: { msgType, sessionType } };
    return { id: '1', data: { payload: JSON.stringify(event) } };
  };
  await phone.tell('PushNotifications.pushNotificationReceived', pushed(501, 5));
  await expect.poll(() => phone.options('LocalNotifications.schedule'), slowly).toHaveLength(1);
  // The app's own notification is handed back as the phone would do it, so it must carry enough to
  // find the message.
  const [notification] = phone.options('LocalNotifications.schedule')[0]!.notifications;
  await phone.tell('LocalNotifications.localNotificationActionPerformed', { notification });
  await reaches(page, 'message/messageDetail/index');

  // There is no such file, so the app is not running and its listeners are gone. The phone keeps
  // the tap until the app starts and listens.
  await page.goto(`${origin}/closed`);
  await phone.tell('PushNotifications.pushNotificationActionPerformed', { notification: pushed(801, 8) });
  await startOn(page, 'workbench/index');
  await reaches(page, 'message/messageDefault/index');
});

it('starts new resources once, though their pages report the old version, and downloads them only once', async () => {
  const { page, phone } = await managersPhone();
  releases.add({ version: '99.0.0', kind: 'resources', url: 'http://packages.invalid/99.zip', note: '' });
  const starts = () => phone.options('LiveUpdate.reload').length;
  await phone.tell('App.resume');
  await expect.poll(starts, slowly).toBe(1);

  // A further check shows in this count. Without waiting for it, the test could pass before the
  // app had looked at all.
  const checks = phone.options('LiveUpdate.getCurrentBundle').length;
  await phone.tell('App.resume');
  await expect.poll(() => phone.options('LiveUpdate.getCurrentBundle').length, slowly).toBe(checks + 1);
  await tap(page, '消息');
  await reaches(page, 'message/index');
  expect(starts()).toBe(1);

  // The phone has gone back to the resources of the installed app.
  phone.bundles.running = undefined;
  await phone.tell('App.resume');
  await expect.poll(starts, slowly).toBe(2);
  // The package was fetched once in the whole test, though started twice, and its address was
  // turned into HTTPS.
  expect(phone.options('LiveUpdate.downloadBundle')).toMatchObject([{ url: 'https://packages.invalid/99.zip', bundleId: '99.0.0' }]);
});

it('loads the page of a face check again after a failure, and ends a failed check on the login page, with nothing left above it', async () => {
  const { page, phone } = await newPhone();
  await tap(page, '同意');
  await signIn(page, '13800000007');
  await expect.poll(() => phone.options('InAppBrowser.openWebView'), slowly).toMatchObject([{ mayFilm: true }]);
  await phone.tell('InAppBrowser.pageLoadError');
  await tap(page, '重新加载');
  await expect.poll(() => phone.options('InAppBrowser.openWebView')).toHaveLength(2);
  await phone.tell('InAppBrowser.urlChangeEvent', { url: `${service}/api/faceprintFail.html` });
  await shown(page, '账号密码登录').waitFor();
  // Two views were opened, the second after the failure, and both must be closed.
  await expect.poll(() => phone.options('InAppBrowser.close')).toHaveLength(2);
});
