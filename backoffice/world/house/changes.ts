import { must, Refusal } from '../../frame/endpoints';
import { needsApproval, pendingApproval } from '../audit/approvals';
import { fileApproval } from '../audit/filing';
import { isHidden } from '../corp/emergency';
import { houses, type House } from './houses';
import { protections } from './protections';
import type { Staff } from '../staff/staff';

/** Operations on a listing that may need approval, with their codes for sale and rent. */
const operations = {
  LookAlone: [61, 71],
  UploadVideo: [62, 72],
  UploadImg: [63, 73],
  UploadKey: [64, 74],
  UploadTrust: [65, 75],
  TurnInvalid: [66, 76],
  TurnOpenType: [67, 77],
  InvalidToValid: [68, 78],
  Seal: [69, 79],
  ChangePrice: [103, 104],
  EditOwner: [106, 107],
  Correct: [108, 109],
} as const;

export type HouseOperation = keyof typeof operations;

/** The listing whose id the call sends. It must belong to the user's company. */
export const houseOf = (user: Staff, houseId: unknown): House =>
  must(
    houses.first((house) => house.houseId === Number(houseId) && house.corpId === user.corpId && !isHidden(house)),
    '房源不存在或已删除',
  );

export const codeOf = ({ bizType }: House, operation: HouseOperation) => String(operations[operation][bizType === 'sell' ? 0 : 1]);

const houseCodes = new Set(Object.values(operations).flat().map(String));

/** Ends the call with code 91 while a listing is protected, with 92 while an approval of the same operation waits. */
export function refuseBlocked(bizType: string, bizId: unknown) {
  const protection = houseCodes.has(bizType) ? protections.get(bizId) : undefined;
  if (protection) throw new Refusal(`该房源在保护期内，${protection.until}后才能修改`, 91);
  must(!pendingApproval(bizType, bizId), `${houseCodes.has(bizType) ? '该房源' : ''}已有同类申请正在审批，请等待审批完成后再操作`, 92);
}

interface HouseChange {
  /** What the reviewer will see, under the names that the approval pages read. */
  auditData: Record<string, unknown>;
  /** Makes the change: at once, or when the approval passes. */
  apply: () => void;
}

/** Files a change for approval. The listing stays as it is until the approval. */
export function fileHouseChange(user: Staff, house: House, operation: HouseOperation, { auditData, apply }: HouseChange) {
  const bizType = codeOf(house, operation);
  refuseBlocked(bizType, house.houseId);
  fileApproval(user, { bizType, bizId: house.houseId, auditData, apply });
}

/** Makes a change to a listing, or files it when the company wants such changes approved. Returns whether it was filed. */
export function changeHouse(user: Staff, house: House, operation: HouseOperation, change: HouseChange) {
  const filed = needsApproval(`house${house.bizType === 'sell' ? 'Sell' : 'Rent'}${operation}`);
  if (filed) fileHouseChange(user, house, operation, change);
  else {
    refuseBlocked(codeOf(house, operation), house.houseId);
    change.apply();
  }
  return filed;
}
