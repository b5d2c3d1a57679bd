/*
 * Checks calls made through a number that a connect function supplies, and the choice among
 * several stored numbers. The first three tests feed `useVirtualCalls` a prepared reply, and
 * `dialled` reads back what the device was asked to dial. Timers are faked, so rests run down only
 * when a test advances them.
 */
import { effectScope } from 'vue';
import { beforeEach, expect, test, vi } from 'vitest';
import { choose, tell } from '@/app/overlay';
import { copyOrDial, useVirtualCalls, type Connect } from './virtualTel';

vi.mock('@/app/overlay', () => ({ choose: vi.fn(), tell: vi.fn(), $toast: vi.fn() }));
vi.useFakeTimers();
const device = window.device!;
const dialled = () => device.calls.filter(({ service }) => service === 'dial').map(({ args }) => args);
// The device's record is shared by the tests, so it is emptied before each one.
beforeEach(() => void (device.calls.length = 0));

/**
 * `fields` is spread last, so a test can override `ok` and `code` to make a refusal.
 */
const answering =
  (data: object, fields: object = {}): Connect =>
  async () => ({ ok: true, code: 1, msg: '', data, ...fields });
const calls = (connect: Connect) => effectScope().run(() => useVirtualCalls(connect))!;

test('each number rests on its own: ten seconds after a call, a minute while the carrier calls back', async () => {
  let data: object = { tel: '17000000001' };
  // Reads `data` at each call, so reassigning it below changes the next reply.
  const { call, rests } = calls((called, caller) => answering(data)(called, caller));
  await call('one', 'me');
  expect(dialled()).toEqual(['17000000001']);
  data = { type: 3 };
  await call('other', 'me');
  vi.advanceTimersByTime(10_000);
  // Ten of the 60 seconds have passed for the second number, which leaves 50.
  expect(rests).toEqual({ one: 0, other: 50 });
  vi.advanceTimersByTime(60_000);
  expect(rests).toEqual({ one: 0, other: 0 });
  // Still one, because the second reply carried no number to dial.
  expect(dialled()).toHaveLength(1);
});

test('a caller whom the carrier does not know is told so, and without a number nothing is dialled', async () => {
  // The error code wins even though a number came with it.
  await calls(answering({ errCode: '400303', tel: '17000000001' })).call('one', 'me');
  await calls(answering({})).call('one', 'me');
  expect(tell).toHaveBeenCalledWith(expect.any(String), '主叫暂未认证', '好');
  expect(dialled()).toEqual([]);
});

test('a carrier that takes no more calls says for how long', async () => {
  const { call, limit } = calls(answering({ time: 3000 }, { ok: false, code: 111 }));
  await call('one', 'me');
  expect(limit).toEqual({ shown: true, minutes: 3000 });
});

test('of several numbers that are stored together each can be dialled', async () => {
  // Position 0 is the copy entry, so 2 means the second number.
  vi.mocked(choose).mockResolvedValue(2);
  await copyOrDial('13800000001 13900000002');
  expect(choose).toHaveBeenCalledWith(['复制电话', '拨打 13800000001', '拨打 13900000002']);
  expect(dialled()).toEqual(['13900000002']);
});
