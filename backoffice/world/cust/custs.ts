import { now } from '../../frame/dates';
import { must } from '../../frame/endpoints';
import { table } from '../../frame/table';
import { isInCharge } from '../house/rights';
import { may } from '../staff/rights';
import { seedCusts } from './seed';
import type { Staff } from '../staff/staff';

export interface CustContact {
  /** Unique within its customer. */
  id: number;
  custName: string;
  tel: string;
  wechat?: string;
}

/** Somebody who looks for a home, under the names that the app reads and writes. Lists are joined by ",". */
export interface Cust {
  custId: number;
  custNo: number;
  corpId: number;
  custName: string;
  avatarUrl: string;
  bizType: 'buy' | 'findRent';
  openType: '公客' | '私客' | '抢客';
  status: '有效' | '无效';
  /** Why they are no longer valid: "暂缓", "内成交", "外成交", "信息有误" or "其他". */
  subStatus?: string;
  level: string;
  /** One of the company's sources (`settings.ts`). */
  source: string;
  tags: string;
  /** What they look for, in the broker's words. */
  remark: string;
  /** The use they want: "住宅". */
  custType: string;
  district: string;
  zone: string;
  section: string;
  /** "1" to "5", "6" for more than five. */
  roomRange: string;
  priceBegin?: number;
  priceEnd?: number;
  priceUnit: string;
  areaBegin?: number;
  areaEnd?: number;
  floorBegin?: number;
  floorEnd?: number;
  decoration: string;
  reason: string;
  createTime: string;
  createUserId: number;
  /** Who looks after them. Nobody while any broker may take them ("抢客"). */
  serviceUserId?: number;
  partnerUserIds: number[];
  /** The users who have marked them as a favourite. */
  collectedBy: number[];
  contacts: CustContact[];
  /** The values of the company's own fields. */
  customFields: { field: string; value?: string }[];
  /** The gathered request that they were made from. */
  gatherId?: number;
}

export const custs = table<Cust>('custId', seedCusts);

const visits = { buy: 'visitCustBuy', findRent: 'visitCustFindRent' } as const;

/** Only their maintainer, the maintainer's managers and the partners may see private customers. */
export const maySee = (user: Staff, cust: Cust) =>
  cust.corpId === user.corpId &&
  may(user, visits[cust.bizType]) &&
  (cust.openType !== '私客' || cust.partnerUserIds.includes(user.userId) || isInCharge(user, cust));

export const custsOpenTo = (user: Staff) => custs.find((cust) => maySee(user, cust));

/** The customer whose id the call sends. */
export function custOf(user: Staff, custId: unknown): Cust {
  const cust = must(custs.get(custId), '客源不存在');
  must(maySee(user, cust), '无权查看该客源');
  return cust;
}

type NewCust = Pick<Cust, 'custName' | 'bizType' | 'openType' | 'contacts'> & Partial<Cust>;

/** Enters a customer in the user's name; they look after them, unless anybody may take them. */
export function addCust({ userId, corpId }: Staff, entered: NewCust): Cust {
  const cust = custs.add({
    custNo: 0,
    corpId,
    avatarUrl: '',
    status: '有效',
    level: '',
    source: '',
    tags: '',
    remark: '',
    custType: '',
    district: '',
    zone: '',
    section: '',
    roomRange: '',
    decoration: '',
    reason: '',
    partnerUserIds: [],
    collectedBy: [],
    customFields: [],
    createTime: now(),
    createUserId: userId,
    priceUnit: entered.bizType === 'buy' ? '万' : '元/月',
    serviceUserId: entered.openType === '抢客' ? undefined : userId,
    ...entered,
  });
  return Object.assign(cust, { custNo: cust.custId });
}
