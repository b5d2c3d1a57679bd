import { reactive } from 'vue';
import type { House, HouseAuth, Person } from '@/services/house/record';
import { fileUrl } from '@/utils/config';
import type { ApiReply } from '@/utils/request';
import type { TrustHolder } from '@/services/house/replies';

/** What TipPopup shows. */
export interface Tip {
  title: string;
  icon: string;
  message?: string;
  /** Whom to ask. */
  contact?: Person;
}

/** The tip of one component; nothing is shown until `showTip` is called. */
export function useTip() {
  const tip = reactive({ show: false, told: { title: '', icon: '' } as Tip });
  return { tip, showTip: (told: Tip) => void Object.assign(tip, { show: true, told }) };
}

const changeIcon = fileUrl('erp/app/static/house-change-icon.png');

/** Refused by a rule of the company. Users who may change the rule are told where; the others are told whom to ask. */
const byRule = 95;
/** Only the holder of the entrustment, and their managers, may see the owners. */
const entrusted = 117;

interface Advice {
  /** The text if the refusal has none of its own. */
  failed: string;
  self: string;
  others: string;
}

function refusal({ code, msg }: ApiReply, { visitSysConfig }: HouseAuth, { failed, self, others }: Advice): Tip {
  const advice = code === byRule ? (visitSysConfig ? self : others) : '';
  return { title: '提示', icon: changeIcon, message: (msg || failed) + advice };
}

const openTypeAdvice = { failed: '操作失败', self: '，可前往 电脑端-系统设置-房源-盘别-私盘 中设置 ', others: '，请联系管理员' };

/** Why the open type of a listing was not changed. */
export const openTypeRefusal = (reply: ApiReply, houseAuth: HouseAuth) => refusal(reply, houseAuth, openTypeAdvice);

const viewAdvice = { failed: '暂时无法查看', self: '，可前往 电脑端-系统设置-手机端 中修改', others: '，如需查看更多房源，请联系管理员' };

interface Viewed {
  house: House;
  houseAuth: HouseAuth;
  dutyUser?: Person;
  serviceUser: Person;
}

/** Names a person who can help, if there is one. */
const askPerson = (message: string, contact?: Person) =>
  contact?.userName || contact?.tel ? { message: `${message}，请联系`, contact } : { message };

/** Why protected data stays hidden, and who may show it; `data` names it. */
export function viewRefusal(reply: ApiReply<TrustHolder>, data: Tip, { house, houseAuth, dutyUser, serviceUser }: Viewed): Tip {
  if (reply.code === entrusted) {
    const { name: userName, tel } = reply.data ?? {};
    return { ...data, title: '提示', ...askPerson('本房源仅委托人及其上级可见', { userName, tel }) };
  }
  if (reply.msg !== '无权查看') return refusal(reply, houseAuth, viewAdvice);
  if (!houseAuth.showOwner) return { ...data, ...askPerson('该房源已封盘', dutyUser) };
  if (house.openType !== '私盘') return { title: '提示', icon: changeIcon, message: reply.msg };
  return { ...data, title: '提示', ...askPerson('本房源仅维护人可见', serviceUser) };
}
