import { must, type Fields } from '../../frame/endpoints';
import { textOf } from '../../frame/query';
import { configOf } from '../corp/configs';
import { may } from '../staff/rights';
import type { Staff } from '../staff/staff';
import { custs, type Cust, type CustContact } from './custs';
import { looksAfter } from './rights';
import { custCustomFieldMap } from './settings';

/** Another customer of this type with the same phone number. */
export const holderOf = (corpId: number, bizType: string, tel: string, butCustId?: unknown) =>
  custs.first(
    (cust) =>
      cust.corpId === corpId &&
      cust.bizType === bizType &&
      cust.custId !== Number(butCustId) &&
      cust.contacts.some((contact) => contact.tel === tel),
  );

/** Refuses if somebody already has the most private customers that the company allows. `butCustId` does not count. */
export function assertPrivateRoom({ corpId, userId }: { corpId: number; userId?: number }, bizType: string, butCustId?: number) {
  const most = Number(configOf(corpId, '私客上限'));
  const held = custs.find(
    (cust) =>
      cust.serviceUserId === userId &&
      cust.bizType === bizType &&
      cust.openType === '私客' &&
      cust.status === '有效' &&
      cust.custId !== butCustId,
  );
  must(held.length < most, `私客数量已达上限（${most}个）`, 95);
}

/** Users who do not look after a customer see masked phone numbers, and cannot change them. */
export const isProtectedFrom = (user: Staff, cust: Cust) => !looksAfter(user, cust);

/** The contacts that a form sends, checked against those that are known. */
export function contactsFrom(user: Staff, { custContactList: sent, bizType }: Fields, cust?: Cust): CustContact[] {
  must(Array.isArray(sent) && sent.length > 0, '请填写联系人');
  let lastId = Math.max(0, ...(cust?.contacts ?? []).map(({ id }) => id));
  const contacts = (sent as Partial<CustContact>[]).map(({ id, custName, tel, wechat }) => {
    const known = cust?.contacts.find((contact) => contact.id === id);
    must(known || !cust || may(user, 'addCustContact'), '你没有添加联系人的权限');
    const entered = {
      id: known?.id ?? ++lastId,
      custName: must(custName?.trim(), '请输入客户称呼'),
      tel: tel ?? '',
      wechat: wechat || undefined,
    };
    if (known && !may(user, 'editCustContact')) return { ...known, custName: entered.custName };
    if (known && isProtectedFrom(user, cust!)) return { ...entered, tel: known.tel };
    // A number that was stored by another client stays as it is until somebody changes it.
    must(known?.tel === entered.tel || /^[\d|-]+$/.test(entered.tel), '请输入正确固话或电话号码');
    must(!holderOf(user.corpId, textOf(cust?.bizType ?? bizType), entered.tel, cust?.custId), '客户电话重复');
    return entered;
  });
  must(new Set(contacts.map(({ tel }) => tel)).size === contacts.length, '请勿输入相同号码');
  return contacts;
}

function rangeFrom(data: Fields, name: 'price' | 'area' | 'floor', label: string) {
  const [begin, end] = [data[`${name}Begin`], data[`${name}End`]].map((sent) => ((sent ?? '') === '' ? undefined : Number(sent)));
  must((begin ?? 0) >= 0 && (end ?? Infinity) >= (begin ?? 0), `${label}范围不正确`);
  return { [`${name}Begin`]: begin, [`${name}End`]: end };
}

const texts = ['tags', 'remark', 'custType', 'district', 'zone', 'section', 'roomRange', 'decoration', 'reason'] as const;

/** What a form says of a customer's needs. */
export function needsFrom(data: Fields): Partial<Cust> {
  must(String(data.remark ?? '').length <= 4000, '备注不能超过4000个字符');
  return {
    ...Object.fromEntries(texts.map((name) => [name, String(data[name] ?? '')])),
    ...rangeFrom(data, 'price', '价格'),
    ...rangeFrom(data, 'area', '面积'),
    ...rangeFrom(data, 'floor', '楼层'),
    ...(!!data.priceUnit && { priceUnit: textOf(data.priceUnit) }),
    customFields: ((data.customFields ?? []) as Cust['customFields']).filter(({ field, value }) => value && field in custCustomFieldMap),
  };
}
