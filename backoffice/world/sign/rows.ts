/*
 * Shapes signing records for output: one in detail, one as a list row, or just its signers. Detail
 * and row both build on basics and take their status from statusOf, since the stage alone does not
 * tell how an approval stands.
 */
import { Status, statusTags } from '../../../src/services/sign/record';
import { nameOf } from '../staff/staff';
import { custs } from '../cust/custs';
import { houses } from '../house/houses';
import { signedFile } from './document';
import { filedAs } from './rights';
import { statusOf, type SignRecord } from './signs';

/**
 * The flag sign is true for every stage but draft, so a revoked record has it too.
 */
function basics(sign: SignRecord) {
  const { signId, signTemplateId, contractName, bizType, houseId, custId, remark, createTime } = sign;
  return { signId, signTemplateId, contractName, bizType, houseId, custId, remark, createTime, sign: sign.stage !== 'draft' };
}

/**
 * sendSign depends on the numeric order of Status: values below signing count as not yet sent.
 */
export const signDetail = (sign: SignRecord) => ({
  ...basics(sign),
  content: sign.content,
  reason: sign.reason,
  modifyTime: sign.modifyTime,
  signStatus: statusOf(sign),
  sendSign: statusOf(sign) < Status.signing,
  contractId: filedAs(sign)?.contractId,
  fileUrl: signedFile(sign),
  createUserName: nameOf(sign.createUserId),
});

export function signRow(sign: SignRecord) {
  const [house, cust, status] = [houses.get(sign.houseId), custs.get(sign.custId), statusOf(sign)];
  // Records in other stages can hold signers as well, a revoked one for instance, but nobody is
  // being waited for there, so both name lists stay empty.
  const sentTo = ['sent', 'signed'].includes(sign.stage) ? sign.signers : [];
  return {
    ...basics(sign),
    signStatus: statusTags[status]?.text ?? (status === Status.approved ? '审批通过' : '未发起'),
    houseTitle: house && `房源：${house.section} ${String(house.houseNo).padStart(6, '0')}`,
    custTitle: cust && `客源：${cust.custName} ${String(cust.custNo).padStart(6, '0')}`,
    completedSinger: sentTo.filter(({ signTime }) => signTime).map(({ name }) => name),
    uncompletedSinger: sentTo.filter(({ signTime }) => !signTime).map(({ name }) => name),
  };
}

/**
 * Only signTime tells whether somebody has signed: status is 2 with it and 0 without.
 */
export const flowSigners = ({ signers }: SignRecord) =>
  signers.map(({ id, name, idNumber, tel, signTime }) => ({ id, name, idNumber, tel, type: 1, status: signTime ? 2 : 0 }));
