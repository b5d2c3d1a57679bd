// @vitest-environment node
import { expect, test } from 'vitest';
import { startBackOffice } from '../testing';
import { messages } from '../world/message/messages';
import { newestRelease } from '../world/system/releases';

// The plays change module state that the test then reads directly through `newestRelease` and
// `messages`, so a reply alone does not pass.
test('the desk offers the plays of its folder, runs one with what its form sends, and refuses what it did not offer', async () => {
  const { app } = await startBackOffice();
  const post = async (name: string, payload: object) => (await app.inject({ method: 'POST', url: `/desk/${name}`, payload })).json();
  const { plays } = (await app.inject('/desk/state')).json<{ plays: { name: string }[] }>();
  // Only these three must be there, so another file in desk/ does not break the test.
  expect(plays.map(({ name }) => name)).toEqual(expect.arrayContaining(['push', 'release', 'outage']));

  expect(await post('release', { version: '2.0.0' })).toMatchObject({ ok: true, msg: expect.stringContaining('2.0.0') });
  expect(newestRelease()).toMatchObject({ version: '2.0.0', kind: 'installer' });

  // A refused play still replies with JSON: the desk turns the thrown `Refusal` into `ok: false`
  // with its message.
  expect(await post('push', { userId: '9999' })).toMatchObject({ ok: false, msg: '请选择用户' });
  expect(await post('push', { userId: '3', content: '请回电' })).toMatchObject({ ok: true });
  expect(messages.all().at(-1)).toMatchObject({ content: '请回电', data: { msgType: expect.any(Number) } });
});
