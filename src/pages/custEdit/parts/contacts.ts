import { shallowReactive } from 'vue';
import { custEditApi, type TelHolder } from '@/services/cust/editApi';
import type { CustContact } from '@/services/cust/record';
import { rangeText } from '@/utils/rangeText';
import { regTable } from '@/utils/regTable';
import { asPhone } from '@/utils/typed';
import { initAuth, type CustForm, type Setup } from './custForm';

/** The checks of a customer's contacts. Each returns an error message, or nothing. */
export function useContacts(form: CustForm, { purpose: { bizType, custId }, init }: Setup) {
  const auth = initAuth(init);
  /** The positions of the contacts whose numbers are hidden from the user and cannot be changed. */
  const locked = auth.editCustContact ? [] : [...(init.cust?.custContactList?.keys() ?? [])];
  /** For a contact, the other customer who has their number. */
  const holders = shallowReactive(new Map<CustContact, TelHolder & { priceStr: string }>());

  /** The checks read the plain number. The contact keeps it as it was stored until the user changes it. */
  const telOf = ({ tel = '' }: CustContact) => asPhone(tel);

  async function validateTel(contact: CustContact) {
    const tel = telOf(contact);
    try {
      const { cust } = regTable.allTelReg.test(tel) ? await custEditApi.getRepeatCust({ tel, bizType, custId }) : { cust: undefined };
      const message = cust && '客户电话重复';
      if (telOf(contact) !== tel) return message;
      if (cust) holders.set(contact, { ...cust, priceStr: rangeText(cust.priceBegin, cust.priceEnd, form.priceUnit) || '不限价格' });
      else holders.delete(contact);
      return message;
    } catch (error) {
      console.warn('客户电话校验失败', error);
      return '客户电话校验失败';
    }
  }

  function telError(contact: CustContact) {
    const tel = telOf(contact);
    if (!tel && init.fieldMap?.tel?.required) return '请输入客户电话';
    if (!tel) return contact.wechat ? undefined : '客户电话或者微信号，必须填写一个。';
    if (!(auth.enableCustTelLimit ? regTable.telNlineReg : regTable.allTelReg).test(tel)) return '请输入正确固话或电话号码';
    return form.contactList.some((other) => other !== contact && telOf(other) === tel) ? '请勿输入相同号码' : undefined;
  }

  /** A value that the user cannot change is not reported as an error. */
  async function errorOf(contact: CustContact, position: number) {
    const { custName = '', wechat } = contact;
    if (!custName.trim()) return '请输入客户称呼';
    if (custName.length > 200) return '客户称呼不能超过200个字符';
    if (locked.includes(position)) return undefined;
    if (wechat && !regTable.wechatReg.test(wechat)) return '请输入正确的微信号';
    return contact.protected ? undefined : (telError(contact) ?? validateTel(contact));
  }

  async function validateContract() {
    for (const [position, contact] of form.contactList.entries()) {
      const error = await errorOf(contact, position);
      if (error) return error;
    }
    return form.contactList.length ? undefined : '名称号码错误';
  }

  return { mayAdd: auth.addCustContact, locked, holders, validateTel, validateContract };
}

export type Contacts = ReturnType<typeof useContacts>;
