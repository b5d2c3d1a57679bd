import { must } from '../../frame/endpoints';
import { table } from '../../frame/table';
import { isInCharge } from '../house/rights';
import { may } from '../staff/rights';
import { seedCusts } from './seed';
import type { Staff } from '../staff/staff';

export interface CustContact {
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
  level: string;
  /** 1 "网络", 2 "上门", 3 "转介绍", 4 "老客户", 5 "洗客", 6 "电话", or words of the company's own. */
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
  /** Who looks after them; nobody as long as they may be taken ("抢客"). */
  serviceUserId?: number;
  contacts: CustContact[];
}

export const custs = table<Cust>('custId', seedCusts);

const visits = { buy: 'visitCustBuy', findRent: 'visitCustFindRent' } as const;

/** Private customers are known to their maintainer and those above alone. */
const maySee = (user: Staff, cust: Cust) =>
  cust.corpId === user.corpId && may(user, visits[cust.bizType]) && (cust.openType !== '私客' || isInCharge(user, cust));

export const custsOpenTo = (user: Staff) => custs.find((cust) => maySee(user, cust));

/** The customer that a call names. */
export function custOf(user: Staff, custId: unknown): Cust {
  const cust = must(custs.get(custId), '客源不存在');
  must(maySee(user, cust), '无权查看该客源');
  return cust;
}
