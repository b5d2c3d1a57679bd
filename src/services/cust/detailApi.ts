/*
 * Gathers the requests about one customer in a single object, each a typed function bound to its
 * endpoint. Calls that change the customer or its log are wrapped in `changing` under the key
 * 'cust', while reads and the check before obtaining a customer are left bare. Removing a viewed
 * house names 'look' as well, since it touches a viewing too. The log calls answer in the forms
 * that logRecordsOf in log.ts can unpack.
 */
import type { VirtualCall } from '@/services/call/virtualTel';
import type { Agent } from '@/services/staff/agent';
import { form, get, json, wholeJson, type Id } from '@/utils/api';
import { changing } from '@/utils/changes';
import type { ApiReply } from '@/utils/request';
import type { ContactReply, CustDetailReply } from './detail';
import type { CustLogRecord, LogReply } from './log';
import type { Cust, CustContact, CustNeeds } from './record';
import type { VisitAnalysis, VisitPage, VisitReply } from './visits';

/**
 * The id is optional, so the compiler accepts a call without one; the caller has to see that it is
 * set.
 */
type OfCust = { custId?: Id };
/**
 * The log calls share this type. It can name a customer or a portal user, and nothing in the type
 * demands either of them.
 */
type LogPage = OfCust & { portalShareUserId?: Id; type?: string; current?: number };
/**
 * Unlike in LogPage, the page number and size are required here, so a caller cannot rely on a
 * default.
 */
type Visits = OfCust & { current: number; size: number };

/**
 * The two unions multiply to six names, from priceBegin to floorEnd. ChangedNeeds takes them out
 * of CustNeeds and adds them again with a wider type, this time as required members: an empty
 * bound has to be given as null and cannot be left out. A name added here becomes required there
 * too.
 */
type Bound = `${'price' | 'area' | 'floor'}${'Begin' | 'End'}`;

/** Bounds are sent as they were typed; `null` clears a field. */
export type ChangedNeeds = Omit<CustNeeds, Bound> &
  Record<Bound, string | number | null> & { custId?: Id; fields: { field: string; value: string | null }[] };

/**
 * `deleteTag` has the literal type true, so the compiler rejects a follow-up that lacks it or sets
 * it to false. The token is optional; ContactReply carries a member of the same name, and
 * listCustContact accepts it as well.
 */
interface NewFollowUp extends OfCust {
  content: string;
  /** This follow-up fulfils the one that was required. */
  deleteTag: true;
  /**
   * Pictures travel as one text. handleDynamicLog splits the `imgs` of a log entry at each comma,
   * so 'b,c' is drawn as two pictures, and a comma inside a single address would break it apart.
   */
  imgs?: string;
  /** Of the follow-up that unlocks the contacts. */
  followProgressToken?: string;
  tipUserId?: string;
}

/**
 * This only fixes the type arguments of `form` and calls nothing yet: each use below still passes
 * a path and gets a function of its own. It suits endpoints that need no more than the customer's
 * id; the others spell out their own parameters.
 */
const ofCust = form<ApiReply, OfCust>;

/** All calls about one customer: the record, the contacts, the log and all changes. */
export const custApi = {
  getCustById: form<CustDetailReply, OfCust>('/cust/get-cust-by-id.json'),
  getUnFollowById: get<ApiReply & { cust?: Cust & { custNoStr?: string } }, OfCust>('/cust/getUnhandledCustById.json'),
  updateData: changing(
    'cust',
    wholeJson<ApiReply, OfCust & { type?: 1; data: ChangedNeeds | { remark: string } }>('/cust/update-data.json'),
  ),
  custCollect: changing('cust', ofCust('/cust/collect.json')),
  custCollectCancel: changing('cust', ofCust('/cust/cancel-collect.json')),

  turnToPublic: changing('cust', ofCust('/cust/turn-cust-to-public.json')),
  turnToPrivate: changing('cust', ofCust('/cust/turn-cust-to-private.json')),
  turnToRush: changing('cust', ofCust('/cust/turn-cust-to-rush.json')),
  turnToValid: changing('cust', ofCust('/cust/turn-cust-to-valid.json')),
  turnToInvalid: changing('cust', form<ApiReply, OfCust & { subStatus: string; content: string }>('/cust/turn-cust-to-invalid.json')),
  deleteCust: changing('cust', ofCust('/cust/delete-cust-by-id.json')),
  checkObtainCust: ofCust('/cust/check-obtain-cust.json'),
  obtainCust: changing('cust', form<ApiReply, OfCust & { openType: '公客' | '私客' }>('/cust/obtain-cust.json')),

  getPartnerList: form<ApiReply<Agent[]>, OfCust>('/cust/list-partners.json'),
  savePartnerUser: changing('cust', json<ApiReply, OfCust & { partnerUserIds: number[] }>('/cust/update-partner.json')),
  editCreateUser: changing('cust', form<ApiReply, OfCust & { createUserId?: number }>('/cust/edit-cust-create-user.json')),
  editServiceUser: changing('cust', form<ApiReply, OfCust & { serviceUserId?: number }>('/cust/edit-cust-service-user.json')),
  transferCust: changing('cust', form<ApiReply, OfCust & { serviceUserId: number }>('/cust/trans-cust-to-other-user.json')),

  listCustContact: form<ContactReply, OfCust & { fromPc: false; followProgressToken?: string }>('/cust/list-cust-contact.json'),
  getRealContact: form<ApiReply<CustContact[]>, [custId: Id]>('/cust/get-real-contact.json', 'custId'),
  getVirtualTel: form<ApiReply<VirtualCall>, OfCust & { called: string; caller: string }>('/virtualTel/get-cust-virtual-tel.json'),

  listRecentlyLog: form<ApiReply<CustLogRecord[]>, LogPage & { page?: 1; someLogType?: string }>('/custLog/list-recently-log.json'),
  listCustLog: form<LogReply, LogPage>('/custLog/list-log.json'),
  listCustHouseNewReport: form<LogReply, LogPage>('/houseNewReport/list-for-cust.json'),
  followCust: changing('cust', form<ApiReply, NewFollowUp>('/custLog/follow-cust.json')),
  editCustLog: changing('cust', form<ApiReply, { id: Id; imgs: string; content: string }>('/cust/edit-cust-log.json')),
  setTop: changing('cust', form<ApiReply, [custLogId?: Id]>('/custLog/set-top.json', 'custLogId')),
  cancelTop: changing('cust', form<ApiReply, [custLogId?: Id]>('/custLog/cancel-top.json', 'custLogId')),
  delCustLog: changing('cust', form<ApiReply, [id?: Id]>('/cust/del-cust-log.json', 'id')),
  delLookedHouse: changing(['look', 'cust'], form<ApiReply, [detailId?: Id]>('/look/remove-house.json', 'detailId')),
  delCustInterview: changing('cust', form<ApiReply, [id?: Id]>('/lookInterview/delCustInterview.json', 'id')),

  getVisitAnalysis: form<ApiReply<VisitAnalysis>, OfCust>('/cust/get-visit-analysis.json'),
  listVisitLog: form<VisitReply, Visits>('/cust/list-portal-visit-log.json'),
  listHouseCollect: form<ApiReply<VisitPage>, Visits>('/cust/list-house-collect.json'),
};
