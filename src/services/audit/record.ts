import type { Playable } from '@/services/call/recording';
import type { Receipt, Receivable, SplitEntry } from '@/services/contract/money';
import type { Contract } from '@/services/contract/record';
import type { CustRow } from '@/services/cust/record';
import type { OwnedHouse } from '@/services/house/owners';
import type { HouseRow } from '@/services/houseList';
import type { LookFile, LookHouse } from '@/services/look/record';
import type { Id } from '@/utils/api';
import type { Tag } from '@/utils/tags';

export interface Approver {
  userName?: string;
  avatarUrl?: string;
}

export interface ApprovalStep {
  /** Who decided the step; none while it is open or when it was withdrawn. */
  auditUser?: Approver;
  auditTimeString?: string;
  /** 1 passed, -1 rejected. */
  status?: number | string;
  revokeUser?: Approver;
  revokeTimeString?: string;
  progressInstAuditorList?: Approver[];
}

/** One running or finished approval. */
export interface Approval {
  progressId: number;
  curStepId: number;
  /** 0 pending, 1 passed, -1 rejected, -2 withdrawn. */
  status?: number;
  /** The same for the step that concerns the user. */
  auditProgressInstStepStatus?: number;
  canAudit?: boolean;
  canRevoke?: boolean;
  canEdit?: boolean;
  applyUser?: Approver;
  createTimeString?: string;
  /** Who rejected, and why. */
  auditUserName?: string;
  auditResult?: string;
  progressInstStepList?: ApprovalStep[];
}

type Texts<Name extends string> = Partial<Record<Name, string>>;
type Invalidity = Texts<'subStatus' | 'reason'>;
export type OwnerEntry = Texts<'ownerName' | 'tel'>;
type ImageGroup = 'indoorImg' | 'houseTypeImg' | 'outdoorImg';

type ReviewedHouse = Texts<
  'title' | 'bizType' | 'houseType' | 'level' | 'openType' | 'keyStatus' | 'towards' | 'decoration' | 'priceUnit'
> &
  Partial<Record<'houseId' | 'room' | 'hall' | 'toilet' | 'area' | 'floor' | 'totalFloor' | 'price' | 'unitPrice', number>>;

/** Pictures that stand in one text are joined by ",". */
interface HouseChange {
  house?: ReviewedHouse;
  /** What the owner of a new listing has entrusted before. */
  repeatHouseList?: OwnedHouse[];
  turnInvalid?: Invalidity;
  turnValid?: Texts<'openType' | 'remark'>;
  turnOpenType?: Texts<'oldOpenType' | 'newOpenType'>;
  turnSeal?: Texts<'dutyUserName' | 'reason' | 'imgs' | 'unsealTime'>;
  uploadKey?: Texts<
    'keyStatus' | 'lookType' | 'keyPassword' | 'keyNo' | 'keyDeptName' | 'keyDate' | 'keyUserName' | 'keyRemark' | 'keyFile'
  >;
  uploadTrust?: Texts<'trustNo' | 'trustBegin' | 'trustEnd' | 'trustUserName' | 'trustRemark' | 'trustFile' | 'trustVideo'>;
  editHouseOwner?: { oldOwnerList?: OwnerEntry[]; ownerList?: OwnerEntry[]; remark?: string };
  changePrice?: { content?: string; images?: string[] };
  houseLookAlone?: Texts<'content' | 'lookDate' | 'lookTime' | 'lookImg'>;
  imgList?: Partial<Record<ImageGroup, { url?: string; imgDesc?: string }[]>>;
  videoUrl?: string;
  vrUrl?: string;
  recording?: { content?: string; recording?: Playable };
}

interface Correction
  extends
    Texts<'reason' | 'oldVideoUrl' | `${'old' | 'new'}${'Img' | 'Video'}UserName`>,
    Partial<Record<ImageGroup | `old${Capitalize<ImageGroup>}`, string[]>> {
  /** 1 of the images, 2 of the video. */
  correctType?: number;
}

interface CustChange {
  cust?: { custId?: Id; custName?: string; bizType?: string; level?: string };
  auditCustTurnInvalid?: Invalidity;
  openType?: Texts<'originOpenType' | 'newOpenType'>;
  lookHouses?: (LookHouse & Texts<'lookDate' | 'lookTime'>)[];
  lookFiles?: LookFile[];
  /** `phone` is the model of the customer's phone. */
  lookConfirm?: Texts<'createTime' | 'phone' | 'ip' | 'network'>;
  lookRating?: { rating?: number; content?: string };
}

interface Batch {
  houseList?: HouseRow[];
  custList?: CustRow[];
  batchTurnInvalid?: Invalidity;
  batchTurnOpenType?: Texts<'openType'>;
}

interface ContractChange {
  contract?: Contract;
  income?: Receipt;
  incomeReceivables?: Receivable[];
  /** "比例" splits by percentage, anything else by amount. */
  assign?: { contractAssignType?: string; assignsByIncomeTypes?: SplitEntry[] };
}

/** What is to be approved. Each business fills its own members. */
export interface ApprovalRecord extends HouseChange, Correction, CustChange, Batch, ContractChange {
  /** The code of the business. */
  type?: string;
  /** Goes back to the service with a decision. */
  bizType?: string;
  sign?: { signId?: Id; contractName?: string };
  /** The estate of a data disk. */
  sectionName?: string;
  /** A broker of another company who wants to sell jointly. */
  mlsUser?: Texts<'avatar' | 'name' | 'tel' | 'corpName' | 'deptName' | 'roleName' | 'imgs'>;
}

/** By the status of an approval or of a step. */
export const statusTags: Record<string, Required<Tag> | undefined> = {
  0: { text: '待审批', tone: 'warning' },
  1: { text: '已通过', tone: 'success' },
  [-1]: { text: '已驳回', tone: 'danger' },
  [-2]: { text: '已撤回', tone: 'muted' },
};
