/*
 * Takes a contract from a template to the point where it can be signed. Opening a new one prepares
 * its text and stores nothing; saving writes a draft. Creating the signing runs the same save,
 * then sets the signers and the stage, and files an approval if the template asks for one. So the
 * steps in `create-sign` must keep their order, because saving resets both signers and stage.
 * Previews are kept apart from the records, as finished pages under random ids.
 */
import { randomUUID } from 'node:crypto';
import { now } from '../../frame/dates';
import { endpoints, json, must, ok, open, type Call, type Fields } from '../../frame/endpoints';
import { pageOf } from '../../frame/paging';
import { table } from '../../frame/table';
import { storedFile } from '../../frame/uploads';
import { stepIdOf } from '../../world/audit/approvals';
import { fileApproval } from '../../world/audit/filing';
import { linkedCust, linkedHouse } from '../../world/contract/links';
import { custOf, custs } from '../../world/cust/custs';
import { houseOf } from '../../world/house/changes';
import { houses } from '../../world/house/houses';
import { contentIn, contentOf, numbered, numberOf, prefilled } from '../../world/sign/content';
import { documentOf } from '../../world/sign/document';
import { signFor } from '../../world/sign/rights';
import { signDetail } from '../../world/sign/rows';
import { sealsOf, signOrgsOf } from '../../world/sign/seals';
import { approvalCode, signForReview, signOf, signs, type SignRecord } from '../../world/sign/signs';
import { templateOf, templates } from '../../world/sign/templates';
import { may } from '../../world/staff/rights';
import type { Staff } from '../../world/staff/staff';

/**
 * Holds the finished HTML, so later edits to a contract don't alter a preview that was already
 * handed out.
 */
const previews = table<{ id: string; html: string }>('id');

const mustSign = (user: Staff) => must(may(user, 'useSignModule'), '你没有使用电子签约的权限');

/** The template and the links of a new record, checked. */
function beginningIn(user: Staff, data: Partial<Record<'signTemplateId' | 'houseId' | 'custId', unknown>>) {
  mustSign(user);
  const template = must(templateOf(data.signTemplateId), '合同模板不存在');
  const house = data.houseId ? houseOf(user, data.houseId) : undefined;
  const cust = data.custId ? custOf(user, data.custId) : undefined;
  // A listing that is given must match the template's type even if the template doesn't require
  // one. Leaving it out is accepted only where `relateHouse` is not set.
  must(house ? house.bizType === template.bizType : !template.relateHouse, '请选择房源');
  must(cust || !template.relateCust, '请选择客源');
  const { signTemplateId, bizType, templateName: contractName } = template;
  return { template, house, cust, fields: { signTemplateId, bizType, contractName, houseId: house?.houseId, custId: cust?.custId } };
}

/**
 * Reads the tables directly, so a link that is empty or whose target is gone gives undefined and
 * the contract still opens.
 */
function linksOf(user: Staff, { houseId, custId }: Partial<SignRecord>) {
  const [house, cust] = [houses.get(houseId), custs.get(custId)];
  return { house: house && linkedHouse(user, house), cust: cust && linkedCust(user, cust) };
}

/**
 * Expects `signTemplateId` to name an existing template, because `needAudit` is read from it
 * without a check.
 */
function opened(user: Staff, sign: Partial<SignRecord>) {
  const auth = { createSignFlow: may(user, 'createSignFlow'), needAudit: templateOf(sign.signTemplateId)!.needAudit };
  return ok({ data: { ...linksOf(user, sign), auth, sign, signOrgs: signOrgsOf(user) } });
}

/** An edit makes the record a draft again, because the approved text has changed. */
function save(user: Staff, data: Fields) {
  // With an id the existing record is edited, under the `editSign` right, and keeps its template
  // and links. Without one, the template and links are checked as for a new contract.
  const edited = data.signId ? signFor(user, data.signId, 'editSign') : undefined;
  const fields = edited ?? beginningIn(user, data).fields;
  const content = contentIn(data.content, templateOf(fields.signTemplateId)!);
  // The checks on text and name are done by now, so a failing save changes nothing. The content
  // stays empty until the record has its number.
  const draft = { contractName: String(must(data.contractName, '缺少合同名称')), content: '', stage: 'draft' as const, signers: [] };
  const sign = edited
    ? Object.assign(edited, draft, { modifyTime: now() })
    : signs.add({ ...fields, ...draft, corpId: user.corpId, createUserId: user.userId, createTime: now() });
  // The number is made from the id and the creation time, which a new record has only after it was
  // added. An edit leaves both alone.
  return Object.assign(sign, { content: numbered(content, numberOf(sign.signId, sign.createTime)) });
}

type Account = { name: string; idNumber: string };

/** Signers who are an owner of the listing or the customer get their phone number filled in. */
function signersIn(user: Staff, sign: SignRecord, accounts: Account[]) {
  const { house, cust } = linksOf(user, sign);
  // Matches by name alone and tries the customer first, so a customer with the same name as an
  // owner gets the customer's number. A name that matches nobody ends up with an empty one.
  const telOf = (name: string) => (name === cust?.custName ? cust.tel : house?.ownerList.find(({ ownerName }) => ownerName === name)?.tel);
  // Incomplete accounts are dropped before counting, so the ids run without gaps: record 12 gives
  // 1200, 1201. They stay distinct between records as long as one has at most a hundred signers.
  return accounts
    .filter(({ name, idNumber }) => name && idNumber)
    .map(({ name, idNumber }, turn) => ({ id: sign.signId * 100 + turn, name, idNumber, tel: telOf(name) ?? '' }));
}

/** From a template to a record that is ready for its signers. */
export default endpoints({
  '/sign-template/list.json': ({ data, user }) => {
    mustSign(user);
    const rows = templates
      .filter(({ bizType }) => bizType === data.bizType)
      .map(({ signTemplateId, templateName, relateHouse, relateCust }) => ({ signTemplateId, templateName, relateHouse, relateCust }));
    return ok({ data: pageOf(rows, data) });
  },

  '/sign/init-for-create-sign.json': ({ data, user }) => {
    if (data.preSignId) {
      const former = signOf(user, data.preSignId);
      // Starting over is a new record: the fields passed on below carry no `signId`, so saving
      // them adds instead of editing.
      must(former.stage === 'revoked', '只有已撤销的合同可以重新制作');
      // The old template and links are checked again, as they may have changed since. The text is
      // kept but numbered without a number, as the new record has none yet.
      return opened(user, { ...beginningIn(user, former).fields, content: numbered(contentOf(former)) });
    }
    const { template, house, cust, fields } = beginningIn(user, data);
    // With several owners, the first one listed is filled in.
    const ownerName = linksOf(user, fields).house?.ownerList[0]?.ownerName;
    return opened(user, { ...fields, content: numbered(prefilled(template, { house, cust, ownerName, signatory: user.userName })) });
  },

  '/sign/init-for-update-sign.json': ({ data, user }) => opened(user, signDetail(signOf(user, data.signId))),

  '/sign/save.json': json(({ data, user }) => {
    save(user, data);
    return ok();
  }),

  '/sign/create-sign.json': json(({ data, user }: Call<{ sign: Fields & { content?: string }; signerAccounts?: Account[] }>) => {
    must(may(user, 'createSignFlow'), '你暂无发起签约的权限');
    // The seal drawn into the text must be the one named beside it and be authorised for this
    // user. If both are missing they become NaN, which doesn't equal itself, so that is refused
    // too.
    const sealId = Number(contentOf(must(data.sign, '缺少合同内容')).orgSeal?.id);
    must(
      sealId === Number(data.sign.signOrgSealId) && sealsOf(user).some(({ id, authorised }) => id === sealId && authorised),
      '所选公章不可用',
    );
    // Comes after the checks on right and seal, so a refusal leaves no draft behind.
    const sign = save(user, data.sign);
    const { needAudit } = templateOf(sign.signTemplateId)!;
    sign.signers = signersIn(user, sign, data.signerAccounts ?? []);
    sign.stage = needAudit ? 'filed' : 'ready';
    // The approval receives the record as it is now, so signers and stage have to be set first.
    const approval = needAudit
      ? fileApproval(user, { bizType: approvalCode, bizId: sign.signId, auditData: signForReview(sign) })
      : undefined;
    return ok({ data: { needAudit, signId: sign.signId, bizId: approval && stepIdOf(approval) } });
  }),

  '/sign/get-remote-pdf-gen-url.json': json(({ data, user }) => {
    mustSign(user);
    const content = contentOf(data);
    // The wording must equal that of a known template exactly, so a preview can differ from it in
    // the filled-in values but not in the contract's text.
    must(
      templates.some(({ blank }) => blank.templateContent === content.templateContent),
      '合同内容与模板不符',
    );
    return ok({ data: previews.add({ id: randomUUID(), html: documentOf(content) }).id });
  }),

  /** Customers open it without an account; its id cannot be guessed. */
  '/preview.html': open(({ data }) => previews.get(data.id)?.html ?? '预览已失效'),

  /** There is no text recognition here: every uploaded photo shows the same made-up card. */
  '/common/id-card-recognition.json': ({ data }) => {
    // Uploads are looked up without the `/files` prefix of their public address: `/files/a.jpg` is
    // searched as `/a.jpg`.
    must(storedFile(String(data.url).replace(/^\/files/, '')), '未找到上传的照片');
    return ok({ data: { name: '林嘉树', idCardNum: '33010019880612001X' } });
  },
});
