import { hundredths } from '../../../src/services/contract/amounts';
import { table } from '../../frame/table';
import { contracts, type Purpose } from './contracts';
import { along, plan } from './seed';

/** Money that came in, in yuan. */
export interface Receipt extends Purpose {
  id: number;
  contractId: number;
  amount: number;
  incomeDate: string;
  remark: string;
  incomeFileList: { url: string }[];
  userId: number;
  /** The order, if it was paid online. */
  prepayId?: number;
  /** A change of an approved receipt that has not passed. Until it does, the old amount counts. */
  draft?: Partial<Receipt>;
}

/** Money asked for online, in fen. */
export interface PayOrder extends Purpose {
  prepayId: number;
  corpId: number;
  userId: number;
  /** 2 for a contract, 3 for a signing record. */
  type: 2 | 3;
  bizId: number;
  amount: number;
  remark: string;
  payMethod: 'wxpay' | 'alipay';
  /** Absent until the customer has paid. */
  payTime?: string;
  refund?: { refundTime: string; userName: string; refundAmount: number };
}

export const receipts = table<Receipt>('id', () =>
  contracts.all().flatMap(({ contractId, receivables, createTime }) => {
    const stage = plan[contractId - 1]?.stage ?? 'signed';
    const paid = { finished: receivables, paid: receivables, partly: receivables.slice(0, 1), due: [], signed: [] }[stage];
    return paid.map(({ incomeType, incomeSrc, amount }, position) => {
      const id = contractId * 10 + position;
      const isOnline = position === 1;
      return {
        id,
        contractId,
        incomeType,
        incomeSrc,
        userId: 2,
        amount: stage === 'partly' ? Math.round(amount / 2) : amount,
        incomeDate: along(createTime, 0.2 + 0.15 * position),
        remark: isOnline ? '' : '银行转账',
        incomeFileList: [],
        prepayId: isOnline ? id : undefined,
      };
    });
  }),
);

export const payOrders = table<PayOrder>('prepayId', () =>
  receipts
    .find(({ id, prepayId }) => id === prepayId)
    .map(({ id, contractId, userId, incomeType, incomeSrc, amount, remark, incomeDate }) => ({
      prepayId: id,
      corpId: 1,
      userId,
      type: 2,
      bizId: contractId,
      incomeType,
      incomeSrc,
      remark,
      payTime: incomeDate,
      amount: hundredths(amount),
      payMethod: contractId % 3 ? 'wxpay' : 'alipay',
    })),
);

export const receiptsOf = (contractId: number) => receipts.find((receipt) => receipt.contractId === contractId);
