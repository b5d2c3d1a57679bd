import type { PushDetail } from '@/services/house/xfl';

interface StateLine {
  text: string;
  tone?: 'good' | 'bad';
  /** The broker can solve the problem. */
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
