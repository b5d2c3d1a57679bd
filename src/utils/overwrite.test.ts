/*
 * Runs the app's phone functions against a simulated device, whose answers a test sets and whose
 * calls it reads back by service. The overlay, the HEIC conversion and the download are mocked.
 * Before each test the recorded calls, the platform, the permissions and the answer of `confirm`
 * are reset, but not `albumRefusal`, so a test that saves a picture sets its own.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { confirm } from '@/app/overlay';
import { fileName, openDocument, pathOf } from '@/platform/files';
import { jpegOf } from '@/platform/heic';
import { download } from '@/platform/http';
import { Cancelled, downloadFile, getLocation, saveImageToPhotosAlbum } from './overwrite';

vi.mock('@/app/overlay', () => ({ confirm: vi.fn(), choose: vi.fn() }));
vi.mock('@/platform/heic', () => ({ jpegOf: vi.fn() }));
vi.mock('@/platform/http', () => ({ download: vi.fn() }));

const device = window.device!;
const calls = (service: string) => device.calls.filter((call) => call.service === service);

beforeEach(() => {
  device.calls.length = 0;
  device.set('platform', 'android');
  device.set('permissions', {});
  vi.mocked(confirm).mockReset();
});

describe('saving a picture to the album', () => {
  const picture = () => pathOf(new Blob(['x']), 'room.png');

  // Code -100 makes `save` rename the file and try again. The device refuses the second attempt as
  // well, and that refusal reaches the caller.
  test('tries once more under a new name when the album does not take the file', async () => {
    device.set('albumRefusal', { code: -100, message: 'unsupported' });
    await expect(saveImageToPhotosAlbum(await picture())).rejects.toMatchObject({ code: -100 });
    expect(calls('album').map(({ args }) => (args as { path: string }).path)).toEqual([
      expect.stringMatching(/#room\.png$/),
      expect.stringMatching(/#\w+\.jpg$/),
    ]);
  });

  // If the user accepts, the settings open once and `Cancelled` takes the place of the refusal, so
  // no message follows. If not, the caller gets the refusal itself.
  test.each([
    [true, 1, expect.any(Cancelled)],
    [false, 0, { code: 2, message: 'No Permission' }],
  ])('offers the settings when it may not write (accepted: %s)', async (accepted, settings, failure) => {
    device.set('albumRefusal', { code: 2, message: 'No Permission' });
    vi.mocked(confirm).mockResolvedValue(accepted);
    await expect(saveImageToPhotosAlbum(await picture())).rejects.toEqual(failure);
    expect(calls('settings')).toHaveLength(settings);
  });
});

// Only a name with "heic" or "heif" is converted, and a failed conversion leaves the downloaded
// file in use. In the last row 'never' would show up in the path if the converter were called for
// a JPEG.
test.each([
  ['photo.HEIC', async () => 'blob:new#format_1.jpg', 'blob:new#format_1.jpg'],
  ['photo.HEIC', () => Promise.reject(new Error('broken')), 'blob:old#photo.HEIC'],
  ['photo.jpg', async () => 'never', 'blob:old#photo.jpg'],
])('a download of %s gives a picture that can be used', async (name, convert, tempFilePath) => {
  const response = Promise.resolve({ statusCode: 200, tempFilePath: `blob:old#${name}` });
  vi.mocked(download).mockReturnValue({ response, abort() {} });
  vi.mocked(jpegOf).mockImplementation(convert);
  await expect(downloadFile({ url: '' })).resolves.toEqual({ statusCode: 200, tempFilePath });
});

test('an attachment is saved under the name that was shown, and none installs an app', async () => {
  const installer = await pathOf(new Blob(['x']), 'a.apk');
  expect(await openDocument(installer)).toBe(false);
  vi.mocked(download).mockReturnValue({ response: Promise.resolve({ statusCode: 200, tempFilePath: installer }), abort() {} });
  const { tempFilePath } = await downloadFile({ url: '', name: '购房合同.pdf' });
  expect(fileName(tempFilePath)).toBe('购房合同.pdf');
});

// `%2F` and `%5C` are an encoded slash and backslash. They must count as separators after
// decoding, otherwise the name could lead into another folder. The query is cut off although it
// contains a slash.
test.each(['https://a.cn/b/..%2F..%2Ffiles%2Fa%20b.js?x=/c', 'https://a.cn/..%5Ca%20b.js'])('%s names a file, no folder', (address) => {
  expect(fileName(address)).toBe('a b.js');
});

// The caller gets the original error 'off', since the settings are offered beside the rejection
// and not in place of it.
test('an iPhone whose location is off offers the settings once the query has failed', async () => {
  device.set('platform', 'ios');
  device.set('permissions', { ACCESS_FINE_LOCATION: 'blocked' });
  vi.stubGlobal('navigator', {
    geolocation: { getCurrentPosition: (_found: unknown, failed: (error: Error) => void) => failed(new Error('off')) },
  });
  await expect(getLocation()).rejects.toThrow('off');
  expect(confirm).toHaveBeenCalledWith(expect.objectContaining({ content: '还没有获取位置权限，立即去设置开启？' }));
  vi.unstubAllGlobals();
});
