/*
 * Builds the two contract templates once, when the module loads. htmlOf turns the wording into
 * HTML with a span for each key in braces, items makes the fields whose ids must equal those keys,
 * and blank joins them with the parts that sales and leases share.
 */
import { amountOf } from '../../../src/services/sign/amount';
import type { Content } from '../../../src/services/sign/content';
import type { SignBizType } from '../../../src/services/sign/record';
import { sealAlias } from './seals';
import { leaseWording, saleWording } from './wording';

export interface Template {
  signTemplateId: number;
  templateName: string;
  bizType: SignBizType;
  relateHouse: boolean;
  relateCust: boolean;
  /** Signing begins with an approval. */
  needAudit: boolean;
  /**
   * Every contract of this kind starts from this one object, so it must be copied, as prefilled
   * does, and never changed in place.
   */
  blank: Content;
}

function htmlOf(line: string) {
  const html = line.replace(/\{(\w+)\}/g, '<span id="$1"></span>');
  // A line that is only a field gets no paragraph around it, because it may be drawn as a block,
  // such as the rule for pageSplit or the heading for title_signatures, which a paragraph cannot
  // contain.
  if (/^\{\w+\}$/.test(line)) return html;
  return line.startsWith('#') ? `<p><b>${html.slice(1)}</b></p>` : `<p>${html}</p>`;
}

/** The fields of one kind, as "name" or "name:slot". */
const items = <Value>(keyword: string, fields: string, value: Value) =>
  fields.split(' ').map((field) => {
    // deal:dealAmount under inputAmount gives the id inputAmount_deal and the slot dealAmount. A
    // bare deposit gets the slot default, so values can reach it only by its id.
    const [name, sub = 'default'] = field.split(':');
    // All items of one call share the same value object; replace it in an item instead of changing
    // it.
    return { id: `${keyword}_${name}`, sub, value };
  });

/**
 * Options are split at spaces, so an option cannot contain one. The wording goes into value, while
 * text is only its number, counted from 1.
 */
const choice = (id: string, options: string) => ({
  id,
  value: { value: '', options: options.split(' ').map((value, position) => ({ value, text: String(position + 1), check: false })) },
});

function blank(title: string, wording: string, persons: string, more: Content): Content {
  const IDcardArr = items('inputIDcard', persons, { name: '', IDcard: '', IDtype: '' });
  // Collects the persons who sign in one place by their slots: sellProperty and sellCommon both
  // match the owner's pattern. The slot signatory matches neither pattern, so that person gets no
  // place in these two areas.
  const area = (name: string, key: string, slots: RegExp) => ({
    id: `inputAutograph_${name}`,
    key,
    value: IDcardArr.filter(({ sub }) => slots.test(sub)).map(({ id, sub }) => ({ id, sub })),
  });
  // The spread of more comes last, so a template can replace a default, as the sale does with
  // headerTitle.
  return {
    title,
    IDcardArr,
    traderInfo: {},
    signType: 1,
    corpSealKey: '居间方盖章',
    headerTitle: '',
    templateContent: wording.trim().split('\n').map(htmlOf).join('\n'),
    furnitureInfo: { options: [], value: '', optionsStr: '' },
    titleArr: [{ id: 'title_signatures', value: '<p style="text-align:center"><b>签 署 页</b></p>' }],
    autographArr: [area('owner', '甲方签字', /sell|rent/), area('cust', '乙方签字', /buy|lease/)],
    contractNo: { id: 'contractNo', sub: 'contractNo', value: '' },
    orgSeal: { alias: sealAlias, key: '居间方盖章', id: '', url: '' },
    ...more,
  };
}

const terms = (...options: string[]) => ({ options, value: '', previewValue: '' });
const fees = (id: string) => [{ id, billInfo: { options: [], value: '', optionsStr: '' } }];

/**
 * The part before a colon must match a key in saleWording, and the part after it is the slot that
 * prefilled fills: seller:sellProperty serves inputIDcard_seller and receives the owner.
 */
const sale = blank('存量房屋买卖合同', saleWording, 'seller:sellProperty coOwner:sellCommon buyer:buyProperty signatory:signatory', {
  headerTitle: '存量房屋买卖合同（经纪机构成交版）',
  titlePageData: { title: '存量房屋买卖合同', subtitle: '经纪机构成交版', bottom: '签署前请仔细阅读全部条款' },
  textArr: items('inputText', 'address:propertyAddr area:propertyArea propertyNo:propertyNo', ''),
  dateArr: items('inputDate', 'downPayment handover signed:signDate', ''),
  amountArr: items(
    'inputAmount',
    'deal:dealAmount downPayment:downPayment loan:loanAmount sellCommission:sellCommission buyCommission:buyCommission',
    amountOf(''),
  ),
  radioArr: [choice('inputRadio_mortgage', '未设定抵押 已抵押，由甲方在过户前注销 已抵押，带押过户')],
  multipleArr: [choice('inputMultiple_extras', '车位 储藏室 阁楼 固定装修')],
  checkBoxArr: items('inputCheckBox', 'escrow residence', false),
  billArr: fees('inputBill_buyer'),
  terms: terms('甲方保证该房屋的学位未被占用。', '乙方贷款未获批准的，双方互不承担违约责任。', '交房时双方共同查验房屋并签署交接单。'),
});

/**
 * No signatory is listed here, so the one that prefilled offers is ignored for a lease.
 */
const lease = blank('房屋租赁合同', leaseWording, 'landlord:rentProperty tenant:leaseProperty', {
  textArr: items('inputText', 'address:propertyAddr area:propertyArea', ''),
  dateArr: items('inputDate', 'start:startDate end:endDate signed:signDate', ''),
  amountArr: items('inputAmount', 'deal:dealAmount deposit rentCommission:rentCommission leaseCommission:leasaCommission', amountOf('')),
  radioArr: [choice('inputRadio_paymode', '押一付一 押一付三 半年付 年付')],
  checkBoxArr: items('inputCheckBox', 'pets', false),
  billArr: fees('inputBill_tenant'),
  terms: terms('甲方配合乙方办理居住登记。', '提前退租应提前三十日告知对方。', '退租时乙方应将房屋清洁后交还。'),
});

export const templates: Template[] = [
  { signTemplateId: 1, templateName: sale.title!, bizType: 'sell', relateHouse: true, relateCust: true, needAudit: true, blank: sale },
  { signTemplateId: 2, templateName: lease.title!, bizType: 'rent', relateHouse: false, relateCust: false, needAudit: false, blank: lease },
];

/**
 * The id may come as text: "2" finds the lease, and anything that is not a number finds nothing.
 */
export const templateOf = (signTemplateId: unknown) => templates.find((template) => template.signTemplateId === Number(signTemplateId));
