/*
 * Creates, shows and changes orders for online payment. An order belongs to a contract (type 2) or
 * to a signing (type 3), and its amount is in fen. Creating one books nothing: the receipt appears
 * when the customer pays, and from then on a change must reach both the order and its receipt.
 * `purposeFor` checks what the money is for, and `orderOf` decides who may see and change an
 * order.
 */
import { endpoints, must, ok, type Call, type Fields } from '../../frame/endpoints';
import { contractFor, contractOf, contractRights } from '../../world/contract/access';
import { logContract, receiptText } from '../../world/contract/logs';
import { mustFit, purposeIn } from '../../world/contract/money';
import { payOrders, receipts, type PayOrder } from '../../world/contract/receipts';
import { carrySigningMoney, contractOfOrder } from '../../world/contract/signingMoney';
import { nameOf } from '../../world/staff/staff';
import { signOf } from '../../world/sign/signs';
import { may } from '../../world/staff/rights';
import type { Staff } from '../../world/staff/staff';

/** What the money of an order is for. An order for a contract must not exceed the open amount. */
function purposeFor(user: Staff, { type, bizId, amount }: Pick<PayOrder, 'type' | 'bizId' | 'amount'>, data: Fields, prepayId?: number) {
  // A signing has no amount due to compare with, so its purpose is checked against the kind of
  // business alone.
  if (type === 3) return purposeIn(data, signOf(user, bizId).bizType);
  const contract = contractFor(user, bizId, 'payOnline');
  const purpose = purposeIn(data, contract.type);
  // When a paid order is changed, its receipt goes along, so that money already booked isn't taken
  // for new money on top.
  mustFit(contract, purpose, amount, prepayId ? receipts.first((receipt) => receipt.prepayId === prepayId) : undefined);
  return purpose;
}

function order({ data, user }: Call, payMethod: PayOrder['payMethod']) {
  // Anything but 3 is taken as an order for a contract.
  const asked = {
    type: Number(data.type) === 3 ? 3 : 2,
    bizId: Number(must(data.bizId, '缺少收款对象')),
    amount: Number(data.amount),
  } as const;
  // Whole fen above zero. A missing or malformed amount becomes NaN and fails here as well.
  must(Number.isInteger(asked.amount) && asked.amount > 0, '请输入金额');
  const { corpId, userId } = user;
  // `purposeFor` runs while the argument is built, so a refusal leaves no order behind.
  const { prepayId } = payOrders.add({
    ...asked,
    ...purposeFor(user, asked, data),
    corpId,
    userId,
    payMethod,
    remark: String(data.remark ?? ''),
  });
  return ok({ id: prepayId, [payMethod === 'wxpay' ? 'url' : 'qrCode']: `/files/erp/pay/payOrder.html?id=${prepayId}` });
}

function orderOf(user: Staff, prepayId: unknown) {
  const found = must(payOrders.get(prepayId), '订单不存在');
  // An order of another company gets the same answer as one that doesn't exist.
  must(found.corpId === user.corpId, '订单不存在');
  const mayEdit =
    found.type === 2
      ? contractRights(user, contractOf(user, found.bizId)).payOnline
      : signOf(user, found.bizId).createUserId === user.userId || may(user, 'payOnline');
  // A refund or a finished contract locks the order. A signing not yet filed has no contract, and
  // then the second check doesn't apply.
  return { found, mayEdit: mayEdit && !found.refund && !contractOfOrder(found)?.finishTime };
}

const rowOf = ({ prepayId, incomeType, incomeSrc, amount, payTime, remark, refund }: PayOrder) => ({
  prepayId,
  incomeType,
  incomeSrc,
  amount,
  payTime,
  remark,
  status: refund ? 2003 : 1004,
});

/** Online payments. The page /desk pays in place of the customer. */
export default endpoints({
  '/pay-online/get-pay-service-status.json': () => ok({ status: 1 }),

  '/pay-online/generate-prepayment-order.json': (call) => order(call, 'wxpay'),
  '/pay-online/alipay-params.json': (call) => order(call, 'alipay'),

  '/pay-online/get-pay-order-info.json': ({ data, user }) => {
    const { found, mayEdit } = orderOf(user, data.prepayId);
    const { prepayId, amount, payTime, payMethod, remark, incomeType, incomeSrc, refund } = found;
    return ok({
      data: {
        prepayId,
        amount,
        payTime,
        payMethod,
        remark,
        nickname: nameOf(found.userId),
        extInfo: JSON.stringify({ incomeType, incomeSrc }),
        editAuth: Number(mayEdit),
        refundList: refund ? [refund] : [],
      },
    });
  },

  '/pay-online/update-prepayment-order.json': ({ data, user }) => {
    const { found, mayEdit } = orderOf(user, data.prepayId);
    must(mayEdit, '你没有修改该收款的权限');
    // Checked in full before anything is assigned, so order and receipt can't end up with
    // different purposes after a refusal.
    const change = { ...purposeFor(user, found, data, found.prepayId), remark: String(data.remark ?? '') };
    Object.assign(found, change);
    const receipt = receipts.first(({ prepayId }) => prepayId === found.prepayId);
    const contract = contractOfOrder(found);
    // An unpaid order has no receipt, and money on an unfiled signing has no contract. In both
    // cases changing the order is enough.
    if (receipt && contract) {
      logContract(user, contract, '实收', `修改在线收款：${receiptText(Object.assign(receipt, change))}`);
      carrySigningMoney(contract);
    }
    return ok();
  },

  '/pay-online/get-sign-pay-order-list.json': ({ data, user }) => {
    const { signId } = signOf(user, data.signId);
    // Orders without a pay time were created but never paid and are left out.
    const paid = payOrders.find(({ type, bizId, payTime }) => type === 3 && bizId === signId && !!payTime);
    return ok({ data: paid.map(rowOf) });
  },
});
