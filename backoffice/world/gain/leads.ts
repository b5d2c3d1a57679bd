import { omit } from '../../frame/omit';
import { table } from '../../frame/table';
import { custs } from '../cust/custs';
import { staff, type Staff } from '../staff/staff';
import { seedLeads } from './seed';

/** Somebody who came through the company's portal or one of its outside channels (a "portal share user"). */
export interface Lead {
  id: number;
  corpId: number;
  /** The channel: 1 to 7 are the portal's own entries, 8 to 10 outside platforms. */
  from: number;
  /** How they came on an outside platform. Each channel has its own codes. */
  actionType?: number;
  nickName: string;
  headImg?: string;
  tel?: string;
  /** The customer that they are linked to. */
  custId?: number;
  /** The user whose share brought them; `publicLead` if there is none. */
  shareUserId: number;
  serviceUserIds: number[];
  visitTimes: number;
  /** How many listings they have looked at. */
  houseTimes: number;
  /** Whether they may visit the portal. */
  visit: '是' | '否';
  /** The users who don't want to be told of their visits. */
  mutedBy: number[];
  /** A colleague. */
  portalInnerUser: boolean;
  inBlacklist: boolean;
  /** They left their details more than once. */
  mult: boolean;
  remark: string;
  /** What they filled in on an outside platform, by label. */
  left?: Record<string, string>;
  createTime: string;
  visitTime: string;
}

export const publicLead = -1;

export const leads = table<Lead>('id', seedLeads);

export const leadsOfCust = (custId: number) => leads.find((lead) => lead.custId === custId);

const leftNames: Record<number, string> = { 8: 'xiansuoDyqyFieldMap', 9: 'xiansuoWxmFieldMap', 10: 'xiansuoJhfFieldMap' };

/** A lead as the list and the detail read it. */
export function describeLead(user: Staff, { serviceUserIds, mutedBy, left, createTime, ...lead }: Lead) {
  const sharer = staff.get(lead.shareUserId);
  return {
    ...omit(lead, 'corpId', 'visitTime'),
    custName: custs.get(lead.custId)?.custName,
    shareUserName: sharer?.userName,
    shareUserAvatarUrl: sharer?.avatarUrl,
    serviceUsers: serviceUserIds
      .flatMap((userId) => staff.get(userId) ?? [])
      .map(({ userName, avatarUrl }) => ({ userName, avatar: avatarUrl })),
    notify: mutedBy.includes(user.userId) ? '否' : '是',
    createTimeStr: createTime.slice(0, 16),
    ...(left && { [leftNames[lead.from]!]: left }),
  };
}
