import type { LoggedCall } from '@/services/house/log';
import { roomsOf } from '@/services/house/struct';
import type { CustFollowLog, HouseFollowLog } from '@/services/look/followLogs';

/** An entry of either log, as it is drawn. */
export interface FollowRow {
  /** Of its listing or customer. */
  id: number;
  type: string;
  content?: string;
  audio?: Partial<LoggedCall>;
  /** Whom or what it is about. */
  name: string;
  facts: string;
  price?: string;
}

type Reader = (content: string) => Pick<FollowRow, 'content' | 'audio'>;

const call: Reader = (content) => ({ audio: { ...JSON.parse(content) } });

const keyReturned: Reader = (text) => {
  const { content = '', keyNo } = JSON.parse(text) as { content?: string; keyNo?: string };
  return { content: keyNo ? `${content};钥匙编号：${keyNo}` : content };
};

const inner: Reader = (text) => ({ content: (JSON.parse(text) as { content?: string }).content });

/** If an entry cannot be read, the others are still shown. Content that is plain text is shown as it is. */
function read(reader: Reader | undefined, content = ''): ReturnType<Reader> {
  if (!reader || !content.trimStart().startsWith('{')) return { content };
  try {
    return reader(content);
  } catch (error) {
    console.warn('跟进日志', error);
    return { content: '该动态内容无法读取' };
  }
}

const houseReaders: Record<string, Reader | undefined> = {
  隐号拨打: call,
  退还钥匙: keyReturned,
  房源降价: inner,
  房源涨价: inner,
  纠错图片: inner,
  纠错视频: inner,
};

export function houseLogRow(log: HouseFollowLog): FollowRow {
  const { area = '-', floor = '-', totalFloor = '-' } = log;
  return {
    id: log.houseId,
    type: log.logType ?? '',
    ...read(houseReaders[log.logSubType ?? ''], log.content),
    name: log.section || log.address || '-',
    facts: `${roomsOf(log)} ${area}m² ${floor}/${totalFloor}`.trim(),
    price: `${log.price || '-'}${log.priceUnit || (log.bizType === 'sell' ? '万' : '元/月')}`,
  };
}

export function custLogRow({ custId, type = '', logType = '', content, custName = '-', remark }: CustFollowLog): FollowRow {
  const reader = logType.includes('隐号拨打') ? call : logType === '退还钥匙' ? keyReturned : undefined;
  return { id: custId, type, ...read(reader, content), name: custName, facts: remark || '暂无备注' };
}
