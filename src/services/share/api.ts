import { tell } from '@/app/overlay';
import { launchApp } from '@/platform/launch';
import { launchMiniProgram, type MiniProgram } from '@/platform/miniProgram';
import { form, type Id } from '@/utils/api';
import { request, type ApiReply } from '@/utils/request';
import { aboutHouse } from '@/services/house/aboutHouse';

/** The company's account in WeChat channels, and the listing's video there. */
export interface WxSph {
  wxSphId?: string;
  wxSphFeedId?: string;
}

/** The company's mini program in Douyin. */
export interface DouyinShareParams {
  corpId: Id;
  appid: string;
  portalTitle?: string;
  /** 0 not online, 1 and 3 online, 2 under review, 4 rejected. */
  douyinStatus: number;
}

export const shareApi = {
  /** Counts a share; the app does not wait for the reply. */
  addVideoLog: (houseId: Id) =>
    request(`/house/add-video-log.json?actionType=1&houseId=${encodeURIComponent(houseId)}`, { plainText: true }),
  getDouyinShareParams: aboutHouse<ApiReply<DouyinShareParams>>('/portal/get-douyin-share-params.json'),
  getWxSph: aboutHouse<ApiReply<WxSph>>('/house/get-wx-sph.json'),
  getHouseQrcode: form<ApiReply & { qrCode?: string }, [houseId: Id]>('/house/get-share-poster-qr-code.json', 'houseId'),
  getHouseNewQrcode: form<ApiReply & { qrCode?: string }, [houseId: Id]>('/houseNew/get-share-poster-qr-code.json', 'houseId'),
  getNewHousePortal: form<ApiReply<{ portalDesc?: string }>, { houseId: Id }>('/houseNew/get-house-portal-ext.json'),
  getHouseAuth: form<ApiReply<{ hasSellAuth?: boolean; hasRentAuth?: boolean }>>('/user/get-user-house-auth.json'),
  getUrlScheme: form<ApiReply<string>, { query: string; path: string }>('/portal/get-url-scheme.json'),
};

export async function shareMiniProgram(program: MiniProgram) {
  if (!(await launchMiniProgram(program))) void tell('当前环境不支持微信操作!');
}

/** Opens a page of a mini program in Douyin; false when that app is missing. */
export const launchDouyinProgram = (appId: string, page: string) =>
  launchApp(`snssdk1128://microapp?${new URLSearchParams({ app_id: appId, start_page: page })}`);
