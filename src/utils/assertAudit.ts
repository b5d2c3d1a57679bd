import { busy, tell, $toast } from '@/app/overlay';
import { stayHere } from '@/app/stack';
import { useGlobal } from '@/modules/global';
import { auditApi } from '@/services/audit/api';
import { checkedCode, type CheckedOperation, type HouseBusiness } from '@/services/audit/auditType';
import type { ApprovalSwitch } from '@/services/account/user';
import type { ApiReply } from './request';

const missing = 'assertAudit map 未定义';

/** Refusals that the user must read before going on. */
const titles: Record<number, string | undefined> = { 91: '房源保护中', 92: '已有待审批' };

/** Asks whether an approval may be filed, and returns the reply. */
export async function checkAudit(operation: CheckedOperation, houseId: string | number, business: HouseBusiness): Promise<ApiReply> {
  const bizType = checkedCode(operation, business);
  if (!bizType) throw { ok: false, msg: missing };
  return auditApi.checkAudit({ bizType, bizIds: houseId });
}

/**
 * Asks whether an approval may be filed. If it returns a text, stop: the user has been told why, or has left the page. With
 * `ownTitle` every refusal is shown in a dialog with this title.
 */
export async function assertAudit(operation: CheckedOperation, houseId: string | number, business: HouseBusiness, ownTitle?: string) {
  if (!checkedCode(operation, business)) {
    $toast(missing);
    return missing;
  }
  return stopsFiling(
    () => checkAudit(operation, houseId, business),
    (code) => ownTitle ?? titles[code],
  );
}

/** Like `assertAudit`, for any record. A refusal with a title is shown in a dialog, any other as a toast. */
export async function stopsFiling(check: () => Promise<ApiReply>, titleOf: (code: number) => string | undefined) {
  const isHere = stayHere();
  const idle = busy();
  try {
    const { ok, code, msg } = await check();
    if (!isHere()) return '页面已关闭';
    if (ok) return undefined;
    const title = titleOf(code);
    if (title) await tell(msg || '无法提交审批', title, '确认');
    else $toast(msg || '无法提交审批');
    return msg || '无法提交审批';
  } catch (error) {
    console.warn('checkAudit', error);
    $toast('审批查询异常');
    return '审批查询异常';
  } finally {
    idle();
  }
}

/** Whether an operation on a listing needs approval. If it does, the button says "提交审批" and the toast "提交成功". */
export const needsApproval = (business: string, operation: ApprovalSwitch) =>
  !!useGlobal().auditAuth[`house${business === 'sell' ? 'Sell' : 'Rent'}${operation}`];
