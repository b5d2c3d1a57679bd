/*
 * Defines the customer form's data and its conversions. `transCustToForm` makes the form from the
 * service's data, `initField` gives the rules for checking it, and `transToForm` builds the body
 * to save. All three work on the same `Setup`, and `purpose.custId` steers them: with it an
 * existing customer is edited, without it a new one is made, perhaps prefilled from a gathered
 * request. Rights come from `initAuth`, so a missing right has the same meaning everywhere.
 */
import { required, type SlowRule } from '@/composables/form';
import type { CustBody, CustFormAuth, CustFormInit } from '@/services/cust/editApi';
import type { CustConfig } from '@/services/cust/listApi';
import { defaultPriceUnit, type CustBizType, type CustContact } from '@/services/cust/record';
import { customFieldsOf } from '@/services/corp/customFields';
import { rules } from '@/services/cust/rules';
import { isEmpty } from '@/utils/emptiness';
import { commaList, having } from '@/utils/lists';
import { asPhone } from '@/utils/typed';

/** What the form was opened for. */
export interface Purpose {
  bizType: CustBizType;
  /**
   * Its presence is the test for an edit. `gatherId` does not count, so a prefilled request is
   * still a new customer.
   */
  custId?: string;
  gatherId?: string;
  portalShareUserId?: string;
}

/** All data that the form needs. */
export interface Setup {
  purpose: Purpose;
  config: CustConfig;
  init: CustFormInit;
}

/**
 * The lower and upper end as text, in that order; null is an end that is not set.
 */
type Pair = (string | null)[];

export interface CustForm
  extends
    Partial<Record<'openType' | 'level' | 'source' | 'tags' | 'remark' | 'custType' | 'decoration' | 'reason', string>>,
    Record<'district' | 'zone' | 'section' | 'roomRange', string[]>,
    Record<'price' | 'area' | 'floor', Pair> {
  contactList: CustContact[];
  priceUnit: string;
}

/** The company's own fields are in the form too, under their names. */
export const customValuesOf = (form: CustForm) => form as unknown as Record<string, string | undefined>;

export const newContact = (tel = ''): CustContact => ({ custName: '', tel: asPhone(tel), wechat: '' });

/**
 * Just these rights pass through `initAuth`. For example, a missing `editCustLevel` gives true,
 * while false stays false.
 */
const unlessDenied = ['addCustContact', 'editCustContact', 'editCustLevel', 'editCustSource', 'enableCustTelLimit'] as const;

/** These rights are granted unless the service denies them. */
export const initAuth = (init: CustFormInit): CustFormAuth =>
  Object.fromEntries(unlessDenied.map((right) => [right, isEmpty(init[right]) || !!init[right]]));

/** For a new customer, the user may always choose the source. */
export function mayChange({ purpose: { custId }, init }: Setup) {
  const { editCustLevel, editCustSource } = initAuth(init);
  // The type can be chosen only for a new customer; later it changes through the menu of the
  // detail page.
  return { openType: !custId, level: !!editCustLevel, source: !custId || !!editCustSource };
}

/** The rules for all customers, and the fields that this company requires. */
export function initField({ purpose, init }: Setup) {
  const all = rules({ form: purpose, bizType: purpose.bizType, auth: initAuth(init), fieldMap: init.fieldMap });
  // Adds the rule behind those already there, so a required field keeps its general checks.
  const demand = (name: string, rule: SlowRule<unknown>) => (all[name] = [...(all[name] ?? []), rule]);
  for (const [name, field] of Object.entries(init.fieldMap ?? {})) {
    // The presence of `optionList` picks the verb, even if the list is empty: 标签 with `[]` gives
    // 请选择标签.
    if (field.enabled && field.required) demand(name, required(`${field.optionList ? '请选择' : '请输入'}${field.fieldName ?? ''}`));
  }
  for (const { field, fieldName = '', required: isRequired } of customFieldsOf(init))
    if (isRequired) demand(field, required(`请输入${fieldName}`));
  return all;
}

export function transCustToForm({ purpose, config, init: { cust = {}, customFields } }: Setup, tel?: string): CustForm {
  const { openType, remark, custType, tags, decoration, reason, custContactList: contacts = [] } = cust;
  // A gathered request may hold its number as somebody typed it.
  const contactList = purpose.custId ? contacts : contacts.map((contact) => ({ ...contact, tel: asPhone(contact.tel ?? '') }));
  // Only undefined becomes null, so 0 stays as '0'. A customer with just a `priceEnd` of 300 gets
  // null and '300'.
  const pairOf = (...ends: (number | undefined)[]) => ends.map((end) => (end === undefined ? null : String(end)));
  // The company's fields are spread first, so one that shares a name with a built-in field cannot
  // overwrite it.
  return {
    ...Object.fromEntries(having(customFields, 'field').map(({ field, value }) => [field, value])),
    openType,
    remark,
    custType,
    tags,
    decoration,
    reason,
    contactList: contactList.length ? contactList : [newContact(tel)],
    level: config.custLevelSetting?.find((level) => level === cust.level),
    source: config.custFromSetting?.find((source) => source === cust.source),
    district: commaList(cust.district),
    zone: commaList(cust.zone),
    section: commaList(cust.section),
    roomRange: commaList(cust.roomRange),
    price: pairOf(cust.priceBegin, cust.priceEnd),
    area: pairOf(cust.areaBegin, cust.areaEnd),
    floor: pairOf(cust.floorBegin, cust.floorEnd),
    priceUnit: cust.priceUnit || defaultPriceUnit(purpose.bizType),
  };
}

/**
 * The reverse of `transCustToForm`: lists are joined with commas and pairs are split into begin
 * and end. The bounds stay text.
 */
export function transToForm(form: CustForm, setup: Setup): CustBody {
  // Undefined becomes null, so that these fields are still in the body when it is sent as JSON,
  // which drops undefined.
  const { openType = null, tags = null, remark = null, custType = null, decoration = null } = form;
  // If the company no longer offers the stored level or source, the form shows none, and a save keeps the old one until another is
  // chosen.
  const stored = setup.purpose.custId ? setup.init.cust : undefined;
  const level = form.level ?? stored?.level ?? null;
  const source = form.source ?? stored?.source ?? null;
  const { price, area, floor } = form;
  const may = mayChange(setup);
  // In an edit, a level or source that the user may not change is left out, so no value is sent
  // for it. A new customer sends both, even without the right to edit levels.
  return {
    ...setup.purpose,
    openType,
    tags,
    remark,
    custType,
    decoration,
    priceUnit: form.priceUnit,
    custContactList: form.contactList,
    district: form.district.join(),
    zone: form.zone.join(),
    section: form.section.join(),
    roomRange: form.roomRange.join(),
    priceBegin: price[0],
    priceEnd: price[1],
    areaBegin: area[0],
    areaEnd: area[1],
    floorBegin: floor[0],
    floorEnd: floor[1],
    ...((may.level || !setup.purpose.custId) && { level }),
    ...(may.source && { source }),
    reason: form.reason || undefined,
    customFields: customFieldsOf(setup.init).map(({ field }) => ({ field, value: customValuesOf(form)[field] })),
  };
}
