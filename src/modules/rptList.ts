import { defineStore } from 'pinia';
import type { Level } from '@/services/rpt/api';
import type { StaffRange } from '@/services/staff/range';
import type { Id } from '@/utils/api';
import { having } from '@/utils/lists';

const state = () => ({
  rootDeptId: '' as Id,
  /** Whose figures are shown. */
  curDept: { id: '', name: '', type: 'dept' } as StaffRange,
  rptModel: 1,
  /** The time and the filter that were last confirmed on the statistics home. */
  tempTimeData: { begin: '', end: '', label: '今天', value: ['今天'] },
  tempMoreData: { type: { value: [] as string[] }, status: { value: [1] } },
  /** The levels by which the figures of `curDept` can be broken down. */
  optionList: [] as { label: string; value: number }[],
  rangeList: [] as Level[],
});

/** What the pages of the statistics share while their home is open. */
export const useRptList = defineStore('rptList', {
  state,
  getters: {
    isManageModel: ({ rptModel }) => rptModel === 1,
    /** The scope as a request names it. */
    scopeFields: ({ curDept: { id, type } }) => (type === 'dept' ? { deptId: id } : { userId: id }),
  },
  actions: {
    update(fields: Partial<ReturnType<typeof state>>) {
      this.$patch((current) => void Object.assign(current, fields));
    },
    reset() {
      this.update(state());
    },
    initOptionList() {
      const limit = Math.max(this.curDept.deptType ?? 0, 0);
      this.optionList = having(this.rangeList, 'name')
        .filter(({ level }) => level <= limit)
        .map(({ name, level }) => ({ label: name, value: level }));
    },
    updateCurDept(scope: StaffRange) {
      this.curDept = scope;
      this.initOptionList();
    },
  },
});
