import type { Granted } from '@/services/account/rights';
import type { TelProtection } from '@/services/call/virtualTel';
import type { Agent } from '@/services/staff/agent';
import { commaList } from '@/utils/lists';
import type { ApiReply } from '@/utils/request';
import type { Cust, CustContact, CustFields, CustModes } from './record';
import { roomNames } from './texts';

/** What the user may do with one customer, and how the company works. */
export type CustAuth = CustModes & { minWordOfCustWriteFollow?: number } & Granted<
    | `editCust${'OtherInfo' | 'ServiceUser' | 'CreateUser'}`
    | `turnPrivateCustTo${'Public' | 'Rush'}`
    | `turnPublicCustTo${'Private' | 'Rush'}`
    | 'turnCustToInvalid'
    | 'turnCustFollowLogToTopScope'
    | 'delCust'
    | 'showMatch'
    | 'viewCustLookLog'
    | 'visitSysConfig'
  >;

export interface CustPerson extends Agent {
  tel?: string;
  /** "维护人", "录入人". */
  userType?: string;
}

/** The rights stand beside the record. */
export type CustDetailReply = ApiReply & CustAuth & CustFields & { cust?: Cust; serviceUser?: CustPerson; createUser?: CustPerson };

export interface ContactReply extends ApiReply, Partial<TelProtection> {
  /** Whether the user must write a follow-up to see the contacts, and when. */
  followWhenViewCustContact?: '不需要' | '查看前' | '查看后';
  followProgressToken?: string;
  custContactList?: CustContact[];
}

export const isSingleOpenType = ({ usePublicCust, usePrivateCust }: CustModes) => !usePublicCust !== !usePrivateCust;

/** Some records hold the number of their source, others its name. */
const sources: Record<number, string> = { 1: '网络', 2: '上门', 3: '转介绍', 4: '老客户', 5: '洗客', 6: '电话' };

function featureOf({ custNo, status, openType, level, source, tags }: Cust, modes: CustModes) {
  const told = openType === '抢客' || !isSingleOpenType(modes);
  const standing = status === '无效' ? [status] : [told && openType, level, sources[Number(source)] ?? source];
  return [custNo && String(custNo).padStart(6, '0'), ...standing, ...commaList(tags)].filter(Boolean).join('、');
}

/** A bound of 0 means no limit. */
export function spanText(begin: number | undefined, end: number | undefined, unit: string, dash = ' - ') {
  if (begin && end) return `${begin}${dash}${end}${unit}`;
  if (begin) return `${begin}${unit}以上`;
  return end ? `${end}${unit}以下` : '';
}

export const spacedPriceUnit = (bizType?: string) => (bizType === 'buy' ? ' 万' : ' 元/月');

export type ShownCust = ReturnType<typeof shownCust>;

/** The record with the texts that its page shows. */
export const shownCust = (cust: Cust, modes: CustModes) => ({
  ...cust,
  feature: featureOf(cust, modes),
  priceText: spanText(cust.priceBegin, cust.priceEnd, cust.priceUnit || spacedPriceUnit(cust.bizType)),
  areaText: spanText(cust.areaBegin, cust.areaEnd, ' ㎡ '),
  floorText: spanText(cust.floorBegin, cust.floorEnd, ' 层 '),
  roomRangeStr: roomNames(cust.roomRange),
});
