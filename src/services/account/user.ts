import { aboutHouse } from '@/services/house/aboutHouse';
import { form, unread, type Id } from '@/utils/api';
import type { ApiReply } from '@/utils/request';
import type { Granted, Right } from './rights';

export interface User {
  userId?: number;
  userName?: string;
  tel?: string;
  avatarUrl?: string;
  /** Tiled over the user's data as a faint watermark. */
  dataOverprint?: string;
  /** Whether the password counts as safe. */
  isSafe?: boolean;
  corpName?: string;
  deptName?: string;
  roleName?: string;
}

export interface Corp {
  corpId?: number;
  corpName?: string;
  cityId?: number;
  /** Who registered the company, and their phone. */
  createUserName?: string;
  tel?: string;
}

export interface CorpCity {
  cityId?: number;
  cityName?: string;
}

export interface WatermarkInfo {
  /** The watermark is a picture, else a text. */
  isPic?: boolean;
  /** The text, or the picture's address. */
  vipWatermark?: string;
  watermarkPosition?: string;
  /** The font size of the text, or the percentage of the picture. */
  watermarkSize?: number | string;
  watermarkTransparent?: number | string;
}

export interface Setting {
  watermarkInfo?: WatermarkInfo;
}

/** Which of the company's sites for customers are open. */
export interface Portal {
  portalOpen?: boolean;
  anyPortalOpen?: boolean;
  xcxPortalAuth?: boolean;
  wxGetCustOpen?: boolean;
}

export interface UserInfo {
  corp?: Corp;
  city?: CorpCity;
  user?: User;
  setting?: Setting;
  portal?: Portal;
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
  addHouse?: boolean;
  housePriceChange?: boolean;
  houseturnInvalid?: boolean;
}

export interface CorpCert {
  originCert?: boolean;
  isCert?: boolean;
}

/** The user's rights, and how the company works. */
export interface Auth extends Granted<Right> {
  user?: User;
  corpCert?: CorpCert;
  /** "全部信息": sealed listings show no figures in lists. */
  sealType?: string;
  /** "是" or "否". */
  aiClose?: string;
  /** The company's portal is open as web pages only. */
  isOnlyPortalOpen?: boolean;
  xcxAvailable?: boolean;
}

/** Operations on a listing for which a company may require approval. */
export type ApprovalSwitch =
  | 'UploadVideo'
  | 'UploadImg'
  | 'UploadKey'
  | 'UploadTrust'
  | 'TurnInvalid'
  | 'InvalidToValid'
  | 'TurnOpenType'
  | 'Seal'
  | 'LookAlone'
  | 'ChangePrice';

/** The operations for which the company requires approval. */
export type AuditAuth = Granted<
  | `contract${'' | 'Income' | 'Assign'}${'Sell' | 'Rent' | 'HouseNew'}AddOrUpdate`
  | `contractIncomeReceivable${'Sell' | 'Rent' | 'New'}AddOrUpdate`
  | `house${'Sell' | 'Rent'}${ApprovalSwitch}`
  | `cust${'Buy' | 'FindRent'}${'TurnOpenType' | 'InvalidToValid' | 'TurnInvalid'}`
  | 'custBuyLook'
  | 'custFindRentLook'
>;

export interface OssKeys {
  accessKey?: string;
  accessKeySecret?: string;
  securityToken?: string;
}

export interface HouseShare {
  houseId: Id;
  type: Id;
  from: Id;
  shareFrom: Id;
}

/** Used for the user's own settings, and for those of one listing. */
const auditAuthPath = '/audit/list-progress-ref.json';

export const userApi = {
  addClientId: unread<ApiReply, { cid: string }>('/user/app-bind-alias.json'),
  addShareFriendsLog: unread<ApiReply, { shareUserId?: number }>('/anon/add-share-log.json'),
  addShareLog: unread<ApiReply, HouseShare & { shareUserId?: number }>('/anon/add-house-share-log.json'),
  changeUserAvatar: form<ApiReply, [avatarUrl: string]>('/org/update-avatar.json', 'avatarUrl'),
  checkNeedFollowUp: form<ApiReply & { needFollow?: boolean }, [bizType: '房源' | '客源', bizId: string | number]>(
    '/followTask/checkUnhandledFollowUp.json',
    'bizType',
    'bizId',
  ),
  checkPackageAuth: form<ApiReply<{ appid: string; corpId: Id; shareUserId: Id }>, [avatarUrl?: string]>(
    '/portal-data/check.json',
    'avatarUrl',
  ),
  checkPasswordSafety: form<ApiReply<{ isSafe?: boolean }>>('/user/check-password-safety.json'),
  corpWriteOff: form('/corp/corp-write-off.json'),
  getAliOssAuth: form<ApiReply<OssKeys>>('/common/upload-video-param.json'),
  getAttendDetail: form<ApiReply<{ originId: string; token?: string }>>('/attend/turnToAttend.json'),
  getAuditAuth: form<ApiReply<AuditAuth>>(auditAuthPath),
  getHouseAuditAuth: aboutHouse<ApiReply<AuditAuth>>(auditAuthPath),
  getCrmUserInfo: form<{ name?: string; tel?: string }>('/user/get-crm-user-info.json'),
  getCurrentUserWithAuth: form<ApiReply<Auth>>('/user/get-current-user-with-auth.json'),
  getCustFirstUnhandledFollowUp: form<ApiReply & { custId?: number }>('/followTask/getCustFirstUnhandledFollowUp.json'),
  getHouseFirstUnhandledFollowUp: form<ApiReply & { houseId?: number }>('/followTask/getHouseFirstUnhandledFollowUp.json'),
  getPortalXcxOriginId: form<ApiReply<string>>('/portal/get-portal-xcx-origin-id.json'),
  getQuickFollowByBizType: form<ApiReply<{ content?: string }[]>, { bizType: string }>('/follow-template/list.json'),
  getUserInfo: form<ApiReply<UserInfo>>('/user/get-app-user-info.json'),
  initWxGetCustInfo: form<ApiReply<WxGetCust>>('/wx-get-cust/init.json'),
  initMessageAcceptConfig: form<ApiReply<MessageSwitches>>('/config/message-accept-init.json'),
  initMessageList: form<ApiReply<boolean>>('/message/has-unread.json'),
  initWorkbenchCount: form<ApiReply<{ pendingCount?: number; auditCount?: number }>>('/user/workbench-init.json'),
};
