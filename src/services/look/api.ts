import type { Paging } from '@/composables/pagedList';
import type { HouseSearch, PickedHouse } from '@/services/house/search';
import { form, json, type Id } from '@/utils/api';
import { changing } from '@/utils/changes';
import type { ApiReply } from '@/utils/request';
import type { AppointmentDetail, AppointmentHouse, Look, LookAppointment, LookDetail, LookFile, LookRow } from './record';

/** A viewing as the forms send it. */
export interface LookToSave {
  custId: Id;
  /** Another viewing is edited; empty for a new one. */
  lookId?: Id;
  /** The appointment to which it belongs. */
  appointmentId?: Id;
  /** With "-" or "/" between its parts. */
  lookDate: string;
  lookTime: string;
  lookFiles: LookFile[];
  /** `houseBizType` 1 for a new-house project, 2 for a second-hand listing. */
  lookHouses: { houseId: Id; houseBizType: 1 | 2; content: string; accompanyUserId: string }[];
}

/** The query for viewings and appointments; an empty text means no condition. */
export interface LookCondition {
  stage?: string;
  custBizType?: string;
  status?: string;
  createDateBegin?: string;
  createDateEnd?: string;
  lookDateBegin?: string;
  lookDateEnd?: string;
  userType?: '' | '按管理权限' | '按经纪人';
  userRange?: Id;
  userId?: Id;
  agentName?: string;
  scope?: { value: Id[] };
  custFrom?: string[];
}

interface Interview {
  /** The listing or the customer. */
  bizId: Id;
  content: string;
  lookDate: string;
  lookTime: string;
  lookImg: string[];
  accompanyUserId: number[];
}

type LookQuery = LookCondition & Paging & { custSources: string };
/** `empty`: there are none at all, whatever is asked. */
type LookPage = ApiReply<{ records?: LookRow[]; empty?: boolean }>;
type Invitation = ApiReply<{ look?: Look; lookAppointment?: LookAppointment; xcxQrCode?: string }>;
type Invited = { lookId?: Id; appointmentId?: Id };
type OfAppointment = { appointmentId: Id };

/** Viewings: a broker shows homes to a customer. */
export const lookApi = {
  getLookList: form<LookPage, LookQuery>('/look/page.json'),
  /** The company's rules for recording viewings. With an appointment, its data too. */
  getLookInitData: form<ApiReply<LookDetail & { config?: { onSiteLook?: boolean } }>, [Partial<OfAppointment>?]>(
    '/look/get-look-init-data.json',
  ),
  getLookDetail: form<ApiReply<LookDetail>, { lookId: Id }>('/look/get-look-detail.json'),
  addTakeLook: changing(['look', 'house', 'cust'], json<ApiReply<{ lookId: number }>, LookToSave>('/look/save-look.json')),
  /** The lines that are written into photos taken on site. */
  getOutLookWatermark: form<ApiReply<string[]>>('/look/get-out-look-watermark.json'),
  /** Appointments of a customer without a viewing. */
  initLookRemind: form<ApiReply<LookRow[]>, { custId: Id }>('/look-appointment/list-unlooked.json'),
  inviteToConfirm: changing('look', form<Invitation, Invited>('/look/invite-to-confirm.json')),
  searchHouse: form<ApiReply & { sectionList?: { section?: string }[]; houseList?: PickedHouse[] }, HouseSearch>(
    '/cust/search-app-look-house.json',
  ),
};

/** Viewings that are still to come. */
export const appointmentApi = {
  getList: form<LookPage, LookQuery>('/look-appointment/page.json'),
  getDetail: form<ApiReply<AppointmentDetail>, OfAppointment>('/look-appointment/detail.json'),
  getDetailForShare: form<ApiReply<AppointmentDetail>, OfAppointment>('/look-appointment/detail-for-share.json'),
  save: changing(
    ['look', 'cust'],
    json<
      ApiReply<{ appointmentId: number; sectionNum?: number; houseNum?: number }>,
      { custId: Id; lookDate: string; address?: string; lookAppointmentHouses: AppointmentHouse[] }
    >('/look-appointment/save.json'),
  ),
  addHouses: changing(
    ['look', 'cust'],
    json<ApiReply, OfAppointment & { lookAppointmentHouses: AppointmentHouse[] }>('/look-appointment/save-house.json'),
  ),
  removeHouse: changing(['look', 'cust'], form<ApiReply, OfAppointment & { detailId?: Id }>('/look-appointment/remove-house.json')),
  cancel: changing(['look', 'cust'], form<ApiReply, OfAppointment>('/look-appointment/cancel.json')),
  inviteToConfirm: changing('look', form<Invitation, Invited>('/look-appointment/invite-to-confirm.json')),
};

/** Personal meetings. They are deleted on the page that shows them: in the logs of listings and customers. */
export const interviewApi = {
  addHouseOwnerInterview: changing('house', json<ApiReply, Interview>('/lookInterview/addHouseOwnerInterview.json')),
  addCustInterview: changing('cust', json<ApiReply, Interview>('/lookInterview/addCustInterview.json')),
};

/** Parts of the day, as a segmented selector takes them. */
export const lookTimes = ['上午', '下午', '晚上'].map((time) => ({ text: time, value: time }));
