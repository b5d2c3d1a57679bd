/*
 * Answers the app's requests about a contract's receivables and receipts: it lists both, replaces
 * the receivables as one set, and adds, edits or deletes single receipts. Input is parsed and
 * checked against the contract first; the change is then filed through changeContract, and its
 * apply callback does the writing that has to wait for approval. The two sides limit each other:
 * new receivables must cover the money already booked, and a receipt goes through mustFit before
 * it is stored. Sums are compared in hundredths, so decimal fractions cannot upset them.
 */
import { hundredths } from '../../../src/services/contract/amounts';
import { incomeName } from '../../../src/services/contract/incomeTypes';
import { endpoints, json, must, ok, type Call, type Fields } from '../../frame/endpoints';
import { omit } from '../../frame/omit';
import { textOf } from '../../frame/query';
import { changeContract, pendingOf } from '../../world/contract/changes';
import type { Contract, Receivable } from '../../world/contract/contracts';
import { contractFor, contractOf } from '../../world/contract/access';
import { logContract, receiptText } from '../../world/contract/logs';
import {
  decimalIn,
  fenOf,
  filesIn,
  isFor,
  isSettled,
  moneyBooked,
  moneyIn,
  mustFit,
  purposeIn,
  receiptState,
  receivablesOf,
  subjectsOf,
} from '../../world/contract/money';
import { receipts, receiptsOf, type Receipt } from '../../world/contract/receipts';
import { receiptForReview } from '../../world/contract/seedApprovals';
import type { Staff } from '../../world/staff/staff';

/**
 * For each booked receipt, the rows with its subject and source must add up to at least all booked
 * receipts of that same purpose. With 300 and 250 booked for one purpose, a new row of 500 is
 * refused, since 50000 < 55000.
 */
function mustCoverReceipts(contract: Contract, rows: Receivable[]) {
  const booked = moneyBooked(contract);
  for (const receipt of booked)
    must(fenOf(rows.filter(isFor(receipt))) >= fenOf(booked.filter(isFor(receipt))), `${incomeName(receipt)}的应收不能少于已收`);
}

function receivablesIn(contract: Contract, list: Fields[]) {
  must(Array.isArray(list) && list.length > 0, '请至少填写一项应收');
  const rows = list.map((row) => ({ ...purposeIn(row, contract.type), amount: decimalIn(row.amount), remark: String(row.remark ?? '') }));
  // The find call returns the first row with the same purpose. A second row for that purpose
  // therefore finds the earlier one instead of itself, and the whole list is refused.
  must(
    rows.every((row) => rows.find(isFor(row)) === row),
    '每个科目每个来源只允许有1条应收',
  );
  mustCoverReceipts(contract, rows);
  return rows;
}

/**
 * Turns the sent fields into the part of a receipt that a user can edit. When editing, the stored
 * receipt comes in as the last argument and goes on to mustFit; for a new receipt it is undefined.
 */
function receiptIn(contract: Contract, data: Fields, changed?: Receipt) {
  const purpose = purposeIn(data, contract.type);
  const amount = decimalIn(data.amount);
  must(amount > 0, '金额须大于0');
  // The time down to the second is required here, though the list later shows only the first ten
  // characters: 2024-05-01 09:30:00 becomes 2024-05-01.
  must(/^\d{4}-\d\d-\d\d \d\d:\d\d:\d\d$/.test(textOf(data.incomeDate)), '请选择支付日期');
  mustFit(contract, purpose, hundredths(amount), changed);
  return {
    ...purpose,
    amount,
    incomeDate: String(data.incomeDate),
    remark: String(data.remark ?? ''),
    incomeFileList: filesIn(data.incomeFileList),
  };
}

const logReceipt = (user: Staff, contract: Contract, receipt: Receipt, verb: string) =>
  logContract(
    user,
    contract,
    '实收',
    `${verb}实收：${receiptText(receipt)}`,
    receipt.incomeFileList.map(({ url }) => url),
  );

/** A receipt is in the list at once, but counts only after its approval. */
function book(user: Staff, contract: Contract, receipt: Receipt, verb: string) {
  logReceipt(user, contract, receipt, verb);
  // No apply callback is needed, because the receipt is already stored when it is filed. The bizId
  // ties the waiting change to this one receipt, and deletion looks it up by the same id.
  changeContract(user, contract, 'Income', { bizId: receipt.id, auditData: { income: receiptForReview(receipt) } });
  return ok();
}

/** Meanwhile the list shows the change as waiting. */
function changePassed(user: Staff, contract: Contract, receipt: Receipt, change: ReturnType<typeof receiptIn>) {
  // The draft has to be set before the change is filed. If apply ran within changeContract, it
  // would clear the draft, and setting it afterwards would leave a stale one behind.
  receipt.draft = change;
  changeContract(user, contract, 'Income', {
    bizId: receipt.id,
    auditData: { income: receiptForReview({ ...receipt, ...change }) },
    apply() {
      // More money may have come in while the change waited for its approval.
      mustFit(contract, change, hundredths(change.amount), receipt);
      // Object.assign writes into the stored receipt and returns it, so the log line carries the
      // new values, and the draft disappears in the same step.
      logReceipt(user, contract, Object.assign(receipt, change, { draft: undefined }), '修改');
    },
  });
  return ok();
}

/**
 * Editing and deleting both start from the receipt, since the contract is found through it.
 * Receipts with a prepayId are refused here.
 */
function enteredByHand(id: unknown) {
  const receipt = must(receipts.get(id), '实收不存在或已删除');
  must(!receipt.prepayId, '在线收款不能修改或删除');
  return receipt;
}

/** Receivables (应收) and receipts (实收). */
export default endpoints({
  '/income-receivable/init-for-contract.json': ({ data, user }) => {
    const contract = contractOf(user, data.contractId);
    const incomeReceivables = receivablesOf(contract);
    const hasAuditing = !!pendingOf('IncomeReceivable', contract);
    // A contract whose first receivables still wait for approval gets an empty list with
    // hasAuditing true; with neither rows nor a waiting change the answer has no data at all.
    return ok(incomeReceivables.length || hasAuditing ? { data: { incomeReceivables, hasAuditing } } : {});
  },

  '/income-receivable/save-or-update.json': json(({ data, user }: Call<{ incomeReceivables: Fields[] }>) => {
    const contract = contractFor(user, data.contractId, 'manageContractIncomeReceivable');
    must(!pendingOf('IncomeReceivable', contract), '存在待审批应收记录', 92);
    const incomeReceivables = receivablesIn(contract, data.incomeReceivables);
    changeContract(user, contract, 'IncomeReceivable', {
      auditData: { incomeReceivables },
      apply() {
        // More money may have come in while the change waited for its approval.
        mustCoverReceipts(contract, incomeReceivables);
        // The new rows must be in place before the next line asks for the contract's subjects.
        // Shares of a subject that has just lost its receivable are then dropped.
        contract.receivables = incomeReceivables;
        contract.shares = contract.shares.filter(({ incomeType }) => subjectsOf(contract).includes(incomeType));
        logContract(user, contract, '其他', `修改应收：${incomeReceivables.map((row) => `${incomeName(row)}${row.amount}元`).join('，')}`);
      },
    });
    return ok();
  }),

  '/contract/list-income.json': ({ data, user }) => {
    const contract = contractOf(user, data.contractId);
    // A new receipt that waits for approval has no draft, and spreading undefined adds nothing, so
    // it is shown as entered.
    const withChange = (receipt: Receipt) => (receiptState(contract, receipt).auditing ? { ...receipt, ...receipt.draft } : receipt);
    // The editor adds the receipt's own amount to the open one, so the open one must go with the amount in the list.
    const booked = moneyBooked(contract).map(withChange);
    // The unpaid amount is worked out in hundredths and divided last: a row of 500 with 300.10
    // booked gives (50000 - 30010) / 100 = 199.9.
    return ok({
      incomeList: receiptsOf(contract.contractId).map((receipt) => ({
        ...omit(withChange(receipt), 'userId', 'contractId', 'draft'),
        ...receiptState(contract, receipt),
        incomeDate: withChange(receipt).incomeDate.slice(0, 10),
      })),
      incomeInfo: {
        incomeStatus: isSettled(contract) ? '已收齐' : '未收齐',
        incomeTypes: subjectsOf(contract).map((incomeType) => ({
          incomeType,
          incomeSrcs: contract.receivables
            .filter((row) => row.incomeType === incomeType)
            .map((row) => ({
              incomeSrc: row.incomeSrc,
              incomeReceivableAmountUnpaid: (fenOf([row]) - fenOf(booked.filter(isFor(row)))) / 100,
            })),
        })),
      },
    });
  },

  '/contract/add-income.json': json(({ data, user }) => {
    // The input is checked while the argument of receipts.add is being built, so a refusal leaves
    // no receipt behind.
    const contract = contractFor(user, data.contractId, 'addContractIncome');
    return book(
      user,
      contract,
      receipts.add({ ...receiptIn(contract, data), contractId: contract.contractId, userId: user.userId }),
      '新增',
    );
  }),

  '/contract/edit-income.json': json(({ data, user }) => {
    const receipt = enteredByHand(data.id);
    const contract = contractFor(user, receipt.contractId, 'addContractIncome');
    const change = receiptIn(contract, data, receipt);
    // Money that already counts keeps its old values until the change is approved. A receipt that
    // does not count yet is overwritten at once and filed again.
    return moneyIn(contract).includes(receipt)
      ? changePassed(user, contract, receipt, change)
      : book(user, contract, Object.assign(receipt, change), '修改');
  }),

  '/contract/del-income.json': ({ data, user }) => {
    const receipt = enteredByHand(data.incomeId);
    const contract = contractFor(user, receipt.contractId, 'delContractIncome');
    // This check has to come before the removal, or a waiting approval would refer to a receipt
    // that is gone.
    must(!pendingOf('Income', contract, receipt.id), '该实收正在审批，不能删除');
    receipts.remove(receipt.id);
    logContract(user, contract, '实收', `删除实收：${receiptText(receipt)}`);
    return ok();
  },
});
