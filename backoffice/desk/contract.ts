/*
 * Plays the customer who pays an order online and the finance office that refunds it. The lists
 * offer unpaid orders for the first play, and paid ones without a refund for the second. Each
 * `run` finds the contract through `contractOf`, changes the order in place, and updates or logs
 * the contract if there is one.
 */
import { incomeName } from '../../src/services/contract/incomeTypes';
import { now } from '../frame/dates';
import { must } from '../frame/endpoints';
import { plays, type PlayField } from '../frame/plays';
import { push } from '../frame/push';
import { logContract } from '../world/contract/logs';
import { mustFit } from '../world/contract/money';
import { payOrders, type PayOrder } from '../world/contract/receipts';
import { bookOrder, carrySigningMoney, contractOfOrder } from '../world/contract/signingMoney';
import { staff } from '../world/staff/staff';

/**
 * An order of type 2 cannot go on without its contract. For other types undefined is a normal
 * result, and the callers then skip the work on the contract.
 */
const contractOf = (order: PayOrder) => (order.type === 2 ? must(contractOfOrder(order), '合同已删除') : contractOfOrder(order));

/** The newest first. */
const orders = (test: (order: PayOrder) => boolean): PlayField => ({
  label: '订单',
  // Amounts are stored in hundredths of a yuan, so 123450 is shown as 1234.5元.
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
      const contract = contractOf(order);
      // This check comes before payTime is set, so that a refusal leaves the order unpaid.
      if (contract && order.type === 2) mustFit(contract, order, order.amount);
      order.payTime = now();
      if (contract && order.type === 2) bookOrder(contract, order);
      else if (contract) carrySigningMoney(contract);
      // The result only changes the text for the desk. The payment stands whether or not a phone
      // was reached.
      const reached = push(staff.get(order.userId)!, {
        eventType: 'INSTRUCTION',
        data: { instructionType: 'CORP_PAY_ORDER', success: true },
      });
      return reached ? '已付款，收款人的手机已收到通知' : '已付款';
    },
  },

  refundOrder: {
    title: '财务退款',
    fields: { prepayId: orders(({ payTime, refund }) => !!payTime && !refund) },
    run({ prepayId }) {
      const order = payOrders.get(prepayId)!;
      const contract = contractOf(order);
      // An order without a contract passes, because `contract?.finishTime` is then undefined.
      must(!contract?.finishTime, '合同已结单，请先取消结单');
      // The refund is for the full amount. payTime stays set, so the order now fits neither of the
      // two lists.
      order.refund = { refundTime: now(), userName: '财务', refundAmount: order.amount };
      if (contract) logContract(undefined, contract, '实收', `退款：${incomeName(order)}${order.amount / 100}元`);
      return '已退款';
    },
  },
});
