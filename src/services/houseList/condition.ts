import type { Id } from '@/utils/api';
import type { BizType, HouseTag } from '.';

type Several =
  | 'houseType'
  | 'room'
  | 'hall'
  | 'toilet'
  | 'balcony'
  | 'manageLevel'
  | 'suitBiz'
  | 'hallStruct'
  | 'towards'
  | 'basementType'
  | 'propertyCert'
  | 'totalFloor'
  | 'decoration'
  | 'fitment'
  | 'houseAge'
  | 'houseSubType'
  | 'level'
  | 'openType'
  | 'paymode'
  | 'minRentTerm';
type Bounded = 'area' | 'totalPrice' | 'unitPrice' | 'floor' | 'seat' | 'compartment' | 'createTime';

type Text = string | null;
type Sizes = { areaBegin: string; areaEnd: string }[] | null;
type People = string | number | (string | number)[];

/** The query for listings. An empty text, an empty list and `null` mean no condition. */
export interface HouseCondition
  extends
    Partial<Record<`${Several}Ranges`, string[] | ''>>,
    Partial<Record<`${Bounded}${'Begin' | 'End'}`, string | number>>,
    Partial<Record<`${'area' | 'coverArea' | 'gardenArea'}RangeList`, Sizes>>,
    Partial<Record<'searchStr' | 'searchType' | 'rentType' | 'checkInTime' | 'trustType' | 'priceUnit' | 'toilet' | 'orderBy', Text>>,
    Partial<Record<'blockNo' | 'unitNo' | 'cell' | 'districtName' | 'zoneName' | 'xcxSearchStr' | 'xcxSearchType', string>> {
  bizType?: BizType;
  current?: number;
  size?: number;
  status?: string | string[];
  floorList?: string[] | null;
  exactBlockSearch?: boolean;
  positionIn?: { districtName: string; zoneName?: string }[];
  checkStatus?: boolean | null;
  pcTagRanges?: HouseTag[];
  pcTagIntersection?: boolean;
  schoolIdList?: Id[];
  schoolIntersection?: boolean;
  /** Whose listings: a level, departments or a person, depending on the type. */
  houseRangeType?: string;
  houseRangeAuth?: People;
  houseRangeDeptList?: People;
  houseRangeUser?: People;
  /** The role of these people in a listing. */
  houseRangeUserType?: number;
}

/** The query for new-house projects. Several values are joined by commas. */
export interface ProjectCondition
  extends
    Partial<Record<`${'area' | 'totalPrice' | 'unitPrice'}${'Begin' | 'End'}`, Text>>,
    Partial<Record<'status' | 'layouts' | 'houseTypes', Text>> {
  current?: number;
  size?: number;
  section?: string;
  cooperationStatus?: number;
  distributionStatus?: string;
  orderBy?: string;
  districtList?: { cityId: string; districtId: string }[];
  areaRangeList?: Sizes;
}
