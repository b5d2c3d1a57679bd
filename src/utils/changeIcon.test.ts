/*
 * Changes icons on a device whose platform and plugin answers the tests set, then compares the
 * recorded plugin calls.
 */
import { beforeEach, expect, test } from 'vitest';
import { changeIcon, showCompanyIcon } from './changeIcon';

const device = window.device!;
const asked = () => device.calls.filter(({ service }) => service === 'AThree-AlternateIcons').map(({ args }) => args);

// Both tests read the same call list, so the count in the second needs it emptied first.
beforeEach(() => void (device.calls.length = 0));

test('each phone system gets the icon in its own form', async () => {
  await changeIcon('common');
  device.set('platform', 'ios');
  await changeIcon(7);
  device.set('platform', 'android');
  expect(asked()).toEqual([
    { method: 'change', name: 'iconcommon', array: ['iconcommon'] },
    { method: 'change', name: 'icon7' },
  ]);
});

test('a phone takes its company’s icon once', async () => {
  const signedIn = { iconId: 7, user: { userId: 3 } };
  const answer = (code: number) => device.set('plugins', { 'AThree-AlternateIcons': { change: { code, msg: '' } } });
  // Code 1 stores nothing, so the second call asks again; code 0 stores `iconset-7`, so the third
  // returns early.
  answer(1);
  await showCompanyIcon(signedIn);
  answer(0);
  await showCompanyIcon(signedIn);
  await showCompanyIcon(signedIn);
  expect(asked()).toHaveLength(2);
  device.set('plugins', {});
  await expect(changeIcon(7)).rejects.toBe('AThree-AlternateIcons插件不存在');
});
