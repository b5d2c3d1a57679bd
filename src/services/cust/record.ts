export type CustBizType = 'buy' | 'findRent';

export type CustOpenType = '公客' | '私客' | '抢客';

export interface CustContact {
  id?: number;
  custName?: string;
  tel?: string;
  wechat?: string;
  /** The number is shown masked. */
  protected?: boolean;
}

/** What a customer looks for. Lists are joined by ",". */
export interface CustNeeds {
  /** The property use: "住宅". */
  custType?: string;
  district?: string;
  zone?: string;
  section?: string;
  /** "1" to "5", and "6" for more than five. */
  roomRange?: string;
  priceBegin?: number;
  priceEnd?: number;
  priceUnit?: string;
  areaBegin?: number;
  areaEnd?: number;
  floorBegin?: number;
  floorEnd?: number;
  decoration?: string;
  reason?: string;
}

/** Somebody who wants to buy or rent. */
export interface Cust extends CustNeeds {
  custId: number;
  custNo?: number | string;
  custName?: string;
  avatarUrl?: string;
  bizType: CustBizType;
  openType?: CustOpenType;
  status?: '有效' | '无效';
  /** "A类" */
  level?: string;
  /** Words of the company's own, or a code from 1 to 6. */
  source?: string | number;
  tags?: string;
  remark?: string;
  /** Linked to a visitor of the company's portal. */
  linked?: boolean;
  /** The user has added them to their favourites. */
  collected?: boolean;
  districtZoneList?: { district?: string; zoneList?: string[] }[];
  createTimeString?: string;
}

/** A customer in a list. */
export interface CustRow extends Cust {
  /** When other brokers may take them over. */
  dropTimeString?: string;
  /** They left their contact details several times. */
  mult?: boolean;
  lookCount?: number;
  logTimeString?: string;
  latestLookTime?: string;
  latestVisitTimeString?: string;
}

/** The open types that a company uses. */
export interface CustModes {
  usePublicCust?: boolean;
  usePrivateCust?: boolean;
  useRushCust?: boolean;
}

/** How the company has set up one field of its customers. */
export interface CustField {
  field?: string;
  fieldName?: string;
  enabled?: boolean;
  required?: boolean;
  optionList?: string[];
}

export type CustFieldName =
  | 'tel'
  | 'level'
  | 'source'
  | 'remark'
  | 'tags'
  | 'custType'
  | 'district'
  | 'zone'
  | 'section'
  | 'roomRange'
  | 'price'
  | 'area'
  | 'floor'
  | 'decoration'
  | 'reason';

/** The company's fields of a customer, and the values of those that it has added. */
export interface CustFields {
  fieldMap?: Partial<Record<CustFieldName, CustField>>;
  customFieldMap?: Record<string, CustField & { id: number; field?: string }>;
  customFields?: { field?: string; value?: string }[];
}

export const custDecorations = ['毛坯', '简装', '普装', '精装', '豪装'];
export const custRooms = ['1', '2', '3', '4', '5', '6'];

export const defaultPriceUnit = (bizType?: string) => (bizType === 'buy' ? '万' : '元/月');

/** If there are only rush customers and at most one other open type, "公" and "私" are not needed. */
export const isSingleType = ({ useRushCust, usePublicCust, usePrivateCust }: CustModes = {}) =>
  !!useRushCust && !(usePublicCust && usePrivateCust);
