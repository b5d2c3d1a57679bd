/*
 * Pages through the approvals, calling filter anew for each request so that it uses the current
 * conditions.
 */
import { usePagedList } from '@/composables/pagedList';
import { auditListApi, type ApprovalFilter } from '@/services/audit/api';

/** Waits for its first `restart()`. */
export const useApprovalList = (filter: () => ApprovalFilter) =>
  usePagedList((paging) => auditListApi.getAuditList({ ...paging, ...filter() }), {
    rows: ({ page }) => page?.records,
    // A page that is not full is the last one. Without a size, 10 counts as full; without records,
    // the list ends.
    isLast: ({ page }) => (page?.records?.length ?? 0) < (page?.size || 10),
    idOf: ({ type, curStepId, dataId }) => `${type} ${curStepId} ${dataId}`,
    manual: true,
    shows: 'audit',
  });
