import { table } from '../../frame/table';
import { words, type Words } from '../../frame/words';
import { seedHouses } from './seed';

export type BizType = 'sell' | 'rent';

export type HouseType = '住宅' | '别墅' | '写字楼' | '商铺' | '厂房' | '仓库' | '车位' | '土地';

export type OpenType = '公盘' | '私盘' | '抢盘';

export type HouseStatus = '有效' | '抢占中' | '无效' | '待审核' | '暂存' | '待审批';

export const numbers = words(
  'room hall toilet balcony floor totalFloor inArea ti hu buildYear unitPrice minPrice buyPrice loaningAmount manageFee',
  'transferFee freeTerm expectRevenue coverArea gardenArea basementArea dormArea officeArea idleArea shareArea minSplitArea',
  'height spanLength width depth garage carport compartment seatMin seatMax currentKva capableKva transyear',
  'priceCuts lookCount housePoint guidePricing',
);

export const texts = words(
  'blockNo blockName unitNo unitName cell multiArea schools towards decoration houseSubType sellPoint fitment suitBiz infoFrom',
  'situation period uniq struct propertyType propertyYears propertyCert propertyDate paymode rentType minRentTerm checkInTime',
  'rentalExpiryTime priceDetail priceIncreace manageLevel hallStruct basementType newDegree containCar transmode',
  'remark privateRemark desc portalTitle portalDesc subStatus invalidReason',
  'lookRemark keyDeptName keyNo keyDate keyRemark keyFile keyPassword',
  'trustNo trustBegin trustEnd trustRemark trustFile trustVideo',
  'checkNo houseCheckQrcode ownershipCertType ownershipCertNo ownerCertNo',
  'houseImg videoUrl vrUrl',
);

/** Fields that are true, false or missing. */
export const flags = words('haveElevator loaning nearStreet canEnterTruck canDrive fireControl canInvoice canSplit canRegist', 'groupLook');

/** The people who have a part in a listing; the detail names them without the "Id". */
export type HouseRole =
  Words<'createUser serviceUser keyUser trustUser houseImgUser validateUser houseVideoUser photoshootUser VRUser negotiateUser'>;

/** One second-hand listing, under the names that the app reads and writes. */
export interface House
  extends
    Partial<Record<(typeof numbers)[number], number>>,
    Partial<Record<(typeof texts)[number], string>>,
    Partial<Record<(typeof flags)[number], boolean>>,
    Partial<Record<`${HouseRole}Id`, number>> {
  houseId: number;
  houseNo: number;
  corpId: number;
  cityId: number;
  bizType: BizType;
  houseType: HouseType;
  /** "自建房" for such a villa. */
  subType?: string;
  status: HouseStatus;
  openType: OpenType;
  level: string;
  section: string;
  /** Absent when the estate dictionary lacks the estate. */
  sectionId?: number;
  district: string;
  zone: string;
  address: string;
  /** 万 for a sale; for a rent in `priceUnit`. */
  price: number;
  priceUnit: string;
  area: number;
  keyStatus: '有' | '无';
  lookType: string;
  keyDept?: number;
  trustType: string;
  /** The pin level; 0 when the listing is not pinned. */
  top: number;
  /** Who pinned it, if not its maintainer. */
  topUserId?: number;
  seal: boolean;
  sealReason?: string;
  unsealTime?: string;
  dutyUserId?: number;
  vrStatus: 0 | 1;
  videoStatus: 0 | 1;
  createTime: string;
  hangTime: string;
  priceTime: string;
  /** The last follow-up of the maintainer, and of anybody. */
  serviceFollowTime: string;
  followTime: string;
}

const lacking = Object.fromEntries([...numbers, ...texts, ...flags].map((field) => [field, undefined]));

/** The service sends every field of a listing, also those without a value. */
export const withAllFields = (house: House): House => ({ ...lacking, ...house });

export const houses = table<House>('houseId', seedHouses);
