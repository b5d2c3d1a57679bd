/*
 * Checks how the people of listings, customers and signed records are merged into the rows of a
 * contract, and which errors a rental gives. Most cases call takeHouse or takeCust several times
 * on one form, so each expectation depends on the rows that the earlier calls left. The former
 * listing or customer is passed along by hand, as the page does.
 */
import { expect, it } from 'vitest';
import { failureOf } from '@/composables/form';
import rulesOf from '../rules';
import { archivedFields } from './archive';
import { blankFields, ownersOf, takeContract, takeCust, takeHouse } from './fields';

it('keeps everybody whom the broker has entered, and gives nobody the document number of another', () => {
  const form = blankFields('sell');
  const lin = { custId: 1, custName: '林女士', tel: '13700000001' };
  takeCust(form, lin);
  form.custList[0]!.certNo = '330100';
  takeCust(form, lin, lin);
  // This copy of the record shows no phone number. The equal name in the same record identifies
  // the row, so its number and document number survive.
  takeCust(form, { custId: 1, custName: '林女士' }, lin);
  expect(form.custList).toMatchObject([{ tel: '13700000001', certNo: '330100' }]);
  // The broker has replaced the customer by another person.
  Object.assign(form.custList[0]!, { name: '何先生', tel: '13700000009', certNo: '330200' });
  // The row now differs in surname and number, so it belongs to somebody else. No row is free, and
  // 林女士 gets a new one with an empty document number.
  takeCust(form, lin, lin);
  expect(form.custList).toMatchObject([
    { name: '何先生', certNo: '330200' },
    { name: '林女士', tel: '13700000001', certNo: '' },
  ]);
  form.custList[1]!.certNo = '330100';
  const otherLin = { ...lin, custId: 2, tel: '13700000002' };
  // The name is the same, but the record and the number are not. The row is recognised as the
  // former customer's and reused, without its document number.
  takeCust(form, otherLin, lin);
  expect(form.custList[1]).toMatchObject({ tel: '13700000002', certNo: '' });

  // Two customers with the same name, whose phone numbers are hidden from the broker.
  const wang = { custId: 3, custName: '王先生' };
  takeCust(form, wang, otherLin);
  form.custList[1]!.certNo = '330100';
  // Between two different records an equal name proves nothing without a shared number. The row
  // counts as that of the former 王先生, and 330100 must go.
  takeCust(form, { ...wang, custId: 4 }, wang);
  // Name and document number are joined, so a bare "王先生" shows that the number was cleared.
  expect(form.custList.map(({ name, certNo }) => name! + certNo)).toEqual(['何先生330200', '王先生']);
});

it('finds the people of a signed record in the listing and the customer that are linked to it', () => {
  const form = blankFields('sell');
  const owner = { name: '吕丽华', certNo: '330300', tel: '13900000001' };
  const agent = { name: '何先生', certNo: '330200', tel: '13700000009' };
  const buyer = { name: '毕丽华', certNo: '330400', tel: '13700000001' };
  // The signed record names no listing or customer, so the first takeHouse and takeCust below
  // count as first links.
  takeContract(form, { ownerList: [owner], custList: [agent, buyer] });
  const wrongHome = { houseId: 1, ownerList: [{ ownerName: '钱先生', tel: '13900000005' }] };
  const home = { houseId: 2, ownerList: [{ ownerName: '吕女士', tel: owner.tel }] };
  const cust = { custId: 1, custName: '毕女士', tel: buyer.tel };
  // 钱先生 matches nobody and no row is empty, so he is appended behind the real owner.
  takeHouse(form, wrongHome);
  // With the wrong owner in front, the next call must remove the first row, not merely blank it,
  // as the new owner already has a row of their own.
  form.ownerList.reverse();
  takeHouse(form, home, ownersOf(wrongHome));
  // The same listing again, and another one of the same owner.
  takeHouse(form, home, ownersOf(home));
  // The shared number finds the row although the listing is another one, and the full name 吕丽华 is
  // not replaced by 吕女士.
  takeHouse(form, { ...home, houseId: 3 }, ownersOf(home));
  takeCust(form, cust);
  takeCust(form, cust, cust);
  // The agent stays among the buyers, since no customer ever matched that row.
  expect([form.ownerList, form.custList]).toMatchObject([[owner], [agent, buyer]]);
});

it('never keeps the owners of a listing that is no longer linked', () => {
  const form = blankFields('sell');
  const home = { houseId: 1, ownerList: [{ ownerName: '周先生', tel: '138****0001' }, { ownerName: '吴女士' }, { ownerName: '孙先生' }] };
  takeHouse(form, home);
  form.propertyNo = '7';
  form.ownerList.push({ type: '代理人', name: '何先生' });
  form.ownerList.forEach((row, position) => (row.certNo = String(position)));
  // The broker enters a whole name and number, and puts somebody else in the place of an owner.
  Object.assign(form.ownerList[0]!, { name: '周志强', tel: '13800000001' });
  // Neither surname nor number fits 孙先生 any more, so this row counts as the user's own and keeps
  // its document number "2".
  Object.assign(form.ownerList[2]!, { name: '郑女士', tel: '13800000003' });
  // 周志强 is still recognised as 周先生, because his whole number fits the masked 138****0001. His row
  // and that of 吴女士 are blanked rather than removed, as the new listing brings no owners.
  takeHouse(form, { houseId: 2 }, ownersOf(home));
  expect(form.propertyNo).toBe('');
  expect(form.ownerList).toMatchObject([
    { type: '产权人', name: '', tel: '', certNo: '' },
    { name: '', certNo: '' },
    { name: '郑女士', tel: '13800000003', certNo: '2' },
    { name: '何先生', certNo: '3' },
  ]);

  // The number of an owner who is hidden from the user.
  form.ownerList[0]!.certNo = '8';
  const next = { houseId: 3, ownerList: [{ ownerName: '冯先生', tel: '13800000004' }] };
  // No former owners are passed, as the listing showed none. The first row is free because it has
  // neither name nor number, and its "8" is dropped since another listing was linked before.
  takeHouse(form, next);
  expect(form.ownerList[0]).toMatchObject({ name: '冯先生', certNo: '' });

  // There are more owners than rows that are free.
  takeHouse(form, { houseId: 4, ownerList: ['蒋先生', '沈女士', '韩先生'].map((ownerName) => ({ ownerName })) }, ownersOf(next));
  const left = form.ownerList.map(({ name = '', certNo = '' }) => name + certNo);
  expect(left).toEqual(['蒋先生', '沈女士', '郑女士2', '何先生3', '韩先生']);
});

const peng = { name: '彭国栋', certNo: '330500', tel: '13700000005' };
const wang = { name: '王伟', certNo: '330600', tel: '' };
/**
 * He shares the surname with 彭国栋 but has no phone number, so a surname alone cannot tell the two
 * apart.
 */
const brother = { ...wang, name: '彭国梁' };

// Each case gives the stored buyers, the customer who is chosen next, and the buyers expected
// afterwards. The linked customer is 1, so `custId` 1 means the same record and 2 another one.
it.each([
  ['the same customer', [peng], { custId: 1, custName: '彭先生' }, [peng]],
  ['the same customer by another name', [peng], { custId: 1, custName: '阿栋', tel: peng.tel }, [peng]],
  ['the same customer with a new number', [peng], { custId: 1, custName: '彭国栋', tel: '13700000006' }, [{ ...peng, tel: '13700000006' }]],
  ['another customer', [peng], { custId: 2, custName: '赵女士' }, [{ name: '赵女士', certNo: '', tel: '' }]],
  ['another customer beside a buyer whom the user has added', [peng, wang], { custId: 2, custName: '赵女士' }, [{ name: '赵女士' }, wang]],
  ['another record of the same person', [peng, brother], { custId: 2, custName: '彭总', tel: peng.tel }, [peng, brother]],
])('knows who is "彭先生" without his number: %s', (_, custList, chosen, buyers) => {
  const form = blankFields('sell', 9);
  takeContract(form, { contractId: 9, custId: 1, custList });
  // The former customer has no number here, so the surname 彭 has to find the row. In the last case
  // the phone number settles that 彭总 is 彭国栋, and the brother is left alone.
  takeCust(form, chosen, { custId: 1, custName: '彭先生' });
  expect(form.custList).toMatchObject(buyers);
});

it('replaces a stored seller whom the listing does not show, unless the next one is also theirs, and keeps one who was typed', () => {
  const stored = blankFields('sell', 9);
  takeContract(stored, { contractId: 9, houseId: 1, ownerList: [{ name: '谢国栋', certNo: '330700' }] });
  // A stored contract has an owner, yet no former owners are known. The first row is then taken
  // for the former owner's and blanked.
  takeHouse(stored, { houseId: 2 });
  expect(stored.ownerList).toMatchObject([{ name: '', certNo: '', tel: '' }]);

  const couple = [peng, { ...wang, tel: '13700000006' }];
  takeContract(stored, { houseId: 1, ownerList: couple });
  // 王伟 is found by his number, so the fallback to the first row does not apply and 彭国栋 stays as
  // well.
  takeHouse(stored, { houseId: 2, ownerList: [{ ownerName: '王先生', tel: '13700000006' }] });
  expect(stored.ownerList).toMatchObject(couple);

  const added = blankFields('sell');
  Object.assign(added.ownerList[0]!, { name: '张三', certNo: '330800' });
  // Nothing was linked before, so the surname 张 and the missing number suffice. The typed name and
  // document number stay, and the phone number is filled in.
  takeHouse(added, { houseId: 1, ownerList: [{ ownerName: '张先生', tel: '13900001111' }] });
  expect(added.ownerList).toMatchObject([{ name: '张三', certNo: '330800', tel: '13900001111' }]);
});

// The defaults of a new contract, such as today's date and a first row on each side, would
// otherwise be saved as if they had been stored.
it('fills nothing into a stored contract', () => {
  const form = blankFields('rent', 9);
  takeContract(form, { contractId: 9, contractDate: '2026年3月5日', ownerList: [], custList: [{ name: '陶女士' }] });
  const untouched = { rentBegin: '', rentEnd: '', ownerList: [], custList: [{ name: '陶女士', certNo: '', tel: '' }] };
  expect(form).toMatchObject({ ...untouched, contractDate: '2026-03-05' });
  expect(form.custList[0]!.type).toBeUndefined();
});

// The amount 2345678 becomes 234.5678 in a sale, whose unit is 万. The empty second address must
// not erase the first, and the proxy without data must not add a row.
it('fills a contract from a signed record', () => {
  const content = JSON.stringify({
    IDcardArr: [
      { sub: 'sellCommon', value: { name: '周先生', IDcard: 'A1', IDtype: 'CRED_PSN_CH_IDCARD' } },
      { sub: 'buyProxy', value: { name: '林女士', IDcard: 'B2', IDtype: 'CRED_PSN_CH_MACAO' } },
      { sub: 'sellProxy', value: {} },
      { sub: 'signatory', value: { name: '陆一鸣' } },
    ],
    textArr: [
      { sub: 'propertyAddr', value: '云栖街8号' },
      { sub: 'propertyAddr', value: '' },
    ],
    amountArr: [{ sub: 'dealAmount', value: { number: '2345678' } }],
  });
  const archive = {
    signId: 7,
    area: 90,
    content,
    signFileUrl: 'signed.pdf',
    contractDate: '2026年3月5日',
    signFlowSigners: [{ idNumber: 'B2', tel: '137' }],
  };
  const form = blankFields('sell');
  takeContract(form, archivedFields({ ...archive, bizType: 'sell' }));
  expect(form).toMatchObject({
    signId: 7,
    address: '云栖街8号',
    area: '',
    contractPrice: 234.5678,
    contractDate: '2026-03-05',
    ownerList: [{ type: '共有人', name: '周先生', certType: '身份证', certNo: 'A1', tel: '' }],
    custList: [{ type: '代理人', certType: '其他', tel: '137' }],
    contractFileList: [{ url: 'signed.pdf' }],
  });
  // A rent is not converted, as its unit is 元/月.
  expect(archivedFields({ ...archive, bizType: 'rent' }).contractPrice).toBe('2345678');
  // Content that is not valid JSON costs the people in it, but the rest of the record is still
  // used.
  expect(archivedFields({ ...archive, content: '{' })).toMatchObject({ signId: 7, ownerList: [] });
});

// A price may have four decimals and a deposit two, hence 1.2345 passes and 1.234 fails. Eight
// digits before the point are too many for either.
it.each([
  ['contractPrice', '0', '成交租金必须为大于0!'],
  ['contractPrice', '12345678', '成交租金必须为有效数字!'],
  ['contractPrice', '1.2345', undefined],
  ['deposit', '1.234', '押金金额必须为有效数字!'],
  ['custList', [{ type: '承租人', name: 'A' }], '请输入正确租客承租人姓名！'],
  ['custList', [{ type: '承租人', certType: '护照' }], '请输入租客承租人护照'],
  ['ownerList', [{}, { type: '二房东', tel: '1转2' }], '请输入房东二房东正确的电话号码'],
] as const)('checks %s %j of a rental', async (name, value, error) => {
  // Only the customer's document number is required, so the empty owner row passes and the error
  // comes from the second row.
  const rules = rulesOf({ fieldMap: { custCertNo: { required: true } } }, 'rent');
  expect(await failureOf(rules[name]!, value, {})).toBe(error);
});
