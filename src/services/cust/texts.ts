/*
 * Turns the raw fields of a customer into the short texts and badges of lists and cards. The
 * functions keep no state, and missing values are left out or replaced by fixed wording.
 * `custTexts` gets its room text from `roomNames`, which drops codes that are not in `custRooms`.
 */
import { commaList } from '@/utils/lists';
import { rangeText } from '@/utils/rangeText';
import { tag, type Tag } from '@/utils/tags';
import { custRooms, type CustNeeds, type CustRow } from './record';

/** The members of a list that travels joined by ",". */
export const roomName = (room: string) => (room === '6' ? '5室以上' : `${room}室`);

/** "2,6" → "2室,5室以上" */
export const roomNames = (roomRange?: string) =>
  commaList(roomRange)
    .filter((room) => custRooms.includes(room))
    .map(roomName)
    .join();

const openTypeTags: Record<string, Tag> = {
  公客: { text: '公', tone: 'public' },
  私客: { text: '私', tone: 'private' },
  抢客: { text: '抢', tone: 'rush' },
};

/** The open type and the level of a valid customer. */
export function custBadges({ status, openType = '', level }: { status?: string; openType?: string; level?: string }, singleType = false) {
  if (status === '无效') return [];
  // With `singleType` only "抢客" keeps its badge. An unknown or empty open type finds no entry, and
  // the filter below removes the undefined.
  const type = singleType && openType !== '抢客' ? undefined : openTypeTags[openType];
  return [type, tag(level?.replace('类', ''), 'level')].filter((badge) => !!badge);
}

/** The texts on the card of a customer. */
export function custTexts(cust: CustNeeds & Partial<Pick<CustRow, 'custName' | 'bizType'>>) {
  const { custName = '', bizType, priceUnit } = cust;
  // A name of nine characters is cut to eight plus "...". For "buy" the unit is "万" whatever
  // `priceUnit` says.
  return {
    custNameStr: custName.length > 8 ? `${custName.slice(0, 8)}...` : custName || '暂无客户姓名',
    priceStr: rangeText(cust.priceBegin, cust.priceEnd, bizType === 'buy' ? '万' : priceUnit || '元/月') || '暂无报价',
    areaStr: rangeText(cust.areaBegin, cust.areaEnd, '㎡') || '不限面积',
    roomStr: roomNames(cust.roomRange) || '不限户型',
    addressStr: [cust.district, cust.zone, cust.section].flatMap(commaList).join() || '不限位置',
  };
}

/**
 * With looks, a count of 2 and no log time, the text is "2次带看," followed by the entry text; the
 * filter keeps the missing time from leaving a double comma.
 */
export function custLogText({ lookCount = 0, logTimeString, createTimeString }: Partial<CustRow>, withLooks: boolean) {
  const entered = createTimeString ? `${createTimeString}录入` : '暂无录入时间';
  return (withLooks ? [`${lookCount}次带看`, logTimeString, entered] : [entered]).filter(Boolean).join();
}
