import { Status, type SignBizType } from '../../../src/services/sign/record';
import { now } from '../../frame/dates';
import { must } from '../../frame/endpoints';
import { table } from '../../frame/table';
import { latestApproval } from '../audit/approvals';
import { sendMessage } from '../message/messages';
import { may } from '../staff/rights';
import { staff, teamOf, type Staff } from '../staff/staff';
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
  /** While it is "filed", its latest approval tells its state. Every edit makes it a draft again. */
  stage: 'draft' | 'filed' | 'ready' | 'sent' | 'signed' | 'revoked';
  signers: Signer[];
  remark?: string;
  reason?: string;
  fileUrl?: string;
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
  return byApproval[latestApproval(approvalCode, signId)?.status ?? -2];
}

/** The maker of a record and the maker's managers may see it. */
export const maySee = (user: Staff, sign: SignRecord) =>
  sign.corpId === user.corpId && may(user, 'useSignModule') && teamOf(user).some(({ userId }) => userId === sign.createUserId);

/** The record whose id the call sends. */
export function signOf(user: Staff, signId: unknown) {
  const sign = must(signs.get(signId), '签约记录不存在或已删除');
  must(maySee(user, sign), '无查看权限', 80);
  return sign;
}

/** With the last signature the record is complete, and its maker is told. */
export function completeIfSigned(sign: SignRecord) {
  sign.modifyTime = now();
  if (!sign.signers.every(({ signTime }) => signTime)) return;
  sign.stage = 'signed';
  sendMessage(staff.get(sign.createUserId)!, { msgType: 1801, bizId: sign.signId, content: `《${sign.contractName}》已由各方签署完成` });
}
