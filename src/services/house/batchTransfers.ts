/*
 * Two form requests for batch transfer messages about listings: one reads the company's settings,
 * the other fetches one page of listings.
 */
import { form } from '@/utils/api';
import type { ApiReply } from '@/utils/request';

export interface BatchHouse {
  houseId: number;
  houseType: string;
  bizType: string;
}

interface BatchSettings {
  /** The company's open types. */
  usePrivateMode?: boolean;
  usePublicMode?: boolean;
  useRushMode?: boolean;
  fieldMap?: Record<string, { enabled?: boolean }>;
}

/**
 * `page` and its `records` are both optional, so callers must handle a reply that lacks either.
 */
export const houseBatchApi = {
  initHouseBatch: form<ApiReply<BatchSettings>>('/house/init-for-batch-transfer-message.json'),
  getHouseBatchList: form<ApiReply & { page?: { records?: BatchHouse[] } }, { current: number; size: number; contentId?: string }>(
    '/house/page-for-batch-transfer-message.json',
  ),
};
