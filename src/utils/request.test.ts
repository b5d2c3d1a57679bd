import { beforeEach, describe, expect, it, vi } from 'vitest';
import { relaunch, topRoute } from '@/app/stack';
import { send, upload, type HttpCall, type HttpResponse } from '@/platform/http';
import { getSecret, setSecret } from '@/platform/secrets';
import { getStorage, setStorage } from '@/platform/storage';
import { readCookies } from './cookies';
import { initConfig } from './config';
import { list, unread } from './api';
import { request, requestPure, storeToken, uploadErpFile } from './request';

vi.mock('@/platform/http');

type Answer = Partial<HttpResponse> | Promise<never>;
let answer: (call: HttpCall) => Answer;
const sent: HttpCall[] = [];
const abort = vi.fn();
const paths = () => sent.map(({ url }) => url.replace(/^.*\/api/, ''));

beforeEach(() => {
  initConfig('local');
  relaunch('/pages/workbench/index');
  sent.length = 0;
  answer = () => ({});
  vi.mocked(send).mockImplementation((call) => {
    sent.push(call);
    const response = Promise.resolve(answer(call)).then((given) => ({ statusCode: 200, header: {}, data: { ok: true }, ...given }));
    return { response, abort };
  });
});

const expired = () => setStorage('JSESSIONID_EXPIRE_TIME', Date.now() - 1);

describe('a call', () => {
  it('drops absent fields, keeps 0, false and empty text, and leaves the caller its record', async () => {
    const data = { a: 1, b: null, c: 0, d: '', e: undefined, f: false };
    await request('/x', { data });
    expect(sent[0]!.data).toEqual({ a: 1, c: 0, d: '', f: false });
    expect(data).toHaveProperty('b');
  });

  it('rejects with the response of any other status', async () => {
    answer = () => ({ statusCode: 500 });
    await expect(request('/x')).rejects.toMatchObject({ statusCode: 500 });
    expect(sent).toHaveLength(1);
  });

  it.each(['<html>Sign in to this network</html>', '', null])('fails on a 200 with the body %j, but for plain text', async (data) => {
    answer = () => ({ data });
    await expect(request('/x')).rejects.toMatchObject({ statusCode: 200 });
    await expect(request('/x', { plainText: true })).resolves.toBe(data);
  });

  it.each([
    ['', [], true],
    [null, [], true],
    ['success', [], true],
    [{ ok: false, msg: '不行' }, [], false],
    [[{ a: null }], [{}], true],
  ])('of the answer %j makes a list, or a verdict where nothing else is read', async (data, rows, ok) => {
    answer = () => ({ data });
    await expect(list('/x')()).resolves.toStrictEqual(rows);
    await expect(unread('/x')()).resolves.toMatchObject({ ok });
    answer = () => ({ statusCode: 500 });
    await expect(unread('/x')()).rejects.toMatchObject({ statusCode: 500 });
  });

  it('leaves out what is null, at every depth', async () => {
    answer = () => ({ data: { ok: true, msg: null, data: { rooms: [{ no: 0, unit: null, name: '' }], video: null } } });
    await expect(request('/x')).resolves.toStrictEqual({ ok: true, data: { rooms: [{ no: 0, name: '' }] } });
  });

  it('keeps the session that the service gives', async () => {
    answer = () => ({ header: { 'set-cookie': 'JSESSIONID=deleteMe; Path=/, JSESSIONID=abc; HttpOnly, guideStatus=3' } });
    await request('/x');
    expect(getSecret('JSESSIONID')).toBe('abc');
    expect(getStorage('guideStatus')).toBe('3');
    await request('/y');
    expect(sent[1]!.headers).toMatchObject({ Cookie: 'JSESSIONID=abc' });
  });
});

describe('the session gate', () => {
  it('refreshes once for all calls that wait, and sends them with the new token', async () => {
    expired();
    storeToken('old');
    answer = ({ url }) => (url.endsWith('refresh-token.json') ? { data: { ok: true, data: { appLoginToken: 'new' } } } : {});
    await Promise.all([request('/a'), request('/b'), request('/c')]);
    expect(paths()).toEqual(['/applogin/refresh-token.json', '/a', '/b', '/c']);
    expect(sent.slice(1).every(({ headers }) => headers!.Authorization === 'new')).toBe(true);
  });

  it.each([
    ['/house/list-map-house.json', 2],
    ['/section/listCells.json', 2],
    ['/contract/add-income.json', 1],
    ['/listing/publish.json', 1],
    ['/house/getaway.json', 1],
    ['/virtualTel/get-house-virtual-tel.json', 1],
    ['/house/list-house-owner.json', 1],
  ])('sends a call that waited again only if it reads: %s goes out %i times', async (path, times) => {
    expired();
    answer = () => ({ statusCode: 500 });
    await expect(request(path)).rejects.toMatchObject({ statusCode: 500 });
    expect(paths()).toEqual(Array(times).fill(path));
  });

  it('holds nobody behind a refresh that ended the session', async () => {
    expired();
    storeToken('old');
    answer = ({ url }) => (url.endsWith('refresh-token.json') ? { statusCode: 316 } : {});
    void request('/waits');
    await vi.waitFor(() => expect(topRoute()).toBe('pages/login/index'));
    await expect(request('/later')).resolves.toEqual({ ok: true });
    expect(paths()).not.toContain('/waits');
  });
});

it('ends the session on status 316: login page, no token, other calls aborted, no answer', async () => {
  storeToken('token');
  const hanging = new Promise<never>(() => {});
  answer = ({ url }) => (url.endsWith('/ends') ? { statusCode: 316 } : hanging);
  void request('/hangs');
  void requestPure('/untracked');
  const settled = vi.fn();
  request('/ends').then(settled, settled);
  await vi.waitFor(() => expect(topRoute()).toBe('pages/login/index'));
  expect(getSecret('Authorization')).toBeUndefined();
  expect(abort).toHaveBeenCalledTimes(1);
  expect(settled).not.toHaveBeenCalled();
});

it('sends session and token to the service alone', async () => {
  setSecret('JSESSIONID', 'abc');
  storeToken('token');
  vi.mocked(upload).mockReturnValue({ response: Promise.resolve({ statusCode: 200, header: {}, data: '' }), abort });
  uploadErpFile({ url: 'https://elsewhere.example/put', filePath: 'a', name: 'file' });
  uploadErpFile({ url: '/common/upload-file.json', filePath: 'a', name: 'file' });
  await vi.waitFor(() => expect(upload).toHaveBeenCalledTimes(2));
  const [elsewhere, own] = vi.mocked(upload).mock.calls.map(([options]) => options.headers!);
  expect(elsewhere).not.toHaveProperty('Cookie');
  expect(elsewhere).not.toHaveProperty('Authorization');
  expect(own).toMatchObject({ Cookie: 'JSESSIONID=abc', Authorization: 'token' });
});

it('reads several cookies from one text', () => {
  expect(readCookies('a=1; Expires=Thu, 01-Jan-1970 00:00:10 GMT; Secure, b=%E4%BD%A0')).toMatchObject({ a: '1', Secure: null, b: '你' });
});
