import { form, wholeJson, type Id } from '@/utils/api';
import { changing } from '@/utils/changes';
import type { ApiReply } from '@/utils/request';
import { custListApi } from './listApi';
import type { Cust, CustBizType, CustContact, CustFields, CustModes } from './record';

/** What the user may do on the form. */
export interface CustFormAuth extends CustModes {
  addCustContact?: boolean;
  editCustContact?: boolean;
  editCustLevel?: boolean;
  editCustSource?: boolean;
  /** Phones must be landline or mobile numbers. */
  enableCustTelLimit?: boolean;
}

export interface CustFormInit extends ApiReply, CustFormAuth, CustFields {
  districtList?: string[];
  /** The customer to edit, or what a new one starts from. */
  cust?: Partial<Cust> & { custContactList?: CustContact[] };
}

type Texts<Name extends string> = Partial<Record<Name, string | null>>;

/** Members that were never set are `null`. Lists are joined by ",". */
export interface CustBody
  extends
    Texts<'openType' | 'level' | 'tags' | 'remark' | 'custType' | 'decoration' | 'reason' | 'priceUnit'>,
    Texts<'district' | 'zone' | 'section' | 'roomRange' | `${'price' | 'area' | 'floor'}${'Begin' | 'End'}`> {
  bizType: CustBizType;
  source?: string | number | null;
  custId?: Id;
  gatherId?: Id;
  portalShareUserId?: Id;
  custContactList: CustContact[];
  customFields: { field: string; value?: string }[];
}

/** The customer who has a number already. */
export type TelHolder = Partial<Cust> & { avatar?: string; friendlyCreateTime?: string };

export const custEditApi = {
  initAddCust: form<CustFormInit, { gatherId?: Id; bizType: CustBizType }>('/cust/get-add-cust-init-data.json'),
  initEditCust: form<CustFormInit, { custId: Id; bizType?: string }>('/cust/get-cust-for-edit.json'),
  addCust: changing('cust', wholeJson<ApiReply & { cust?: { custId?: number } }, CustBody>('/cust/add-cust.json')),
  editCust: changing('cust', wholeJson<ApiReply, CustBody>('/cust/edit-cust.json')),
  getZones: custListApi.searchZone,
  listSection: custListApi.searchSection,
  getRepeatCust: form<ApiReply & { cust?: TelHolder }, { tel: string; bizType: CustBizType; custId?: Id }>('/cust/get-repeat-cust.json'),
  checkMaxPrivateByCust: form<ApiReply, { custId: Id }>('/cust/check-max-private-cust-by-cust-id.json'),
  checkMaxPrivateOfUser: form<ApiReply, { bizType?: string }>('/cust/check-max-private-cust-of-current-user.json'),
};
