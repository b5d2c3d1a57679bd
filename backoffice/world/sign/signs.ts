import { Status, type SignBizType } from '../../../src/services/sign/record';
import { must } from '../../frame/endpoints';
import { table } from '../../frame/table';
import { approvals } from '../audit/approvals';
import { may } from '../staff/rights';
import { teamOf, type Staff } from '../staff/staff';
import { seedSigns } from './seed';

export interface Signer {
  id: number;
  name: string;
  idNumber: string;
  tel: string;
  signTime?: string;
}

/** A filled template on its way to its signers. */
export interface SignRecord {
  signId: number;
  corpId: number;
  signTemplateId: number;
  bizType: SignBizType;
  contractName: string;
  houseId?: number;
  custId?: number;
  content: string;
  /** While it is "filed", its latest approval tells how it stands; every edit makes it a draft again. */
  stage: 'draft' | 'filed' | 'ready' | 'sent' | 'signed' | 'revoked';
  signers: Signer[];
  remark?: string;
  reason?: string;
  createUserId: number;
  createTime: string;
  modifyTime?: string;
}

export const signs = table<SignRecord>('signId', seedSigns);

/** The code of a signing among the approvals; its `bizId` is the `signId`. */
export const approvalCode = '99';

/** What the reviewer sees. */
export const signForReview = ({ signId, contractName, bizType }: SignRecord) => ({ sign: { signId, contractName, bizType } });

const byStage = { draft: Status.saved, ready: Status.saved, sent: Status.signing, signed: Status.signed, revoked: Status.revoked };
const byApproval = { 0: Status.inApproval, 1: Status.approved, [-1]: Status.rejected, [-2]: Status.withdrawn };

export function statusOf({ stage, signId }: SignRecord): number {
  if (stage !== 'filed') return byStage[stage];
  return byApproval[approvals.find(({ bizType, bizId }) => bizType === approvalCode && bizId === signId).at(-1)?.status ?? -2];
}

/** A record is known to its maker and to those above them. */
export const maySee = (user: Staff, sign: SignRecord) =>
  sign.corpId === user.corpId && may(user, 'useSignModule') && teamOf(user).some(({ userId }) => userId === sign.createUserId);

/** The record that a call names. */
export function signOf(user: Staff, signId: unknown) {
  const sign = must(signs.get(signId), '签约记录不存在或已删除');
  must(maySee(user, sign), '无查看权限', 80);
  return sign;
}
