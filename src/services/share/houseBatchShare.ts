import { form, json, type Id } from '@/utils/api';
import type { ApiReply } from '@/utils/request';

/** A titled set of listings that is shared as one page. */
export interface HouseBatch {
  shareId: number;
  title: string;
  coverImg?: string;
  /** Listings that can be shown. */
  houseAvailableNum: number;
  houseUnavailableNum: number;
  createTimeString: string;
  modifyTimeString: string;
}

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
};
