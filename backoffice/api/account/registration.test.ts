// @vitest-environment node
import { beforeEach, expect, test, vi } from 'vitest';
import { resetWorld } from '../../frame/table';
import { startBackOffice } from '../../testing';

beforeEach(resetWorld);
// The sign-in below sends this code back, so the test can finish the phone check without reading a
// text message.
vi.stubEnv('DEMO_CODE', '123456');
vi.spyOn(console, 'log').mockReturnValue();

test('a number without an account registers a company, which nobody enters once it is closed', async () => {
  const { client } = await startBackOffice();
  const { call, post } = client();
  const tel = '13900000001';
  // Asks for a new code before signing in with it, because the test proves the number twice:
  // before the company exists and after it is closed.
  const proveTel = async () => {
    await call('/applogin/get-app-login-code.json', { tel });
    return call('/applogin/login-by-code.json', { tel, code: '123456' });
  };
  const register = (telToken: string, fields: object = {}) =>
    call('/applogin/app-register-corp.json', {
      tel,
      telToken,
      cityId: 310100,
      corpName: '澄屿房产',
      userName: '林海',
      password: 'shanhai1',
      ...fields,
    });

  expect((await call('/applogin/login-by-tel.json', { tel, password: 'guessed' })).data).toBeUndefined();
  const unknown = await proveTel();
  // Code 30 is a refusal, but its data still carries the telToken that registration needs.
  expect(unknown.code).toBe(30);
  const { telToken } = unknown.data;
  expect((await register('made up')).ok).toBe(false);
  const broker = '13800000003';
  const { preToken } = (await call('/applogin/login-by-tel.json', { tel: broker, password: 'kestrum123' })).data;
  // The number matches the token here. It is refused because a sign-in by password issues its
  // token with provesTel false.
  expect((await register(preToken, { tel: broker })).msg, 'a password proves no phone number').toContain('手机号验证');
  expect((await call('/applogin/login-univerify-tel.json', { token: '13900000002' })).ok).toBe(false);
  // One telToken serves all three calls, since a refusal does not use it up: 31 for a namesake in
  // the same city, 32 for one elsewhere, then success with forceRegister.
  expect((await register(telToken, { cityId: 330100 })).code).toBe(31);
  expect((await register(telToken)).code).toBe(32);
  const { data } = await register(telToken, { forceRegister: true });
  await call('/applogin/login-user.json', { preToken: data.preToken, userId: data.users[0].userId });

  expect((await call('/corp/corp-write-off.json')).ok).toBe(true);
  expect((await post('/user/get-app-user-info.json')).statusCode).toBe(316);
  // The account still exists but is marked as having left, so the number again counts as one
  // without an account.
  expect((await proveTel()).code).toBe(30);
});
