import type { Playable } from '@/services/call/recording';
import { commaList, having } from '@/utils/lists';
import { dropNulls } from '@/utils/replies';

export type MediaItem = { text: string } | { imgs: string[] } | { video: string };

interface RecordedCall {
  content?: string;
  recording?: Playable & { duration?: string };
}

/** An entry as the service sends it: the format of `content` depends on `logType`. */
export interface HouseLogRecord {
  id: number;
  logType?: string;
  content?: string;
  userName?: string;
  createTimeString?: string;
  stars?: number;
  /** Pictures of a follow-up, joined by ",". */
  imgs?: string;
  /** Photos of a viewing or an interview, joined by ",". */
  lookImg?: string;
  lookDate?: string;
  lookTime?: string;
  custId?: number;
  custName?: string;
  remark?: string;
  viewCustLookLog?: boolean;
  accompanyUserName?: string;
  houseLogTop?: boolean;
  canDelete?: boolean;
  encryptAuth?: boolean;
  recording?: RecordedCall;
  extData?: { recording?: RecordedCall; remark?: string };
  lookVideo?: string[];
  lookConfirm?: { createTime?: string; phone?: string; ip?: string; network?: string };
  lookRating?: { rating?: number; content?: string };
}

/** A call through a virtual number. */
export interface LoggedCall extends Playable {
  title?: string;
  result?: string;
  duration?: string;
}

/** "拨打业主电话 - 已接通 01:20" */
export const callText = ({ title, result, duration }: LoggedCall) =>
  [[title, result].filter(Boolean).join(' - '), duration].filter(Boolean).join(' ');

/** An entry as it is drawn. */
export interface HouseLog extends Omit<HouseLogRecord, 'content' | 'imgs'> {
  logType: string;
  group?: '跟进' | '带看' | '面访';
  /** What the entry tells, in order. */
  items: MediaItem[];
  call?: LoggedCall;
  lookImgs: string[];
  imgList: string[];
}

const isCall = (logType: string) => logType.includes('隐号拨打');

/** The record that a content is; an empty one has no members. */
const recordIn = <Fields extends object>(content: string): Partial<Fields> => dropNulls(JSON.parse(content || '{}'));

function parsed(text?: string): unknown {
  try {
    return dropNulls(JSON.parse(text ?? ''));
  } catch {
    return undefined;
  }
}

/** Lines of text. "|" separates the parts of a line; a part may be the addresses of pictures (joined by ",") or of a video. */
export function parseMediaTextFromText(text: string): MediaItem[] {
  return text.split('\n').flatMap((untrimmed) => {
    const line = untrimmed.trim();
    if (!line) return [];
    return line.split('|').map((part, position, parts): MediaItem => {
      if (parts.length === 1) return { text: part };
      if (/\.(jpe?g|png|gif)$/i.test(part)) return { imgs: part.split(',').map((url) => url.trim()) };
      const isVideo = /\.(mp4|mov|avi)$/i.test(part) || (part.includes('http') && parts[position - 1]?.includes('视频'));
      return isVideo ? { video: part } : { text: part };
    });
  });
}

/** Text, pictures, text, pictures: the pictures as a JSON list of records or as addresses joined by ",". */
function readPipes(content: string): MediaItem[] {
  return content
    .split('|')
    .slice(0, 4)
    .map((part, position): MediaItem => {
      if (position % 2 === 0) return { text: part };
      const list = parsed(part);
      if (list === undefined) return { imgs: commaList(part) };
      return { imgs: Array.isArray(list) ? having<{ url?: string }, 'url'>(list, 'url').map(({ url }) => url) : [] };
    });
}

function readOther(content: string): MediaItem[] {
  const [, first, , second] = content.split('|');
  const hasLists = [first, second].some((part) => parsed(part) !== undefined);
  return hasLists || !/\|https?:/.test(content) ? readPipes(content) : parseMediaTextFromText(content);
}

/** New price changes are JSON records, because they can have pictures. Old ones are plain text. */
function priceRecord(content: string) {
  const record = parsed(content);
  return record && typeof record === 'object' ? record : { content };
}

/** The members of an entry's content, if it is a JSON record. */
type Texts<Name extends string> = Partial<Record<'content' | Name, string>>;

/** "张三的原图片" */
const mediaBy = (userName: string | undefined, media: string) => (userName ? `${userName}的${media}` : media);

const keyReturned = ({ content = '', keyNo, keyFile }: Texts<'keyNo' | 'keyFile'>): MediaItem[] => [
  { text: content },
  { text: keyNo ? `钥匙编号：${keyNo}` : '' },
  ...(keyFile ? [{ text: '钥匙单：' }, { imgs: [keyFile] }] : []),
];

const priceChanged = ({ content = '', images }: { content?: string; images?: string[] }): MediaItem[] => [
  { text: content },
  { imgs: images ?? [] },
];

const pictureCorrection = (data: Texts<'reason' | 'oldImgUserName' | 'oldImgList' | 'newImgUserName' | 'imgList'>): MediaItem[] => [
  { text: data.content ?? '' },
  { text: `理由：${data.reason || '暂无'}` },
  { text: mediaBy(data.oldImgUserName, '原图片') },
  { imgs: commaList(data.oldImgList) },
  { text: mediaBy(data.newImgUserName, '新图片') },
  { imgs: commaList(data.imgList) },
];

const videoCorrection = (data: Texts<'reason' | 'oldVideoUserName' | 'oldVideoUrl' | 'newVideoUserName' | 'videoUrl'>): MediaItem[] => [
  { text: data.content ?? '' },
  { text: `理由：${data.reason || '暂无'}` },
  { text: mediaBy(data.oldVideoUserName, '原视频') },
  { video: data.oldVideoUrl ?? '' },
  { text: mediaBy(data.newVideoUserName, '新视频') },
  { video: data.videoUrl ?? '' },
];

/** The first format whose kind matches reads the content; if none matches, `readOther` does. */
const formats: [kind: RegExp, read: (content: string) => MediaItem[]][] = [
  [/^退还钥匙$/, (content) => keyReturned(recordIn(content))],
  [/房源[降涨]价/, (content) => priceChanged(priceRecord(content))],
  [/跟进/, (content) => [{ text: content }]],
  [/^纠错图片$/, (content) => pictureCorrection(recordIn(content))],
  [/^纠错视频$/, (content) => videoCorrection(recordIn(content))],
];

const isFilled = (item: MediaItem) => ('text' in item ? !!item.text : 'imgs' in item ? item.imgs.length > 0 : !!item.video);

function readContent(logType: string, content: string, viewTrustFile: boolean): Pick<HouseLog, 'items' | 'call'> {
  if (isCall(logType)) return { items: [], call: recordIn(content) };
  const [, read] = formats.find(([kind]) => kind.test(logType)) ?? [undefined, readOther];
  const items = read(content).filter(isFilled);
  return { items: logType.includes('委托') && !viewTrustFile ? items.filter((item) => 'text' in item) : items };
}

function groupOf(logType: string, custId?: number): HouseLog['group'] {
  if (logType.includes('面访')) return '面访';
  if (logType.includes('带看') && custId) return '带看';
  return logType.includes('跟进') ? '跟进' : undefined;
}

/** If an entry cannot be read, its text says so, and the other entries are still shown. */
export function readHouseLog(record: HouseLogRecord, viewTrustFile = false): HouseLog {
  const { content = '', imgs, logType = '', ...rest } = record;
  const group = groupOf(logType, rest.custId);
  const log = { ...rest, logType, userName: rest.userName || '系统', group, lookImgs: commaList(rest.lookImg), imgList: commaList(imgs) };
  if (group === '带看' && !rest.viewCustLookLog) return { ...log, items: [{ text: '带客户看了房' }] };
  try {
    return { ...log, ...readContent(logType, content.replaceAll('<br/>', '\n'), viewTrustFile) };
  } catch (error) {
    console.warn('房源动态', record.id, error);
    return { ...log, items: [{ text: '该动态内容无法读取' }] };
  }
}
