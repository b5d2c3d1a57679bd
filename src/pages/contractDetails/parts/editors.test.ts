/*
 * Checks the rules behind the contract editors: row errors, commission splits, receipt limits and
 * times, files, log contents, and what finishing a contract offers and reports. The tests call the
 * helpers directly with plain objects, without a page or a service. Most are tables whose rows sit
 * on either side of a limit, so a changed rule shows up as a single failing row.
 */
import { expect, it } from 'vitest';
import { filesToSend } from '@/services/contract/files';
import type { Assign, IncomeInfo } from '@/services/contract/money';
import type { Contract } from '@/services/contract/record';
import { quickFlags } from '@/services/contract/texts';
import { overLimit, timeOf } from '../receiptsManage/receipt';
import { finishedText, finishOptions } from './finish';
import { readLog } from './logs';
import { receivablesError, repeated } from './rowErrors';
import { rolesOf, splitError, startingRows } from './split';

const buyers = { incomeType: 1, incomeSrc: '买方' };
const sellers = { incomeType: 1, incomeSrc: '卖方' };

// The seller's row passes because its source differs from the first row's, although the subject is
// the same. The four odd amounts are texts that `Number` would accept or nearly accept, yet a
// plain decimal is required.
it.each([
  [{ ...sellers, amount: '0.25' }, undefined],
  [{ ...buyers, amount: 1 }, repeated],
  [{ incomeType: 15 }, '请选择应收款项2科目'],
  ...['100.', '.5', '-3', '1e3'].map((amount) => [{ ...sellers, amount }, '支付金额2必须是数字'] as [object, string]),
  [{ ...sellers, amount: 1, remark: '长'.repeat(21) }, '备注2须在20字以内'],
])('checks the second receivable %j', (row, error) => {
  // The row under test stands second, behind a valid buyer's row, which is why the messages carry
  // the number 2 and a repeat can be found.
  expect(receivablesError([{ ...buyers, amount: 100 }, row])).toBe(error);
});

/**
 * Person and role are always filled in, so only the size can cause an error.
 */
const people = (field: keyof Assign, sizes: unknown[]) => sizes.map((size) => ({ userId: 3, assignType: '签约人', [field]: size }));

// A sum of exactly 100 passes and 100.01 fails. For amounts, 98765.43 passes with five digits
// before the point, but 987654.3 has six and fails; a whole number may have eight. Zero is a valid
// size, an empty one is not.
it.each([
  ['assignRate', [0.2, 83.9, 15.9], undefined],
  ['assignRate', ['12.30', 0], undefined],
  ['assignRate', [60, 40.01], '比例总和不能超过100, 目前比例100.01%'],
  ['assignRate', ['12.345'], '分配人员1比例请输入数字(保留小数点后两位)'],
  ['assignRate', [50, ''], '分配人员2比例不能为空'],
  ['assignAmount', [99999999, 98765.43], undefined],
  ['assignAmount', [987654.3], '分配人员1金额请输入最多8位有效数字'],
  ['assignAmount', [987654321], '分配人员1金额请输入最多8位有效数字'],
] as const)('checks a split by %s of %j', (field, sizes, error) => {
  expect(splitError(people(field, [...sizes]), field === 'assignRate')).toBe(error);
});

it('proposes people for a commission only, by percentage without those who get nothing', () => {
  const defaultAssignList = [
    { assignType: '主播', assignRate: '0' },
    { assignType: '其他', assignRate: 0 },
    { assignType: '签约人', assignRate: 30 },
  ];
  const byRate = { config: { contractAssignType: '比例' }, defaultAssignList };
  // 主播 drops out with its share of '0', while 其他 stays in spite of its 0.
  expect(startingRows(byRate, 1)).toEqual(defaultAssignList.slice(1));
  // Without the percentage setting, zero shares are no reason to leave anyone out.
  expect(startingRows({ defaultAssignList }, 1)).toEqual(defaultAssignList);
  expect(startingRows(byRate, 2)).toEqual([{}]);
  // 店东 isn't a standard role, so it follows the standard ones although it comes first in the map.
  expect(rolesOf({ assignTypeRateMap: { 店东: 0, 其他: 0, 主播: 5 } })).toEqual(['主播', '其他', '店东']);
});

it('limits a receipt to what is open, to the fen, and lets it keep its own amount', () => {
  const incomeSrcs = [
    { incomeSrc: '买方', incomeReceivableAmountUnpaid: 0.57 },
    { incomeSrc: '卖方', incomeReceivableAmountUnpaid: 500 },
  ];
  const info: IncomeInfo = { incomeTypes: [{ incomeType: 1, incomeSrcs }] };
  const opened = { ...buyers, amount: 0.1 };
  // The receipt's own 10 fen count as open again: 57 + 10 allows 67 and refuses 68.
  expect(overLimit({ ...buyers, amount: '0.67' }, opened, info)).toBeUndefined();
  expect(overLimit({ ...buyers, amount: '0.68' }, opened, info)).toContain('目前未收买方佣金 0.57元');
  // The opened receipt was the buyer's, so its amount adds nothing to the seller's 500.
  expect(overLimit({ ...sellers, amount: '500.1' }, opened, info)).toContain('卖方佣金 500元');
});

it('keeps what the service knows of files, also of one that has lost its address', () => {
  const lost = { id: 1, url: undefined };
  const deed = { id: 2, url: 'deed.pdf' };
  // The new file goes without an id and the known deed regains its own. A stored file with an
  // address that the form no longer lists is dropped, but the one without an address is kept, at
  // the end.
  expect(filesToSend([{ url: 'new.pdf' }, { url: 'deed.pdf' }], [lost, deed, { url: 'removed.pdf' }])).toEqual([
    { url: 'new.pdf' },
    deed,
    lost,
  ]);
});

// In order: a day alone gets midnight, a full time is kept, a stored receipt without a date stays
// without one, and a new one gets the current time, so only its day can be checked.
it.each([
  [{ id: 1, incomeDate: '2024年03月05日' }, '2024-03-05 00:00:00'],
  [{ id: 1, incomeDate: '2024-03-05 16:20:00' }, '2024-03-05 16:20:00'],
  [{ id: 1 }, undefined],
  [{}, expect.stringMatching(/^2023-12-31 /)],
])('a receipt %j on a form that shows 2023-12-31 is sent as %s', (receipt, sent) => expect(timeOf(receipt, '2023-12-31')).toEqual(sent));

// A buyer without an id counts on a sale only with a house, a name and a phone number. A new-build
// contract offers to invalidate the customer only if it has both a house and a customer.
it.each<[Contract, string[]]>([
  [{ type: 'sell', houseId: 1, cust: { name: '林女士', tel: '1' } }, ['turnHouse', 'turnCust']],
  [{ type: 'sell', cust: { name: '林女士', tel: '1' } }, []],
  [{ type: 'rent', houseId: 1, custId: 1 }, ['turnHouse', 'custInvalid']],
  [{ type: 'new', custId: 1 }, []],
  [{ type: 'new', houseId: 1, custId: 1 }, ['custInvalid']],
])('offers on finishing %j: %j', (contract, values) => {
  expect(finishOptions(contract).map(({ value }) => value)).toEqual(values);
});

it('tells what finishing did', () => {
  // "并且" moves to the buyer's part when there is one; otherwise it stands before the listing's
  // part.
  expect(finishedText({ type: 'sell' }, quickFlags(['turnHouse', 'turnCust']))).toBe(
    '结单成功，成功将房源转为无效，并且成功将买方转为房源的业主',
  );
  expect(finishedText({ type: 'rent' }, quickFlags(['turnHouse']))).toBe('结单成功，并且成功将房源转为无效');
});

// Covers broken JSON, JSON that isn't an object, and fields of the wrong type: a null `content`
// must not appear as the word "null", and a text in `img` gives no files.
it.each(['{oops', 'null', '{"content":null,"img":"x"}', undefined])('reads the log content %s as empty', (content) => {
  expect(readLog({ logId: 1, content })).toMatchObject({ text: '', files: [] });
});
