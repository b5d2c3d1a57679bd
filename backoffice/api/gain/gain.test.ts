// @vitest-environment node
import { beforeEach, expect, test } from 'vitest';
import { resetWorld } from '../../frame/table';
import { signedIn } from '../../testing';
import { corps } from '../../world/corp/corps';
import { leads, publicLead } from '../../world/gain/leads';
import { wants } from '../../world/gain/wants';

// Tests below change leads and corps, so each one needs a fresh world.
beforeEach(resetWorld);

const [admin, manager, broker] = ['13800000001', '13800000002', '13800000003'];

test('an assignment that cannot make its customer changes nothing, and brokers assign nothing', async () => {
  const { id } = leads.first(({ shareUserId, custId }) => shareUserId === publicLead && !custId)!;
  // Without a phone custFrom stops at its first check. The emptied broker list makes a wrongly
  // written assignment visible at the end.
  leads.update(id, { tel: undefined, serviceUserIds: [] });
  // Everything except the phone is filled in, so that the missing phone is what stops the
  // manager's request.
  const sent = { portalShareUserIds: id, userId: 3, autoCreateCust: true, bizType: 'buy', openType: '私客', level: 'A类', source: '网络' };
  const assign = async (tel: string) => (await signedIn(tel))('/portal-share-user/assign.json', sent);

  // The broker fails at the permission check, which passes 80 as its code, before the lead is even
  // looked up.
  expect(await assign(broker)).toMatchObject({ ok: false, code: 80 });
  expect((await assign(manager)).msg).toContain('没有电话');
  expect(leads.get(id)!.serviceUserIds).toEqual([]);
});

test('wants are listed by kind and range, never beyond the user’s team', async () => {
  // Asks as the given user and returns only the total, which counts matches beyond the first page
  // too.
  const totalFor = async (tel: string, range: object) =>
    (await (await signedIn(tel))('/portal/list-want.json', { bizType: 'wantBuy', ...range })).data.total;
  const all = wants.find(({ bizType }) => bizType === 'wantBuy');
  const own = all.filter(({ userId }) => userId === 3);

  // The same department gives different totals: the admin gets all wants, while the broker in the
  // last line gets only the own ones, because the range is cut down to the user's team and not
  // refused.
  expect(await totalFor(admin, { deptId: 1 })).toBe(all.length);
  expect(await totalFor(admin, { userId: 3 })).toBe(own.length);
  expect(await totalFor(broker, { deptId: 1 })).toBe(own.length);
});

test('without a portal its entries are refused with 201', async () => {
  // Closing the portal of company 1 is the only change, so the code 201 can be traced to it. The
  // path is passed as the message to show which entry failed.
  corps.update(1, { portalClosed: true });
  const call = await signedIn(broker);
  for (const path of ['/portal-data/check.json', '/portal/init-for-list-want.json', '/portal/get-wechat-shortlink.json']) {
    expect((await call(path, {})).code, path).toBe(201);
  }
});
