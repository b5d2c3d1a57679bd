/*
 * Tests the approval items by the words they show. `shown` runs a code and a record through
 * `businessOf` and `partsOf`, and `textOf` and `wordsOf` flatten the parts into one string joined
 * by `|`. The rows can thus check wording, order and neighbours at once without drawing a page.
 * The sub-titles and the readable log entries are tested here too.
 */
import { expect, test } from 'vitest';
import { businessOf } from '@/services/audit/businesses';
import type { ApprovalRecord } from '@/services/audit/record';
import { partsOf } from '.';
import { readable } from '../parts/activity';
import { subTitleOf } from '../parts/subTitle';
import type { Block, Part } from './blocks';

/**
 * A block without words of its own becomes its kind in angle brackets, such as `<files>`. In
 * lines, a piece without a text joins as nothing, but a fact without a value prints `undefined`,
 * which the test of empty records would notice.
 */
function wordsOf(block: Block): string[] {
  if (block.kind === 'lines')
    return block.lines.map((line) =>
      [line]
        .flat()
        .map((piece) => (typeof piece === 'string' ? piece : piece.text))
        .join(''),
    );
  if (block.kind === 'facts') return block.facts.map(([label, value]) => `${label} ${value}`);
  if (block.kind === 'people') return block.people.map(({ name, right = '' }) => `${name} ${right}`);
  // The sides of `beside` are parts themselves, so this goes back through `textOf`.
  return block.kind === 'beside' ? textOf(block.sides) : [`<${block.kind}>`];
}

const textOf = (parts: Part[]) => parts.flatMap(({ title, blocks }) => [...(title ? [title] : []), ...blocks.flatMap(wordsOf)]);
const shown = (code: string, record: ApprovalRecord) => textOf(partsOf(record, businessOf(code, 'audit'), code)).join('|');

/**
 * The amount is given and the rate is not, so one record shows which of the two each way of
 * splitting reads.
 */
const split = (contractAssignType: string) => ({
  assign: {
    contractAssignType,
    assignsByIncomeTypes: [{ incomeType: 1, assigns: [{ userName: '陆', assignType: '签约人', assignAmount: 90 }] }],
  },
});

// `has` must appear as one unbroken run, so it also proves that nothing stands between its pieces;
// `lacks` must not appear at all. Several records carry a value just to see it left out: the
// second date of code 57, the unit price of a rented house in 70 and the password in 64.
test.each<[code: string, record: ApprovalRecord, has: string, lacks?: string]>([
  [
    '54',
    { contract: { type: 'rent', ownerList: [{ name: '周' }] } },
    '房东|产权人 周|身份证 -|电话 -|租客|暂无相关内容|备注|暂无备注|合同附件|无附件',
  ],
  ['57', { contract: { type: 'new', createTimeString: '3月1日', contractDateString: '3月2日' } }, '于3月1日签约', '3月2日'],
  [
    '58',
    {
      contract: { type: 'new', contractDateString: '3月2日' },
      income: { incomeType: 1, amount: 5000, incomeDateString: '3月3日', incomeFileList: [{ url: 'bill.jpg' }] },
    },
    '佣金+5000元 3月3日|附件|<files>|合同信息',
  ],
  ['53', split('比例'), '陆 · 签约人 0%'],
  ['53', split('金额'), '陆 · 签约人 90元'],
  ['70', { house: { bizType: 'rent', room: 2, hall: 0, totalFloor: 18, price: 3000, unitPrice: 50 } }, '2室 · - · 共18层', '元/㎡'],
  ['64', { uploadKey: { lookType: '有门锁密码', keyPassword: '8842', keyNo: 'K1' } }, '门锁密码：******|收钥日期', '8842'],
  ['75', {}, '委托期限： - |委托人：-'],
  ['69', { turnSeal: { reason: '定金' } }, '封盘原因：定金|解封时间', '附加图片'],
  ['103', { changePrice: { content: '降价' } }, '调价理由|降价', '录音'],
  ['109', { correctType: 2, videoUrl: 'new.mp4' }, '原视频|暂无|新视频|<video>'],
  [
    '86',
    {
      lookFiles: [
        { type: 1, url: 'a.jpg' },
        { type: 2, url: 'b.mp4' },
      ],
    },
    '附件|<video>|<pictures>',
    '带看确认',
  ],
  ['04', { house: { houseId: 7 } }, '<card>|<log>'],
])('the item of code %s', (code, record, has, lacks) => {
  expect(shown(code, record)).toContain(has);
  if (lacks) expect(shown(code, record)).not.toContain(lacks);
});

test('no item breaks or says "undefined" when its record is empty', () => {
  // The loop also passes codes that may have no item, for which an empty text is fine. The second
  // argument of `expect` names the failing code. 04 lies outside the range and has its own row
  // above.
  for (let code = 41; code <= 109; code++) expect(shown(String(code), {}), String(code)).not.toContain('undefined');
});

// `toEqual` ignores members that are undefined, so the third row would also accept a `remark`
// without a value. The last row expects no sub-title at all.
test.each<[ApprovalRecord, string, object | undefined]>([
  [{ type: '88', auditCustTurnInvalid: { subStatus: '暂缓' } }, '转为无效', { text: '转为无效-暂缓', remark: '-' }],
  [{ type: '04', turnInvalid: { subStatus: '其他', reason: '自住' } }, '转为无效', { text: '转为无效-其他', remark: '自住' }],
  [{ type: '81', openType: { newOpenType: '私客' } }, '转换客别', { text: '-转为私客' }],
  [{ type: '87' }, '转为有效', undefined],
])('the sub-title of %j', (record, title, expected) => expect(subTitleOf(record, title)).toEqual(expected));

test('an unreadable call costs the log that entry only', () => {
  // Four entries go in and three come out: `{broken` is not valid JSON and is skipped. In the
  // third, `<br/>` turns into a line break and the addresses behind `|` are not part of the text.
  const entries = [
    { logType: '跟进-隐号拨打', content: '{broken' },
    { logType: '跟进-隐号拨打', content: '{"title":"拨打业主","result":"已接通","duration":"9秒"}' },
    { logType: '上传图片', content: '上传了<br/>2张|a.jpg,b.jpg' },
    { logType: '房源降价', content: '{"content":"降价5万","images":[]}' },
  ];
  expect(readable(entries).map(({ content }) => content)).toEqual(['拨打业主 - 已接通 - 9秒', '上传了\n2张', '降价5万']);
});
