/*
 * Builds the menu in which the user picks whose approvals are listed, and turns the choice into
 * request conditions. levels maps a key to the entries of one level; enter loads a level that is
 * still lacking, and its entries carry the loaders for the next. choose merges an entry's sets
 * into the shared scope and stores it, and chosen, title and conditions are computed from that
 * scope.
 */
import { computed, reactive } from 'vue';
import { companyKeys } from '@/app/memory';
import { $toast } from '@/app/toast';
import { getStorage, setStorage } from '@/platform/storage';
import { auditListApi } from '@/services/audit/api';
import type { Department } from '@/services/houseList';
import type { Id } from '@/utils/api';
import { having } from '@/utils/lists';
import { accepted, failureText } from '@/utils/replies';

/** Whose approvals are listed, and whether only those that are waiting at their step now ("当前"). */
interface Scope {
  title: string;
  /** A level of management, or a department. */
  value: Id;
  type: '按管理权限' | '按部门人员';
  rangeUserType: string;
}

interface ScopeEntry {
  label: string;
  /**
   * Identifies the entry. If the entry leads to another level, this is also the key of that level
   * in levels.
   */
  value: string;
  rightLabel?: string;
  next?: boolean;
  sets?: Partial<Scope>;
  /** Loads the level below. */
  load?: () => Promise<ScopeEntry[]>;
}

const wholeCompany = 127;

/**
 * The type is part of the key because a management level and a department can have the same
 * number.
 */
const keyOf = ({ type, value }: Pick<Scope, 'type' | 'value'>) => `${type} ${value}`;

const range = (title: string, value: Id, type: Scope['type']): ScopeEntry => ({
  label: title,
  value: keyOf({ type, value }),
  sets: { title, value, type },
});

function department({ deptId, deptName, count = 0 }: Department & { deptName: string }): ScopeEntry {
  // A department with a count of 0 or less is chosen directly. Any other opens a level that begins
  // with the department as a whole, followed by its parts; "beneath" keeps that key distinct from
  // the keys of choices.
  if (count <= 0) return range(deptName, deptId, '按部门人员');
  const load = async () => [range(`整个${deptName}`, deptId, '按部门人员'), ...(await departments(deptId))];
  return { label: deptName, value: `beneath ${deptId}`, next: true, load };
}

/**
 * Fetches one level only. department calls back here just inside its load, so the tree grows as
 * the user descends.
 */
const departments = async (deptId?: Id) => having(accepted(await auditListApi.listDeptRange(deptId)).deptList, 'deptName').map(department);

async function people(): Promise<ScopeEntry[]> {
  const { rangeList } = accepted(await auditListApi.listUserRange());
  const load = async () => [range('全公司', wholeCompany, '按管理权限'), ...(await departments())];
  return [
    ...having(rangeList, 'name', 'level').map(({ name, level }) => range(name, level, '按管理权限')),
    { label: '筛选', value: '筛选', next: true, load },
  ];
}

/** The scope stays on the phone for all users of the company. A level is loaded when the user first enters it. */
export function useScopeMenu() {
  // The stored scope is spread last and overrides the defaults; a field that was not stored keeps
  // its default.
  const scope = reactive<Scope>({
    title: '本人',
    value: 0,
    type: '按管理权限',
    rangeUserType: '当前',
    ...getStorage<Partial<Scope>>(companyKeys.approvalScope),
  });
  const loaded = reactive<Record<string, ScopeEntry[] | undefined>>({});

  const levels = computed((): typeof loaded => ({
    top: [
      { label: '审批节点', value: '审批节点', next: true, rightLabel: scope.rangeUserType },
      { label: '人员范围', value: '人员范围', next: true, rightLabel: scope.title, load: people },
    ],
    审批节点: ['全部', '当前'].map((label) => ({ label, value: label, sets: { rangeUserType: label } })),
    ...loaded,
  }));

  async function enter({ value, load }: ScopeEntry) {
    try {
      // load runs only if the level is not there yet. A failure stores nothing, so entering again
      // tries anew.
      if (load) loaded[value] ??= await load();
    } catch (failure) {
      $toast(failureText(failure, '加载失败'));
    }
  }

  return reactive({
    levels,
    enter,
    // Changes scope in place and stores the whole of it, so choosing a range keeps rangeUserType,
    // and the reverse.
    choose: ({ sets }: ScopeEntry) => setStorage(companyKeys.approvalScope, Object.assign(scope, sets)),
    chosen: computed(() => keyOf(scope)),
    title: computed(() => (scope.title === '本人' && scope.rangeUserType === '当前' ? '审批人' : `${scope.rangeUserType}/${scope.title}`)),
    conditions: computed(() => ({
      rangeType: scope.type,
      rangeUserType: scope.rangeUserType || '当前',
      [scope.type === '按部门人员' ? 'rangeDept' : 'rangeAuth']: scope.value,
    })),
  });
}
