/*
 * Puts the change that a record asks for into one line. Two titles are answered directly, then the
 * record's type is looked up in a table, and the title "转为无效" is the last resort. What none of
 * them covers gives undefined.
 */
import type { ApprovalRecord } from '@/services/audit/record';

type SubTitle = { text: string; remark?: string };

/**
 * A missing object still gives a line: "转为无效-" with the remark "-".
 */
const invalid = ({ subStatus = '', reason = '' } = {}) => ({ text: `转为无效-${subStatus}`, remark: reason || '-' });
/**
 * Without a known origin, only the target is named: turned('', 'X') gives "转为X".
 */
const turned = (from = '', to = '') => ({ text: `${from}转为${to}` });

/**
 * Codes are separated by one space, because subTitleOf splits there and compares whole codes: '8'
 * does not match '88'.
 */
const byType: [codes: string, tell: (record: ApprovalRecord) => SubTitle][] = [
  ['67 77', ({ turnOpenType }) => turned(turnOpenType?.oldOpenType, turnOpenType?.newOpenType)],
  ['68 78', ({ turnValid }) => ({ text: `转为有效-${turnValid?.openType ?? ''}`, remark: turnValid?.remark || '-' })],
  ['81 82 84 85', ({ openType }) => turned(openType?.originOpenType || '-', openType?.newOpenType || '-')],
  ['91 92', ({ batchTurnInvalid }) => invalid(batchTurnInvalid)],
  ['93 94', ({ batchTurnOpenType }) => turned('', batchTurnOpenType?.openType)],
  ['95 96', ({ openType }) => turned('', openType?.newOpenType)],
  ['88 90 97 98', ({ auditCustTurnInvalid }) => invalid(auditCustTurnInvalid)],
];

/** The change in one line, if one line is enough. */
export function subTitleOf(record: ApprovalRecord, title: string): SubTitle | undefined {
  if (title === '钥匙管理') return { text: record.uploadKey?.keyStatus === '有' ? '上传钥匙' : '退还钥匙' };
  if (title === '查看资料盘') return { text: `申请小区：${record.sectionName ?? ''}` };
  const told = byType.find(([codes]) => codes.split(' ').includes(String(record.type)))?.[1](record);
  return told ?? (title === '转为无效' ? invalid(record.turnInvalid) : undefined);
}
