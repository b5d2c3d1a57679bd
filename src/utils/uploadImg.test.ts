/*
 * Sends pictures and recordings through `upload` and `uploadAudio` down to the request, which is
 * replaced, as are the chooser, the shrinking and the messages. `pictures` decides what the user
 * chooses and `service` queues the replies, so both have to be called before an upload starts. The
 * tests then compare what was stored, how many requests went out and what the user was told.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { $toast, tell } from '@/app/overlay';
import { back, open, relaunch } from '@/app/stack';
import { chooseImage } from './overwrite';
import { uploadErpFile } from './request';
import { shrink } from './files/shrink';
import { upload, uploadAudio } from './upload';

vi.mock('@/app/overlay', () => ({ $toast: vi.fn(), tell: vi.fn(), busy: () => () => {} }));
vi.mock('./overwrite', () => ({ chooseImage: vi.fn() }));
vi.mock('./files/shrink', () => ({ shrink: vi.fn(async ({ path }: { path: string }) => path) }));
vi.mock('./request', () => ({ uploadErpFile: vi.fn() }));

/** The service's answers, in this order: a reply, a text that is not JSON, or nothing at all. */
function service(...answers: unknown[]) {
  vi.mocked(uploadErpFile)
    .mockReset()
    .mockImplementation(({ success, fail }) => {
      // An empty queue gives `undefined` too, so a request beyond the listed answers fails instead
      // of staying open.
      const answer = answers.shift();
      if (answer === undefined) fail?.('中断执行');
      else success?.({ statusCode: 200, header: {}, data: typeof answer === 'string' ? answer : JSON.stringify(answer) });
      return { abort() {}, onProgressUpdate() {}, onHeadersReceived() {} };
    });
}

const pictures = (...sizes: number[]) =>
  vi.mocked(chooseImage).mockResolvedValue(sizes.map((size, index) => ({ path: `file:///${index}.jpg`, name: '', type: '', size })));

// Clears the recorded calls but not the implementations: `shrink` goes on returning the path it is
// given.
beforeEach(() => void vi.clearAllMocks());

// Picture 1 is stored as A, picture 2 fails and picture 3 is not sent: two requests for three
// pictures.
test.each([
  ['refused', { ok: false, msg: '图片违规' }, ['图片违规']],
  ['storage full', { ok: false, code: 96 }, ['请联系贵公司管理员升级储存空间', '储存空间不足，上传失败']],
  ['no JSON', '<html>', ['服务异常']],
  ['no answer', undefined, ['上传失败']],
])('%s: the stored pictures stand, the others are not sent, and the user is told once', async (_, answer, told) => {
  pictures(1, 1, 1);
  service({ ok: true, imgUrl: 'A' }, answer);
  const stored: string[] = [];
  await new Promise((failed) => upload({}, ({ imgUrl }) => stored.push(imgUrl), failed));
  await vi.waitFor(() => expect(tell).toHaveBeenCalledExactlyOnceWith(...told));
  expect(stored).toEqual(['A']);
  expect(uploadErpFile).toHaveBeenCalledTimes(2);
});

test('leaving the page ends its uploads', async () => {
  relaunch('/pages/workbench/index');
  open('/pages/updatePwd/index');
  pictures(1, 1, 1);
  // The second answer would succeed, so only the closed page can keep B from being stored.
  service({ ok: true, imgUrl: 'A' }, { ok: true, imgUrl: 'B' });
  const stored: string[] = [];
  upload({}, ({ imgUrl }) => {
    stored.push(imgUrl);
    back();
  });
  await vi.waitFor(() => expect(stored).toEqual(['A']));
  // Gives a loop that went on after the page closed the time to send its next request.
  await new Promise((resolve) => setTimeout(resolve));
  expect(uploadErpFile).toHaveBeenCalledTimes(1);
});

test('a choice with a picture of 20 MiB is refused as a whole', async () => {
  vi.useFakeTimers();
  // Exactly the limit: 20971520 bytes are refused because the comparison is `size >= limit`.
  pictures(1, 20 * 2 ** 20);
  await expect(new Promise((_, failed) => upload({}, () => {}, failed))).rejects.toBe('取消上传');
  expect(shrink).not.toHaveBeenCalled();
  // The message comes a second after the refusal, so the fake clock must be in place before the
  // upload.
  vi.advanceTimersByTime(1000);
  expect($toast).toHaveBeenCalledWith('上传图片不能超过20M');
  vi.useRealTimers();
});

test.each([
  [{ ok: false, msg: '录音过长' }, '录音过长'],
  ['', '返回值异常'],
  ['<html>', '服务异常'],
  [undefined, '上传失败'],
])('a recording that is answered by %o fails with "%s"', async (answer, msg) => {
  service(answer);
  await expect(uploadAudio({ path: 'file:///call.mp3' })).rejects.toMatchObject({ msg, data: { ok: false } });
});
