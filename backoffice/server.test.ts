// @vitest-environment node
import { get } from 'node:http';
import { beforeEach, expect, test } from 'vitest';
import { mergeEndpoints } from './frame/load';
import { hashPassword } from './frame/passwords';
import { expireSessions } from './frame/sessions';
import { resetWorld } from './frame/table';
import { startBackOffice } from './testing';
import { houses } from './world/house/houses';
import { staff } from './world/staff/staff';

// Tables are module state shared by all servers in this process, so a row changed in one test
// would still be changed in the next. Sessions and login tokens are kept outside the tables and
// survive this reset.
beforeEach(resetWorld);

test('without a session only open endpoints answer', async () => {
  const { client } = await startBackOffice();
  const { post } = client();
  expect((await post('/hello.json')).statusCode).toBe(200);
  expect((await post('/user/get-app-user-info.json')).statusCode).toBe(316);
  // Without a session, an unknown path gets the same 316 as a closed one.
  expect((await post('/no/such-thing.json')).statusCode).toBe(316);
});

test('the login token brings an expired session back, until the user signs out', async () => {
  const { client } = await startBackOffice();
  const { post, call, signIn, kept } = client();
  await signIn('13800000003');
  // This clears the sessions but not the tokens, so the next call can succeed only through the
  // token that `post` sends from `kept`.
  expireSessions();
  expect((await post('/user/get-user-tel.json')).body).toBe('13800000003');

  const first = kept.authorization!;
  const { data } = await call('/applogin/refresh-token.json', { appLoginToken: first });
  // `post` picks up new cookies by itself but not new tokens. Without this line the check below
  // would still send the first token and prove nothing about the new one.
  kept.authorization = data.appLoginToken;
  expireSessions();
  expect((await post('/user/get-user-tel.json')).statusCode).toBe(200);

  await call('/logout.json');
  // The client still sends its token here, so 316 means that signing out ended the token as well
  // as the session.
  expect((await post('/user/get-user-tel.json')).statusCode).toBe(316);
});

test('an account opens only to who proved its phone number, or knows its own password', async () => {
  const { client } = await startBackOffice();
  const { call } = client();
  const { data } = await call('/applogin/login-by-tel.json', { tel: '13800000004', password: 'kestrum123' });
  expect(data.users).toHaveLength(2);
  expect(await call('/applogin/login-user.json', { preToken: data.preToken, userId: 1 })).toMatchObject({ ok: false });
  expect(await call('/applogin/login-by-tel.json', { tel: '13800000001', password: 'wrong' })).toMatchObject({ ok: false });

  const [own, other] = data.users;
  // Both accounts share the phone number, and the demo password opened both until now. After this
  // change the typed password fits only the first, and sharing a number must not be enough to open
  // the second.
  staff.update(other.userId, { passwordHash: hashPassword('another123') });
  const { data: proof } = await call('/applogin/login-by-tel.json', { tel: '13800000004', password: 'kestrum123' });
  expect(await call('/applogin/login-user.json', { preToken: proof.preToken, userId: other.userId })).toMatchObject({ ok: false });
  expect(await call('/applogin/login-user.json', { preToken: proof.preToken, userId: own.userId })).toMatchObject({ ok: true });
});

test('a path that nothing answers is refused by its name', async () => {
  const { client } = await startBackOffice();
  const { call, signIn } = client();
  await signIn('13800000001');
  // The sign-in comes first because a caller without a session would get 316 instead of a message
  // with the path.
  expect((await call('/house/unheard-of.json')).msg).toContain('/house/unheard-of.json');
});

test('two files may not answer the same path', () => {
  const found = {};
  const owners = {};
  mergeEndpoints(found, owners, 'one.ts', { '/a.json': () => 1 });
  // The second call finds the first one's entries in the shared `found` and `owners`. The error
  // must give the path, then the earlier file, then the later one.
  expect(() => mergeEndpoints(found, owners, 'two.ts', { '/a.json': () => 2 })).toThrow(/\/a\.json.*one\.ts.*two\.ts/);
});

test('files travel with the host that was asked, and are kept by path', async () => {
  const { client } = await startBackOffice();
  const { call, signIn } = client();
  await signIn('13800000003');
  const avatarUrl = 'http://localhost:80/files/upload/me.png';
  await call('/org/update-avatar.json', { avatarUrl });
  const { data } = await call('/user/get-app-user-info.json');
  expect(data.user.avatarUrl).toBe(avatarUrl);
});

test('rights differ by role', async () => {
  const { client } = await startBackOffice();
  // Each call makes its own client with its own cookie and token, so the four sign-ins can run at
  // once without overwriting each other.
  const rights = async (tel: string) => {
    const { call, signIn } = client();
    await signIn(tel);
    return (await call('/user/get-current-user-with-auth.json')).data;
  };
  const [admin, manager, broker, assistant] = await Promise.all(['1', '2', '3', '5'].map((end) => rights(`1380000000${end}`)));
  expect([admin, manager, broker, assistant].map((auth) => auth.visitSysConfig)).toEqual([true, false, false, false]);
  expect([admin, manager, broker, assistant].map((auth) => auth.delHouse)).toEqual([true, true, false, false]);
  expect([admin, manager, broker, assistant].map((auth) => auth.editHousePrice)).toEqual([true, true, true, false]);
});

// `pages` lists the expected length of each page. Transfer 1 has 10 + 10 + 3 = 23 listings;
// transfer 2 has exactly 10, so its second page must be empty, not a repeat of the first.
test.each([
  { contentId: 1, pages: [10, 10, 3, 0] },
  { contentId: 2, pages: [10, 0] },
])('the listings of batch transfer $contentId come in pages', async ({ contentId, pages }) => {
  const { client } = await startBackOffice();
  const { call, signIn } = client();
  await signIn('13800000003');
  const ids: number[] = [];
  for (const [index, length] of pages.entries()) {
    const { page } = await call('/house/page-for-batch-transfer-message.json', { contentId, current: index + 1, size: 10 });
    expect(page.records).toHaveLength(length);
    ids.push(...page.records.map((row: { houseId: number }) => row.houseId));
  }
  // A set drops repeats, so equal counts mean that no listing came on two pages.
  expect(new Set(ids).size).toBe(ids.length);
});

test('a listing changes hands once, and private ones not to an assistant', async () => {
  const { client } = await startBackOffice();
  const { call, signIn } = client();
  await signIn('13800000002');
  // The listing must not belong to user 7 yet, or the move to 7 would change nothing.
  // `serviceUserId` is a copy, so `move` goes on naming the first holder after the row has
  // changed.
  const { houseId, serviceUserId } = houses.first((house) => house.openType === '私盘' && house.corpId === 1 && house.serviceUserId !== 7)!;
  const move = (to: number) => call('/house/moveHouse', { houseId, serviceUserId: to, oldHouseServiceId: serviceUserId });
  expect(await move(5)).toMatchObject({ ok: false, code: 95 });
  expect(await move(7)).toMatchObject({ ok: true });
  expect(houses.get(houseId)!.serviceUserId).toBe(7);
  // User 7 holds the listing now, so the old holder named in this request is out of date.
  expect(await move(9)).toMatchObject({ ok: false });
});

test('in front of a real service, sessions and uploads pass through', async () => {
  const real = await startBackOffice();
  // The forwarder needs a real address to connect to. Port 0 lets the system choose a free one.
  const serviceUrl = `${await real.app.listen({ port: 0 })}/api`;
  const { client } = await startBackOffice({ serviceUrl });
  const { post, call, signIn } = client();
  await signIn('13800000003');
  expect((await post('/user/get-user-tel.json')).body).toBe('13800000003');

  const form = new FormData();
  form.append('file', new Blob(['a tone']), 'tone.mp3');
  const { payload, headers } = await encoded(form);
  const { imgUrl, fileName } = (await post('/common/upload-file.json', payload, headers)).json();
  expect(fileName).toBe('tone.mp3');
  // The second server is only injected into and never listens, so this fetch works only if the
  // address leads to the first server.
  expect(await (await fetch(imgUrl)).text()).toBe('a tone');
  expect(await call('/common/upload-file.json')).toMatchObject({ ok: false });
});

test('the forwarder reaches nothing but the service, and has no desk', async () => {
  const real = await startBackOffice();
  const origin = await real.app.listen({ port: 0, host: '127.0.0.1' });
  const reached: unknown[] = [];
  real.app.server.on('request', ({ url }) => reached.push(url));
  const { app } = await startBackOffice({ serviceUrl: `${origin}/api` });
  const { port } = new URL(await app.listen({ port: 0, host: '127.0.0.1' }));
  // `get` sends the path exactly as written, while `fetch` would resolve the ".." before sending.
  const ask = (path: string) =>
    new Promise((resolve) => get({ host: '127.0.0.1', port, path, agent: false }, (reply) => resolve(reply.resume().statusCode)));

  for (const path of ['/api/../desk', '/api/%2e%2e/desk', 'http://aaaa@127.0.0.1:1/backup-api/../secret', '/desk'])
    expect(await ask(path), path).toBe(404);
  await ask('http://aaaa@127.0.0.1:1/backup-api/hello.json?a=1');
  // The whole list is compared, so it also shows that none of the four refused paths reached the
  // service. The one that did lost its foreign host, had `/backup-api` replaced by the service's
  // `/api`, and kept its query.
  expect(reached).toEqual(['/api/hello.json?a=1']);
  await Promise.all([app.close(), real.app.close()]);
});

test('an uploaded page runs no scripts as the app', async () => {
  const { app, client } = await startBackOffice();
  const { post, signIn } = client();
  await signIn('13800000003');
  const form = new FormData();
  form.append('file', new Blob(['<script>steal()</script>'], { type: 'text/html' }), 'page.html');
  const { payload, headers } = await encoded(form);
  const { imgUrl } = (await post('/common/upload-file.json', payload, headers)).json();
  // A bare `sandbox` policy makes the browser block scripts and treat the page as a foreign
  // origin.
  expect((await app.inject(new URL(imgUrl).pathname)).headers['content-security-policy']).toBe('sandbox');
});

async function encoded(form: FormData) {
  // The request is never sent; it only turns the form into bytes. Body and content type must come
  // from the same request, because the header names the boundary used in the body.
  const request = new Request('http://service', { method: 'POST', body: form });
  return { payload: Buffer.from(await request.arrayBuffer()), headers: { 'content-type': request.headers.get('content-type')! } };
}
