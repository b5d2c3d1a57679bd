// @vitest-environment node
import { beforeEach, expect, test } from 'vitest';
import lookPlays from '../../desk/look';
import { now } from '../../frame/dates';
import { play } from '../../frame/plays';
import { resetWorld } from '../../frame/table';
import { signedIn } from '../../testing';
import { approvals } from '../../world/audit/approvals';
import { addCust, type Cust } from '../../world/cust/custs';
import { custLogs } from '../../world/cust/logs';
import { houses } from '../../world/house/houses';
import { houseLogs } from '../../world/house/logs';
import { looks, statusOf } from '../../world/look/looks';
import { newHouses } from '../../world/newHouse/newHouses';
import { staff } from '../../world/staff/staff';

// The tests pick listings by position and count log entries, so each has to start from the same
// seeded data.
beforeEach(resetWorld);

const asBroker = () => signedIn('13800000003');
/**
 * The source '试验' marks customers made here; the page queries filter on it to keep seeded records
 * out of their results.
 */
const newCust = (bizType: Cust['bizType'], openType: Cust['openType'] = '公客') =>
  addCust(staff.get(3)!, { custName: '试看客', bizType, openType, contacts: [], source: '试验' }).custId;
/**
 * Positions count within company 1, so `listing(0)` is the same home at each use in a test.
 */
const listing = (position: number) => ({ houseId: houses.find(({ corpId }) => corpId === 1)[position]!.houseId, houseBizType: 2 });
const project = () => ({ houseId: newHouses.first(({ corpId }) => !corpId)!.houseId, houseBizType: 1 });
const viewing = (custId: number, lookDate: string, homes: object[]) => ({
  custId,
  lookDate,
  lookTime: '上午',
  lookFiles: [{ type: 1, url: '/files/a.jpg' }],
  lookHouses: homes.map((home) => ({ ...home, content: '客户满意', accompanyUserId: '4' })),
});
/**
 * Returns two lists, the customers' log first and the listings' log second.
 */
const entriesOf = (lookId: number) => [custLogs, houseLogs].map((logs) => logs.all().filter((log) => log.lookId === lookId));

test('the seeded viewings are those of which the logs tell', () => {
  // Makes sure that the seed holds all four statuses, so the loop below meets viewings with and
  // without log entries.
  expect(new Set(looks.all().map(statusOf))).toEqual(new Set([1, 0, -1, -2]));
  for (const look of looks.all()) {
    const { custId, lookDate, lookTime, lookRating } = look;
    // Only status 1 is expected in the logs, with one entry per home in each. For the other
    // statuses both logs must be empty.
    const told = statusOf(look) === 1 ? look.lookHouses.map(({ houseId }) => [houseId, custId, lookDate, lookTime, lookRating]) : [];
    for (const entries of entriesOf(look.lookId))
      expect(entries.map((log) => [log.houseId, log.custId, log.lookDate, log.lookTime, log.lookRating]).sort()).toEqual(told.sort());
  }
});

test("an appointment is its broker's to change, until it is confirmed or has become a viewing", async () => {
  const [call, manager] = [await asBroker(), await signedIn('13800000002')];
  const custId = newCust('buy');
  const book = async () => {
    // The repeated listing is dropped on saving, which leaves two homes in two sections.
    const lookAppointmentHouses = [listing(0), project(), listing(0)];
    const { data } = await call('/look-appointment/save.json', { custId, lookDate: '2999-01-01 09:30:59', lookAppointmentHouses });
    expect(data).toMatchObject({ sectionNum: 2, houseNum: 2 });
    return { appointmentId: data.appointmentId };
  };
  // Three equal appointments, each brought to a different end, so that each lock is tested by
  // itself.
  const [confirmed, viewed, cancelled] = [await book(), await book(), await book()];
  const record = (appointment: object) => call('/look/save-look.json', { ...viewing(custId, '2026/03/01', [listing(0)]), ...appointment });

  // The manager tries before the broker cancels. The other way round, the refusal could come from
  // the status and would prove nothing about ownership.
  expect(await manager('/look-appointment/cancel.json', cancelled)).toMatchObject({ ok: false });
  await call('/look-appointment/cancel.json', cancelled);
  // Confirming is the customer's act, so it is played and not called as the broker.
  await play(lookPlays.custConfirmsAppointment, confirmed);
  expect(await record(viewed)).toMatchObject({ ok: true });

  for (const locked of [confirmed, viewed, cancelled])
    expect(await call('/look-appointment/save-house.json', { ...locked, lookAppointmentHouses: [listing(1)] })).toMatchObject({
      ok: false,
    });
  expect([(await record(viewed)).msg, (await record(cancelled)).msg]).toEqual(['该约看已录带看', '该日程已取消']);
  // A confirmed appointment still counts as 未带看, because confirmation plays no part in the stage.
  // Matching against a list of one also proves that no other row came back.
  for (const [stage, row] of Object.entries({ 未带看: confirmed, 已带看: viewed, 已取消: cancelled }))
    expect((await call('/look-appointment/page.json', { stage, custSources: '试验' })).data.records).toMatchObject([row]);
});

test('a viewing knows first from repeated, and its rating reaches both logs', async () => {
  const call = await asBroker();
  const custId = newCust('buy');
  const save = async (day: string, homes: object[]) => (await call('/look/save-look.json', viewing(custId, day, homes))).data.lookId;
  // Saved out of date order on purpose: the 3rd, then the 1st, then the 2nd. The stages below hold
  // only if they go by the viewing date and not by the order of saving.
  const again = await save('2026/03/03', [listing(0)]);
  const first = await save('2026/03/01', [listing(0), project()]);
  const second = await save('2026/03/02', [listing(1)]);
  await play(lookPlays.custRatesLook, { lookId: first, rating: 4 });
  const found = async (query: object) =>
    (await call('/look/page.json', { custSources: '试验', ...query })).data.records.map(({ lookId }: { lookId: number }) => lookId);

  expect(await found({ stage: '一看' })).toEqual([first]);
  // Takes in every viewing after the first, so the third one is found as well.
  expect(await found({ stage: '二看' })).toEqual([second, again]);
  // Only the viewing on the 3rd shows a home again: `listing(0)` was already seen on the 1st.
  expect(await found({ stage: '复看' })).toEqual([again]);
  expect(await found({ status: '已评价' })).toEqual([first]);
  // Begin and end on the same day find that day, so both bounds are inclusive.
  expect(await found({ lookDateBegin: '2026-03-02', lookDateEnd: '2026-03-02' })).toEqual([second]);
  expect(await found({ userType: '按经纪人', userId: 2 })).toEqual([]);
  // Two homes give two entries in the customers' log but one in the listings' log, since the
  // project is not a listing.
  expect(entriesOf(first).map((entries) => entries.map(({ lookRating }) => lookRating?.rating))).toEqual([[4, 4], [4]]);
});

test("a tenant's viewing stands in no log before it has passed, and a private customer's is closed to colleagues", async () => {
  const [call, assistant] = [await asBroker(), await signedIn('13800000005')];
  const { lookId } = (await call('/look/save-look.json', viewing(newCust('findRent', '私客'), '2026/03/01', [listing(0)]))).data;
  // Saving this viewing files an approval, so the newest one belongs to it.
  const filed = approvals.all().at(-1)!;
  expect(filed).toMatchObject({ bizType: '86', auditData: { lookHouses: [{ lookTime: '上午', accompanyUserName: '许清禾' }] } });
  expect(entriesOf(lookId).flat()).toEqual([]);
  // Stands in for the approval being granted; the two entries that follow are one in each log.
  filed.apply!();
  expect(entriesOf(lookId).flat()).toHaveLength(2);
  expect(await assistant('/look/get-look-detail.json', { lookId })).toMatchObject({ ok: false });
});

// Each row changes one part of a query that finds the interview, so a 0 shows that this filter
// alone shuts it out.
test.each([
  [{}, 1],
  [{ bizType: 'findRent' }, 0],
  [{ type: '带看' }, 0],
  [{ beginTime: '2020-01-01', endTime: '2020-01-31' }, 0],
  [{ rangeType: '按管理权限', rangeAuth: 0 }, 1],
  [{ rangeType: '按经纪人', rangeUser: 2 }, 0],
  [{ rangeType: '按部门人员', rangeUser: [staff.get(3)!.deptId] }, 1],
])("the customers' log, asked for %o, has the interview %i times", async (query, count) => {
  const call = await asBroker();
  const told = { bizId: newCust('buy'), content: '谈了首付来源', lookDate: '2026-03-01', lookTime: '晚上' };
  await call('/lookInterview/addCustInterview.json', told);
  const today = now().slice(0, 10);
  // `query` is spread last so that a row overrides the defaults. The range is today although
  // `lookDate` is in March 2026, because the log is searched by when the entry was written.
  const asked = { bizType: 'buy', type: '跟进', beginTime: today, endTime: today, searchStr: '首付来源', ...query };
  expect((await call('/custLog/list.json', asked)).data).toHaveLength(count);
});
