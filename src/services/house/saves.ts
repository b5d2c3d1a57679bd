import type { RecordingFields } from '@/services/call/recording';
import type { Id } from '@/utils/api';
import type { Owner } from './owners';
import type { HousePhoto } from './photos';
import type { HouseRole } from './record';

/** What is sent about a listing. Pictures (`imgs`, `lookImg`, `…File`) and people (`tipUserId`, `noticeUserId`) are joined by ",". */

export interface OfHouse {
  /** If a page was opened without it, the service refuses the save. */
  houseId: Id | undefined;
}

export interface AloneLook extends OfHouse {
  content: string;
  lookDate: string;
  lookTime: string;
  lookImg: string;
}

export interface NewFollowUp extends OfHouse, RecordingFields {
  content: string;
  imgs?: string;
  /** The token of the viewing for which the follow-up is required. */
  token?: string;
  /** This follow-up fulfils the one that was required. */
  deleteTag: boolean;
  tipUserId?: string;
}

export interface EditedFollowUp {
  id: Id | undefined;
  content: string;
  imgs: string;
  noticeUserId?: string;
}

export interface Notice {
  bizId?: Id;
  bizType?: '房源' | '客源';
  tipTime: string;
  content: string;
  /** Without it, only the user. */
  tipUserId?: string;
}

export interface NewPrice extends OfHouse, RecordingFields {
  price: string;
  priceUnit: string;
  reason: string;
  images: string[];
}

export interface EditedOwners extends OfHouse {
  ownerList: Owner[];
  remark: string | null;
  recordType: 1 | 2 | null;
  recordingHouseLogAllId: number | null;
  localRecordUrl: string | null;
}

export interface NewPerson extends OfHouse {
  userId?: number;
  changeTypes?: HouseRole;
}

export interface Transfer extends OfHouse {
  serviceUserId: number;
  oldHouseServiceId?: number;
  cityId?: number;
  openType?: string;
}

export interface Invalidity extends OfHouse, RecordingFields {
  subStatus?: string;
  reason: string;
}

export interface Takeover extends OfHouse, RecordingFields {
  openType: '公盘' | '私盘';
  remark?: string;
}

export interface Seal extends OfHouse {
  seal: true;
  unsealTime: string;
  reason: string;
  dutyUserId: number;
  imgs: string;
}

type SentPicture = Pick<HousePhoto, 'url' | 'imgType'>;

export interface EditedPictures extends OfHouse {
  /** 1 photos, 2 certificates. */
  uploadImgType: 1 | 2;
  houseImgList: SentPicture[];
  delImgList?: SentPicture[];
  vrUrl?: string;
}

export interface PhotoCorrection extends OfHouse {
  oldImgUserId: number | null;
  newImgUserId: number;
  reason: string | null;
  imgList: HousePhoto[];
}

export interface VideoCorrection extends OfHouse {
  oldVideoUserId: number | null;
  newVideoUserId: number;
  reason: string | null;
  videoUrl: string;
  duration?: number;
}

/** A key that is handed in. If it is returned, only its status "无" is sent. */
export interface EditedKey extends OfHouse {
  keyStatus: string;
  lookType?: string;
  keyDate?: string;
  keyRemark?: string;
  keyPassword?: string;
  keyDept?: number;
  keyNo?: string;
  keyFile?: string;
}

export interface EditedTrust extends OfHouse {
  trustType: string;
  trustNo?: string;
  trustBegin?: string;
  trustEnd?: string;
  trustUserId?: number | '';
  trustRemark?: string;
  trustFile?: string;
  trustVideo?: string;
}
