/*
 * Holds the log of the contracts. The table starts with a history that `historyOf` derives from
 * each contract's own data and receipts, and `logContract` appends to it afterwards. Both produce
 * the same kind of entry, so readers need not tell them apart.
 */
import { incomeName } from '../../../src/services/contract/incomeTypes';
import { now } from '../../frame/dates';
import { table } from '../../frame/table';
import type { Staff } from '../staff/staff';
import { contracts, type Contract } from './contracts';
import { receiptsOf, type Receipt } from './receipts';
import { along } from './seed';

export interface ContractLog {
  logId: number;
  contractId: number;
  type: '跟进' | '实收' | '分配' | '其他';
  text: string;
  img?: string[];
  /** Absent for entries of the system itself. */
  userId?: number;
  createTime: string;
}

export const receiptText = (receipt: Receipt) => `${incomeName(receipt)}${receipt.amount}元`;

const followUps = {
  sell: ['买卖双方材料已收齐，约好下周去办网签。', '已提醒买方准备征信和收入证明。'],
  rent: ['钥匙和门禁卡已交给租客，水电表数已拍照。', '回访租客，入住情况良好。'],
  new: ['客户已付首付，认购书已交案场。', '已向开发商提交结佣材料。'],
};

function historyOf(contract: Contract) {
  const { contractId, createUserId, createTime, finishTime } = contract;
  const entry = (type: ContractLog['type'], text: string, time: string, userId?: number) => ({
    contractId,
    type,
    text,
    createTime: time,
    userId,
  });
  // The order here does not matter, as the table sorts by time. A contract gets at most as many
  // follow-ups as it has receivables: none without any, and with two they are placed at 0.1 and
  // 0.5. Receipts paid online carry no user.
  return [
    entry('其他', '新增合同', createTime, createUserId),
    ...followUps[contract.type]
      .slice(0, contract.receivables.length)
      .map((text, position) => entry('跟进', text, along(createTime, 0.1 + 0.4 * position), createUserId)),
    ...receiptsOf(contractId).map((receipt) =>
      receipt.prepayId
        ? entry('实收', `在线收款：${receiptText(receipt)}`, receipt.incomeDate)
        : entry('实收', `新增实收：${receiptText(receipt)}`, receipt.incomeDate, receipt.userId),
    ),
    ...(contract.shares.length ? [entry('分配', '完成佣金的业绩分配', along(createTime, 0.25), 2)] : []),
    ...(finishTime ? [entry('其他', '合同结单', finishTime, 2)] : []),
  ];
}

/**
 * Sorting comes before numbering, so that ids rise with time across all contracts. Entries with
 * equal times keep the order in which `historyOf` lists them.
 */
export const contractLogs = table<ContractLog>('logId', () =>
  contracts
    .all()
    .flatMap(historyOf)
    .sort((one, other) => one.createTime.localeCompare(other.createTime))
    .map((log, index) => ({ ...log, logId: index + 1 })),
);

/**
 * Pass undefined as the user for an entry of the system. The time is that of the call.
 */
export const logContract = (user: Staff | undefined, { contractId }: Contract, type: ContractLog['type'], text: string, img?: string[]) =>
  contractLogs.add({ contractId, type, text, img, userId: user?.userId, createTime: now() });
