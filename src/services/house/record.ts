import type { CorpSwitch, Granted, HouseRight } from '@/services/account/rights';
import type { ApiReply } from '@/utils/request';
import type { HouseFields } from './fields';

/** A member of staff as the records of listings name them. */
export interface Person {
  userId?: number;
  userName?: string;
  tel?: string;
  deptName?: string;
  avatarUrl?: string;
}

/** The roles of people in a listing: the field with the person, and the label. */
export const houseRoles = {
  createUser: '录入人',
  serviceUser: '维护人',
  keyUser: '钥匙人',
  trustUser: '委托人',
  houseImgUser: '图片人',
  validateUser: '开盘人',
  houseVideoUser: '视频人',
  photoshootUser: '约拍人',
  VRUser: 'VR人',
  negotiateUser: '议价人',
};

export type HouseRole = keyof typeof houseRoles;

export interface RolePerson extends Person {
  userType?: string;
  /** The person is responsible for the listing's estate. */
  duty?: boolean;
}

export interface House extends HouseFields {
  /** "中楼层/18". */
  floorStr?: string;
  houseId: number;
  houseNo?: number;
  cityId?: number;
  bizType: 'sell' | 'rent';
  houseType: string;
  status?: string;
  subStatus?: string;
  openType?: string;
  /** Areas of a listing of several parts, joined by ",". */
  multiArea?: string;
  multiAreaStr?: string;
  collected?: boolean;
  hangTimeStr?: string;
  enableCommercialHouseSectionMode?: boolean;
}

/** What the user may do with a listing, and how the company works, as the service answers it. */
interface HouseRules extends Granted<HouseRight | CorpSwitch | 'visitSysConfig'> {
  showAgent?: boolean;
  minWordOfHouseWriteFollow?: number;
}

/** The same, with further rights that follow from it and from the listing. */
export interface HouseAuth extends HouseRules {
  /** The entrustment has its tag. */
  showType?: boolean;
  isSeal?: boolean;
  /** Owners and door plate may be asked for. */
  showOwner?: boolean;
  /** At most one open type is in use. */
  singleType?: boolean;
  pureType?: boolean;
}

export type HouseAuthName = keyof HouseAuth;

export interface HouseField {
  fieldName?: string;
  enabled?: boolean;
}
export type FieldMap = Record<string, HouseField | undefined>;

export interface CustomField extends HouseField {
  id: number;
  field?: string;
}

/** The company's joint sale of a listing with brokers of others. */
export interface MlsHouseInfo {
  /** 1 while it runs. */
  status?: number;
  incomePercent?: number;
  incomeCash?: number;
  /** 1 when a smart door lock is bound. */
  mlsLock?: number;
  imgs?: string;
  serviceUserName?: string;
  openDate?: string;
  remark?: string;
}

export interface HouseDetailReply extends ApiReply, HouseRules, Partial<Record<HouseRole, Omit<RolePerson, 'userType'>>> {
  house?: House;
  fieldMap?: FieldMap;
  customFields?: { field?: string; value?: string }[];
  customFieldMap?: Record<string, CustomField>;
  corpName?: string;
  currentUser?: Person;
  currentUserId: number;
  /** Present exactly when the listing is sealed. */
  dutyUserInfo?: Person;
  houseSealLog?: { unsealTime?: string; reason?: string; dutyUserName?: string };
  housePoint?: number | null;
  hasFczc?: boolean;
  virtualTelStatus?: number;
  negotiatorAdjustment?: number;
  mlsHouseInfo?: MlsHouseInfo;
}

export interface HouseMedium {
  url?: string;
  /** "1" indoor, "3" layout, "4" outdoor, "5" video. */
  imgType?: string;
}

export interface HouseMedia {
  indoorImg?: HouseMedium[];
  houseTypeImg?: HouseMedium[];
  outdoorImg?: HouseMedium[];
  houseVideo?: HouseMedium[];
  vrUrl?: string;
}

export interface PinState {
  turnHouseToTop?: boolean;
  /** 1 or more: pinned. */
  setTopLevel?: number;
  cancelHouseToTop?: boolean;
  /** Why unpinning is refused. */
  cancelMsg?: string;
}

export interface HouseRank {
  ranking?: boolean;
  zone?: string;
  district?: string;
  rankingNum?: number;
  rankingType?: number;
  /** Of a new-house project. */
  districtId?: number;
  cityId?: number;
  cityName?: string;
}
