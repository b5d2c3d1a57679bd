// @vitest-environment node
import { beforeEach, expect, test } from 'vitest';
import { resetWorld } from '../../frame/table';
import { signedIn } from '../../testing';
import { approvals } from '../../world/audit/approvals';
import { addCust, custs, type Cust } from '../../world/cust/custs';
import { custLogs, logCust } from '../../world/cust/logs';
import { houses } from '../../world/house/houses';
import { staff } from '../../world/staff/staff';

// Customers, logs and approvals live in shared tables, so entries of one test must not reach the
// next.
beforeEach(resetWorld);

/**
 * The given fields come last and replace the defaults. Unless a test passes other contacts, all
 * customers made here share one phone number, which the test on obtaining customers relies on.
 */
const entered = (userId: number, fields: Partial<Cust>) =>
  addCust(staff.get(userId)!, {
    custName: '林先生',
    bizType: 'buy',
    openType: '公客',
    contacts: [{ id: 1, custName: '林先生', tel: '13512340001' }],
    ...fields,
  });

test('a token unlocks the contacts of its own customer, and only after the follow-up', async () => {
  const call = await signedIn('13800000003');
  const [custId, otherId] = [1, 2].map(() => entered(2, { openType: '抢客' }).custId);
  const contacts = async (fields: object) => (await call('/cust/list-cust-contact.json', fields)).custContactList;
  // The customers were entered by a colleague, so this first view shows no contacts and only
  // yields the token.
  const { followProgressToken } = await call('/cust/list-cust-contact.json', { custId });

  expect(await contacts({ custId, followProgressToken })).toBeUndefined();
  await call('/custLog/follow-cust.json', { custId, followProgressToken, content: '准备电话联系客户' });
  // The follow-up was written for the first customer, so the same token must open nothing for the
  // second.
  expect(await contacts({ custId: otherId, followProgressToken })).toBeUndefined();
  expect(await contacts({ custId, followProgressToken })).toMatchObject([{ tel: '135****0001' }]);
});

test('a follow-up stays owed, and can be written, when its customer has become private', async () => {
  const call = await signedIn('13800000003');
  const { custId } = entered(2, {});
  // Viewing a public customer's contacts is allowed at once but leaves a follow-up owed.
  await call('/cust/list-cust-contact.json', { custId });
  custs.update(custId, { openType: '私客' });
  const owed = async () => (await call('/followTask/getCustFirstUnhandledFollowUp.json')).custId;

  // The page itself is now closed to the broker, yet the debt remains and writing the follow-up
  // must still settle it.
  expect(await call('/cust/get-cust-by-id.json', { custId })).toMatchObject({ ok: false, code: 80 });
  expect(await owed()).toBe(custId);
  await call('/custLog/follow-cust.json', { custId, content: '客户电话未能接通', deleteTag: true });
  expect(await owed()).toBeUndefined();
});

test('a filed change waits for its approval and blocks the next; nobody takes a phone twice', async () => {
  const call = await signedIn('13800000003');
  const tenant = entered(2, { bizType: 'findRent', openType: '抢客' });
  const obtain = ({ custId }: Cust) => call('/cust/obtain-cust.json', { custId, openType: '私客' });

  expect((await obtain(tenant)).ok).toBe(true);
  // Filing succeeded, but the customer changes only when the approval is applied, so a second
  // attempt meets the waiting one and gets code 92.
  expect(tenant.openType).toBe('抢客');
  expect((await obtain(tenant)).code).toBe(92);
  // Running the newest approval's apply by hand takes the place of somebody approving it.
  approvals.all().at(-1)!.apply!();
  expect(tenant).toMatchObject({ openType: '私客', serviceUserId: 3 });
  // This is another customer with the same phone number and type, which the broker already holds
  // as private by now.
  expect((await obtain(entered(2, { bizType: 'findRent', openType: '抢客' }))).code).toBe(120);
});

test('a deleted viewing leaves the listing too; a broker deletes nothing of a colleague', async () => {
  const [admin, broker] = [await signedIn('13800000001'), await signedIn('13800000003')];
  const viewing = custLogs.first(
    ({ logType, houseBizType, custId }) => logType === '带看' && houseBizType === 2 && custs.get(custId)?.corpId === 1,
  )!;
  const house = houses.get(viewing.houseId)!;
  // The number is copied before the call, because house is the live record whose count the
  // assertion reads again afterwards.
  const lookCount = house.lookCount!;
  await admin('/look/remove-house.json', { detailId: viewing.id });
  expect([custLogs.get(viewing.id), house.lookCount]).toEqual([undefined, lookCount - 1]);

  // The entry is written in the name of user 2, so the broker, who is user 3, has to be refused.
  const { id } = logCust(staff.get(2)!, entered(2, {}).custId, '跟进', '客户周末方便看房');
  expect(await broker('/cust/del-cust-log.json', { id })).toMatchObject({ ok: false, msg: '只能删除自己或下属的跟进' });
});
