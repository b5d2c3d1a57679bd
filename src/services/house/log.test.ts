/*
 * Checks how raw log entries become drawable items. `readHouseLog` picks a reader by `logType`,
 * drops empty items and then applies the viewer's rights; `parseMediaTextFromText`, which it uses
 * for some contents with web addresses, is also tested directly.
 */
import { describe, expect, it, vi } from 'vitest';
import { parseMediaTextFromText, readHouseLog, type HouseLogRecord } from './log';

/**
 * `fields` is spread last, so a case overrides the defaults.
 */
const record = (fields: Partial<HouseLogRecord>): HouseLogRecord => ({ id: 1, logType: '其他', createTimeString: '', ...fields });
const itemsOf = (logType: string, content: string, fields: Partial<HouseLogRecord> = {}, viewTrustFile = false) =>
  readHouseLog(record({ logType, content, ...fields }), viewTrustFile).items;

describe('an entry of the log', () => {
  // The kind is matched before the content is looked at: a follow-up keeps its "|" as text, while
  // 变更 matches no format and is split into text and pictures by turns. Items left empty are
  // dropped, so the record whose `url` is null adds no picture.
  it.each([
    ['plain text with line breaks', '修改底价', '第一行<br/>第二行', [{ text: '第一行\n第二行' }]],
    [
      'pictures as addresses',
      '封盘',
      '已交定金|http://h/1.jpg,http://h/2.jpg',
      [{ text: '已交定金' }, { imgs: ['http://h/1.jpg', 'http://h/2.jpg'] }],
    ],
    ['pictures as records', '上传图片', '上传了图片|[{"url":"https://h/1"}]', [{ text: '上传了图片' }, { imgs: ['https://h/1'] }]],
    [
      'text and pictures twice',
      '变更',
      '旧图|https://h/1.jpg,https://h/2.JPG|新图|https://h/3.png',
      [{ text: '旧图' }, { imgs: ['https://h/1.jpg', 'https://h/2.JPG'] }, { text: '新图' }, { imgs: ['https://h/3.png'] }],
    ],
    ['a price change of old', '房源降价', '降价10万', [{ text: '降价10万' }]],
    ['a price change with pictures', '房源涨价', '{"content":"涨价","images":["/1.jpg"]}', [{ text: '涨价' }, { imgs: ['/1.jpg'] }]],
    ['a returned key without receipt', '退还钥匙', '{"content":"退还钥匙","keyNo":"K7"}', [{ text: '退还钥匙' }, { text: '钥匙编号：K7' }]],
    ['a follow-up of any kind that holds a bar', '电话跟进', '客户|业主都在', [{ text: '客户|业主都在' }]],
    [
      'pictures without addresses',
      '上传图片',
      '上传了图片|[{"url":null},{"url":"https://h/1"}]',
      [{ text: '上传了图片' }, { imgs: ['https://h/1'] }],
    ],
  ])('reads %s', (_, logType, content, items) => expect(itemsOf(logType, content)).toEqual(items));

  it('that cannot be read says so and costs no other', () => {
    vi.spyOn(console, 'warn').mockImplementation(() => {});
    // "{broken" makes `JSON.parse` throw, which is caught within that one entry. The second record
    // has no `logType` and is read as plain text.
    const logs = [record({ logType: '纠错图片', content: '{broken' }), { id: 2, content: '业主在家' }].map((log) => readHouseLog(log));
    expect(logs.map(({ items }) => items)).toEqual([[{ text: '该动态内容无法读取' }], [{ text: '业主在家' }]]);
  });

  it('keeps the papers of an entrustment from those who may not see them', () => {
    // Without the right, only text items of a 委托 entry are kept.
    expect(itemsOf('上传委托', '独家|https://h/1.jpg')).toEqual([{ text: '独家' }]);
    expect(itemsOf('上传委托', '独家|https://h/1.jpg', {}, true)).toHaveLength(2);
  });

  it('tells a viewing with a customer in full to some only', () => {
    const content = '客户嫌贵|https://h/1.jpg';
    // `custId` puts the entry in the 带看 group; without `viewCustLookLog` a fixed sentence then
    // replaces the content, which is not even parsed.
    expect(itemsOf('带看', content, { custId: 3 })).toEqual([{ text: '带客户看了房' }]);
    expect(itemsOf('带看', content, { custId: 3, viewCustLookLog: true })).toHaveLength(2);
  });
});

it('tells a video by its ending or by the word before it', () => {
  // The first address has no video ending and counts only because the part before it contains 视频.
  // The blank line yields nothing, and .MP4 matches in either case.
  expect(parseMediaTextFromText('看房视频|http://h/play?id=1\n\n https://h/a.MP4|说明')).toEqual([
    { text: '看房视频' },
    { video: 'http://h/play?id=1' },
    { video: 'https://h/a.MP4' },
    { text: '说明' },
  ]);
});
