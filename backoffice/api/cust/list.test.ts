// @vitest-environment node
import { beforeEach, expect, test } from 'vitest';
import { resetWorld } from '../../frame/table';
import { signedIn } from '../../testing';
import { setConfig } from '../../world/corp/configs';
import { addCust, custs, type Cust } from '../../world/cust/custs';
import { leads } from '../../world/gain/leads';
import { staff } from '../../world/staff/staff';

// The tables are shared between tests, and the tests below add customers, relink leads and lower a
// limit, so each one starts afresh.
beforeEach(resetWorld);

type Row = Cust & { lookCount: number; logTimeString: string; linked: boolean };

/**
 * The tests treat this account as staff member 3, the id that isOwn and the lookups below compare
 * with.
 */
const asBroker = () => signedIn('13800000003');

/**
 * One page of 999 is meant to hold every row, so that results can be compared whole. The query is
 * spread last and can override these defaults.
 */
async function listed(query: object): Promise<Row[]> {
  const call = await asBroker();
  return (await call('/cust/list-cust-by-page.json', { bizType: 'buy', size: 999, ...query })).page.records;
}

/** The rows of a list do not tell who looks after a customer. */
const isOwn = ({ custId }: Row) => custs.get(custId)!.serviceUserId === 3;

const tags = (...names: string[]) => names.map((tag) => ({ tag }));

// Pairs a query with a test that a row must pass to belong in its result. The price case asks for
// overlap, not containment: a customer looking for 350 to 500 fits 300 to 400, as 350 <= 400 and
// 500 >= 300, while one starting at 410 does not. A missing lower price counts as 0.
test.each<[object, (row: Row) => unknown]>([
  [{ priceBegin: '300', priceEnd: '400' }, (row) => (row.priceBegin ?? 0) <= 400 && row.priceEnd! >= 300],
  [{ roomRanges: ['1', '4'], district: '西湖区' }, (row) => /[14]/.test(row.roomRange) && row.district.includes('西湖区')],
  [{ status: '无效', openType: '' }, (row) => row.status === '无效'],
  [{ openType: '全部抢客' }, (row) => row.openType === '抢客'],
  [{ lookStatus: '4' }, (row) => row.lookCount > 0],
  [{ allLatestNotFollowDays: 0 }, (row) => row.logTimeString === '暂无跟进'],
  [{ custRangeType: '按管理权限', custRangeAuth: 0, custRangeUserType: 1 }, isOwn],
  [{ tagRanges: tags('急', '已关联访客') }, (row) => row.linked || row.tags.includes('急')],
  [{ tagRanges: tags('我的客源', '已关联访客'), tagIntersection: true }, (row) => row.linked && isOwn(row)],
])('%j finds all who fit and nobody else', async (query, fits) => {
  // The broker's own customer, who is linked to a visitor and was never followed up.
  const { custId } = addCust(staff.get(3)!, { custName: '新客', bizType: 'buy', openType: '私客', contacts: [] });
  // Gives the two cases on linked visitors a row to find.
  leads.update(1, { custId });
  const found = await listed(query);
  // Without this, a query that finds nothing would pass whenever its predicate matches nothing
  // either.
  expect(found.length).toBeGreaterThan(0);
  // The expected rows come from the unfiltered list, so a filter must also keep that list's order.
  expect(found).toEqual((await listed({})).filter(fits));
});

test('a list tells no phone numbers, and nothing of the private customers of others', async () => {
  const rows = await listed({});
  // Searches the whole serialised answer, so a number showing up in any field would fail the test.
  expect(JSON.stringify(rows)).not.toContain('1370000');
  expect(rows.filter((row) => row.openType === '私客' && !isOwn(row))).toEqual([]);
});

test('a customer made from a lead is linked to it; a known number and the private limit are refused', async () => {
  const call = await asBroker();
  // A lead shared by the broker that has no customer yet, so the link found later can only come
  // from adding one.
  const { id } = leads.first(({ custId, shareUserId }) => !custId && shareUserId === 3)!;
  const add = (tel: string, more: object) =>
    call('/cust/add-cust.json', {
      bizType: 'buy',
      openType: '公客',
      level: 'A类',
      source: '上门',
      custContactList: [{ custName: '新客', tel }],
      ...more,
    });

  const { cust } = await add('13911112222', { portalShareUserId: id });
  // Part of the number is enough to find the customer: '1391111' begins 13911112222.
  expect(await listed({ searchStr: '1391111', searchType: '客户电话' })).toMatchObject([{ custId: cust.custId, linked: true }]);
  expect(await add('13911112222', {})).toMatchObject({ ok: false, msg: '客户电话重复' });
  setConfig(1, '私客上限', '1');
  // Uses a fresh number, so that the refusal comes from the limit of 1 and not from the duplicate
  // check.
  expect(await add('13911113333', { openType: '私客' })).toMatchObject({ ok: false, code: 95 });
});

test('whoever edits the customer of a colleague neither reads nor changes the number', async () => {
  const call = await asBroker();
  // A public customer of the same company whom staff member 3 neither looks after nor helps with.
  const { custId, contacts } = custs.first(
    ({ corpId, openType, serviceUserId, partnerUserIds }) =>
      corpId === 1 && openType === '公客' && ![serviceUserId, ...partnerUserIds].includes(3),
  )!;
  const { cust } = await call('/cust/get-cust-for-edit.json', { custId });
  expect(JSON.stringify(cust)).not.toContain(contacts[0]!.tel);
  // Sends back the record just as it was received, without the number. The stored contacts must
  // survive that.
  expect(await call('/cust/edit-cust.json', { ...cust, remark: '改了' })).toMatchObject({ ok: true });
  expect(custs.get(custId)).toMatchObject({ remark: '改了', contacts });
});
