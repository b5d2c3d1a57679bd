/*
 * Declares the requests for contracts that are signed electronically, from finding and editing
 * them to sending, signing and revoking. An editor opens with an initial request for a new or an
 * existing contract, and both answer in the same shape. Sending has an initial request of its own,
 * whose signers are described differently from those that are sent. Requests that alter a contract
 * are wrapped in `changing` under the shared name "sign"; a new one that alters contracts belongs
 * there too.
 */
import { form, json, type Id } from '@/utils/api';
import { changing } from '@/utils/changes';
import { request, type ApiReply } from '@/utils/request';
import type { FlowSigner, Sign, SignBizType, SignOrg, SignRow, SignTemplate } from './record';

export interface SignSearch {
  searchValue: string;
  searchType: 'contractName' | 'signer';
}

/**
 * The filters of the list; `getList` adds the page number and size to them. `step` and `rangeType`
 * also accept an empty text.
 */
export interface SignCondition {
  searchStr?: string;
  searchType?: string;
  bizType?: string;
  /** 1 not sent, 2 being signed, 3 signed, 4 revoked. */
  step?: number | '';
  beginDate?: string;
  endDate?: string;
  scope?: { value: Id[] };
  agentName?: string;
  rangeType?: '' | '按管理权限' | '按经纪人';
  rangeAuth?: Id;
  rangeUser?: Id;
}

/**
 * These names are sent as they are to `checkAuth`, so renaming one changes the request.
 */
export type SignOperation = 'viewSignPigeonhole' | 'pigeonholeSign' | 'deleteSign' | 'editSign' | 'createSignFlow';

/** Where a signature or the seal goes. */
export interface SignField {
  keyword?: string;
  keywordSource: number;
  offsetType: 1;
}

/**
 * One type for both kinds of signer, which is why the personal details are optional. Note the
 * spelling: `IDtype` and `idCardNo` here, but `idType` and `idNumber` in the accounts of
 * `SignStart`.
 */
export interface SentSigner {
  /** 1 a person, 2 the company's seal. */
  signerType: 1 | 2;
  signFields: SignField[];
  name?: string;
  idCardNo?: string;
  IDtype?: string;
  tel?: string;
  signFlowSignerId?: number;
}

type Links = { signTemplateId?: Id; houseId?: Id; custId?: Id };
/**
 * `content` is required even when an existing contract is saved; `signId` may be left out.
 */
type SignSave = Links & { signId?: Id; contractName?: string; content: string };
/**
 * The contract and its seal go together under `sign`, while the signers' accounts are a separate
 * list beside it.
 */
type SignStart = { sign: SignSave & { signOrgSealId?: Id }; signerAccounts: { name?: string; idType?: string; idNumber?: string }[] };
/**
 * `auth` is inside `data` here, whereas `getDetail` has its `auth` beside `data`.
 */
type Opened = ApiReply<{ auth?: { createSignFlow?: boolean; needAudit?: boolean }; sign?: Sign; signOrgs?: SignOrg[] }>;
/**
 * Status, remark and reason stand at the top level of `data`, next to the contract itself.
 */
type Sending = Pick<Sign, 'signStatus' | 'remark' | 'reason'> & { sign?: Sign; signFlowSigners?: FlowSigner[] };
type OfSign = { signId?: Id };

/**
 * Most entries come from `form` or `json`. Sending calls `request` directly to set its own time
 * limit of 600,000 ms, ten minutes, and therefore has to name the JSON content type itself.
 */
export const signApi = {
  getList: json<ApiReply<{ records?: SignRow[] }>, SignCondition & { current: number; size: number }>('/sign/list.json'),
  getTemplates: form<ApiReply<{ records?: SignTemplate[] }>, { bizType: SignBizType; size: number }>('/sign-template/list.json'),
  initCreate: form<Opened, Links & { preSignId?: Id }>('/sign/init-for-create-sign.json'),
  initUpdate: form<Opened, OfSign>('/sign/init-for-update-sign.json'),
  save: changing('sign', json<ApiReply, SignSave>('/sign/save.json')),
  getPdfId: json<ApiReply<Id>, OfSign & { content: string }>('/sign/get-remote-pdf-gen-url.json'),
  createSign: changing('sign', json<ApiReply<{ needAudit?: boolean; bizId?: Id; signId?: Id }>, SignStart>('/sign/create-sign.json')),
  readIdCard: form<ApiReply<{ idCardNum?: string; name?: string }>, { url: string }>('/common/id-card-recognition.json'),
  getDetail: form<ApiReply<Sign> & { auth?: { payOnline?: boolean; hasPayOnlineAccount?: boolean } }, OfSign>('/sign/detail.json'),
  checkAuth: form<ApiReply<{ title?: string; msg?: string }>, OfSign & { type: SignOperation }>('/sign/check-operate-auth.json'),
  remove: changing('sign', form<ApiReply, OfSign>('/sign/delete.json')),
  initSendSign: form<ApiReply<Sending>, OfSign>('/sign/init-for-esign.json'),
  /** The signing service may take minutes. */
  actionSendSign: changing('sign', (data: OfSign & { signers: SentSigner[]; remark?: string; noSignatory: boolean }) =>
    request<ApiReply<{ code?: number }>>('/sign/sign.json', { data, contentType: 'application/json', timeout: 600_000 }),
  ),
  getESignUrl: form<ApiReply<{ name?: string; url?: string }[]>, OfSign>('/sign/get-sign-url.json'),
  rescindSendSign: changing('sign', form<ApiReply, OfSign & { reason: string }>('/sign/rescind-contract.json')),
};
