/*
 * Checks the functions behind the signing pages with plain data: reading a template, splitting a
 * title, judging a card number, telling fees and furniture, choosing a seal and listing the
 * signers to send. Template reading relies on `DOMParser`, so these tests need an environment with
 * a DOM. `sketch` shrinks the resulting blocks to short strings, which lets a row state a whole
 * template and its outcome. The tests share no state and can run in any order.
 */
import { expect, it } from 'vitest';
import type { Content } from '@/services/sign/content';
import { sealToBeginWith } from './filling/seals';
import { isAcceptable, mainlandCard } from './inputs/idCard';
import { allFees, allFurniture, feesText, furnitureText } from './inputs/lists';
import { initTitle, itemsOf } from './paper/template';
import { shownSigners, signersToSend } from './sending/signers';

/** A line for each block; bold text is between stars, a style in brackets. */
const sketch = (html: string) =>
  itemsOf(html).map((block) =>
    (block.children ?? [block])
      .map(({ type, text, className, style }) =>
        type === 'text' ? (className ? `*${text}*` : text) + (style ? `[${style}]` : '') : `<${type}>`,
      )
      .join(''),
  );

// In the first row the empty paragraph yields no block, as it has neither attributes nor children.
// The content control in the second becomes a `div`, so it does not end the paragraph around it,
// and its prompt gives way to the field key. In the fourth, 外 has no style because a block's own
// style is not passed to its texts; 内 takes bold and blue from the elements between.
it.each([
  ['<p>甲<o:p></o:p><o:p>乙&nbsp;</o:p></p>\n<p></p>', ['甲<br>乙']],
  ['<p>坐落于<w:sdt id="inputText1">点击输入</w:sdt>的房屋</p>', ['坐落于<inputText1>的房屋']],
  ['<p><!--[IF gte  mso 9]><xml>设置</xml><![endif]-->正文<span>[if !supportLists]</span></p>', ['正文']],
  ['<span style="color:red">外<b><span style="color:blue"><i>内</i></span></b></span>', ['外*内*[color:blue]']],
  ['<div id="title1"><p>不画</p></div><p>文<script>window.run = 1</script><style>p{}</style></p>', ['<title1>', '文']],
])('reads the template %s', (html, blocks) => expect(sketch(html)).toEqual(blocks));

// Ten letters stay on one line. For eleven, 5.5 is rounded to 6, so the first line gets the extra
// letter.
it('breaks a title of more than ten letters', () =>
  expect(['一二三四五六七八九十', '一二三四五六七八九十百'].map(initTitle)).toEqual(['一二三四五六七八九十', '一二三四五六\n七八九十百']));

// An empty number passes, as do the long form ending in a capital X and the form of 15 digits. A
// small x, month 13 and a number of 17 characters are refused.
it.each([
  ['33010019880612001X', true],
  ['330100880612001', true],
  ['', true],
  ['33010019880612001x', false],
  ['33010019881312001X', false],
  ['33010019880612001', false],
])('takes the card number "%s": %s', (IDcard, taken) => {
  expect(isAcceptable({ IDcard, IDtype: mainlandCard })).toBe(taken);
  // The same numbers, even the malformed ones, pass for a passport: the format counts for the
  // mainland card.
  expect(isAcceptable({ IDcard, IDtype: 'CRED_PSN_PASSPORT' })).toBe(true);
});

it('tells fees and furniture in the order of their lists, and drops what the lists lack', () => {
  // 停车费 is not among the known fees and disappears; the typed 车位费 comes last.
  const options = ['契税', '停车费', '水电费'].map((value) => ({ value, check: 1 }));
  expect(feesText(allFees({ options, value: '车位费' }))).toBe('水电费、契税、车位费');
  // The index gives 空调 one piece and 电视 two. The unit 台 appears although the input leaves it
  // empty, and the separator after 拖把 is cut off.
  const counted = ['空调', '电视'].map((name, count) => ({ name, num: count + 1, unit: '', icon: '' }));
  expect(furnitureText(allFurniture({ options: counted, value: '拖把、' }))).toBe('电视2台、空调1台、拖把');
});

/**
 * Every seal has the same alias, so the alias alone cannot decide between two companies.
 */
const org = (id: number, authStatus: number) => ({ id, signOrgSeals: [{ id, alias: '合同章', authStatus, ossUrl: `${id}.png` }] });

// In the third row the text '2' matches the numeric id 2 and is returned as the text it was.
it.each([
  ['takes the seal of the only company', '', [org(1, 1)], 1],
  ['leaves the choice between two', '', [org(1, 1), org(2, 1)], ''],
  ['keeps a seal that is still authorised', '2', [org(1, 1), org(2, 1)], '2'],
  ['drops a seal that has lapsed', 1, [org(1, 0)], ''],
])('%s', (_, id, orgs, chosen) => expect(sealToBeginWith({ alias: '合同章', id }, orgs).id).toBe(chosen));

it('sends the seal, then those who sign somewhere; persons of one number take a line each', () => {
  const content: Content = {
    IDcardArr: ['A', 'A', 'A', 'B', 'C'].map((IDcard, id) => ({ id: `${id}`, value: { name: `人${id}`, IDcard } })),
    autographArr: [{ id: 'area', key: '签字', value: ['0', '1', '2', '3'].map((id) => ({ id })) }],
    orgSeal: { id: 1, key: '盖章' },
  };
  // Signer 0 is a company and C signs nowhere, so `shownSigners` leaves B with id 2 and A with ids
  // 3 and 4.
  const flow = ['A', 'C', 'B', 'A', 'A'].map((idNumber, id) => ({ id, name: '人', idNumber, tel: `13${id}`, type: id ? 1 : 2 }));
  // Each match uses up a line: the first two persons with A get 3 and 4, the third finds none left
  // and has no id and an empty number. `toMatchObject` ignores further properties but compares the
  // length of arrays, so an entry for 人4 would fail the test.
  expect(signersToSend(content, shownSigners(content, flow))).toMatchObject([
    { signerType: 2, signFields: [{ keyword: '盖章', keywordSource: 1, offsetType: 1 }] },
    { name: '人0', signFlowSignerId: 3, tel: '133', signFields: [{ keyword: '签字' }] },
    { name: '人1', signFlowSignerId: 4, tel: '134' },
    { name: '人2', signFlowSignerId: undefined, tel: '' },
    { name: '人3', signFlowSignerId: 2, tel: '132' },
  ]);
});
