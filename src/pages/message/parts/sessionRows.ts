import { pushAction, sessionTypeRange } from '@/services/message/messageCatalog';
import type { MessageSession } from '@/services/message/record';
import { fileUrl } from '@/utils/config';
import { defaultCustAvatar } from '@/utils/defaultPictures';

/** The kinds of session that have a row. The session's page has the same title as the row, unless `pageTitle` is set. */
const kinds: Partial<Record<string, { title: string; icon: string; pageTitle?: string }>> = {
  system: { title: '系统消息', icon: 'system_v2' },
  notice: { title: '公告', icon: 'notice_v2', pageTitle: '公告消息' },
  house: { title: '房源消息', icon: 'house_v2' },
  cust: { title: '客源消息', icon: 'cust_v2' },
  contract: { title: '合同消息', icon: 'contract_v2' },
  audit: { title: '审批消息', icon: 'audit_v2' },
  goodNews: { title: '签约喜报', icon: 'goodNews_v2' },
  salary: { title: '财务消息', icon: 'finance_v2' },
  visit: { title: '访客通知', icon: 'visit_v2', pageTitle: '访客消息' },
  publish: { title: '外网消息', icon: 'fczc_v2' },
  report: { title: '新房报备', icon: 'report_v2' },
  attend: { title: '考勤消息', icon: 'attend_v2' },
  sign: { title: '电子签约', icon: 'sign_v2' },
  newyan: { title: '一键发房', icon: 'newyan' },
};

export const pageTitleOf = (type = '') => kinds[type]?.pageTitle ?? kinds[type]?.title;

const iconOf = (name: string) => fileUrl(`erp/app/static/message-ico-${name}.png`);

/** In the catalogue, "sign" opens one signing record, and "seal" the session of these records. */
const addressOf = (type: string, id: MessageSession['id'] = '') =>
  pushAction[type === 'sign' ? 'seal' : (type as keyof typeof pushAction)]({ sessionId: id, bizId: id });

/** A session as the tab shows it. If a chat has no session yet, a tap does nothing. */
export function rowOf({ id, sessionType = 0, from, latestMsg, unreadNum, modifyTimeString }: MessageSession) {
  const type = sessionTypeRange[sessionType] ?? '';
  const kind = kinds[type];
  const row = { key: id || `kind-${sessionType}`, content: latestMsg, time: modifyTimeString, unreadNum };
  if (kind) return { ...row, title: kind.title, icon: iconOf(kind.icon), address: addressOf(type, id) };
  const address = id ? addressOf('talk', id) : undefined;
  if (sessionType > 0) return { ...row, title: from?.name || '-', icon: from?.avatar || defaultCustAvatar, address };
  return { ...row, title: '微聊', icon: iconOf('talk_v2'), unreadNum: 0, address };
}
