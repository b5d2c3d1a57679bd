import { beforeEach, describe, expect, test, vi } from 'vitest';
import { confirm } from '@/app/overlay';
import type { SystemPermission } from '@/platform/permissions';
import { GlobalTip } from './globalTip';
import { requestPermission, requestPermissionAny, type PermissionKey } from './requestPermission';

vi.mock('@/app/overlay', () => ({ confirm: vi.fn() }));

const device = window.device!;
const asked = () => device.calls.filter(({ service }) => service === 'permission').map(({ args }) => args);
const phone = (platform: 'android' | 'ios', permissions: Record<string, SystemPermission> = {}) => {
  device.set('platform', platform);
  device.set('permissions', permissions);
};

beforeEach(() => {
  device.calls.length = 0;
  vi.mocked(confirm).mockReset();
});

describe('on Android', () => {
  test('a permission that is held is not asked for again', async () => {
    phone('android');
    await expect(requestPermission('CAMERA')).resolves.toBeUndefined();
    expect(asked()).toEqual([]);
  });

  test('a refusal for good leads to the settings, and the caller does not wait for the answer', async () => {
    phone('android', { CAMERA: 'blocked' });
    vi.mocked(confirm).mockReturnValue(new Promise(() => {}));
    await expect(requestPermission('CAMERA')).rejects.toBeUndefined();
    expect(confirm).toHaveBeenCalledWith(expect.objectContaining({ content: '还没有相机权限，立即去设置开启？' }));
  });

  test('one of several permissions is enough, and each is asked for in turn', async () => {
    phone('android', { CAMERA: 'refused', WRITE_EXTERNAL_STORAGE: 'undecided' });
    await requestPermissionAny(['CAMERA', 'WRITE_EXTERNAL_STORAGE']);
    expect(asked()).toEqual(['CAMERA', 'WRITE_EXTERNAL_STORAGE']);

    phone('android', { CAMERA: 'refused', WRITE_EXTERNAL_STORAGE: 'refused' });
    await expect(requestPermissionAny(['CAMERA', 'WRITE_EXTERNAL_STORAGE'])).rejects.toThrow('权限拒绝');
  });
});

test.each<[PermissionKey, Record<string, SystemPermission>, 0 | 1]>([
  ['CALL_PHONE', {}, 1],
  ['RECORD_AUDIO', {}, 0],
  ['ACCESS_FINE_LOCATION', { ACCESS_FINE_LOCATION: 'undecided' }, 1],
  ['ACCESS_FINE_LOCATION', { ACCESS_FINE_LOCATION: 'blocked' }, 0],
  ['WRITE_EXTERNAL_STORAGE', { PHOTOS: 'limited' }, 0],
  ['CAMERA', { CAMERA: 'undecided' }, 0],
])('an iPhone tells how %s stands with %o and asks nothing', async (key, permissions, authStatus) => {
  phone('ios', permissions);
  await expect(requestPermission(key)).resolves.toMatchObject({ authStatus, os: 'ios' });
  expect(asked()).toEqual([]);
});

test.each(['android', 'ios'] as const)('an unknown permission is refused on %s', async (platform) => {
  phone(platform);
  await expect(requestPermission('SEND_SMS' as PermissionKey)).rejects.toBe('权限未配置');
});

test('two quick taps close the tip, two slow ones do not', () => {
  vi.useFakeTimers();
  const { show } = GlobalTip({ content: '说明' });
  show();
  const tip = document.querySelector<HTMLElement>('#tipModal')!;
  tip.click();
  vi.advanceTimersByTime(300);
  tip.click();
  vi.advanceTimersByTime(1000);
  expect(tip.isConnected).toBe(true);
  tip.click();
  vi.advanceTimersByTime(150);
  tip.click();
  vi.advanceTimersByTime(1000);
  expect(tip.isConnected).toBe(false);
  vi.useRealTimers();
});
