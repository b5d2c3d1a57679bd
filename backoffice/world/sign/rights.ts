/*
 * Decides whether a user may carry out an operation on a signing record. signFor first gets the
 * record through signOf, which checks that it exists and is visible, and then asks the matching
 * entry of objections. A text from there becomes the error message of must, while false or
 * undefined lets the call go on.
 */
import { Status } from '../../../src/services/sign/record';
import { must } from '../../frame/endpoints';
import { contracts, kindNames } from '../contract/contracts';
import { maySee } from '../contract/access';
import { may } from '../staff/rights';
import type { Staff } from '../staff/staff';
import { signOf, statusOf, type SignRecord } from './signs';

/**
 * The link is kept on the contract, so the contracts are searched for the signId. This is not the
 * stage "filed", which concerns approval.
 */
export const filedAs = ({ signId }: SignRecord) => contracts.first((contract) => contract.signId === signId);

/**
 * A status without an entry, such as rejected or withdrawn, does not block by itself; fixed then
 * still asks whether a contract exists.
 */
const underWay: Record<number, string | undefined> = {
  [Status.inApproval]: '当前合同正在审批中，请先撤回审批',
  [Status.signing]: '当前合同正在电子签约中，请先撤销签署',
  [Status.signed]: '当前合同已完成电子签约',
};

const fixed = (sign: SignRecord) => underWay[statusOf(sign)] ?? (filedAs(sign) && '当前合同已归档');

/** Why the user may not do something to a record that they see; nothing when they may. */
export const objections = {
  // Revoked is tested first because underWay has no entry for it, so fixed alone would let the
  // edit through.
  editSign: (_user, sign) => (sign.stage === 'revoked' ? '已撤销的合同无法编辑，可在“查看签约”中重新制作' : fixed(sign)),
  deleteSign: (_user, sign) => fixed(sign),
  createSignFlow: (user) => !may(user, 'createSignFlow') && '你暂无发起签约的权限',
  pigeonholeSign(user, sign) {
    if (filedAs(sign)) return '该签约记录已归档';
    return !may(user, `add${kindNames[sign.bizType]}Contract`) && '你没有新增该类合同的权限';
  },
  viewSignPigeonhole(user, sign) {
    const contract = filedAs(sign);
    return contract ? !maySee(user, contract) && '你没有查看该合同的权限' : '该签约记录还未归档';
  },
} satisfies Record<string, (user: Staff, sign: SignRecord) => string | false | undefined>;

export type Operation = keyof typeof objections;

/** The record whose id the call sends, if the user may do this to it. */
export function signFor(user: Staff, signId: unknown, operation: Operation) {
  const sign = signOf(user, signId);
  const objection = objections[operation](user, sign);
  must(!objection, objection || '');
  return sign;
}
