// @vitest-environment node
import { beforeEach, expect, test } from 'vitest';
import { resetWorld } from '../../frame/table';
import { signedIn } from '../../testing';
import { approvals } from '../../world/audit/approvals';
import { custs } from '../../world/cust/custs';
import { houseLogs } from '../../world/house/logs';
import { houses } from '../../world/house/houses';
import { lookAppointments } from '../../world/look/appointments';
import { protections } from '../../world/house/protections';

// The tests remove and rewrite rows, so each one starts from a fresh world.
beforeEach(resetWorld);

const asManager = () => signedIn('13800000002');

test('a broker finds customers by name or number, and private ones of others not at all', async () => {
  const call = await signedIn('13800000003');
  const find = async (fields: object) => (await call('/cust/getCustList', fields)).records.map(({ custId }: { custId: number }) => custId);
  // Customers 1 and 2 are made private, the first served by user 3, who is signed in, and the
  // second by user 14.
  const [own, foreign] = [3, 14].map((serviceUserId, index) =>
    custs.update(index + 1, { serviceUserId, openType: '私客', status: '有效' })!,
  );

  expect(await find({ tel: own!.contacts[0]!.tel })).toEqual([own!.custId]);
  expect(await find({ custName: own!.custName, bizType: own!.bizType })).toEqual([own!.custId]);
  // The same name under the other business type must find nothing, which shows that the two
  // conditions are combined.
  expect(await find({ custName: own!.custName, bizType: own!.bizType === 'buy' ? 'findRent' : 'buy' })).toEqual([]);
  // A search passes over a foreign private customer in silence, whereas naming its id outright is
  // refused with a message.
  expect(await find({ tel: foreign!.contacts[0]!.tel })).toEqual([]);
  // The customer is checked before the homes, so a call that has no homes still gets this message.
  expect(await call('/look/save-look.json', { custId: foreign!.custId })).toMatchObject({ ok: false, msg: '无权查看该客源' });
});

test('a viewing stands in the log of the listing, and its customer is counted once', async () => {
  const call = await asManager();
  const { houseId } = houses.first(({ corpId }) => corpId === 1)!;
  // Old entries are cleared so that the first one found below comes from this test.
  for (const { id } of houseLogs.find((log) => log.houseId === houseId)) houseLogs.remove(id);
  const lookHouses = [{ houseId, houseBizType: 2, content: '客户满意', accompanyUserId: '3,4' }];
  const { custId, custName } = custs.first((cust) => cust.bizType === 'buy' && cust.openType === '公客')!;
  const look = { custId, lookTime: '上午', lookHouses, lookFiles: [{ type: 1, url: '/files/a.jpg' }] };

  // Here the files are missing, and the company's setting demands at least one.
  expect(await call('/look/save-look.json', { ...look, lookDate: '2026-03-01', lookFiles: [] })).toMatchObject({ ok: false });
  expect(await call('/look/save-look.json', { ...look, lookDate: '2026-03-01' })).toMatchObject({ ok: true });
  // Dates with slashes are accepted too; the last expectation shows this one stored with dashes.
  expect(await call('/look/save-look.json', { ...look, lookDate: '2026/03/04' })).toMatchObject({ ok: true });

  const logs = houseLogs.find((log) => log.houseId === houseId);
  // The ids '3,4' sent with the home have become names in the log.
  expect(logs[0]).toMatchObject({ logType: '带看', custName, accompanyUserName: '陆一鸣,许清禾', lookImg: '/files/a.jpg' });
  const { data } = await call('/house/list-recently-look-cust.json', { houseId });
  // Two viewings by one customer give a single row with a count of 2 and the later date.
  expect(data.lookCusts).toEqual([{ custId, custName, lookCount: 2, lookDate: '2026-03-04', lookTime: '上午' }]);
});

test('a viewing that fulfils an appointment settles it, and is told anew only after a refusal', async () => {
  const call = await asManager();
  const appointment = lookAppointments.first(({ status }) => status === 1)!;
  // The appointment is handed to user 2, the one signed in, since only the user's own can be
  // opened. Its time of 09:30:59 is expected back as 上午.
  const { appointmentId, custId } = lookAppointments.update(appointment.appointmentId, {
    userId: 2,
    lookDate: '2999-01-01 09:30:59',
  })!;
  // A private customer of a colleague would be refused, so this one is made public.
  custs.update(custId, { openType: '公客' });
  // Counts the customer's appointments that have no viewing yet. It must fall from 1 to 0 once the
  // viewing is saved.
  const open = async () => (await call('/look-appointment/list-unlooked.json', { custId })).data.length;
  expect(await open()).toBe(1);

  const { data: begun } = await call('/look/get-look-init-data.json', { appointmentId });
  expect(begun).toMatchObject({ cust: { custId }, look: { lookDate: '2999/01/01', lookTime: '上午' }, config: { onSiteLook: true } });
  // The homes offered by the opening call are sent back as they came, with only the required
  // content added.
  const lookHouses = begun.lookHouses.map((shown: object) => ({ ...shown, content: '客户满意' }));
  const look = {
    appointmentId,
    custId,
    lookDate: '2026/03/01',
    lookTime: '上午',
    lookHouses,
    lookFiles: [{ type: 1, url: '/files/a.jpg' }],
  };
  const { lookId } = (await call('/look/save-look.json', look)).data;
  expect(await open()).toBe(0);

  // Sending a `lookId` asks for an edit, which is turned down as long as the viewing has not been
  // refused.
  expect(await call('/look/save-look.json', { ...look, lookId })).toMatchObject({ ok: false, msg: '该带看不能重新编辑' });
  // The refusal is written straight into the table with a negative status. After it the same edit
  // goes through and keeps its id.
  approvals.add({ corpId: 1, bizType: '83', bizId: lookId, status: -1, applyUserId: 2, createTime: '', auditData: {}, steps: [] });
  expect(await call('/look/save-look.json', { ...look, lookId, lookTime: '下午' })).toMatchObject({ ok: true, data: { lookId } });
  const { data } = await call('/look/get-look-detail.json', { lookId });
  // The empty object stands for a second home whose fields don't matter; it still fixes the number
  // of homes at two.
  expect(data).toMatchObject({ isMine: true, look: { lookTime: '下午' }, lookHouses: [{ content: '客户满意' }, {}] });
});

test('a protected listing is not changed', async () => {
  const call = await asManager();
  const { houseId } = protections.all()[0]!;
  // The check made beforehand and the change itself must both refuse, with the same code.
  expect(await call('/audit/check-add-audit.json', { bizType: 63, bizIds: houseId })).toMatchObject({ ok: false, code: 91 });
  expect(await call('/house/save-upload-video.json', { houseId, videoUrl: '/files/a.mp4' })).toMatchObject({ ok: false, code: 91 });
});
