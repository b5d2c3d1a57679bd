import type { Granted } from '@/services/account/rights';
import type { ApiReply } from '@/utils/request';
import type { ListedHouse } from './disposeShowData';
import type { HouseLogRecord } from './log';
import type { PhotoLists } from './photos';
import type { Person } from './record';

/** The message of some replies is shown in a dialog with this title. */
export interface TitledReply extends ApiReply {
  title?: string;
}

export interface PortalTexts {
  portalTitle?: string;
  portalDesc?: string;
}

/** A page of the company's portal, as a link to it is shown in WeChat. */
export interface SharedPage {
  url?: string;
  title?: string;
  description?: string;
  thumb_url?: string;
}

export interface PhotosReply extends ApiReply, Partial<PhotoLists>, Granted<'uploadHouseImg' | 'delHouseImg' | 'editHouseImgSort'> {
  section?: string;
  vrUrl?: string;
}

export interface VideoReply extends ApiReply, Granted<'uploadHouseVideo' | 'delHouseVideo'> {
  video?: { url?: string };
}

/** If the service refuses, it returns the listings that already have the key's number. */
export interface KeyReply extends ApiReply {
  list?: ListedHouse[];
}

export interface TrustReply extends ApiReply {
  house?: Trust;
  houseTrustSheetRequired?: boolean;
  houseTrustVideoRequired?: boolean;
}

/** The customers to whom the user has shown a listing. */
export interface RecentLooks {
  house?: { houseImg?: string; title?: string; subTitle?: string };
  lookCusts?: LookedCust[];
}

/** Whom the user can ask if the service refuses to show a listing's protected data. */
export interface TrustHolder {
  name?: string;
  tel?: string;
}

/** The owner's letter of entrustment. */
export interface Trust {
  trustType?: string;
  trustNo?: string;
  trustBegin?: string;
  trustEnd?: string;
  /** The same days as they are shown. */
  trustBeginStr?: string;
  trustEndStr?: string;
  trustUserId?: number;
  trustUser?: Person;
  trustRemark?: string;
  /** Pictures of the sheets, joined by ",". */
  trustFile?: string;
  trustVideo?: string;
}

export interface PinnedHouse {
  houseId: number;
  houseImg?: string;
  houseNo?: number;
  houseType: string;
  section?: string;
  address?: string;
  area?: number;
  room?: number;
  hall?: number;
  price?: number;
  priceUnit?: string;
  serviceUserName?: string;
}

export interface LookedCust {
  custId: number;
  custName?: string;
  lookCount?: number;
  lookDate?: string;
  lookTime?: string;
}

export interface DictionaryImage {
  /** Of an outdoor picture. */
  url?: string;
  /** Of a floor plan. */
  layoutImg?: string;
  room?: number;
  area?: number;
}

/** What names the place of a listing down to its room. */
export interface Address {
  blockNo?: string | number | null;
  blockName?: string;
  unitNo?: string | number | null;
  unitName?: string;
  cell?: string | number | null;
  zone?: string;
  district?: string;
}

/** A recent follow-up or call as the service sends it. */
export interface FollowRecord extends HouseLogRecord {
  /** The date within `createTimeString`. */
  dateString?: string;
  canEdit?: boolean;
}

export interface Sharer {
  avatarUrl?: string;
  userName?: string;
  /** How often they have shared. */
  num?: number;
}

export interface Statistics {
  shareNum?: number;
  shareUserNum?: number;
  visitNum?: number;
  visitUserNum?: number;
  houseImg?: string;
  title?: string;
  area?: number;
  room?: number;
  hall?: number;
  price?: number;
  priceUnit?: string;
  rankList?: Sharer[];
}
