/*
 * Runs `update` against the app's own page stack, layers and busy notices, while the version
 * check, the installation and the start are replaced. `publish` sets what the service answers from
 * then on, and a call of `update` stands for a return to the app. Pages and notices outlive a
 * test, so they are set back before each one.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { addLayer } from '@/app/layers';
import { forgetUser } from '@/app/memory';
import { busy } from '@/app/overlay';
import { back, open, relaunch, topRoute } from '@/app/stack';
import * as liveUpdate from '@/platform/liveUpdate';
import { versionApi } from '@/services/system/version';
import { update } from './update';

/**
 * `install` turns this address into an HTTPS one before the download, as the first test checks.
 */
const package99 = { status: 1, version: '99.0.0', wgtUrl: 'http://packages.invalid/99.zip' };
const check = vi.spyOn(versionApi, 'checkVersion');
const install = vi.spyOn(liveUpdate, 'installResources');
const start = vi.spyOn(liveUpdate, 'startInstalledResources');
const publish = (data: object) => check.mockResolvedValue({ ok: true, code: 1, data });

beforeEach(() => {
  vi.useFakeTimers();
  install.mockReset().mockResolvedValue();
  start.mockReset().mockResolvedValue();
  publish(package99);
  forgetUser();
  relaunch('/pages/workbench/index');
});

/** What the user does, and how it ends. */
const deeds: Record<string, () => () => void> = {
  'a page above a tab'() {
    open('/pages/houseEdit/index');
    return back;
  },
  'a popup': () => addLayer(() => {}),
  'a save whose page was left'() {
    open('/pages/houseEdit/index');
    const idle = busy('保存中');
    back();
    // The save goes on after its page is gone, so `isWorking` still holds the update back on the
    // tab below.
    return idle;
  },
};

test.each(Object.keys(deeds))('a new version waits for %s, and starts at the next return', async (deed) => {
  const end = deeds[deed]!();
  const route = topRoute();
  await update('android');
  publish({ status: 2, version: '99.0.0' });
  await update('android');
  // Longer than the 1500 ms after which `offer` opens its page, so an unchanged route shows that
  // none was scheduled.
  await vi.advanceTimersByTimeAsync(2000);
  expect(install).not.toHaveBeenCalled();
  expect(topRoute()).toBe(route);

  end();
  publish(package99);
  await update('android');
  expect(install).toHaveBeenCalledWith(expect.objectContaining({ url: 'https://packages.invalid/99.zip' }));
  expect(start).toHaveBeenCalledTimes(1);
});

test('a page that opens during the download stays, however often the user returns to it', async () => {
  let downloaded = () => {};
  install.mockReturnValueOnce(new Promise((resolve) => (downloaded = resolve)));
  const returns = [update('android'), update('android')];
  // Lets the first call reach `installResources`; the second finds `installing` set and returns.
  await vi.advanceTimersByTimeAsync(0);
  open('/pages/houseEdit/index');
  downloaded();
  await Promise.all(returns);
  await update('android');
  expect(install).toHaveBeenCalledTimes(1);
  expect(start).not.toHaveBeenCalled();
});

test('nothing delays a new version on the login page, nor a call of the session that has ended there', async () => {
  busy('保存中');
  relaunch('/pages/login/index');
  await update('android');
  expect(start).toHaveBeenCalledTimes(1);
  // Once the user is forgotten, the save begun above no longer counts; on a tab page it would
  // prevent the second start.
  forgetUser();
  relaunch('/pages/workbench/index');
  await update('android');
  expect(start).toHaveBeenCalledTimes(2);
});
