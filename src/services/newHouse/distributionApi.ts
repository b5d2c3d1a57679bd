/*
 * Fetches the partner agencies one page at a time. The rows come under data.records, and either
 * level may be absent.
 */
import type { Paging } from '@/composables/pagedList';
import { form } from '@/utils/api';
import type { ApiReply } from '@/utils/request';

/** Another agency that sells the company's new-house projects. */
interface DistributionCorp {
  id: number;
  corpName?: string;
  contactName?: string;
  tel?: string;
  address?: string;
}

export const distributionApi = {
  listCorps: form<ApiReply<{ records?: DistributionCorp[] }>, Paging>('/houseNewDistribution/list-corp.json'),
};
