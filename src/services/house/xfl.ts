import { cooperationRequest, type ApiReply } from '@/utils/request';

/** The state of a listing on the website 幸福里, which the service calls "xfl". */
export interface PushDetail {
  /** 1 when it is put up. */
  isPush?: number;
  /** Time of the last synchronisation. */
  claimTimeString?: string;
  /** Its outcome. */
  status?: number;
  message?: string;
  xflOnlineStatus?: number;
  xflOnlineMsg?: string;
}

interface Cooperation {
  netId: string;
  opened: boolean;
  pushDetail?: PushDetail;
}

export const xflApi = {
  load: (houseId: string) =>
    cooperationRequest<ApiReply & { cooList?: Cooperation[] }>(
      `/corp-cooperation/corp-coo-init-data?houseId=${encodeURIComponent(houseId)}`,
    ),
  push: (houseId: string, push: boolean) =>
    cooperationRequest('/push-house/pushXfl', { data: { houseId, push }, contentType: 'application/json' }),
  refresh: (houseId: string) => cooperationRequest(`/push-house/query-house-status?houseNo=${encodeURIComponent(houseId)}`),
};
