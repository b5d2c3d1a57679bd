import { form, json, type Id } from '@/utils/api';
import { fileUrl } from '@/utils/config';
import type { ApiReply } from '@/utils/request';
import type { ShownHouse } from './listingCards';

/** A titled set of listings that is shared as one page. */
export interface HouseBatch {
  shareId: number;
  title?: string;
  coverImg?: string;
  /** Listings that can be shown. */
  houseAvailableNum?: number;
  houseUnavailableNum?: number;
  createTimeString?: string;
  modifyTimeString?: string;
}

export interface BatchEntry {
  id: number;
  houseId: number;
  /** 1 a new-house project, 2 a second-hand listing. */
  bizType: 1 | 2;
  /** Absent once the listing is deleted. */
  house?: ShownHouse;
}

interface BatchDetail {
  houseBatchShare?: HouseBatch;
  houseShareDetails?: BatchEntry[];
  qrCodeBase64?: string;
  /** The address of its public page; only the outside detail tells it. */
  mobileUrl?: string;
}

export const batchCover = (batch?: HouseBatch) => batch?.coverImg || fileUrl('erp/app/static/batch-house-default-img.jpg');

type OfBatch = { shareId: Id };
type Titled = { shareId?: Id; title: string };

const save = json<ApiReply<Id>, Titled>('/houseBatchShare/save.json');
const update = json<ApiReply<Id>, Titled>('/houseBatchShare/update.json');

export const houseBatchShareApi = {
  getHouseBatchList: form<ApiReply<{ records?: HouseBatch[] }>, { current: number; size: number; searchString?: string }>(
    '/houseBatchShare/page.json',
  ),
  /** Without an id a new one is made; the reply's data is the id. */
  editBatchShareTitle: (batch: Titled) => (batch.shareId ? update : save)(batch),
  getBatchRandomTitle: form<ApiReply<string[]>>('/houseBatchShare/random-title.json'),
  /** `bizType` is 1 for new-house projects, 2 for second-hand listings. */
  addHouseBatchHouse: json<ApiReply<{ repeat?: boolean }>, { shareId: Id; bizType: 1 | 2; houseIds: Id[] }>(
    '/houseBatchShare/save-house.json',
  ),
  getHouseBatchDetail: form<ApiReply<BatchDetail>, OfBatch>('/houseBatchShare/inside-detail.json'),
  getHouseBatchShare: form<ApiReply<BatchDetail>, OfBatch>('/houseBatchShare/outside-detail.json'),
  /** `id` is that of the entry. */
  deleteHouseBatchHouse: form<ApiReply, OfBatch & { id: number }>('/houseBatchShare/remove-house.json'),
  deleteHouseBatch: form<ApiReply, OfBatch>('/houseBatchShare/remove.json'),
  getBatchShareUrlLink: form<ApiReply<string>, { id: Id }>('/houseBatchShare/get-xcx-url-link.json'),
  getWechatShortLink: form<ApiReply<{ shortLink?: string }>, [shareId: Id]>('/houseBatchShare/get-wechat-shortlink.json', 'shareId'),
};
