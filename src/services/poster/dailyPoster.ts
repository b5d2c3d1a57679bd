import { form, get, unread } from '@/utils/api';
import type { ApiReply } from '@/utils/request';

/** A ready-made picture that agents share with their own name on it. */
export interface LoginPoster {
  /** The id of a system poster. */
  loginPosterId?: number;
  /** The id of a poster that the company has uploaded. */
  id?: number;
  url?: string;
  /** 1 a system poster, 2 a company poster. */
  loginPosterType?: 1 | 2 | '1' | '2';
  /** Printed instead of the portal's code. */
  scanCodeUrl?: string;
  /** The day on which the whole company is offered this company poster first. */
  day?: string;
  createTime?: string;
  createUserName?: string;
  avatarUrl?: string;
}

/** What is printed on posters, and today's poster. */
export interface LoginPosterData {
  loginPoster?: LoginPoster;
  /** Picture of the code that leads to the company's portal. */
  portalUrl?: string;
  userName?: string;
  userTel?: string;
}

export interface PosterInit {
  /** There are posters for today. */
  havaData?: boolean;
  isHoliday?: boolean;
  holidayId?: number;
  /** Name of the holiday. */
  title?: string;
}

type Page = ApiReply<{ records?: LoginPoster[]; current?: number }>;

const listCompanyPoster = get<Page, [current: number, size: number]>('/login-poster/list-corp-login-poster.json', 'current', 'size');

export const dailyPosterApi = {
  loginPostInit: get<ApiReply<PosterInit>>('/login-poster/holiday-or-today-login-poster-init.json'),
  listTodayLoginPoster: get<Page, [current: number]>('/login-poster/list-today-login-poster.json', 'current'),
  listHolidayLoginPoster: get<Page, [current: number, holidayId: number]>(
    '/login-poster/list-holiday-login-poster.json',
    'current',
    'holidayId',
  ),
  /** `type` 1 advertising, 2 motivating, 3 festivals, 4 recruiting. */
  listLoginPosterByType: get<Page, [current: number, type: number]>('/login-poster/list-login-poster-by-type.json', 'current', 'type'),
  listCompanyPoster: (current: number, size = 10) => listCompanyPoster(current, size),
  listHotLoginPoster: get<Page, [current: number]>('/login-poster/list-hot-login-poster.json', 'current'),
  listLatestLoginPoster: get<Page, [current: number]>('/login-poster/list-latest-login-poster.json', 'current'),
  getLoginPoster: get<ApiReply<LoginPosterData>>('/user/get-login-poster.json'),

  addLoginPosterLog: unread<ApiReply, { loginPosterId?: number }>('/login-poster/increase-download-num.json'),
  modifyLoginPoster: unread<ApiReply, [flag: boolean]>('/myCenter/modify-login-poster.json', 'useLoginPoster'),
  toDelCompanyPoster: form<ApiReply, [id: number]>('/login-poster/del-corp-login-poster.josn', 'id'),
  /** Code 112: the company already has a poster for that day. With `replace`, the new one replaces it. */
  uploadCompanyPoster: form<ApiReply, { url: string; day: string; replace: boolean }>('/login-poster/add-corp-login-poster.josn'),
};
