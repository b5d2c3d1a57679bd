/** The fields of a listing, by topic. Which of them a listing has depends on its use and business. */

interface Place {
  section?: string;
  /** Absent when the estate dictionary lacks the estate. */
  sectionId?: number;
  district?: string;
  zone?: string;
  address?: string;
  blockNo?: string;
  blockName?: string;
  unitNo?: string;
  unitName?: string;
  cell?: string;
  schools?: string;
  floor?: number;
  totalFloor?: number;
}

interface Building {
  houseSubType?: string;
  /** "自建房" for such a villa. */
  subType?: string;
  area?: number;
  inArea?: number;
  room?: number;
  hall?: number;
  toilet?: number;
  balcony?: number;
  buildYear?: number;
  /** Lifts, and homes on a floor. */
  ti?: number;
  hu?: number;
  haveElevator?: boolean;
  towards?: string;
  decoration?: string;
  struct?: string;
  fitment?: string;
  situation?: string;
}

interface Villa {
  hallStruct?: string;
  basementType?: string;
  coverArea?: number;
  gardenArea?: number;
  basementArea?: number;
  garage?: number;
  carport?: number;
}

/** Offices, shops, plants, warehouses, parking and land. */
interface Commercial {
  height?: number;
  width?: number;
  depth?: number;
  spanLength?: number;
  minSplitArea?: number;
  dormArea?: number;
  officeArea?: number;
  idleArea?: number;
  shareArea?: number;
  compartment?: number;
  seatMin?: number;
  seatMax?: number;
  currentKva?: number;
  capableKva?: number;
  expectRevenue?: number;
  transyear?: number;
  manageLevel?: string;
  suitBiz?: string;
  newDegree?: string;
  containCar?: string;
  transmode?: string;
  nearStreet?: boolean;
  fireControl?: boolean;
  canDrive?: boolean;
  canEnterTruck?: boolean;
  canSplit?: boolean;
  canRegist?: boolean;
  canInvoice?: boolean;
}

interface Terms {
  /** 万 for a sale; for a rent in `priceUnit`. */
  price?: number;
  priceUnit?: string;
  unitPrice?: number;
  minPrice?: number;
  buyPrice?: number;
  manageFee?: number;
  transferFee?: number;
  freeTerm?: number;
  /** If the city sets guide prices for the estate, they are shown instead of the price. */
  sectionGuide?: boolean;
  guidePrice?: number;
  guideUnitPrice?: number;
  paymode?: string;
  priceDetail?: string;
  priceIncreace?: string;
  rentType?: string;
  minRentTerm?: string;
  checkInTime?: string;
  rentalExpiryTime?: string;
}

interface Ownership {
  propertyType?: string;
  propertyYears?: string;
  propertyCert?: string;
  propertyDate?: string;
  period?: string;
  uniq?: string;
  loaning?: boolean;
  loaningAmount?: number;
  checkNo?: string;
  houseCheckQrcode?: string;
  ownershipCertType?: string;
  ownershipCertNo?: string;
  ownerCertNo?: string;
  guidePricing?: number;
}

/** How the listing is shown to customers. */
interface Viewing {
  lookType?: string;
  lookRemark?: string;
  keyStatus?: '有' | '无';
  keyDept?: number;
  keyDeptName?: string;
  keyNo?: string;
  keyDate?: string;
  keyRemark?: string;
  keyFile?: string;
}

interface Notes {
  level?: string;
  infoFrom?: string;
  sellPoint?: string;
  desc?: string;
  portalTitle?: string;
  remark?: string;
  privateRemark?: string;
  invalidReason?: string;
  trustType?: string;
  trustTimeRemain?: string;
  houseImg?: string;
  housePoint?: number;
  serviceUserId?: number;
}

export interface HouseFields extends Place, Building, Villa, Commercial, Terms, Ownership, Viewing, Notes {}

/** Tables that show fields use these names. */
export type HouseFieldName = keyof HouseFields;
