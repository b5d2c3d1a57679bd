/*
 * Makes the first signing records and their approvals from one plan. For each row, seedSigns picks
 * an unused listing and customer, prefills the template, completes it unless it is a draft, and
 * derives the signers from the content. seedSignApprovals later goes from a record back to its row
 * by signId, so ids must follow the positions in the plan.
 */
import dayjs from 'dayjs';
import { amountOf } from '../../../src/services/sign/amount';
import { itemIn, signingPersons, type Content } from '../../../src/services/sign/content';
import { between, daysAgo, now } from '../../frame/dates';
import { chance, type Chance } from '../../frame/random';
import type { Seeded } from '../audit/seeded';
import { legalName } from '../contract/legalName';
import { custs } from '../cust/custs';
import { houses } from '../house/houses';
import { ownersOf } from '../house/owners';
import { protectedIds } from '../house/protections';
import { nameOf } from '../staff/staff';
import { dayText, numbered, numberOf, prefilled, withValues } from './content';
import { sealPicture } from './seals';
import { approvalCode, signForReview, signs, type SignRecord } from './signs';
import { templates } from './templates';

/** One row for each record, in the order of their ids: its kind, its stage, its maker, and the state of its approval. */
const plan: [SignRecord['bizType'], SignRecord['stage'], number, Seeded['status']?][] = [
  ['sell', 'signed', 3, 1],
  ['rent', 'signed', 3],
  ['rent', 'signed', 9],
  ['rent', 'revoked', 3],
  ['sell', 'filed', 3, -1],
  ['sell', 'filed', 3, -2],
  ['sell', 'sent', 4, 1],
  ['rent', 'sent', 3],
  ['sell', 'filed', 3, 1],
  ['sell', 'filed', 3, 0],
  ['rent', 'draft', 2],
  ['rent', 'draft', 3],
];

function completed(luck: Chance, content: Content, time: string): Content {
  // The first amount is taken as the deal price, so deal must stay first in the amountArr of both
  // templates.
  const price = Number(content.amountArr?.[0]?.value?.number);
  // With a price of 3,000,000, a share of 0.3 gives 900,000 and 0.7 gives 2,100,000, which
  // together make up the price.
  const part = (share: number) => amountOf(String(Math.round(price * share)));
  // Days count from the record's creation: a lease starts on day 3 and ends on day 367, 364 days
  // later.
  const after = (days: number) => dayText(dayjs(time).add(days, 'day').format());
  // The ranges keep every part at a fixed width, 18 digits in all, and a day up to 28 exists in
  // any month. It is called anew for each person, because signatures are matched by this number.
  const idNumber = () => `330100${luck.int(1962, 1996)}0${luck.int(1, 9)}${luck.int(10, 28)}00${luck.int(10, 99)}`;
  // Only the sale template has a downPayment field, so its presence tells a sale from a lease.
  const fees = itemIn(content.amountArr, 'downPayment') ? ['契税', '转移登记费'] : ['水电费', '网络费'];
  const billInfo = { options: fees.map((value) => ({ value, check: true })), value: '', optionsStr: fees.join('、') };
  // withValues passes over names that a template lacks, so one list serves both kinds. Full ids
  // such as inputAmount_deposit are used where the field has no slot of its own. Persons without a
  // name, such as an absent co-owner, stay empty.
  return {
    ...content,
    billArr: content.billArr?.map(({ id }) => ({ id, billInfo })),
    IDcardArr: content.IDcardArr?.map((item) =>
      item.value?.name ? { ...item, value: { name: legalName(item.value.name), IDcard: idNumber(), IDtype: 'CRED_PSN_CH_IDCARD' } } : item,
    ),
    textArr: withValues(content.textArr, { propertyNo: `浙(${luck.int(2016, 2022)})不动产权第0${luck.int(100_000, 399_999)}号` }),
    amountArr: withValues(content.amountArr, {
      downPayment: part(0.3),
      loanAmount: part(0.7),
      sellCommission: part(0.005),
      buyCommission: part(0.01),
      inputAmount_deposit: part(1),
      rentCommission: part(0.5),
      leasaCommission: part(0.5),
    }),
    dateArr: withValues(content.dateArr, {
      signDate: after(0),
      startDate: after(3),
      endDate: after(367),
      inputDate_downPayment: after(15),
      inputDate_handover: after(75),
    }),
    radioArr: content.radioArr?.map(({ id, value }) => ({ id, value: { ...value, value: luck.pick(value!.options!).value } })),
    orgSeal: { ...content.orgSeal, id: 1, url: sealPicture(1) },
  };
}

/**
 * This must stay a function declaration: signs.ts and this module import each other, and signs.ts
 * hands it to table while loading, when a const might not be set yet.
 */
export function seedSigns(): SignRecord[] {
  const luck = chance(130);
  // Holds the rows themselves, not their ids, since a listing and a customer may have the same id.
  const taken = new Set<object>();
  /** The maker's own listings and customers are used first. */
  function next<Row extends { corpId: number; status: string; createTime: string; serviceUserId?: number }>(rows: Row[], userId: number) {
    const free = rows.filter((row) => row.corpId === 1 && row.status === '有效' && row.serviceUserId && !taken.has(row));
    // With twelve rows in the plan, this asks for rows older than 13 days. The first record is
    // made 13 to 12 days ago, so no contract is older than its listing or customer.
    const old = free.filter(({ createTime }) => createTime < daysAgo(plan.length + 1));
    const row = old.findLast(({ serviceUserId }) => serviceUserId === userId) ?? old.at(-1);
    if (row) taken.add(row);
    return row;
  }

  return plan.flatMap(([bizType, stage, createUserId], position): SignRecord[] => {
    const homes = houses.find(
      (house) => house.bizType === bizType && house.houseType === '住宅' && !house.seal && !protectedIds.includes(house.houseId),
    );
    const seekers = custs.find((cust) => cust.bizType === (bizType === 'sell' ? 'buy' : 'findRent'));
    const [house, cust] = [next(homes, createUserId), next(seekers, createUserId)];
    // The row is skipped, but signId comes from the position, so later records still match their
    // rows in the plan.
    if (!house || !cust) return [];
    const template = templates.find((candidate) => candidate.bizType === bizType)!;
    const [owner] = ownersOf(house.houseId);
    const signId = position + 1;
    // Position 0 falls 13 to 12 days ago and position 11 falls 2 to 1 days ago, so creation times
    // rise with the ids.
    const createTime = between(luck, daysAgo(plan.length - position + 1), daysAgo(plan.length - position));
    // Sorting the two texts puts the earlier limit first, which keeps the last row's change from
    // lying in the future.
    const modifyTime = between(luck, dayjs(createTime).add(3, 'hour').format(), [now(), daysAgo(plan.length - position - 1)].sort()[0]!);
    const begun = prefilled(template, { house, cust, ownerName: owner?.ownerName, signatory: nameOf(createUserId) });
    const content = stage === 'draft' ? begun : completed(luck, begun, createTime);
    // Record 7 gets the signer ids 700, 701 and so on. In a sent record only the first signer has
    // signed, so it still waits for the others. The customer's name goes through legalName because
    // completed has stored it in that form.
    const signers = signingPersons(content).map(({ name, IDcard }, turn) => ({
      id: signId * 100 + turn,
      name,
      idNumber: IDcard,
      tel: (name === legalName(cust.custName) ? cust.contacts[0]?.tel : owner?.tel) ?? '',
      signTime: stage === 'signed' || (stage === 'sent' && !turn) ? modifyTime : undefined,
    }));
    return [
      {
        signId,
        corpId: 1,
        bizType,
        stage,
        signers,
        createUserId,
        createTime,
        modifyTime,
        signTemplateId: template.signTemplateId,
        contractName: template.templateName,
        houseId: house.houseId,
        custId: cust.custId,
        content: numbered(content, numberOf(signId, createTime)),
        remark: stage === 'sent' ? '请在今晚八点前完成签署' : undefined,
        reason: stage === 'revoked' ? '租客要求推迟起租日期，需重新制作' : undefined,
      },
    ];
  });
}

export const seedSignApprovals = (): Seeded[] =>
  signs.all().flatMap((sign) => {
    const status = plan[sign.signId - 1]?.[3];
    const { signId: bizId, createUserId: applyUserId, createTime } = sign;
    // Status 0 is a real approval state, so the test is for undefined and not for a falsy value.
    return status === undefined ? [] : [{ bizType: approvalCode, bizId, applyUserId, createTime, status, auditData: signForReview(sign) }];
  });
