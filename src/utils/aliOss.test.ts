/*
 * Checks the upload of one file with a faked transport: the key it is stored under, the form sent
 * with it, and how answers and bad arguments end. answer sets the transport's reply, store wraps
 * the callbacks of aliOss in a promise, and the form is read from the fake's last call.
 */
import { expect, test, vi } from 'vitest';
import { upload } from '@/platform/http';
import aliOss, { getExtName, getSignature } from './aliOss';

// A path that is too short makes aliOss call tell, which would otherwise reach the app's overlay.
vi.mock('@/app/overlay', () => ({ tell: vi.fn() }));
vi.mock('@/platform/http', () => ({ upload: vi.fn() }));

const keys = { accessKeyId: 'id', accessKeySecret: 'hidden' };

const answer = (statusCode: number) =>
  vi.mocked(upload).mockReturnValue({ response: Promise.resolve({ statusCode, header: {}, data: '' }), abort() {} });

const store = (file: { filePath: string; dir?: string; objectId: string | number }, credentials: object = {}) =>
  new Promise((success, error) => aliOss({ ...keys, ...credentials }, { ...file, success, error }));

test('signs as the published digest does', () => {
  expect(getSignature('The quick brown fox jumps over the lazy dog', 'key')).toBe('3nybhbi3iqa8ino29wqQcBydtNk=');
});

test.each([
  ['a.b.mp4', 'mp4'],
  ['film', ''],
])('the extension of %s is "%s"', (name, extension) => expect(getExtName(name)).toBe(extension));

// The dot in a.folder starts no extension, since only the file's name is searched.
test.each([
  [{ filePath: 'file:///a.folder/film', dir: 'erp/video', objectId: 7 }, 'erp/video/7'],
  [{ filePath: 'blob:http://localhost:8088/5-6#%E6%88%BF.mov', objectId: 'x' }, 'x.mov'],
])('keeps %o under %s', async (file, filaPath) => {
  answer(200);
  await expect(store(file, { securityToken: 't', aliyunServerURL: 'https://store.invalid' })).resolves.toEqual({
    baseUrl: 'https://store.invalid',
    filaPath,
  });
  const { formData } = vi.mocked(upload).mock.lastCall![0];
  expect(Object.keys(formData!)).toEqual(['key', 'OSSaccessKeyId', 'policy', 'Signature', 'success_action_status', 'x-oss-security-token']);
  expect(JSON.stringify(formData)).not.toContain(keys.accessKeySecret);
});

// The form asks for status 200, so even 204 is treated as a refusal.
test.each([204, 403])('status %i is no stored file', async (status) => {
  answer(status);
  await expect(store({ filePath: 'file:///film.mp4', objectId: 1 })).rejects.toMatchObject({ msg: '上传失败' });
});

// aliOss checks the keys, then the path, then the id. film.mp4 has 8 characters, below the minimum
// of 9, and the id 0 counts as missing.
test.each([
  [{ filePath: 'file:///film.mp4', objectId: 0 }, {}, '请传入objectId,唯一ID'],
  [{ filePath: 'film.mp4', objectId: 1 }, {}, '视频错误'],
  [{ filePath: 'file:///film.mp4', objectId: 1 }, { accessKeySecret: '' }, 'accessKeySecret不能未空'],
])('refuses %o with %o', async (file, credentials, reason) => {
  await expect(store(file, credentials)).rejects.toBe(reason);
});
