import type { Contract, QuickAction } from '@/services/contract/record';
import { quickOptions } from '@/services/contract/texts';

/**
 * What the user can do with the listing and the customer when they finish the contract. If there is nothing, they get a plain
 * question.
 */
export function finishOptions({ type, houseId, custId, cust }: Contract) {
  if (type === 'new') return quickOptions({ custInvalid: houseId && custId });
  const hasBuyer = custId || (houseId && cust?.tel && cust.name);
  return quickOptions({ turnHouse: houseId, turnCust: type === 'sell' && hasBuyer, custInvalid: custId });
}

export function finishedText({ type }: Contract, { turnHouse, turnCust, custInvalid }: Record<QuickAction, boolean>) {
  if (type === 'new') return custInvalid ? '结单成功,并且成功将客源转为无效' : '结单成功';
  return [
    '结单成功',
    turnHouse && (turnCust ? '成功将房源转为无效' : '并且成功将房源转为无效'),
    turnCust && '并且成功将买方转为房源的业主',
    custInvalid && '并且成功将客源转为无效',
  ]
    .filter(Boolean)
    .join('，');
}
