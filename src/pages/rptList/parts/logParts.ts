/** A record in a log; which members it has depends on the name of the index. */
export interface LogRecord extends Partial<Record<'content' | 'lookDate' | 'address' | 'createTime' | 'phone' | 'ip' | 'network', string>> {
  images?: string[];
  rating?: number;
}

export type LookKind = 'appointment' | 'ensure' | 'rating';

type LogPart =
  | { type: 'txt' | 'video'; data: string }
  | { type: 'img'; data: string[] }
  | { type: 'change'; data: LogRecord }
  | { type: 'look'; subType: LookKind; data: LogRecord };

/** The first of these words that is in the index's name decides. */
const lookWords: [string, LookKind][] = [
  ['评价', 'rating'],
  ['确认', 'ensure'],
  ['约看', 'appointment'],
];

function recordPart(data: LogRecord, indexName: string): LogPart | undefined {
  const [, subType] = lookWords.find(([word]) => indexName.includes(word)) ?? [];
  if (subType) return { type: 'look', subType, data };
  return /涨价|降价/.test(indexName) ? { type: 'change', data } : undefined;
}

function parsed(piece: string): unknown {
  try {
    return JSON.parse(piece);
  } catch {
    return piece;
  }
}

function partOf(piece: string, before: string, indexName: string): LogPart | undefined {
  const value = parsed(piece);
  if (Array.isArray(value)) return { type: 'img', data: value.flatMap((image) => image?.url ?? []) };
  if (typeof value === 'object') return value ? recordPart(value, indexName) : undefined;
  if (/\.(jpe?g|bmp|png|webp)$/i.test(piece)) return { type: 'img', data: piece.split(',') };
  const isVideo = /\.(mp4|mov|avi)$/i.test(piece) || (before.includes('视频') && piece.includes('http'));
  return piece ? { type: isVideo ? 'video' : 'txt', data: piece } : undefined;
}

/** Splits the content of a log into the parts that are drawn. */
export function partsOf(content = '', indexName = '') {
  const pieces = content.split(/\||<br\/>/);
  return pieces.flatMap((piece, position) => partOf(piece, pieces[position - 1] ?? '', indexName) ?? []);
}
