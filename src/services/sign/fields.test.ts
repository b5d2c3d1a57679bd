/*
 * Checks the contract content from typed values to stored form: amounts in capitals, the
 * overpayment rule, placeholder texts and the saving of fields. `written` runs `readContent`,
 * `setValue` and `writeContent` in turn, so its cases cover all three together.
 */
import { expect, it } from 'vitest';
import { amountOf, toChinese } from './amount';
import { isOverpaid, type Content } from './content';
import { kindsOf, placeholdersOf, readContent, setValue, writeContent } from './fields';

// The zero that ends the 万 group of 101000 is silent, while the gap in 10001 gives a single 零.
// Blank and zero yield an empty text, so `capitals &&` drops the currency words.
it.each([
  ['', ''],
  ['0', ''],
  ['10', '壹拾'],
  ['1010', '壹仟零壹拾'],
  ['10001', '壹万零壹'],
  ['101000', '壹拾万壹仟'],
  ['1500000', '壹佰伍拾万'],
  ['100000001', '壹亿零壹'],
  ['1000010000', '壹拾亿零壹万'],
  ['1000000000000', '壹万亿'],
  ['10000100000010', '壹拾万零壹亿零壹拾'],
])('writes %s yuan in capitals', (digits, capitals) => expect(toChinese(digits)).toBe(capitals && `人民币 ${capitals}元整`));

// Equality passes: 60 + 40 is not above 100, 60 + 41 is. A zero counts as not filled in, so the
// last row is false although 141 exceeds 100.
it.each([
  ['100', '60', '40', false],
  ['100', '60', '41', true],
  ['', '60', '41', false],
  ['100', '0', '141', false],
])('price %s, down payment %s, loan %s: overpaid is %s', (dealAmount, downPayment, loanAmount, overpaid) => {
  const amountArr = Object.entries({ dealAmount, downPayment, loanAmount }).map(([sub, yuan]) => ({ id: sub, sub, value: amountOf(yuan) }));
  expect(isOverpaid({ amountArr })).toBe(overpaid);
});

function written(loaded: Content, values: Record<string, unknown>) {
  // `readContent` hands on objects such as `traderInfo` by reference and `setValue` writes into
  // them; the clone keeps `loaded` as it was for `writeContent`.
  const filled = readContent(structuredClone(loaded));
  for (const [key, value] of Object.entries(values)) setValue(filled, kindsOf(key)[0]!, key, value);
  return JSON.parse(JSON.stringify(writeContent(filled, loaded)));
}

it('writes back what was filled in, with the slots of the template and nothing unknown', () => {
  const loaded = { textArr: [{ id: 'inputText1', sub: 'propertyAddr', value: '' }], orgSeal: { alias: '合同章', key: '盖章' }, other: 1 };
  const fees = { optionsStr: '契税' };
  // `inputText2` is dropped because text fields are slotted and it was not loaded; `inputBill1` is
  // kept because fees are not.
  const content = written(loaded, { inputText1: '云栖街', inputText2: '新的', inputBill1: fees, orgSeal: { id: 3, url: 'seal.png' } });
  expect(content).not.toHaveProperty('other');
  expect(content).toMatchObject({
    textArr: [{ id: 'inputText1', sub: 'propertyAddr', value: '云栖街' }],
    dateArr: [],
    billArr: [{ id: 'inputBill1', billInfo: fees, previewBillInfo: fees }],
    orgSeal: { alias: '合同章', key: '盖章', id: 3, url: 'seal.png' },
  });
});

it("lets a field's key write into the traders, and nowhere else", () => {
  // The order matters: the first key makes `seller` an array, which is why "length" is then
  // refused as a position.
  const keys = ['seller-name-0', '__proto__-name-0', 'buyer-name-__proto__', 'constructor-IDcard-prototype', 'seller-name-length'];
  const { traderInfo } = written({}, Object.fromEntries(keys.map((key) => [`${key}-inputText`, '周'])));
  expect(traderInfo).toEqual({ seller: [{ name: '周' }] });
  // A write that reached `Object.prototype` would show up here as an inherited property.
  expect([0 in {}, 'name' in {}, 'IDcard' in {}]).toEqual([false, false, false]);
});

it('counts the persons of one slot', () => {
  const IDcardArr = ['buyProperty', 'sellProperty', 'buyProperty', 'odd'].map((sub, id) => ({ id: `${id}`, sub }));
  expect(Object.values(placeholdersOf({ IDcardArr }))).toEqual(['买方产权人', '卖方产权人', '买方产权人2', '']);
});
