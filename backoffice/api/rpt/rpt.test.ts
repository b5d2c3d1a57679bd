// @vitest-environment node
import { beforeEach, expect, test } from 'vitest';
import type { Indicator, UnitRow } from '../../../src/services/rpt/api';
import { daysAgo } from '../../frame/dates';
import { resetWorld } from '../../frame/table';
import { signedIn } from '../../testing';
import { incomeRanking } from '../../world/contract/incomes';
import { logHouse } from '../../world/house/logs';
import { staff } from '../../world/staff/staff';

// Log entries written by a test count towards the figures, so each test starts from reset tables.
beforeEach(resetWorld);

const sum = (numbers: number[]) => numbers.reduce((one, other) => one + other, 0);

test('a figure, its breakdown and its logs agree', async () => {
  // The text says its writer belongs to no region. A breakdown that listed regions alone would
  // lose this entry while the total still counted it.
  logHouse(staff.get(1)!, 1, '跟进', '不属于任何区域的人写的');
  const admin = await signedIn('13800000001');
  // The slice keeps the first ten characters, the date without its time.
  const asked = { deptId: 1, beginDate: daysAgo(40).slice(0, 10), endDate: daysAgo(0).slice(0, 10), userStatus: 1, deptType: 3 };
  const { rptUnit } = (await admin('/rpt/list-rpt-data.json', asked)).data;
  const indicators = Object.values<Indicator[]>(rptUnit).flat();
  // Guards the loop below: if the figures were all zero, the sums would agree and no row would
  // reach the log check.
  expect(indicators.filter(({ rptValue }) => rptValue).length).toBeGreaterThan(12);

  for (const { appName, categoryName, rptValue, indexUnit } of indicators) {
    const units: Required<UnitRow>[] = (await admin('/rpt/get-rpt-data.json', { ...asked, appName, categoryName })).data.rptUnitList;
    // The logs are asked for per unit, so each child row takes along the id of the unit it stood
    // under.
    const rows = units.flatMap(({ rptUnitId, childrenList }) => childrenList.map((row) => ({ ...row, rptUnitId })));
    expect(sum(rows.map((row) => row.rptValue!)), categoryName).toBeCloseTo(rptValue!);
    // Figures in 元 are amounts, not numbers of logs, so they are left out. Rows of zero are
    // skipped too, because `match` gives null when nothing is found and null has no length.
    for (const row of indexUnit === '元' ? [] : rows.filter((one) => one.rptValue)) {
      const logs = await admin('/rpt/get-rpt-data-detail.json', { ...asked, deptId: row.rptUnitId, indexName: row.rptName });
      // Counting the key in the serialised answer finds log records at any depth: a row with the
      // value 3 needs exactly three of them.
      expect(JSON.stringify(logs).match(/"createTime":/g), row.rptName).toHaveLength(row.rptValue!);
    }
  }
});

test('a follow-up written now scores today, and nobody sees beyond their own people', async () => {
  const broker = await signedIn('13800000003');
  const points = async () => (await broker('/rpt/get-individual-point.json')).data.total;
  const before = await points();
  logHouse(staff.get(3)!, 1, '跟进', '刚写的');
  expect(await points()).toBe(before + 1);

  const manager = await signedIn('13800000002');
  // Reads just the `ok` flag, so a refused scope comes back as false instead of failing the test.
  const allowed = async (client: typeof broker, scope: object) =>
    (await client('/rpt/list-rpt-data.json', { dateString: '今天', ...scope })).ok;
  expect([await allowed(broker, { userId: 3 }), await allowed(broker, { userId: 4 }), await allowed(broker, { deptId: 4 })]).toEqual([
    true,
    false,
    false,
  ]);
  expect([await allowed(manager, { userId: 3 }), await allowed(manager, { deptId: 5 })]).toEqual([true, false]);
});

test('the ranking is that of the splits, whoever is ranked', async () => {
  const broker = await signedIn('13800000003');
  // `fields` is spread last, so a caller can replace the contract type as well as the range.
  const ranked = async (fields: object): Promise<number[]> => {
    const { rankList } = await broker('/contract/list-rank-by-condition.json', { contractType: '综合', rankListRange: 0, ...fields });
    return rankList.map(({ incomeAmount }: { incomeAmount: number }) => incomeAmount);
  };
  const people = await ranked({});
  // `|| []` drops people whose income is zero or absent: 500, 0, 200 becomes 500, 200. The
  // endpoint must leave them out as well and keep the same order.
  expect(people).toEqual(incomeRanking(staff.get(3)!).flatMap(({ incomeAmount }) => incomeAmount || []));
  expect(sum(await ranked({ rankListRange: 2 }))).toBeCloseTo(sum(people));
  // The three kinds together must make up what 综合 counts: a split missing from them, or counted
  // under two, would change the sum.
  const byKind = await Promise.all(['二手房', '租房', '新房'].map((contractType) => ranked({ contractType })));
  expect(sum(byKind.flat())).toBeCloseTo(sum(people));
});
