// @vitest-environment node
import { beforeEach, expect, it } from 'vitest';
import { hundredths } from '../../../src/services/contract/amounts';
import contractPlays from '../../desk/contract';
import { play } from '../../frame/plays';
import { resetWorld } from '../../frame/table';
import { signedIn } from '../../testing';
import { pass, reject } from '../../world/audit/filing';
import { pendingOf } from '../../world/contract/changes';
import { contracts } from '../../world/contract/contracts';
import { maySee } from '../../world/contract/access';
import { incomeRanking } from '../../world/contract/incomes';
import { payOrders } from '../../world/contract/receipts';
import { contractRow } from '../../world/contract/rows';
import { setConfig } from '../../world/corp/configs';
import { custs } from '../../world/cust/custs';
import { houses } from '../../world/house/houses';
import { staff } from '../../world/staff/staff';

// Tests write straight into the shared tables, setting receivables or an approval's status by
// hand, so each one has to start from a fresh world.
beforeEach(resetWorld);

const admin = () => signedIn('13800000001');
/**
 * A contract with no receivables and no filed change of them lets a test set its own amounts. The
 * `!` relies on the seeded world having one for the type asked.
 */
const bare = (type: string) =>
  contracts.first((contract) => contract.type === type && !contract.receivables.length && !pendingOf('IncomeReceivable', contract))!;
const tenants = { incomeType: 1, incomeSrc: '租客' };
const incomeDate = '2026-01-05 00:00:00';

// One rental goes through the whole chain: amount due, receipts, shares, finishing, log. The
// amounts are chosen so that plain floating-point arithmetic or careless rounding would show.
it('follows the money of a rental to the fen, up to finishing and the ranking', async () => {
  const call = await admin();
  const { contractId, houseId, custId } = bare('rent');
  const owe = (amount: number) =>
    call('/income-receivable/save-or-update.json', { contractId, incomeReceivables: [{ ...tenants, amount }] });
  const receive = (amount: number) => call('/contract/add-income.json', { contractId, ...tenants, amount, incomeDate });
  const finish = () => call('/contract/finish-contract.json', { contractId, turnHouse: 'true', custInvalid: 'false' });

  // 1000.30 is due and 1000.10 comes in, which leaves 0.20. So 0.21 is refused, and the message
  // must say 0.2, although 1000.3 - 1000.1 in floating point is slightly less.
  await owe(1000.3);
  expect(await receive(1000.1)).toMatchObject({ ok: true });
  expect(await receive(0.21)).toMatchObject({ ok: false, msg: expect.stringContaining('0.2元') });
  // The amount due can't be lowered to 1000 either, because 1000.10 has already been received.
  expect(await owe(1000)).toMatchObject({ ok: false });
  // Code 95 comes from the `isSettled` check of finish-contract, as 0.20 is still open here. The
  // payment after it closes the gap.
  expect(await finish()).toMatchObject({ code: 95 });
  await receive(0.2);

  // All three shares go to the same user and add up to 100%, so a fen lost or gained in splitting
  // would show in that user's total.
  const assigns = [33.33, 33.33, 33.34].map((assignRate) => ({ userId: 30, assignType: '其他', assignRate }));
  const earned = () => hundredths(incomeRanking(staff.get(1)!).find(({ userId }) => userId === 30)?.incomeAmount);
  // The seeded world may already give user 30 income, so the test compares the difference, in
  // whole fen.
  const before = earned();
  // 5% of 100,030 fen is 5,001.5. The expected 95,028 leaves the half fen with the company and
  // must survive the split into three.
  await call('/contract/add-assign.json', { contractId, assignsByIncomeTypes: [{ incomeType: 1, assigns }] });
  // The company keeps 5%. The three shares add up to the rest exactly.
  expect(earned() - before).toBe(95_028);

  // The ticks arrive as text. The house is turned by 'true', while the customer must stay 有效: the
  // string 'false' is truthy in JavaScript and must not count as a tick.
  expect(await finish()).toMatchObject({ ok: true });
  expect(houses.get(houseId)).toMatchObject({ status: '无效', subStatus: '内成交' });
  expect(custs.get(custId)?.status).toBe('有效');
  const { data } = await call('/contract/list-dynamic.json', { contractId });
  // Newest first: finishing, shares, the two accepted receipts, the amount due. The refused calls
  // in between must leave no entry.
  expect(data.records.map(({ type }: { type: string }) => type).slice(0, 5)).toEqual(['其他', '分配', '实收', '实收', '其他']);
});

it('books an online order once, never beyond what is due, and takes a refund off again', async () => {
  const call = await admin();
  const contract = bare('rent');
  // Set on the contract directly, so that 100 is due without going through the endpoint for
  // receivables.
  contract.receivables = [{ ...tenants, amount: 100, remark: '' }];
  const order = () => call('/pay-online/generate-prepayment-order.json', { ...tenants, bizId: contract.contractId, type: 2, amount: 8800 });
  // Orders carry fen, so 8800 is 88. Both can be made while 100 is due, since an unpaid order
  // takes nothing from the open amount.
  const [first, second] = [await order(), await order()];

  await play(contractPlays.custPays, { prepayId: first.id });
  // Paying the same order again must fail, or its 88 would be booked twice. The second order fails
  // for another reason: 100 - 88 leaves 12 open.
  await expect(play(contractPlays.custPays, { prepayId: first.id })).rejects.toThrow();
  await expect(play(contractPlays.custPays, { prepayId: second.id })).rejects.toThrow('目前未收12元');
  expect(contractRow(contract).paidIncome).toBe(88);
  await play(contractPlays.refundOrder, { prepayId: first.id });
  expect(contractRow(contract).paidIncome).toBe(0);
});

it('holds what waits for approval out of the figures, though a receipt takes from what is open', async () => {
  const call = await admin();
  // The receipt below copies the first receivable with its full amount, so nothing of it stays
  // open once the receipt is filed.
  const contract = contracts.first(({ type, receivables, shares }) => type === 'new' && receivables.length > 0 && !shares.length)!;
  const { contractId, receivables } = contract;
  const receipt = { contractId, ...receivables[0], incomeDate };

  await call('/contract/add-income.json', receipt);
  // Even 1 more is refused while the first receipt waits, although `paidIncome` is still 0. Open
  // amount and paid amount are counted differently on purpose of this rule.
  expect(await call('/contract/add-income.json', { ...receipt, amount: 1 })).toMatchObject({ ok: false });
  const { incomeList } = await call('/contract/list-income.json', { contractId });
  expect(incomeList).toMatchObject([{ status: 2, auditStatus: 0, auditing: true }]);
  expect(contractRow(contract).paidIncome).toBe(0);

  // The receipt's id picks its own approval, since a contract can have several receipts waiting.
  const filed = pendingOf('Income', contract, incomeList[0].id)!;
  expect(filed).toMatchObject({ bizType: '58', auditData: { income: { incomeDateString: '2026-01-05' }, contract: { contractId } } });
  // Setting the status by hand, without `pass`, is enough to change the figure: `contractRow` goes
  // by the state of the approval when it is called.
  filed.status = 1;
  expect(contractRow(contract).paidIncome).toBe(receivables[0]!.amount);

  // The same holds for a change of the receipt.
  const { id } = incomeList[0];
  // While the change waits, the list shows the new amount, 1, but `paidIncome` keeps the approved
  // one.
  await call('/contract/edit-income.json', { ...receipt, id, amount: 1 });
  const changed = await call('/contract/list-income.json', { contractId });
  expect(changed.incomeList).toMatchObject([{ amount: 1, auditStatus: 0 }]);
  // The editor allows this much more than the amount in the list, so that a slip can be corrected while it waits.
  expect(changed.incomeInfo.incomeTypes[0].incomeSrcs[0].incomeReceivableAmountUnpaid).toBe(receivables[0]!.amount - 1);
  expect(contractRow(contract).paidIncome).toBe(receivables[0]!.amount);
  // A refusal brings the list back to the approved amount. Filing the same change again and
  // passing it then makes 1 the paid amount.
  reject(staff.get(1)!, pendingOf('Income', contract, id)!, '金额不对');
  const refused = await call('/contract/list-income.json', { contractId });
  expect(refused.incomeList).toMatchObject([{ amount: receivables[0]!.amount, status: 1 }]);
  expect(contractRow(contract).paidIncome).toBe(receivables[0]!.amount);
  await call('/contract/edit-income.json', { ...receipt, id, amount: 1 });
  pass(staff.get(1)!, pendingOf('Income', contract, id)!);
  expect(contractRow(contract).paidIncome).toBe(1);
});

it('keeps numbers unique, files a signed record once, and turns the listing only when a sale has passed', async () => {
  const call = await admin();
  const model = bare('sell');
  // With this setting the number is typed by the user, so the test can provoke a clash: `model`
  // still carries its own number, which is taken.
  setConfig(1, '合同编号手工录入', '是');
  const add = (more: object) => call('/contract/add-contract.json', { ...model, signId: 1, turnHouse: true, ...more });

  expect(await add({})).toMatchObject({ msg: '已存在合同编号' });
  const { contractId } = await add({ contractNo: 'A1' });
  // The number is new, but signing 1 already belongs to the contract added before.
  expect(await add({ contractNo: 'A2' })).toMatchObject({ msg: '该签约记录已归档' });

  const first = pendingOf('', contracts.get(contractId)!)!;
  // Editing before approval is allowed and files a new approval. The old one gets -2, so it no
  // longer counts as pending.
  expect(await call('/contract/edit-contract.json', { ...model, contractId, contractNo: 'A1' })).toMatchObject({ ok: true });
  expect(first.status).toBe(-2);
  pendingOf('', contracts.get(contractId)!)!.status = -1;
  // Neither edit sends `turnHouse`. The tick has to travel from the first approval through both
  // replacements, and the last `apply` shows that it did.
  await call('/contract/edit-contract.json', { ...model, contractId, contractNo: 'A1' });
  expect(houses.get(model.houseId)?.status).toBe('有效');
  pendingOf('', contracts.get(contractId)!)!.apply!();
  expect(houses.get(model.houseId)?.status).toBe('无效');
});

it('counts the shares of a sale from its passing on, also while an edit waits', async () => {
  const call = await admin();
  const boss = staff.get(1)!;
  // Read again at each stage, because the same receipt and share count or don't count depending on
  // the approval of the contract.
  const earned = () => hundredths(incomeRanking(boss).find(({ userId }) => userId === 30)?.incomeAmount);
  const before = earned();
  const { contractId } = await call('/contract/add-contract.json', { ...bare('sell'), contractNo: 'A1' });
  const contract = contracts.get(contractId)!;
  const edit = () => call('/contract/edit-contract.json', { ...contract });
  const commission = { incomeType: 1, incomeSrc: '买方', amount: 1000 };
  // Receivable and share are set directly: 1000 due, all of it to user 30. After the company's 5%
  // that is 950, or 95,000 fen.
  contract.receivables = [{ ...commission, remark: '' }];
  contract.shares = [{ incomeType: 1, userId: 30, assignType: '其他', assignRate: 100, remark: '' }];
  // Money can be received while the sale itself still waits for approval. It just earns nobody a
  // share yet.
  expect(await call('/contract/add-income.json', { contractId, ...commission, incomeDate })).toMatchObject({ ok: true });

  expect(earned()).toBe(before);
  reject(boss, pendingOf('', contract)!, '价格不对');
  expect(earned()).toBe(before);
  await edit();
  pass(boss, pendingOf('', contract)!);
  expect(earned() - before).toBe(95_000);
  // This edit meets a contract that has passed, so it waits as a draft and the shares go on
  // counting.
  await edit();
  expect(pendingOf('', contract)).toBeDefined();
  expect(earned() - before).toBe(95_000);
});

it('keeps the terms of a sale in force until their edit has passed', async () => {
  const call = await admin();
  const contract = contracts.first(({ type, receivables, finishTime }) => type === 'sell' && receivables.length > 0 && !finishTime)!;
  // Taken before the first edit, as the price to compare with after the refusal.
  const { contractPrice } = contract;
  const edit = async (price: number) => {
    await call('/contract/edit-contract.json', { ...contract, contractPrice: price });
    return pendingOf('', contract)!;
  };

  const { contractId } = contract;
  // Reads the price the edit form would open with, which may differ from the one in force.
  const onForm = async () => (await call('/contract/get-edit-contract-init-data.json', { contractId })).contract.contractPrice;

  await edit(1);
  expect(await onForm()).toBe(1);
  const second = await edit(2);
  expect(second.auditData.contract).toMatchObject({ contractPrice: 2 });
  reject(staff.get(1)!, second, '价格不对');
  // The refused draft stays on the form, so the user can correct it instead of typing it again.
  // The row meanwhile shows the old price with status 1.
  expect(await onForm()).toBe(2);
  expect(contractRow(contract)).toMatchObject({ contractPrice, status: 1, auditStatus: 1 });
  pass(staff.get(1)!, await edit(3));
  expect(contractRow(contract)).toMatchObject({ contractPrice: 3, status: 1 });
});

it('carries what is paid on a signing, before or after its filing, to the contract', async () => {
  const call = await admin();
  const buyers = { incomeType: 1, incomeSrc: '买方' };
  // The amount is in fen. Type 3 books the order on a signing, here signing 1, instead of a
  // contract.
  const pay = async (amount: number) => {
    const { id } = await call('/pay-online/generate-prepayment-order.json', { ...buyers, bizId: 1, type: 3, amount });
    await play(contractPlays.custPays, { prepayId: id });
    return id;
  };
  // Orders already paid on signings in the seeded world would add to the sums below.
  payOrders.find(({ type }) => type === 3).forEach(({ prepayId }) => payOrders.remove(prepayId));
  // Paid and refunded before the filing, these 7.00 must not reach the contract. The 10,010 fen
  // after it are kept and arrive as 100.1.
  await play(contractPlays.refundOrder, { prepayId: await pay(700) });
  const kept = await pay(10_010);

  const { contractId } = await call('/contract/add-contract.json', { ...bare('sell'), contractNo: 'A1', signId: 1 });
  const contract = contracts.get(contractId)!;
  expect(contractRow(contract).paidIncome).toBe(100.1);
  // The signing is filed by now, yet 20 fen more still reach the contract. The receivable grows
  // along to 100.3, and refunding the 100.10 leaves 0.2.
  await pay(20);
  expect(contractRow(contract).paidIncome).toBe(100.3);
  expect(contract.receivables).toMatchObject([{ ...buyers, amount: 100.3 }]);
  await play(contractPlays.refundOrder, { prepayId: kept });
  expect(contractRow(contract).paidIncome).toBe(0.2);
});

it("shows a broker neither others' contracts nor their money", async () => {
  const call = await signedIn('13800000003');
  // Searched with `maySee` itself, so the test holds whichever contracts the seeded world gives to
  // user 3.
  const { contractId } = contracts.first((contract) => !maySee(staff.get(3)!, contract))!;
  for (const path of ['get-contract-detail-init-data', 'list-income', 'list-assign', 'list-dynamic'])
    expect(await call(`/contract/${path}.json`, { contractId })).toMatchObject({ ok: false, code: 80 });
});
