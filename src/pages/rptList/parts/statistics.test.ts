/*
 * Checks the functions of the report pages that need no component: the limit of a time span, the
 * period for one date, the cutting of a log's content, and the rows with their cards. The tables
 * concentrate on edge cases, where the order of the checks in the tested code decides the result.
 */
import { expect, test } from 'vitest';
import type { LoggedUser } from '@/services/rpt/logs';
import { rowsOf } from './logKinds';
import { partsOf } from './logParts';
import { periodOf, spanError, timeDataOf } from './time';

const tooLong = '时间范围不能超过3个月';

// The limit counts calendar months. From 2023-11-20 it ends on 2024-02-20, so the 21st is too
// long; from 2023-11-30 it is cut to 2024-02-29, the last day of that February. With one date
// missing there is no error.
test.each([
  ['2024-01-15', '2024-04-15', undefined],
  ['2024-01-15', '2024-04-16', tooLong],
  ['2023-11-20', '2024-02-21', tooLong],
  ['2023-12-31', '2024-03-31', undefined],
  ['2023-11-30', '2024-02-29', undefined],
  ['2023-03-01', '2024-03-01', tooLong],
  ['2024-05-02', '2024-05-01', '请选择正确的时间区间'],
  ['2024-05-02', '', undefined],
])('the span from %s to %s: %s', (begin, end, error) => expect(spanError({ begin, end })).toBe(error));

test('one date alone asks for that day', () => {
  const time = timeDataOf({ begin: '', end: '2024-05-02', chosen: [] });
  expect(time.label).toBe('2024-05-02');
  expect(periodOf(time)).toEqual({ dateString: '', beginDate: '2024-05-02', endDate: '2024-05-02' });
});

// A piece that parses to null gives no part, while a number or broken JSON stays text. The same
// address is first text and then a video, because only the second follows a piece with 视频. The
// index 约看确认 contains two of the look words, and 确认 wins as the earlier one in the list.
test.each([
  ['一<br/>二|三', '', ['txt', 'txt', 'txt']],
  ['null|12|{"broken', '', ['txt', 'txt']],
  ['/a.MP4|http://x/film|上传了视频|http://x/film', '', ['video', 'txt', 'txt', 'video']],
  ['{"content":"降了"}', '房源降价·出售', ['change']],
  ['{"content":"降了"}', '房源跟进', []],
  ['{}', '约看确认', ['ensure']],
])('the log %s of the index "%s" is cut into %j', (content, indexName, kinds) =>
  expect(partsOf(content, indexName).map((part) => (part.type === 'look' ? part.subType : part.type))).toEqual(kinds),
);

// The null in the list has no url and turns into an empty list, which flatMap drops.
test('pictures come joined by commas, or as a list of which some may be unreadable', () => {
  expect(partsOf('/a.jpg,/b.PNG|[{"url":"/c"},null]').map(({ data }) => data)).toEqual([['/a.jpg', '/b.PNG'], ['/c']]);
});

const logs = [{ content: '记录' }];

// The two office rows expect 级 exactly once, whether or not the level already ends with it.
test.each<[string, LoggedUser, string | undefined]>([
  ['house', { houseDtos: [{ logDtos: logs }] }, undefined],
  ['house-2', { items: [{ houseType: '写字楼', manageLevel: '甲', area: 90, floor: 3, logs }] }, '甲级 · 90m² · 3/-层'],
  ['house-2', { items: [{ houseType: '写字楼', manageLevel: '乙级', area: 90, floor: 3, logs }] }, '乙级 · 90m² · 3/-层'],
  ['mixHouse', { houseDtos: [{ bizType: 'new', status: '在售', price: 30000, logDtos: logs }] }, '新房 · 在售 · 30000元/m²'],
  ['assign', { assignDtos: [{ type: 'new', address: '云栖', contractPrice: 200, assignLogDtos: logs }] }, '云栖 · 200'],
  ['portalArticle', { items: [{ description: '已删除', logs }] }, undefined],
  ['attend', { attendLodDtos: logs }, undefined],
  ['sectionDisk', { sectionDiskLogDtos: logs }, undefined],
])('a reply of the type %s gives its logs and its card', (type, user, content) => {
  // The first row is the person, so the entry is the second.
  const [, row] = rowsOf({ ok: true, code: 1, msg: '', type, rptDetailList: [{ user }] });
  const entry = row && 'entry' in row ? row.entry : undefined;
  expect([entry?.logs, entry?.card?.content]).toEqual([logs, content]);
});
