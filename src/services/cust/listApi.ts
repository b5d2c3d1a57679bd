/*
 * Fetches pages of customers and portal leads, along with the settings and choices for filtering
 * them. The customer form borrows the zone and section searches from custListApi, so a change to
 * those reaches it too. Customers can also be picked by phone or name in two ways: custPickApi
 * asks an endpoint of its own, while findOwnCusts narrows the paged list and reshapes the reply.
 * Both return `records` at the top level, so a caller can handle them alike.
 */
import type { Lead } from '@/services/gain/record';
import type { UserRange } from '@/services/houseList';
import { staffApi } from '@/services/staff/api';
import { form, json, list, type Id } from '@/utils/api';
import type { ApiReply } from '@/utils/request';
import type { CustBizType, CustModes, CustRow } from './record';

/**
 * The switches stand at the top level of the reply, not under `data`, and each may be absent.
 */
interface CustListInit extends ApiReply, CustModes {
  visitCustBuy?: boolean;
  visitCustFindRent?: boolean;
  useSealCust?: boolean;
  /** Rush customers are released little by little. */
  enableCustGradualDrop?: boolean;
  visitSomeModuleFromPhone?: boolean;
  districtList?: string[];
  viewCustListLookLog?: boolean;
  /** The user may pause the assignment of leads. */
  freezeUserAssignXiansuo?: boolean;
}

export interface CustTag {
  tag: string;
  tagType?: string;
}

export interface CustConfig {
  custFromSetting?: string[];
  custLevelSetting?: string[];
  /**
   * Entries may lack their text here, whereas CustQuery.tagRanges takes whole tags, so check an
   * entry before putting it into a query.
   */
  custTagSetting?: Partial<CustTag>[];
}

/**
 * Bounds<'price'> gives the optional members priceBegin and priceEnd; each further name adds
 * another such pair.
 */
type Bounds<Name extends string> = Partial<Record<`${Name}${'Begin' | 'End'}`, string | number>>;

/** Whose records are listed: a level, departments or a person, depending on the type. */
type ScopeQuery<Prefix extends string> = Partial<Record<`${Prefix}Range${'Type' | 'Auth' | 'DeptList' | 'User' | 'UserType'}`, Id | Id[]>>;

interface Paged {
  current?: number;
  size?: number;
}

/**
 * ScopeQuery<'cust'> adds custRangeType, custRangeAuth, custRangeDeptList, custRangeUser and
 * custRangeUserType, the names that findOwnCusts fills in part.
 */
export interface CustQuery extends Paged, ScopeQuery<'cust'>, Bounds<'price' | 'area' | 'floor' | 'createTime' | 'allLatestFollowTime'> {
  bizType?: CustBizType;
  searchStr?: string;
  /**
   * Tells what searchStr is matched against, such as 客户电话 or 客户称呼, so the two have to change
   * together.
   */
  searchType?: string;
  district?: string;
  zone?: string;
  section?: string;
  priceUnit?: string;
  roomRanges?: string[];
  /** Empty for all. */
  status?: string;
  lookStatus?: string;
  levelRanges?: string[];
  source?: string[];
  openType?: string;
  /** 0 means customers without any follow-up. */
  allLatestNotFollowDays?: number;
  custType?: string;
  decoration?: string;
  orderBy?: number;
  tagRanges?: CustTag[];
  tagIntersection?: boolean;
}

/**
 * Leads can be scoped by two prefixes, cust and service. The search type is a number here but a
 * text in CustQuery, so filters cannot be passed from one query to the other.
 */
export interface LeadQuery extends Paged, ScopeQuery<'cust' | 'service'> {
  searchValue?: string;
  /** 1 the phone number, 2 the nickname. */
  searchType?: number;
  /** The channel, and the way by which the lead came there. */
  froms?: number;
  subFrom?: number;
  tag?: number;
  type?: number;
  beginDate?: string;
  endDate?: string;
  beginVisitDate?: string;
  endVisitDate?: string;
}

/**
 * Both the page and its records may be absent, even in a reply that succeeded, so readers need
 * optional access.
 */
type PageOf<Row> = ApiReply & { page?: { records?: Row[] } };

export const custListApi = {
  getCustListInit: form<CustListInit>('/cust/get-cust-list-init-data.json'),
  getUserRange: form<ApiReply & { rangeList?: UserRange[] }, Paged>('/cust/list-user-range.json'),
  getCustConfig: form<ApiReply<CustConfig>, [{ bizType?: string; houseType: '客源' }?]>('/cust/config.json'),
  getCustList: json<PageOf<CustRow>, CustQuery>('/cust/list-cust-by-page.json'),
  /** `open` tells whether the company's portal is open. */
  getGainList: json<PageOf<Lead> & { open?: boolean }, LeadQuery>('/portal-share-user/page.json'),
  searchAgent: staffApi.getAgentList,
  searchSection: list<{ sectionName?: string; district?: string; zone?: string }[], { section: string }>('/section/listSectionByPage'),
  searchZone: form<ApiReply & { zoneList?: { zoneId: number; zoneName?: string }[] }, { searchStr: string }>('/cust/getZones'),

  initCustBatch: form<ApiReply<CustModes>>('/cust/init-for-batch-transfer-message.json'),
  getCustBatchList: form<PageOf<CustRow>, Paged & { contentId?: Id }>('/cust/page-for-batch-transfer-message.json'),
};

/**
 * Rows of the paged list must fit this shape too, because findOwnCusts hands them on unconverted.
 */
export interface FoundCust {
  custId: number;
  custName?: string;
  bizType: CustBizType;
}

type FoundCusts = ApiReply & { records?: FoundCust[] };

/** Customers as other screens pick them. */
export const custPickApi = {
  getCustList: form<FoundCusts, { bizType?: string; tel?: string; custName?: string }>('/cust/getCustList'),
};

/** The same, but only among the user's own customers. */
export async function findOwnCusts(bizType: CustBizType, search: { tel?: string; custName?: string }): Promise<FoundCusts> {
  // Taking `page` out leaves the reply's status members in `reply`. A phone goes before a name:
  // with tel '138' and custName '王', the search is for 138 as 客户电话. Only the first page is
  // requested, so matches beyond 50 are not returned.
  const { page, ...reply } = await custListApi.getCustList({
    bizType,
    status: '有效',
    searchStr: search.tel ?? search.custName,
    searchType: search.tel ? '客户电话' : '客户称呼',
    custRangeType: '按管理权限',
    custRangeAuth: 0,
    custRangeUserType: 1,
    current: 1,
    size: 50,
  });
  // Without a page, records stays undefined and does not become an empty list.
  return { ...reply, records: page?.records };
}
