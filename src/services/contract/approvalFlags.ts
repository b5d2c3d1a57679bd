import type { AuditAuth } from '@/services/account/user';

/** Which changes of a kind of contract go to approval. */
export function approvalFlags(settings: AuditAuth = {}, type?: string) {
  const kind = type === 'sell' ? 'Sell' : type === 'rent' ? 'Rent' : 'HouseNew';
  return {
    contractNeedAudit: !!settings[`contract${kind}AddOrUpdate`],
    incomeNeedAudit: !!settings[`contractIncome${kind}AddOrUpdate`],
    assignNeedAudit: !!settings[`contractAssign${kind}AddOrUpdate`],
    // The service spells this one without "House".
    receivableNeedAudit: !!settings[`contractIncomeReceivable${kind === 'HouseNew' ? 'New' : kind}AddOrUpdate`],
  };
}

export const saveText = (needsAudit: boolean) => (needsAudit ? '提交审批' : '保存');
