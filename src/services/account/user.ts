import { form } from '@/utils/api';
import type { ApiReply } from '@/utils/request';

export interface User {
  userId?: number;
  userName?: string;
  tel?: string;
  avatarUrl?: string;
  /** Tiled over the user's data as a faint watermark. */
  dataOverprint?: string;
  /** Whether the password counts as safe. */
  isSafe?: boolean;
  // eslint-disable-next-line @typescript-eslint/no-explicit-any -- further fields as answered
  [field: string]: any;
}

export interface Corp {
  corpId?: number;
  corpName?: string;
  // eslint-disable-next-line @typescript-eslint/no-explicit-any -- further fields as answered
  [field: string]: any;
}

export interface UserInfo {
  corp: Corp;
  city?: Record<string, unknown>;
  user: User;
  // eslint-disable-next-line @typescript-eslint/no-explicit-any -- settings as answered
  setting: Record<string, any>;
  // eslint-disable-next-line @typescript-eslint/no-explicit-any -- flags as answered
  portal: Record<string, any>;
  wxGetCust?: WxGetCust;
  dataOverprint?: string;
  guideStatus?: number;
  iconId?: number;
}

export interface WxGetCust {
  init?: boolean;
  openStatus?: number;
}

export interface MessageSwitches {
  addHouse: boolean;
  housePriceChange: boolean;
  houseturnInvalid: boolean;
}

// eslint-disable-next-line @typescript-eslint/no-explicit-any -- further fields as answered
type Auth = Record<string, any>;

export const userApi = {
  addClientId: form('/user/app-bind-alias.json'),
  addShareFriendsLog: form('/anon/add-share-log.json'),
  addShareLog: form('/anon/add-house-share-log.json'),
  changeUserAvatar: form<ApiReply, [avatarUrl: string]>('/org/update-avatar.json', 'avatarUrl'),
  checkNeedFollowUp: form<ApiReply & { needFollow?: boolean }, [bizType: '房源' | '客源', bizId: string | number]>(
    '/followTask/checkUnhandledFollowUp.json',
    'bizType',
    'bizId',
  ),
  checkPackageAuth: form<ApiReply, [avatarUrl?: string]>('/portal-data/check.json', 'avatarUrl'),
  checkPasswordSafety: form<ApiReply<{ isSafe: boolean }>>('/user/check-password-safety.json'),
  corpWriteOff: form('/corp/corp-write-off.json'),
  getAliOssAuth: form<ApiReply<{ accessKey: string; accessKeySecret: string; securityToken: string }>>('/common/upload-video-param.json'),
  getAttendDetail: form<ApiReply<{ originId: string; token: string }>>('/attend/turnToAttend.json'),
  getAuditAuth: form<ApiReply<Record<string, boolean>>>('/audit/list-progress-ref.json'),
  getCrmUserInfo: form<{ name?: string; tel?: string }>('/user/get-crm-user-info.json'),
  getCurrentUserWithAuth: form<ApiReply<Auth>>('/user/get-current-user-with-auth.json'),
  getCustFirstUnhandledFollowUp: form<ApiReply & { custId?: number }>('/followTask/getCustFirstUnhandledFollowUp.json'),
  getHouseFirstUnhandledFollowUp: form<ApiReply & { houseId?: number }>('/followTask/getHouseFirstUnhandledFollowUp.json'),
  getPortalXcxOriginId: form<ApiReply<string>>('/portal/get-portal-xcx-origin-id.json'),
  getQuickFollowByBizType: form<ApiReply<{ content: string }[]>, [data: { bizType: string }]>('/follow-template/list.json'),
  getUserInfo: form<ApiReply<UserInfo | undefined>>('/user/get-app-user-info.json'),
  initWxGetCustInfo: form<ApiReply<WxGetCust>>('/wx-get-cust/init.json'),
  initMessageAcceptConfig: form<ApiReply<MessageSwitches>>('/config/message-accept-init.json'),
  initMessageList: form<ApiReply<boolean>>('/message/has-unread.json'),
  initWorkbenchCount: form<ApiReply<{ pendingCount: number; auditCount: number }>>('/user/workbench-init.json'),
};
