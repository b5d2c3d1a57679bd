import { computed, shallowReactive } from 'vue';
import { useLoad } from '@/composables/load';
import type { Id } from '@/utils/api';
import type { ApiReply } from '@/utils/request';
import type { Person } from './person';

export interface Dept {
  deptId: number;
  deptName?: string;
  /** "公司", "区域", "门店". */
  deptType?: string;
  level?: number;
  levelName?: string;
  parentName?: string;
  /** The number of departments below it; at 0 there is no lower level. */
  count?: number;
  /** Only in a row that means a whole level. */
  deptNameLabel?: string;
}

/** One level of the company: a department, those right beneath it, and its own people. */
export interface DeptLevel extends ApiReply {
  dept?: Dept;
  deptList?: Dept[];
  userList?: Person[];
}

const asWhole = (dept: Dept): Dept => ({ ...dept, deptNameLabel: dept.deptType === '公司' ? '全公司' : `整个${dept.deptName ?? '部门'}` });

/**
 * Goes up and down the department tree with any endpoint that returns a level. It starts at `start` or at the top. If a level
 * cannot be loaded, the current one stays. `<b-dept-walk :walk>` is the frame of such a picker.
 */
export function useDeptWalk<Level extends DeptLevel>(call: (deptId?: Id) => Promise<Level>, start?: Id, failed = '数据加载失败') {
  const levels = shallowReactive<Level[]>([]);
  let wanted = start;
  const load = useLoad(() => call(wanted).then((level) => (level.ok || level.msg ? level : { ...level, msg: '数据加载错误' })), {
    then: (level) => levels.push(level),
    failed,
  });
  const level = computed(() => levels.at(-1));

  return {
    load,
    level,
    /** The departments of this level. If the reply contains the level's own department, the first row means the whole level. */
    depts: computed(() => [...(level.value?.dept ? [asWhole(level.value.dept)] : []), ...(level.value?.deptList ?? [])]),
    people: computed(() => level.value?.userList ?? []),
    isDeep: computed(() => levels.length > 1),
    down(deptId: Id) {
      wanted = deptId;
      return load.reload();
    },
    /** Returns whether there was a higher level. */
    up: () => levels.length > 1 && (load.loading || !!levels.pop()),
  };
}

export type DeptWalk = Pick<ReturnType<typeof useDeptWalk>, 'load' | 'isDeep' | 'up'>;
