import { form } from '@/utils/api';
import type { ApiReply } from '@/utils/request';

/** A picture that leads to an article. */
export interface Ad {
  adUrl?: string;
  articleUrl?: string;
}

export interface Announcement extends Ad {
  id: number;
  title?: string;
}

/** What has happened today within the user's scope. */
export interface TodayFigures {
  /** The place in the ranking; absent without any income. */
  rank?: number;
  /** In yuan, as a number or as text with its unit. */
  rankAmount?: number | string | null;
  userName?: string;
  scope?: string;
  addHouseNum?: number;
  addCustNum?: number;
  lookNum?: number;
}

export const workbenchApi = {
  getAdminAd: form<ApiReply<Announcement>>('/app-ad/get.json'),
  getMonthCorpBizData: form('/rpt/get-month-corp-biz-data.json'),
  getTodayCorpBizData: form<ApiReply<TodayFigures>>('/rpt/get-corp-biz-statistics.json'),
  listXcxWorkbenchAd: form<ApiReply<Ad>>('/promotion/list-xcx-workbench-ad.json'),
};
