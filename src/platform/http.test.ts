/*
 * Tests calls and uploads against a real HTTP server that runs in the test's own process and, as a
 * rule, echoes method, address, headers and body as JSON. Comparing that echo with the call shows
 * what was really sent. The page's address is set to the server's before the first test, so calls
 * to `host` count as calls to the app's own address. The interceptor is shared state, so the test
 * that sets it puts a neutral one back.
 */
import { createServer, type IncomingMessage, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { afterAll, beforeAll, describe, expect, test, vi } from 'vitest';
import { pathOf } from './files';
import { interceptUrl, send, upload } from './http';

interface Echo {
  method: string;
  url: string;
  headers: IncomingMessage['headers'];
  body: string;
}

async function bodyOf(request: IncomingMessage) {
  const parts: Buffer[] = [];
  for await (const part of request) parts.push(part as Buffer);
  return Buffer.concat(parts).toString();
}

/** Returns what it was sent. "/silent" never answers; "/text" and "/refused" have their own answers. */
const server: Server = createServer(async (request, response) => {
  const { method, url = '', headers } = request;
  const body = await bodyOf(request);
  // The body has been read, but nothing ends the response, so the call hangs until the client
  // gives up.
  if (url === '/silent') return;
  response.setHeader('x-app-set-cookie', 'JSESSIONID=abc; Path=/');
  response.setHeader('ETag', '"7"');
  response.statusCode = url === '/refused' ? 316 : 200;
  response.end(url === '/text' ? '<Key>a</Key>' : JSON.stringify({ method, url, headers, body }));
});

let host = '';
/**
 * The host is added at the call, because the table of cases below is built before the server has a
 * port.
 */
const ask = async (call: Parameters<typeof send>[0]) => (await send<Echo>({ ...call, url: host + call.url }).response).data;

beforeAll(async () => {
  await new Promise<void>((ready) => server.listen(0, '127.0.0.1', ready));
  host = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
  (window as unknown as { happyDOM: { setURL(url: string): void } }).happyDOM.setURL(`${host}/`);
});
afterAll(() => {
  // Calls to "/silent" may still be open, and the server would wait for them before it closes.
  server.closeAllConnections();
  server.close();
});

describe('a call', () => {
  // The list `f` has only plain items and becomes "甲,2", while `g` holds a record and goes as JSON
  // text. The empty list gives "i=" with nothing after it, and `e` is left out of the form and the
  // JSON alike.
  const fields = { a: 1, b: '名 字', c: { d: [2] }, e: undefined, f: ['甲', 2], g: [{ h: 3 }], i: [] };
  test.each([
    [
      'a form',
      { method: 'post', data: fields },
      `a=1&b=${encodeURIComponent('名')}+${encodeURIComponent('字')}&c=${encodeURIComponent('{"d":[2]}')}&f=${encodeURIComponent('甲,2')}&g=${encodeURIComponent('[{"h":3}]')}&i=`,
    ],
    ['JSON', { method: 'post', data: fields, headers: { 'Content-Type': 'application/json' } }, JSON.stringify(fields)],
    ['a ready text', { method: 'post', data: '[1]', headers: { 'content-type': 'application/json' } }, '[1]'],
  ])('sends %s', async (_kind, call, body) => {
    expect((await ask({ url: '/', ...call })).body).toBe(body);
  });

  test('sends the fields of a GET as its query', async () => {
    expect((await ask({ url: '/list?x=1', data: { page: 2 } })).url).toBe('/list?x=1&page=2');
  });

  test('carries cookies to and from the app’s own address', async () => {
    const { data, header } = await send<Echo>({ url: `${host}/`, headers: { Cookie: 'JSESSIONID=old' } }).response;
    expect(data.headers['x-app-cookie']).toBe('JSESSIONID=old');
    expect(header).toMatchObject({ 'set-cookie': 'JSESSIONID=abc; Path=/', etag: '"7"' });
  });

  test('takes every status for an answer, and a text that is no JSON for a text', async () => {
    await expect(send({ url: `${host}/refused` }).response).resolves.toMatchObject({ statusCode: 316 });
    await expect(send({ url: `${host}/text` }).response).resolves.toMatchObject({ data: '<Key>a</Key>' });
  });

  test('takes an answer that came while the app was busy', async () => {
    const { response } = send({ url: `${host}/`, timeout: 20 });
    // The server shares this thread, so no answer can come during these 60 ms. The limit of 20 ms
    // is over by then, but its timer only starts another 100 ms, which leaves time for the answer.
    for (const end = Date.now() + 60; Date.now() < end;);
    await expect(response).resolves.toMatchObject({ statusCode: 200 });
  });

  test('tells a time-out, an abort and a dead line apart', async () => {
    await expect(send({ url: `${host}/silent`, timeout: 20 }).response).rejects.toMatchObject({ reason: 'timeout' });
    const running = send({ url: `${host}/silent` });
    running.abort();
    await expect(running.response).rejects.toMatchObject({ reason: 'abort' });
    // This needs a port on which nothing listens. The message of the failed request speaks of no
    // time-out, so the reason becomes "network".
    await expect(send({ url: 'http://127.0.0.1:1/' }).response).rejects.toMatchObject({ reason: 'network' });
  });

  test('goes where the interceptor sends it', async () => {
    // The name "main.invalid" cannot be resolved, so status 200 proves that the address was
    // rewritten before sending.
    interceptUrl((url) => url.replace('main.invalid', host.slice('http://'.length)));
    await expect(send({ url: 'http://main.invalid/text' }).response).resolves.toMatchObject({ statusCode: 200 });
    interceptUrl((url) => url);
  });
});

test('an upload sends the file as the last field, under its name', async () => {
  const filePath = await pathOf(new Blob(['film'], { type: 'video/mp4' }), '客厅.mp4');
  const onHeaders = vi.fn();
  const { data } = await upload({ url: `${host}/up`, filePath, name: 'file', formData: { type: 'other' }, onHeaders }).response;
  const { headers, body } = JSON.parse(data) as Echo;
  const boundary = headers['content-type']!.split('boundary=')[1];
  // The boundary is new for each upload, so it is taken from the header. The body begins with it,
  // hence the empty first piece; the "--" after the last one ends the form.
  expect(body.split(`--${boundary}`)).toEqual([
    '',
    '\r\nContent-Disposition: form-data; name="type"\r\n\r\nother\r\n',
    '\r\nContent-Disposition: form-data; name="file"; filename="客厅.mp4"\r\nContent-Type: video/mp4\r\n\r\nfilm\r\n',
    '--\r\n',
  ]);
  expect(onHeaders).toHaveBeenCalledWith(expect.objectContaining({ etag: '"7"' }));
});
