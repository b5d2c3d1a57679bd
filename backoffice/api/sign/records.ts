/*
 * Serves the list of signings, one signing's page, the check made before an operation, deletion,
 * and the data a contract form is filled from. The list runs over the records the user may see,
 * narrows them by creator and by the filters in matches, and turns them into rows before paging.
 * Handlers for one record fetch it first, through signOf for reading or through signFor with the
 * name of an operation. Contract values typed into the document come from contentOf, while house
 * and customer come from their own tables and may be absent.
 */
import { itemIn } from '../../../src/services/sign/content';
import { endpoints, json, must, ok, refuse, type Fields } from '../../frame/endpoints';
import { pageOf } from '../../frame/paging';
import { textOf } from '../../frame/query';
import { linkedCust, linkedHouse } from '../../world/contract/links';
import { payOrders } from '../../world/contract/receipts';
import { nameOf } from '../../world/staff/staff';
import { custs } from '../../world/cust/custs';
import { houses } from '../../world/house/houses';
import { contentOf } from '../../world/sign/content';
import { signedFile } from '../../world/sign/document';
import { objections, signFor, type Operation } from '../../world/sign/rights';
import { flowSigners, signDetail, signRow } from '../../world/sign/rows';
import { maySee, signOf, signs, type SignRecord } from '../../world/sign/signs';
import { may } from '../../world/staff/rights';
import { peopleWithin } from '../../world/staff/scopes';

/**
 * draft, filed and ready share number 1, so a list filter of step 1 finds all three stages.
 */
const steps = { draft: 1, filed: 1, ready: 1, sent: 2, signed: 3, revoked: 4 };

/**
 * An absent filter passes, because each date bound falls back to the record's own day. Both bounds
 * are inclusive and compared as text: a createTime beginning 2026-01-05 passes a beginDate and an
 * endDate of 2026-01-05. The search text is looked for in the signers' names for searchType
 * signer, otherwise in the contract name.
 */
function matches(sign: SignRecord, { bizType, step, beginDate, endDate, searchStr, searchType }: Fields) {
  const day = sign.createTime.slice(0, 10);
  const names = searchType === 'signer' ? (contentOf(sign).IDcardArr ?? []).map(({ value }) => value?.name) : [sign.contractName];
  return (
    (!bizType || bizType === sign.bizType) &&
    (!step || Number(step) === steps[sign.stage]) &&
    day >= (beginDate || day) &&
    day <= (endDate || day) &&
    (!searchStr || names.some((name) => name?.includes(String(searchStr).trim())))
  );
}

/** The list of signings, the page of one, and the data for the contract that is made from it. */
export default endpoints({
  '/sign/list.json': json(({ data, user }) => {
    must(may(user, 'useSignModule'), '你没有使用电子签约的权限');
    // Left undefined without a rangeType, which the search below takes as no limit on the creator.
    const people = data.rangeType ? peopleWithin(user, { type: data.rangeType, auth: data.rangeAuth, user: data.rangeUser }) : undefined;
    const found = signs.find((sign) => maySee(user, sign) && (!people || people.has(sign.createUserId)) && matches(sign, data));
    // Reversed before paging, so that page one starts with the records that stand last in the
    // table.
    return ok({ data: pageOf(found.reverse().map(signRow), data) });
  }),

  '/sign/detail.json': ({ data, user }) =>
    ok({ data: signDetail(signOf(user, data.signId)), auth: { payOnline: may(user, 'payOnline'), hasPayOnlineAccount: true } }),

  '/sign/check-operate-auth.json': ({ data, user }) => {
    // Own keys only, since an inherited name such as toString would otherwise pass as an operation
    // and be called.
    must(Object.hasOwn(objections, textOf(data.type)), '未知的操作');
    const msg = objections[data.type as Operation](user, signOf(user, data.signId));
    return msg ? refuse(msg, 0, { data: { title: '无法操作', msg } }) : ok();
  },

  '/sign/delete.json': ({ data, user }) => {
    const { signId } = signFor(user, data.signId, 'deleteSign');
    // Only an order that is paid and not refunded blocks deletion. An unpaid or refunded one does
    // not.
    const isPaid = payOrders.first(({ type, bizId, payTime, refund }) => type === 3 && bizId === signId && !!payTime && !refund);
    must(!isPaid, '该合同已有在线收款，退款后才可删除');
    signs.remove(signId);
    return ok();
  },

  '/sign/get-pigeonhole-init-data.json': ({ data, user }) => {
    const sign = signFor(user, data.signId, 'pigeonholeSign');
    const { signId, bizType, houseId, custId, content, createUserId } = sign;
    const [house, cust] = [houses.get(houseId), custs.get(custId)];
    const { dateArr, amountArr, radioArr, contractNo } = contentOf(sign);
    const day = (slot: string) => itemIn(dateArr, slot)?.value || undefined;
    // The creator steps in when no userId is given or the house or customer has none. For example,
    // agent('cust', 7) gives custUserId 7 and the name of 7 as custUserName.
    const agent = (role: string, userId = createUserId) => ({ [`${role}UserId`]: userId, [`${role}UserName`]: nameOf(userId) });
    // A deposit that is empty, not a number or 0 becomes undefined, and JSON then drops the field.
    return ok({
      data: {
        signId,
        bizType,
        houseId,
        custId,
        content,
        section: house?.section,
        houseType: house?.houseType,
        ...agent('house', house?.serviceUserId),
        ...agent('cust', cust?.serviceUserId),
        ...agent('contract'),
        contractNo: contractNo?.value,
        contractDate: day('signDate'),
        rentBegin: day('startDate'),
        rentEnd: day('endDate'),
        deposit: Number(amountArr?.find(({ id }) => id === 'inputAmount_deposit')?.value?.number) || undefined,
        paymode: radioArr?.find(({ id }) => id === 'inputRadio_paymode')?.value?.value,
        house: house && linkedHouse(user, house),
        cust: cust && linkedCust(user, cust),
        signFileUrl: signedFile(sign),
        signFlowSigners: flowSigners(sign),
      },
    });
  },
});
