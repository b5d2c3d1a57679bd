import { useGlobal } from '@/modules/global';
import { auditApi } from '@/services/audit/api';
import { getAuditType } from '@/services/audit/auditType';
import { stopsFiling } from '@/utils/assertAudit';
import type { Cust } from './record';

const switches = { 转换客别: 'TurnOpenType', 无效转有效: 'InvalidToValid', 转为无效: 'TurnInvalid' } as const;

type CustOperation = keyof typeof switches;

/** A change to a customer that may need approval: its texts, and the check before it. */
export function custApproval(operation: CustOperation, { custId, bizType }: Pick<Cust, 'custId' | 'bizType'>) {
  const isFiled = useGlobal().auditAuth[`cust${bizType === 'buy' ? 'Buy' : 'FindRent'}${switches[operation]}`];
  const check = () => auditApi.checkAudit({ bizType: getAuditType('客源', operation, bizType)!, bizIds: custId });
  return {
    confirmText: isFiled ? '提交审批' : '确认',
    done: isFiled ? '提交成功' : '操作成功',
    /** If it returns a text, stop: the user has been told why. */
    isBlocked: () => stopsFiling(check, () => '已有待审批'),
  };
}
