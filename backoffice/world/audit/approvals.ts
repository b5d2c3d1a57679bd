import type { Fields } from '../../frame/endpoints';
import { table } from '../../frame/table';
import type { House } from '../house/houses';
import type { SentOwner } from '../house/ownerRules';
import type { Staff } from '../staff/staff';
import { seedApprovals } from './seed';
import type { Status, Step } from './steps';

/** Each kind of approval has its own fields. These are the ones that lists, tasks and rules read. */
export interface AuditData extends Fields {
  house?: Partial<House>;
  cust?: { custId?: number; custName?: string };
  contract?: { houseDetail?: string };
  sign?: { contractName?: string };
  mlsUser?: { name?: string };
  houseList?: Partial<House>[];
  custList?: unknown[];
  lookHouses?: { house?: Partial<House> }[];
  editHouseOwner?: Record<'oldOwnerList' | 'ownerList', SentOwner[]> & Fields;
  sectionName?: string;
  subject?: string;
}

/** What an area hands to `fileApproval`. */
export interface Filing {
  /** The code of the kind of approval, as text: "66" to make a sale listing invalid. */
  bizType: string;
  /** The record that the change is about. */
  bizId: number;
  /** What the reviewer sees of the change, under the names that the approval's page reads. */
  auditData: AuditData;
  /** Makes the change when the last step passes. It may refuse. */
  apply?: () => void;
  /** After a rejection or a withdrawal, undoes what filing has changed in the record. */
  release?: () => void;
}

/** A change that needs the approval of somebody else. */
export interface Approval extends Filing {
  progressId: number;
  corpId: number;
  status: Status;
  applyUserId: number;
  createTime: string;
  steps: Step[];
}

export const approvals = table<Approval>('progressId', seedApprovals);

/** The step that waits, or at which the approval ended. */
export const currentStep = ({ steps }: Approval) => steps.find(({ status }) => status !== 1) ?? steps.at(-1)!;

/** Lists, messages and the approval's page use the id of a step: 121 is the first step of approval 12. */
export const stepIdOf = (approval: Approval) => approval.progressId * 10 + approval.steps.indexOf(currentStep(approval)) + 1;

export const approvalOfStep = (stepId: unknown) => approvals.get(Math.floor(Number(stepId) / 10));

/** The latest approval of a record tells the record's state. */
export const latestApproval = (bizType: string, bizId: unknown) =>
  approvals.find((filed) => filed.bizType === bizType && filed.bizId === Number(bizId)).at(-1);

export const pendingApproval = (bizType: string, bizId: unknown) =>
  approvals.first((filed) => filed.status === 0 && filed.bizType === bizType && filed.bizId === Number(bizId));

export const waitsFor = ({ userId }: Staff, approval: Approval) => !approval.status && currentStep(approval).auditorIds.includes(userId);

export const approvalsFor = (user: Staff) => approvals.find((approval) => waitsFor(user, approval));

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
