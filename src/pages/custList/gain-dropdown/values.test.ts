/*
 * Checks the leads' filter as each tab opens it: the defaults for a `subType`, overlaid with some
 * choices, must give the expected query and menu headings.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { byName, conditionOf, defaultValues, menusFor, type LeadValues } from './values';

afterEach(() => vi.useRealTimers());

const during = (period: string) => ({ createTime: { begin: '', end: '', chosen: [period] } });

// The last column joins the headings of source, scope, tag and the remaining menu with "|", so
// "|||1 项" means that only the last menu has something set.
test.each<[string, Partial<LeadValues>, object, string]>([
  ['', {}, { beginDate: '2026-03-09', endDate: '2026-03-15', beginVisitDate: undefined }, '|||1 项'],
  ['todayGain', {}, { beginDate: undefined, beginVisitDate: '2026-03-15', endVisitDate: '2026-03-15' }, '|||1 项'],
  ['selfGain', during('上月'), { beginDate: '2026-02-01', endDate: '2026-02-28' }, '|||1 项'],
  ['selfGain', during('过去七天'), { beginDate: '2026-03-08' }, '|||1 项'],
  ['selfGain', { source: { froms: 8, subFrom: 0 }, tag: ['2'] }, { froms: 8, subFrom: 0, tag: 2 }, '其他||未录客源|'],
  ['selfGain', { source: { froms: 9 } }, { froms: 9, beginDate: undefined }, '微信视频号|||'],
  [
    'selfGain',
    { scope: { chosen: [byName], userId: 3 }, service: { chosen: [] } },
    { custRangeType: '按经纪人', custRangeUser: 3, custRangeAuth: '', serviceRangeType: '按管理权限', serviceRangeAuth: 2 },
    '|2 项||',
  ],
])('opened for "%s" on a Sunday, %j asks for %j', (subType, chosen, sent, headings) => {
  // 15 March 2026 is a Sunday, which shows that a week runs from Monday: "本周" gives 9 to 15 March,
  // not a week starting that day.
  vi.useFakeTimers({ now: new Date(2026, 2, 15, 10) });
  const values = { ...defaultValues(subType), ...chosen };
  expect(conditionOf(values, [{ name: '本门店', level: 2 }])).toMatchObject(sent);
  expect(
    menusFor(values)
      .map(({ heading }) => heading)
      .join('|'),
  ).toBe(headings);
});
