import type { HouseLog } from './logs';

const kinds = ['跟进', '带看', '空看', '分享', '查看', '价格', '挂牌'];
const wordsOf: Record<string, string[]> = { 价格: ['降价', '涨价'], 跟进: ['跟进', '隐号拨打', '面访'] };

/** Whether an entry belongs to a kind of the log. "其他" has all entries that no other kind has. */
export const isOfKind = (log: HouseLog, kind: string): boolean =>
  kind === '其他' ? !kinds.some((known) => isOfKind(log, known)) : (wordsOf[kind] ?? [kind]).some((word) => log.logType.includes(word));
