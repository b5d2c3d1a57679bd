import type { Paging } from '@/composables/pagedList';
import type { CustLogRecord, LogReply } from '@/services/cust/log';
import type { Cust, CustBizType, CustNeeds } from '@/services/cust/record';
import type { VisitAnalysis, VisitReply } from '@/services/cust/visits';
import type { DeptLevel } from '@/services/staff/deptWalk';
import { form, json, type Id } from '@/utils/api';
import { changing } from '@/utils/changes';
import type { ApiReply } from '@/utils/request';
import type { Lead as LeadRecord } from './record';

/** How the company's customer portal is opened and shared. */
export interface PortalShare {
  /** The portal's mini program. */
  originId: string;
  path?: string;
  /** The portal's web page. */
  url?: string;
  title?: string;
  logo?: string;
}

/** What the user has gained today. */
export interface GainFigures {
  /** Listings promoted. */
  popularizeCount?: number;
  /** Visitors of the portal. */
  visitorCount?: number;
  /** Visitors who left their details. */
  obtainCount?: number;
}

/** Each list begins with its default. */
interface AssignOptions {
  openTypeList?: string[];
  levelList?: string[];
  fromList?: string[];
}

interface Assignment {
  portalShareUserIds: string;
  userId: Id;
  autoCreateCust: boolean;
  firstDropHours?: Id;
  bizType?: CustBizType;
  openType?: string;
  level?: string;
  source?: string;
}

/** One of the user's own private customers, to whom a lead may be linked. */
export interface PrivateCust
  extends CustNeeds, Pick<Cust, 'custId' | 'custName' | 'avatarUrl' | 'status' | 'openType' | 'level' | 'bizType'> {
  lookCount?: number;
  logTimeString?: string;
  friendlyCreateTime?: string;
  portalVisitTimeString?: string;
}

type CustSearch = Paging & { bizType: CustBizType; searchStr: string; searchType: string };

type Lead = { portalShareUserId: Id };

const countLeads = form<ApiReply<number>>('/portal/count-my-portal-share-user.json');

/** The company's customer portal and its leads: visitors who left their details ("portal share users"). */
export const gainApi = {
  getShareData: form<ApiReply<PortalShare>>('/portal/get-share-index-params.json'),
  getMineInitData: form<ApiReply<GainFigures>>('/user/get-mine-init-data.json'),
  getMineTotalGainData: countLeads,
  countMyPortalShareUser: countLeads,
  getWechatShortLink: form<ApiReply<{ shortLink?: string; name?: string }>>('/portal/get-wechat-shortlink.json'),
  getOwnerWantRange: form<ApiReply<Pick<DeptLevel, 'dept' | 'deptList' | 'userList'>>, [unit?: { deptId?: Id }]>(
    '/dept/list-want-range.json',
  ),

  initPortalAssign: form<ApiReply<AssignOptions>>('/portal/assign-setting-init.json'),
  savePortalAssign: changing('cust', form<ApiReply, Assignment>('/portal-share-user/assign.json')),

  getPortalShareUserDetail: form<ApiReply<LeadRecord> & { manualAssignXiansuo?: boolean }, Lead>('/portal-share-user/detail.json'),
  /** The chat with the lead. */
  getPortalShareUserTalk: form<ApiReply<{ id: Id }>, Lead>('/message/get-portal-share-user-session.json'),
  listPortalRecentlyLog: form<ApiReply<CustLogRecord[]>, Lead & { custId?: Id; current?: number }>(
    '/portal-share-user/list-recently-log.json',
  ),
  listPortalLog: form<LogReply, Lead & { custId?: Id; type?: string; current?: number }>('/portal-share-user/list-log.json'),
  getPortalFollowList: form<VisitReply, Lead & { custId?: Id; current: number; size: number }>('/portal/list-house-collect.json'),
  getPortalShareUserVisitLog: form<VisitReply, Lead & { current: number; size: number }>('/portal/get-portal-share-user-visit-log.json'),
  getVisitAnalysis: form<ApiReply<VisitAnalysis>, Lead>('/portal/get-visit-analysis.json'),

  connectPortalUserToCust: changing('cust', form<ApiReply, Lead & { custId: Id }>('/portal/connect-portal-user-to-cust.json')),
  disconnectPortalUserToCust: changing('cust', form<ApiReply, Lead>('/portal/disconnect-portal-user-to-cust.json')),
  /** `type` 1 is the right to visit, 2 the right to be notified. */
  setPortalUserConfig: changing('cust', form<ApiReply, Lead & { type: 1 | 2; value: '是' | '否' }>('/portal/set-portal-user-config.json')),
  setVisiterRemark: changing('cust', form<ApiReply, Lead & { remark: string }>('/portal/edit-portal-share-user-remark.json')),
  listMyPrivateCustByPage: json<ApiReply & { page?: { records?: PrivateCust[] } }, CustSearch>('/cust/list-my-private-cust-by-page.json'),
  sendOpenPortal: form('/portal/send-open-portal-recommend-message.json'),
};
