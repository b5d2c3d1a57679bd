import { incomeName } from '../../src/services/contract/incomeTypes';
import { now } from '../frame/dates';
import { must } from '../frame/endpoints';
import { plays, type PlayField } from '../frame/plays';
import { push } from '../frame/push';
import { contracts } from '../world/contract/contracts';
import { logContract, receiptText } from '../world/contract/logs';
import { mustFit } from '../world/contract/money';
import { payOrders, receipts, type PayOrder } from '../world/contract/receipts';
import { staff } from '../world/staff/staff';

const contractOf = ({ type, bizId }: PayOrder) => (type === 2 ? must(contracts.get(bizId), '合同已删除') : undefined);

/** The newest first. */
const orders = (test: (order: PayOrder) => boolean): PlayField => ({
  label: '订单',
  options: () =>
    payOrders
      .find(test)
      .reverse()
      .map((order) => [
        order.prepayId,
        `${order.prepayId} ${incomeName(order)} ${order.amount / 100}元 ${order.payMethod === 'wxpay' ? '微信' : '支付宝'}`,
      ]),
});

export default plays({
  custPays: {
    title: '客户在线付款',
    fields: { prepayId: orders(({ payTime }) => !payTime) },
    run({ prepayId }: Pick<PayOrder, 'prepayId'>) {
      const order = payOrders.get(prepayId)!;
      const { incomeType, incomeSrc, remark, userId } = order;
      const contract = contractOf(order);
      if (contract) {
        mustFit(contract, order, order.amount);
        const paid = { incomeType, incomeSrc, remark, userId, prepayId, amount: order.amount / 100, incomeDate: now(), incomeFileList: [] };
        logContract(undefined, contract, '实收', `在线收款：${receiptText(receipts.add({ ...paid, contractId: contract.contractId }))}`);
      }
      order.payTime = now();
      const reached = push(staff.get(userId)!, { eventType: 'INSTRUCTION', data: { instructionType: 'CORP_PAY_ORDER', success: true } });
      return reached ? '已付款，收款人的手机已收到通知' : '已付款';
    },
  },

  refundOrder: {
    title: '财务退款',
    fields: { prepayId: orders(({ payTime, refund }) => !!payTime && !refund) },
    run({ prepayId }) {
      const order = payOrders.get(prepayId)!;
      const contract = contractOf(order);
      must(!contract?.finishTime, '合同已结单，请先取消结单');
      order.refund = { refundTime: now(), userName: '财务', refundAmount: order.amount };
      if (contract) logContract(undefined, contract, '实收', `退款：${incomeName(order)}${order.amount / 100}元`);
      return '已退款';
    },
  },
});
