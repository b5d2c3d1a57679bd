/*
 * Checks where the buttons of messages lead. Each test builds the buttons for one message, runs
 * them, and reads the calls that the mocked `open` or shareMiniProgram has recorded. The real
 * message catalogue is used, so a change there can fail these tests.
 */
import { createPinia, setActivePinia } from 'pinia';
import { beforeEach, expect, it, vi } from 'vitest';
import { open } from '@/app/stack';
import { userApi } from '@/services/account/user';
import type { MessageData } from '@/services/message/record';
import { shareMiniProgram } from '@/services/share/api';
import { businessButtons, notificationButtons, type Business } from './messageButtons';

// Only `open` is replaced; stayHere and outside stay real, since the buttons depend on their
// results.
vi.mock('@/app/stack', async (original) => ({ ...(await original<object>()), open: vi.fn() }));
vi.mock('@/services/share/api');

beforeEach(() => {
  // openApproval reads the global store, which needs an active Pinia.
  setActivePinia(createPinia());
  // Otherwise opened() would also list the pages of earlier tests.
  vi.clearAllMocks();
});

/**
 * The message's own bizId is 9, while passedDisk carries 4 in its data, so a mix-up of the two
 * shows in the path. The empty block is still truthy, which businessButtons needs to return
 * anything.
 */
const message = (data: MessageData) => ({ contentId: 50, bizId: 9, data, block: {} });
const opened = () => vi.mocked(open).mock.calls.map(([address, query]) => [address.replace('/pages/', ''), query]);
const passedDisk = { msgType: 803, bizType: '80', bizId: 4, auditStatus: 1, finalPass: 1 };

// The first row expects no query, because its address already contains noticeId. The last one
// differs from passedDisk only in finalPass, which is enough to lead to the approval page instead.
it.each<[MessageData, string, string, object?]>([
  [{ msgType: 401 }, '立即查看', 'notice/noticeDetail/index?noticeId=9'],
  [{ msgType: 1103, linkUrl: 'https://a.cn/?b=1&c=2' }, '查看客户', 'systemNews/index', { linkUrl: 'https://a.cn/?b=1&c=2' }],
  [{ msgType: 1202, houseId: 3 }, '立即查看', 'houseDetails/index', { houseId: 3 }],
  [{ msgType: 801, bizType: '60' }, '立即查看', 'approvalDetails/index', { bizType: '60', bizId: 9, type: 'audit' }],
  [{ ...passedDisk, finalPass: 0 }, '立即查看', 'approvalDetails/index', { bizType: '80', bizId: 9, type: 'pending' }],
])('leads from the notification %o', (data, text, address, query) => {
  const [button] = notificationButtons(message(data));
  button!.run();
  expect([button!.text, ...opened()]).toEqual([text, [address, query]]);
});

// The second row swaps the token and keeps the parameter after it; the third has no token, and
// none is added.
it.each<[MessageData, string]>([
  [passedDisk, '/pages/washHouse/washHouse?sectionDiskId=4&auditId=9'],
  [{ msgType: 1401, pagePath: '/a?token=old&b=1' }, '/a?token=fresh&b=1'],
  [{ msgType: 1401, pagePath: '/a?b=1' }, '/a?b=1'],
])('launches a mini program for %o', async (data, path) => {
  vi.spyOn(userApi, 'getAttendDetail').mockResolvedValue({ ok: true, code: 1, msg: '', data: { originId: '', token: 'fresh' } });
  // Attendance asks for its token before it launches, so the run must be awaited.
  await notificationButtons(message(data))[0]!.run();
  expect(shareMiniProgram).toHaveBeenCalledWith(expect.objectContaining({ path }));
});

// The two deals differ only in bizType: a sale gets the poster button as well, a rental doesn't.
it.each<[Business, MessageData, string[]]>([
  ['house', { msgType: 508, bizType: 'sell', subStatus: '内成交' }, ['houseDetails/index', 'housePoster/posterDetail/index']],
  ['house', { msgType: 508, bizType: 'rent', subStatus: '内成交' }, ['houseDetails/index']],
  ['cust', { msgType: 612 }, ['custDetails/index']],
  ['cust', { msgType: 610 }, ['gainList/portalUserDetail/index']],
  ['cust', { msgType: 613 }, ['custBatch/index']],
])('leads from the %s message %o', (business, data, addresses) => {
  businessButtons(business, message(data)).forEach(({ run }) => run());
  expect(opened().map(([address]) => address)).toEqual(addresses);
});
