import type { Tag } from '../../utils/tags';

export type SignBizType = 'sell' | 'rent';

/** The values of `signStatus`. */
export const Status = { saved: 1, inApproval: 2, rejected: 3, withdrawn: 4, approved: 5, signing: 6, signed: 7, revoked: 8 } as const;

/** A sale or lease made from one of the company's templates, which is signed electronically. */
export interface Sign {
  /** Absent until a newly filled template is saved. */
  signId?: number;
  signTemplateId?: number;
  contractName?: string;
  bizType?: SignBizType;
  houseId?: number | '';
  custId?: number | '';
  /** The template and all that is filled in, as JSON (`content.ts`). */
  content?: string;
  signStatus?: number;
  /** It has not gone to the signers yet. */
  sendSign?: boolean;
  /** It goes through electronic signing. */
  sign?: boolean;
  /** The contract that was made from it. */
  contractId?: number;
  /** The signed document. */
  fileUrl?: string;
  remark?: string;
  /** Why it was revoked. */
  reason?: string;
  createUserName?: string;
  createTime?: string;
  modifyTime?: string;
}

/** The list tells the status in words, and spells the signers "Singer". */
export interface SignRow extends Omit<Sign, 'signStatus'> {
  signStatus?: string;
  houseTitle?: string;
  custTitle?: string;
  completedSinger?: string[];
  uncompletedSinger?: string[];
}

export interface SignTemplate {
  signTemplateId: number;
  templateName?: string;
  /** A listing must be linked. */
  relateHouse?: boolean | number;
  relateCust?: boolean | number;
}

/** A company whose seals the user may use. */
export interface SignOrg {
  id: number;
  sealName?: string;
  /** Who created the seals, and can authorise them. */
  legalName?: string;
  /** Only `authStatus` 1 is authorised. */
  signOrgSeals?: { id: number | string; alias?: string; authStatus?: number; ossUrl?: string }[];
}

/** A signer of a record, as the signing service knows them. */
export interface FlowSigner {
  id: number;
  name?: string;
  idNumber?: string;
  /** 2 is the company itself. */
  type?: number;
  tel?: string;
  /** 0 waiting, 2 signed. */
  status?: number;
}

export const statusTags: Record<number, Tag | undefined> = {
  [Status.inApproval]: { text: '待审批', tone: 'warning' },
  [Status.rejected]: { text: '审批驳回', tone: 'danger' },
  [Status.withdrawn]: { text: '审批撤回', tone: 'muted' },
  [Status.signing]: { text: '待签署', tone: 'warning' },
  [Status.signed]: { text: '已完成', tone: 'success' },
  [Status.revoked]: { text: '已撤销', tone: 'muted' },
};

export function signTags({ sign, signStatus }: Sign | SignRow): Tag[] {
  const status = Object.entries(statusTags).find(([code, tag]) => Number(code) === signStatus || tag?.text === signStatus)?.[1];
  return [...(sign ? [{ text: '电签', tone: 'private' } as const] : []), ...(status ? [status] : [])];
}
