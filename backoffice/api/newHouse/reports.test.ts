// @vitest-environment node
import dayjs from 'dayjs';
import { beforeEach, expect, test } from 'vitest';
import newHousePlays from '../../desk/newHouse';
import { now } from '../../frame/dates';
import { play } from '../../frame/plays';
import { resetWorld } from '../../frame/table';
import { signedIn } from '../../testing';
import { addCust, custs, type Cust } from '../../world/cust/custs';
import { custLogs } from '../../world/cust/logs';
import { messages, messageSessions } from '../../world/message/messages';
import { newHouses } from '../../world/newHouse/newHouses';
import { reports } from '../../world/newHouse/reports';
import { stages } from '../../world/newHouse/stages';
import { staff } from '../../world/staff/staff';

// `heard()` reads the whole message table, so messages left by an earlier test would break the
// exact lists expected below.
beforeEach(resetWorld);

/**
 * The tests lean on how these seeded people relate: 2 reviews what 3 reports, 8 and 9 may not, and
 * 2's own reports go to user 1.
 */
const [manager, broker, otherManager, colleague] = [2, 3, 8, 9];
const as = (userId: number) => signedIn(staff.get(userId)!.tel);
/**
 * Throws when no seeded project has the wanted status, so a gap in the seed shows up here and not
 * as a puzzling refusal later.
 */
const projectThatIs = (wanted: string) => newHouses.first(({ status }) => status === wanted)!.houseId;
/**
 * `more` is spread last, so a test can override a default or add a field, such as an invalid
 * status.
 */
const custOf = (userId: number, more: Partial<Cust> = {}) =>
  addCust(staff.get(userId)!, {
    custName: '欧阳先生',
    bizType: 'buy',
    openType: '公客',
    contacts: [{ id: 1, custName: '欧阳', tel: '13912340000' }],
    ...more,
  }).custId;
/**
 * The visit is set two days after the current time, so the report isn't refused for a past date
 * whenever the tests run.
 */
const report = (custId: number) => ({
  custId,
  houseId: projectThatIs('在售'),
  sex: 1,
  visitNum: 2,
  visitTime: dayjs().add(2, 'day').format('YYYY-MM-DD HH:mm'),
});
/**
 * Boils each message down to its receiver and type. The receiver stands on the session, not on the
 * message.
 */
const heard = () => messages.all().map(({ sessionId, data }) => [messageSessions.get(sessionId)!.userId, data.msgType]);

test('every stage is seeded; a report follows its customer and stands once in their log', () => {
  // Comparing sets fails both ways: when a stage has no seeded report, and when a report has a
  // status outside the stages.
  expect(new Set(reports.all().map(({ status }) => status))).toEqual(new Set(Object.values(stages)));
  for (const { reportId, custId, createTime, updateTime } of reports.all()) {
    const times = [custs.get(custId)!.createTime, createTime, updateTime, now()];
    // The times must already be in ascending order. The copy matters, because `sort` works in
    // place and would otherwise put `times` itself in order and make the check pass regardless.
    expect(times).toEqual([...times].sort());
    // A one-element array also checks the length, so a missing or a second log entry for the
    // report fails.
    expect(custLogs.find((log) => log.reportId === reportId)).toMatchObject([{ custId }]);
  }
});

test('a report goes through both reviews, and each step reaches the log and the one who must hear of it', async () => {
  const [reporter, reviewer] = [await as(broker), await as(manager)];
  const custId = custOf(broker);
  const { data: reportId } = await reporter('/houseNewReport/add.json', report(custId));
  // `status` is the stage the reviewer believes the report is at. It goes along with the decision
  // so that a review of a stage already left can be refused.
  const audit = (status: number, pass: boolean, reason?: string) =>
    reviewer('/houseNewReport/audit.json', { reportId, status, pass, reason });
  // Reads the report through its customer's log rather than the report list, which shows that the
  // log follows each change of status.
  const logged = async () => (await reporter('/houseNewReport/list-for-cust.json', { custId, type: '新房报备' })).page.records;

  expect(await logged()).toMatchObject([{ houseNewReport: { status: -2, tel: '13912340000', visitNum: 2 } }]);
  await audit(-2, true);
  // The play has to run between the two reviews: it brings the report to status 6, where the
  // second review applies.
  await play(newHousePlays.reportAdvances, { reportId });
  expect(await audit(-2, true), 'a review of the stage before').toMatchObject({ ok: false, msg: '该报备已被处理' });
  // A reason of spaces counts as none. The refusal leaves the report at status 6, so the next call
  // can still reject it properly.
  expect(await audit(6, false, ' ')).toMatchObject({ ok: false, msg: '请输入拒绝原因' });
  await audit(6, false, '客户未到场');
  expect(await logged()).toMatchObject([{ houseNewReport: { status: 1 } }]);

  // After the rejection the report is at status 1. Playing the advance again brings it back to 6,
  // where it can now pass.
  await play(newHousePlays.reportAdvances, { reportId });
  await audit(6, true);
  await play(newHousePlays.reportAdvances, { reportId });
  expect(await logged()).toMatchObject([{ houseNewReport: { status: 3 } }]);
  const visit = [
    [manager, 1305],
    [broker, 1306],
  ];
  // `toEqual` also checks order. The pair of visit messages occurs twice because the report
  // reached status 6 twice, which makes seven messages: one to the manager and one to the broker,
  // two pairs, and a last one to the broker.
  expect(heard()).toEqual([[manager, 1301], [broker, 1302], ...visit, ...visit, [broker, 1303]]);
});

test('rights decide who sees and reviews a report, whatever view is asked for', async () => {
  const custId = custOf(broker);
  const { data: reportId } = await (await as(broker))('/houseNewReport/add.json', report(custId));
  for (const userId of [broker, colleague, otherManager]) {
    const call = await as(userId);
    // The large page makes sure the report is absent because of rights, not because it fell on a
    // later page.
    const managed = await call('/houseNewReport/list.json', { type: 2, size: 100 });
    expect(managed.data.records).not.toContainEqual(expect.objectContaining({ reportId }));
    // The broker may read their own report but not review it, hence `false`. The other two get no
    // data at all, so the optional chaining yields `undefined`.
    expect((await call('/houseNewReport/detail.json', { reportId, type: 2 })).data?.canAudit).toBe(userId === broker ? false : undefined);
    expect(await call('/houseNewReport/audit.json', { reportId, status: -2, pass: true })).toMatchObject({ ok: false });
  }
  // The other manager still finds the entry in the customer's log, but with the middle digits of
  // the phone number masked.
  const { page } = await (await as(otherManager))('/houseNewReport/list-for-cust.json', { custId, type: '新房报备' });
  expect(page.records).toMatchObject([{ houseNewReport: { tel: '139****0000' } }]);
});

test("a manager's own report goes to the administrators", async () => {
  const call = await as(manager);
  const { data: reportId } = await call('/houseNewReport/add.json', report(custOf(manager)));
  // The manager reviews the broker's reports but can't pass their own, and the message about it
  // goes to user 1 instead.
  expect(await call('/houseNewReport/audit.json', { reportId, status: -2, pass: true })).toMatchObject({ ok: false });
  expect(heard()).toContainEqual([1, 1301]);
});

test('what cannot be reported is refused, and a customer only once to a project until that has failed', async () => {
  const call = await as(broker);
  const sound = report(custOf(broker));
  // Each case changes one field of a sound report, so the message it gets can only come from that
  // change.
  const add = (changes = {}) => call('/houseNewReport/add.json', { ...sound, ...changes });
  const cases: [object, string][] = [
    [{ custId: custOf(colleague) }, '只能报备自己维护的客户'],
    [{ custId: custOf(broker, { status: '无效' }) }, '无效的客源不能报备'],
    [{ houseId: projectThatIs('售罄') }, '该楼盘已售罄，不能报备'],
    [{ visitNum: 0 }, '人数应为1至99的整数'],
    [{ visitTime: '2020-01-01 10:00' }, '预计到访时间不能早于今天'],
  ];
  for (const [changes, msg] of cases) expect(await add(changes)).toMatchObject({ ok: false, msg });

  const { data: reportId } = await add();
  expect(await add()).toMatchObject({ ok: false, msg: '该客户已报备过此楼盘' });
  // Writes the failed stage straight into the table, without going through a review, because only
  // the effect on a repeated report is tested here.
  reports.update(reportId, { status: stages.报备失败 });
  expect(await add()).toMatchObject({ ok: true });
});
