/*
 * Takes a prepared signing through sending, handing out signing links, and withdrawal. Sending
 * checks the stage, the seal and the signers in turn, and writes to the record only after all of
 * them pass. The links and the withdrawal then require the stage sent, which sending sets. Some
 * obstacles to sending come back as an ok reply with a code from outcomes, so the client must read
 * the code as well as the ok.
 */
import { signingPersons } from '../../../src/services/sign/content';
import { Status } from '../../../src/services/sign/record';
import { regTable } from '../../../src/utils/regTable';
import { now } from '../../frame/dates';
import { endpoints, json, must, ok, type Fields } from '../../frame/endpoints';
import { textOf } from '../../frame/query';
import { contentOf } from '../../world/sign/content';
import { signFor } from '../../world/sign/rights';
import { flowSigners, signDetail } from '../../world/sign/rows';
import { seals } from '../../world/sign/seals';
import { completeIfSigned, signOf, statusOf } from '../../world/sign/signs';
import { templateOf } from '../../world/sign/templates';

const outcomes = { sent: 0, sealAlone: 4, sealLapsed: 6 };

/** Sending a record to its signers. The page /desk signs in their place. */
export default endpoints({
  '/sign/init-for-esign.json': ({ data, user }) => {
    // Fetched with signOf, as this only reads. The handlers below go through signFor with
    // createSignFlow.
    const record = signOf(user, data.signId);
    const sign = signDetail(record);
    const { signStatus, remark, reason } = sign;
    const { needAudit } = templateOf(sign.signTemplateId)!;
    return ok({ data: { sign, signStatus, remark, reason, needAudit, signFlowSigners: flowSigners(record) } });
  },

  '/sign/sign.json': json(({ data, user }) => {
    const sign = signFor(user, data.signId, 'createSignFlow');
    // Either the stage is ready, or the status worked out by statusOf is approved. A record
    // already sent has the stage sent and is refused here unless its status still reads approved.
    must(sign.stage === 'ready' || statusOf(sign) === Status.approved, '当前合同未发起签约、未通过审批或已发送');
    const content = contentOf(sign);
    if (!seals.get(content.orgSeal?.id)?.authorised) return ok({ data: { code: outcomes.sealLapsed } });
    const persons = ((data.signers ?? []) as Fields[]).filter(({ signerType }) => signerType === 1);
    // The request must name as many persons as the contract content calls for, so a signer cannot
    // be left out.
    must(persons.length === signingPersons(content).length, '签署人与合同不符');
    // With no person to sign, the caller gets code 4 and nothing changes. Repeating the call with
    // noSignatory set goes ahead.
    if (!persons.length && !data.noSignatory) return ok({ data: { code: outcomes.sealAlone } });

    // The new list is assigned only once every signer has passed, so one bad number leaves the old
    // signers in place. Each entry keeps the stored signer's data and takes just the phone number
    // from the request.
    sign.signers = persons.map(({ signFlowSignerId, idCardNo, tel }) => {
      const signer = sign.signers.find(({ id, idNumber }) => id === signFlowSignerId && idNumber === idCardNo);
      must(regTable.telNlineReg.test(textOf(tel)), '签署人手机号有误');
      return { ...must(signer, '签署人与合同不符'), tel: textOf(tel) };
    });
    Object.assign(sign, { stage: 'sent', remark: data.remark || undefined });
    // Runs after the stage is set to sent. With no personal signers the list is empty here, and no
    // signature is left to wait for.
    completeIfSigned(sign);
    return ok({ data: { code: outcomes.sent } });
  }),

  '/sign/get-sign-url.json': ({ data, user }) => {
    const { stage, signers } = signFor(user, data.signId, 'createSignFlow');
    must(stage === 'sent', '当前合同不在签署中');
    // Those who have signed have a signTime and get no link.
    const waiting = signers.filter(({ signTime }) => !signTime);
    return ok({ data: waiting.map(({ id, name }) => ({ name, url: `/files/erp/sign/signLink.html?id=${id}` })) });
  },

  '/sign/rescind-contract.json': ({ data, user }) => {
    const sign = signFor(user, data.signId, 'createSignFlow');
    must(sign.stage === 'sent', '当前合同不在签署中，无法撤销');
    // The reason is checked while the object is being built, before Object.assign writes, so a
    // blank reason leaves the record as it was.
    Object.assign(sign, { reason: must(String(data.reason ?? '').trim(), '请填写撤销原因'), stage: 'revoked', modifyTime: now() });
    return ok();
  },
});
