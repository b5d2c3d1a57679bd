/*
 * Sends push events through a simulated device and reads the effect from the page stack and the
 * recorded calls. 'push' stands for an arriving message, 'pushTapped' for one that the user taps.
 * The push module is loaded and started once for all tests, so its state outlives a single test;
 * before each one the clock, the recorded calls and the page stack are set back and the app counts
 * as shown.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { nextTick } from 'vue';
import { forgetUser } from '@/app/memory';
import { back, relaunch, open, stack, topRoute } from '@/app/stack';
import { rememberPass } from '@/services/faceprint';
import { messageApi } from '@/services/message/api';
import { userApi } from '@/services/account/user';

// Static imports run before this line. The push module is therefore imported dynamically, so that
// it finds the stub instead of a real WebSocket.
vi.stubGlobal('WebSocket', class {});
const { getClientId, initPushRecive, onHide, onShow, pushInit } = await import('./push');
initPushRecive();

const start = Date.parse('2026-03-09T10:00:00Z');
const device = window.device!;

beforeEach(() => {
  vi.useFakeTimers({ now: start });
  device.calls.length = 0;
  relaunch('/pages/workbench/index');
  onShow();
});

/**
 * `age` is in milliseconds, while the event's timestamp is in seconds.
 */
const instruction = (data: object, age = 0) => ({
  eventType: 'INSTRUCTION',
  eventTimestamp: (Date.now() - age) / 1000,
  bizId: 7,
  content: '请处理',
  data,
});
const openHouse = (age?: number) => instruction({ instructionType: 'PAGE', page: 'HOUSE_COLLEAGUE_FORWARD' }, age);
const dialled = () => device.calls.filter(({ service }) => service === 'dial').map(({ args }) => args);

test('an instruction acts by itself for a minute, and by a tap at any age', () => {
  // The limit is exclusive: at 60,000 ms an instruction no longer acts by itself, at 59,999 ms it
  // still does.
  device.emit('push', openHouse(60_000));
  device.emit('push', instruction({ instructionType: 'DIAL', calledTel: '1' }, 60_000));
  expect(topRoute()).toBe('pages/workbench/index');
  expect(dialled()).toEqual([]);

  device.emit('push', openHouse(59_999));
  expect(topRoute()).toBe('pages/houseDetails/index');
  // Here the instruction comes as JSON text inside a wrapper and must be understood too. It names
  // the page that is already on top, so the stack stays at two.
  device.emit('pushTapped', { payload: JSON.stringify({ payload: openHouse(600_000) }) });
  expect(stack).toHaveLength(2);

  device.emit('pushTapped', instruction({ instructionType: 'DIAL', calledTel: '2' }, 600_000));
  vi.advanceTimersByTime(200);
  expect(dialled()).toEqual(['2']);

  // Firebase can only send texts.
  device.emit('push', { ...instruction({}), data: JSON.stringify({ instructionType: 'DIAL', calledTel: '3' }) });
  expect(dialled()).toEqual(['2', '3']);
});

test.each([
  ['photos', 'HOUSE_UPLOAD_IMAGE', '/pages/houseDetails/managePic/editImage/index'],
  ['a text to share', 'NINE_BLOCK', '/pages/houseTimeline/timelineDetail/index'],
] as const)('an editor keeps %s when an instruction names its page again', (_, name, path) => {
  // The id of the instruction is compared with the house of the open editor. For 7 the same page
  // object stays, with whatever was entered there; for 8 a new page opens above it and the editor
  // is not closed.
  const order = (bizId: number) => ({ ...instruction({ instructionType: 'PAGE', page: name, bizType: 'sell' }), bizId });
  const editor = open(path, { bizType: 'sell', houseId: 7 })!;
  device.emit('pushTapped', order(7));
  expect(stack.slice(1)).toEqual([editor]);
  device.emit('push', order(8));
  expect(stack.map(({ query }) => query.houseId)).toEqual([undefined, '7', '8']);
  expect(editor.closed).toBe(false);
});

test.each([
  { end: 'passed', shown: 'pages/houseDetails/index' },
  { end: 'left', shown: 'pages/workbench/index' },
])('a push that is tapped during the face check waits for it: $end', async ({ end, shown }) => {
  forgetUser();
  open('/pages/facePrint/facePrint');
  device.emit('pushTapped', openHouse());
  await nextTick();
  expect(topRoute()).toBe('pages/facePrint/facePrint');
  // Only a remembered pass lets the waiting instruction go on after the way back; without it the
  // instruction is dropped and the workbench stays.
  if (end === 'passed') rememberPass();
  back();
  await nextTick();
  expect(topRoute()).toBe(shown);
});

test('of the instructions that came while the app was hidden the last is carried out, if it is still fresh', () => {
  const call = (calledTel: string) => device.emit('push', instruction({ instructionType: 'DIAL', calledTel }));
  onHide();
  call('1');
  call('2');
  expect(dialled()).toEqual([]);
  onShow();
  // The second call shows that an instruction is used up once carried out, so '2' is not dialled
  // twice.
  onShow();
  expect(dialled()).toEqual(['2']);

  onHide();
  call('3');
  // Time spent hidden counts towards the age, so this call has reached the limit when the app
  // returns.
  vi.advanceTimersByTime(60_000);
  onShow();
  expect(dialled()).toEqual(['2']);
});

test('the message tapped last is the one that opens, however late the session of an earlier one is found', async () => {
  // Holds back the session of the first message until `find` is called, after the second message
  // has opened its page. The late reply must then not open a chat over it.
  let find = () => {};
  vi.spyOn(messageApi, 'getSessionIdBySessionTypeNFromId').mockReturnValueOnce(
    new Promise((resolve) => (find = () => resolve({ ok: true, code: 1, msg: '', data: { sessionId: 5 } }))),
  );
  const message = (msgType: number, sessionType: number) => ({ eventType: 'INFORMATION', bizId: 9, data: { msgType, sessionType } });
  device.emit('pushTapped', message(1401, 14));
  device.emit('pushTapped', message(1701, 0));
  find();
  await vi.advanceTimersByTimeAsync(0);
  expect(topRoute()).toBe('pages/gainInformation/infoDetail/index');
});

test('a payment closes its own page alone', () => {
  // Ten minutes old and not tapped, yet it acts: the limit of a minute does not hold for payments.
  const paid = () => device.emit('push', instruction({ instructionType: 'CORP_PAY_ORDER', success: true }, 600_000));
  open('/pages/payment/payment');
  paid();
  expect(topRoute()).toBe('pages/workbench/index');
  open('/pages/payment/editPayment');
  paid();
  expect(topRoute()).toBe('pages/payment/editPayment');
});

test('the phone is bound to each user who signs in, once its push client is known', async () => {
  const bind = vi.spyOn(userApi, 'addClientId').mockResolvedValue({ ok: true, code: 1, msg: '', data: null });
  device.set('pushClientId', '');
  pushInit();
  await vi.advanceTimersByTimeAsync(3000);
  expect(bind).not.toHaveBeenCalled();
  device.set('pushClientId', 'client-7');
  // The id is picked up within a second without another `pushInit`, so the module keeps asking for
  // it.
  await vi.advanceTimersByTimeAsync(1000);
  pushInit();
  await vi.advanceTimersByTimeAsync(5000);
  expect(bind.mock.calls).toEqual([[{ cid: 'client-7' }]]);
  // Signing out clears the mark that the phone is bound, so the same id is sent again for the next
  // user.
  forgetUser();
  pushInit();
  await vi.advanceTimersByTimeAsync(0);
  expect(bind).toHaveBeenCalledTimes(2);
});

test('an iPhone is bound by its last known id while the push service gives none', async () => {
  const bind = vi.spyOn(userApi, 'addClientId').mockReset().mockResolvedValue({ ok: true, code: 1, msg: '', data: null });
  device.set('platform', 'ios');
  for (const id of ['client-8', '']) {
    device.set('pushClientId', id);
    await getClientId();
  }
  // `beforeEach` does not set the platform back, so the test does it itself.
  device.set('platform', 'android');
  expect(bind.mock.calls).toEqual([[{ cid: 'client-8' }], [{ cid: 'client-8' }]]);
});
