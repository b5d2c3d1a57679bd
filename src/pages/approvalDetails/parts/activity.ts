import { auditApi } from '@/services/audit/api';
import type { LoggedCall } from '@/services/house/log';
import type { Id } from '@/utils/api';
import { parsedRecord } from '@/utils/parsed';
import { accepted } from '@/utils/replies';

interface Entry {
  logType?: string;
  content?: string;
  userName?: string;
  createTimeString?: string;
  stars?: number;
}

/** Returns nothing for a call that cannot be read. Price changes, returned keys and corrections have their text inside a record. */
function wordsOf({ logType = '', content = '' }: Entry) {
  const { title, result, duration, content: inner } = parsedRecord<LoggedCall & { content: string }>(content);
  if (logType.includes('隐号拨打')) return title && [title, result, duration].join(' - ');
  return String(inner ?? content)
    .replaceAll('<br/>', '\n')
    .split('|')[0];
}

export const readable = (entries: Entry[] = []) =>
  entries.map((entry) => ({ ...entry, content: wordsOf(entry) })).filter(({ content }) => content !== undefined);

/** The latest entries of a record's log. */
export async function recentActivity(bizType: 'house' | 'cust', bizId: Id) {
  if (bizType === 'house') return readable(accepted(await auditApi.listHouseLog(bizId)).page?.records);
  const { logs } = accepted(await auditApi.listCustLog(bizId));
  return readable(logs?.map((log) => ({ ...log, userName: log.createUserName, stars: log.createUser?.stars })));
}
