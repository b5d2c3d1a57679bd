/*
 * Checks the upload in slices against a faked store. send and upload reply from the lists in
 * answers, picked by the step a call belongs to, and a test changes those lists to make a step
 * fail. run starts an upload, drives the fake clock through its pauses and returns the outcome
 * with the progress values.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { HttpFailure, send, upload, type HttpCall, type HttpResponse } from '@/platform/http';
import { multipartUpload, type UploadStep } from './aliyunMultipartUpload';

vi.mock('@/app/overlay', () => ({ tell: vi.fn() }));
// Only the two calls are faked; HttpFailure stays the real class, which answer recognises as an
// Error and rejects with.
vi.mock(import('@/platform/http'), async (original) => ({ ...(await original()), send: vi.fn(), upload: vi.fn() }));

type Answer = Partial<HttpResponse> | HttpFailure;

/** The store's answers, in this order; the last one is repeated. */
let answers: Record<'open' | 'post' | 'copy' | 'complete', Answer[]>;

function answer(step: keyof typeof answers) {
  // Takes answers off the front but leaves the last one, so [broken, {}] fails once and then
  // succeeds for good.
  const next = answers[step].length > 1 ? answers[step].shift()! : answers[step][0]!;
  const response = next instanceof Error ? Promise.reject(next) : Promise.resolve({ statusCode: 200, header: {}, data: '', ...next });
  return { response, abort() {} } as never;
}

function stepOf({ url, method }: HttpCall) {
  if (method === 'PUT') return 'copy';
  return url.endsWith('?uploads') ? 'open' : 'complete';
}

const xml = (fields: Record<string, string>) =>
  `<Result>${Object.entries(fields)
    .map(([name, value]) => `<${name}>${value}</${name}>`)
    .join('')}</Result>`;

beforeEach(() => {
  vi.useFakeTimers();
  vi.mocked(send)
    .mockReset()
    .mockImplementation((call) => answer(stepOf(call)));
  vi.mocked(upload)
    .mockReset()
    .mockImplementation(({ onProgress }) => {
      onProgress?.({ progress: 50, bytes: 1, total: 2 });
      return answer('post');
    });
  answers = {
    open: [{ data: xml({ Key: 'erp/1.mp4', UploadId: 'U' }) }],
    post: [{}],
    copy: [{ header: { etag: '"E"' } }],
    complete: [{ data: xml({ Key: 'erp/1.mp4' }) }],
  };
});
afterEach(() => vi.useRealTimers());

async function run(slices = 2, more: object = {}) {
  const steps: UploadStep[] = [];
  // The text of a rejection becomes the outcome. It is caught before the timers run, since it may
  // come while they do.
  const outcome = multipartUpload({
    accessKeyId: 'id',
    accessKeySecret: 'secret',
    aliyunServerURL: 'https://files.invalid',
    slices: Array.from({ length: slices }, (_, index) => ({ filePath: `file:///slice/${index + 1}` })),
    tempFilePath: 'file:///film.mp4',
    onProgress: (step) => steps.push(step),
    ...more,
  }).catch((reason: string) => reason);
  await vi.runAllTimersAsync();
  return { outcome: await outcome, steps: steps.map(({ progress }) => progress) };
}

const stored = { baseUrl: 'https://files.invalid', filaPath: 'erp/1.mp4' };
const broken = new HttpFailure('network');

test('puts the slices together in their order and tells how far it is', async () => {
  const { outcome, steps } = await run();
  expect(outcome).toEqual(stored);
  // Each post reports 50 percent: the first slice gives 0.5 * 98 / 2 = 24.5, rounded to 25, the
  // second 1.5 * 98 / 2 = 73.5, rounded to 74; 99 belongs to the closing.
  expect(steps).toEqual([0, 25, 74, 99]);
  const { data } = vi.mocked(send).mock.lastCall![0];
  expect(String(data).match(/<PartNumber>\d+/g)).toEqual(['<PartNumber>1', '<PartNumber>2']);
});

// The number counts the posts of both slices: three failures and a success make 4, and the second
// slice adds 1. A missing tag repeats the post as well as the copy, while a failed closing repeats
// no post.
test.each<[string, () => void, unknown, number]>([
  ['a slice that fails three times goes on', () => (answers.post = [broken, { statusCode: 500 }, broken, {}]), stored, 5],
  ['a slice that fails four times ends it', () => (answers.post = [broken]), '上传失败', 4],
  ['a copy without a tag is a failed try', () => (answers.copy = [{}, { header: { etag: '"E"' } }]), stored, 3],
  [
    'an opening without an id fails at once',
    () => (answers.open = [{ statusCode: 403, data: xml({ Code: 'AccessDenied' }) }]),
    '上传失败',
    0,
  ],
  ['a closing without a key is no stored film', () => (answers.complete = [{ data: xml({ Code: 'InvalidPart' }) }]), '上传失败', 2],
])('%s', async (_, arrange, outcome, posts) => {
  arrange();
  expect((await run()).outcome).toEqual(outcome);
  expect(upload).toHaveBeenCalledTimes(posts);
});

test('goes on with fresh keys once the old ones have expired', async () => {
  // The 403 is what triggers renew; after other failures the keys stay.
  answers.post = [{ statusCode: 403 }, {}];
  const renew = vi.fn(async () => ({ accessKeyId: 'fresh', accessKeySecret: 'secret', aliyunServerURL: 'https://files.invalid' }));
  expect((await run(1, { renew })).outcome).toEqual(stored);
  expect(vi.mocked(upload).mock.lastCall![0].formData).toMatchObject({ OSSaccessKeyId: 'fresh' });
});

test('a phone without network waits for it and uses up no further try', async () => {
  const device = window.device!;
  answers.post = [broken, {}];
  device.set('networkType', 'none');
  const running = run(1);
  // Far longer than the pause of 2.5 seconds, so a second post would show if the upload did not
  // wait.
  await vi.advanceTimersByTimeAsync(60_000);
  expect(upload).toHaveBeenCalledTimes(1);
  device.set('networkType', 'cellular');
  device.emit('networkChange', 'cellular');
  expect((await running).outcome).toEqual(stored);
});

test('sends nothing more once the page has gone', async () => {
  const left = new AbortController();
  // The running post still succeeds; the next slice is stopped before its post, so two of the
  // three are not sent.
  vi.mocked(upload).mockImplementationOnce(() => {
    left.abort();
    return answer('post');
  });
  await run(3, { signal: left.signal });
  expect(upload).toHaveBeenCalledTimes(1);
});
