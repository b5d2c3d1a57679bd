/*
 * Converts contract content between its stored JSON text, a template's blank form and the filled
 * form. A new contract begins in prefilled, which puts known persons, price, address and date into
 * the blank through withValues. Content sent by a call goes through contentIn, which parses it
 * with contentOf and checks it against the template.
 */
import dayjs from 'dayjs';
import { amountOf } from '../../../src/services/sign/amount';
import { isOverpaid, type Content, type Item } from '../../../src/services/sign/content';
import { parsedRecord } from '../../../src/utils/parsed';
import { must } from '../../frame/endpoints';
import type { Cust } from '../cust/custs';
import type { House } from '../house/houses';
import type { Template } from './templates';

export const contentOf = ({ content }: { content?: string }): Content => parsedRecord<Content>(content);

/**
 * Without a time, dayjs takes the present moment, which is how prefilled dates a contract today.
 */
export const dayText = (time?: string) => dayjs(time).format('YYYY年MM月DD日');

/** Fills the fields whose slots or keys are named. */
export const withValues = <Value>(items: Item<Value>[] = [], values: Record<string, Value | undefined>) =>
  items.map((item) => ({ ...item, value: values[item.id] ?? values[item.sub ?? ''] ?? item.value }));

interface Known {
  house?: House;
  cust?: Cust;
  ownerName?: string;
  signatory?: string;
}

/** A template, filled with what the company's records already tell. */
export function prefilled({ blank, bizType }: Template, { house, cust, ownerName, signatory }: Known): Content {
  // A missing name gives undefined, not a person with an empty name, so that withValues falls back
  // to the value in the blank.
  const person = (name?: string) => (name ? { name, IDcard: '', IDtype: '' } : undefined);
  const [owner, customer] = [person(ownerName), person(cust?.custName)];
  // A sale price counts in units of 10,000, so 350 becomes 3,500,000. A rent is used only when its
  // unit is 元/月. Zero stands for unknown and leaves dealAmount as the blank has it.
  const yuan = bizType === 'sell' ? (house?.price ?? 0) * 10_000 : house?.priceUnit === '元/月' ? house.price : 0;
  return {
    ...blank,
    IDcardArr: withValues(blank.IDcardArr, {
      sellProperty: owner,
      rentProperty: owner,
      buyProperty: customer,
      leaseProperty: customer,
      signatory: person(signatory),
    }),
    textArr: withValues(
      blank.textArr,
      house ? { propertyAddr: house.district + house.address + house.section, propertyArea: `${house.area}` } : {},
    ),
    amountArr: withValues(blank.amountArr, yuan ? { dealAmount: amountOf(String(Math.round(yuan))) } : {}),
    dateArr: withValues(blank.dateArr, { signDate: dayText() }),
  };
}

/** The content that a call sends, checked. The wording must be the template's own. */
export function contentIn(text: unknown, { blank }: Template) {
  const content = contentOf({ content: String(text) });
  // documentOf writes this wording into its page unescaped, so even a small difference is refused.
  must(content.templateContent === blank.templateContent, '合同内容与模板不符');
  must(!isOverpaid(content), '首付款加贷款金额不能大于成交金额');
  return content;
}

export const numbered = (content: Content, value = '') => JSON.stringify({ ...content, contractNo: { ...content.contractNo, value } });

/**
 * The id is padded to at least four digits: 7 ends the number as 0007, while 12345 stays whole.
 */
export const numberOf = (signId: number, createTime: string) => `DQ${dayjs(createTime).format('YYMMDD')}${String(signId).padStart(4, '0')}`;
