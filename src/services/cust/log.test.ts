/*
 * Checks that handleDynamicLog adds what drawing an entry needs, and that logRecordsOf finds the
 * entries in each form of reply.
 */
import { expect, test } from 'vitest';
import { handleDynamicLog, logRecordsOf, type CustLogRecord, type LogReply } from './log';

// With both kinds of pictures present, imgs wins over lookImg. Missing or zero numbers are drawn
// as '-', and the time is what remains once the date is removed.
test.each<[CustLogRecord, object]>([
  [
    { logType: '跟进', lookImg: 'a', imgs: 'b,c' },
    { tempLogType: '跟进', imgList: ['b', 'c'] },
  ],
  [
    { logType: '带看', house: { room: 0, hall: 2, floor: 5 } },
    { tempLogType: '带看', house: { huxing: '-室2厅 · -㎡ · 5/-层' } },
  ],
  [{ houseNewReport: { status: '2' } }, { logType: '', statusStr: '已到访' }],
  [{ createTimeString: '2026-03-09 14:05', dateString: '2026-03-09' }, { timeString: '14:05' }],
])('%j is made ready', (record, added) => expect(handleDynamicLog(record)).toMatchObject(added));

test('a call is no follow-up, and one that cannot be read says so', () => {
  // The type contains both 隐号拨打 and 跟进; the call is tested first, so tempLogType stays unset. The
  // second text is cut off, which makes JSON.parse throw.
  const [call, broken] = ['{"title":"隐号拨打"}', '{"title":'].map((content) => handleDynamicLog({ logType: '跟进-隐号拨打', content }));
  expect([call!.audio, call!.tempLogType]).toEqual([{ title: '隐号拨打' }, undefined]);
  expect([broken!.audio, broken!.content]).toEqual([undefined, '该动态内容无法读取']);
});

test('a page of entries is read in each of its forms', () => {
  // toBe compares identity, so logRecordsOf has to return this very array, not a copy.
  const records = [{ id: 1 }];
  for (const reply of [{ data: { records } }, { page: { records } }, { data: records }])
    expect(logRecordsOf(reply as LogReply)).toBe(records);
});
