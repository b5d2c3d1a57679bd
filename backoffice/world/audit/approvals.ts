import { table } from '../../frame/table';
import type { Staff } from '../staff/staff';
import { may } from '../staff/rights';
import { seedApprovals } from './seed';

/** A change that waits for the word of somebody above. */
export interface Approval {
  progressId: number;
  corpId: number;
  /** The code of the business, as text: "66" for a sale listing that shall turn invalid. */
  bizType: string;
  /** The record that the change is about. */
  bizId: number;
  /** 0 pending, 1 passed, -1 rejected, -2 withdrawn. */
  status: 0 | 1 | -1 | -2;
  applyUserId: number;
  createTime: string;
  /** What the reviewer sees of the change. */
  // eslint-disable-next-line @typescript-eslint/no-explicit-any -- each business files its own fields
  auditData: Record<string, any>;
  /** Makes the change, once the approval has passed. */
  apply?: () => void;
}

export const approvals = table<Approval>('progressId', seedApprovals);

export const pendingApproval = (bizType: string, bizId: unknown) =>
  approvals.first((filed) => filed.status === 0 && filed.bizType === bizType && filed.bizId === Number(bizId));

export const approvalsFor = (user: Staff) =>
  approvals.find((filed) => filed.status === 0 && filed.corpId === user.corpId && may(user, 'turnHouseToSeal'));

const houseOperations = 'TurnOpenType InvalidToValid TurnInvalid Seal UploadKey UploadTrust ChangePrice UploadImg UploadVideo LookAlone';
const custOperations = 'TurnOpenType InvalidToValid TurnInvalid Look';
const contractOperations = ['', 'Income', 'Assign', 'IncomeReceivable'];

/** Operations that this company wants approved; all others take effect at once. */
const approved = new Set([
  ...[
    'houseSellTurnInvalid',
    'houseSellSeal',
    'houseRentTurnInvalid',
    'houseRentTurnOpenType',
    'houseRentUploadKey',
    'houseRentUploadTrust',
  ],
  'custBuyTurnInvalid',
  'custFindRentTurnOpenType',
  'custFindRentLook',
  'contractSellAddOrUpdate',
  'contractIncomeHouseNewAddOrUpdate',
  'contractAssignHouseNewAddOrUpdate',
  'contractIncomeReceivableNewAddOrUpdate',
]);

const operations = [
  ...['houseSell', 'houseRent'].flatMap((area) => houseOperations.split(' ').map((operation) => area + operation)),
  ...['custBuy', 'custFindRent'].flatMap((area) => custOperations.split(' ').map((operation) => area + operation)),
  ...contractOperations.flatMap((part) => ['Sell', 'Rent', 'HouseNew'].map((kind) => `contract${part}${kind}AddOrUpdate`)),
  'contractIncomeReceivableNewAddOrUpdate',
];

export const needsApproval = (operation: string) => approved.has(operation);

export const approvalSettings = () => Object.fromEntries(operations.map((operation) => [operation, needsApproval(operation)]));
