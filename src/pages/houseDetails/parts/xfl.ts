import { cooperationRequest, type ApiReply } from '@/utils/request';

/** How a listing stands on the outside platform. */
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

export interface StateLine {
  text: string;
  tone?: 'good' | 'bad';
  /** The broker can mend it. */
  helps?: boolean;
}

/** The outcome of the last synchronisation. */
export function syncLine({ status, message = '' }: PushDetail): StateLine {
  if (!status) return { text: '房源未同步' };
  if (status === -1) return { text: message };
  if (status === 1) return { text: message, tone: 'good' };
  if (status === 30) return { text: '同步成功', tone: 'good' };
  return { text: message, tone: 'bad', helps: !message.includes('下架房源') };
}

/** Whether the platform shows the listing: 30 when it does, other states that begin with 3 are refusals. */
export function onlineLine({ xflOnlineStatus, xflOnlineMsg: text = '' }: PushDetail): StateLine {
  if (xflOnlineStatus === 30) return { text, tone: 'good' };
  return { text, tone: String(xflOnlineStatus).startsWith('3') ? 'bad' : undefined };
}
