import { form, json } from '@/utils/api';
import type { ApiReply } from '@/utils/request';

/** A viewing as the forms send it. */
export interface LookToSave {
  custId: number | string;
  /** Another viewing is edited; empty for a new one. */
  lookId?: number | string;
  /** The appointment that it fulfils. */
  appointmentId?: number | string;
  /** With "-" or "/" between its parts. */
  lookDate: string;
  lookTime: string;
  /** 1 a photo, 2 a video. */
  lookFiles: { type: 1 | 2; url: string }[];
  /** `houseBizType` 1 for a new-house project, 2 for a second-hand listing. */
  lookHouses: { houseId: number | string; houseBizType: 1 | 2; content: string; accompanyUserId: string }[];
}

/** Viewings: a broker shows homes to a customer. */
export const lookApi = {
  /** How the company wants viewings recorded; with an appointment also what is known of it. */
  getLookInitData: form<ApiReply<{ config?: { onSiteLook: boolean } }>>('/look/get-look-init-data.json'),
  getLookDetail: form('/look/get-look-detail.json'),
  addTakeLook: json<ApiReply<{ lookId: number }>, LookToSave>('/look/save-look.json'),
  /** The lines that are written into photos taken on site. */
  getOutLookWatermark: form<ApiReply<string[]>>('/look/get-out-look-watermark.json'),
  /** Appointments of a customer that no viewing has followed yet. */
  initLookRemind: form<ApiReply<{ appointmentId: number }[]>, { custId: number | string }>('/look-appointment/list-unlooked.json'),
};

/** Parts of the day, as a segmented selector takes them. */
export const lookTimes = ['上午', '下午', '晚上'].map((time) => ({ text: time, value: time }));
