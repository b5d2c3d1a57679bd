import type { Fields } from '../../frame/endpoints';
import { departments, deptTree, type Department } from './departments';
import { deptsBeneath } from './directory';
import { staff, type Staff } from './staff';

/** The whole company, the user's region and store, and the user alone. */
const companyLevel = 127;
const levels: Record<Department['deptType'], { name: string; level: number }> = {
  公司: { name: '全公司', level: companyLevel },
  区域: { name: '本区域', level: 3 },
  门店: { name: '本门店', level: 2 },
};
export const levelOfDept = (deptType: Department['deptType']) => levels[deptType].level;
export const deptWithLevel = ({ deptId, deptName, deptType }: Department) => ({ deptId, deptName, deptType, level: levelOfDept(deptType) });
const ownLevel = { name: '本人', level: 0 };

/** The user's department and those above it, the company first. */
function deptsAbove(deptId: number): Department[] {
  const dept = departments.get(deptId);
  return dept ? [...deptsAbove(dept.parentId), dept] : [];
}

/** The ranges that a user may choose for a list. The first is the default. */
export const rangesOf = (user: Staff) => [...deptsAbove(user.deptId).map((dept) => levels[dept.deptType]), ownLevel];

const peopleOf = (deptId: unknown) => {
  const depts = new Set(deptTree(deptId).map((dept) => dept.deptId));
  return staff.find((person) => depts.has(person.deptId)).map(({ userId }) => userId);
};

export interface Scope {
  /** "按部门人员" or "按经纪人". Any other text means "按管理权限", which uses the level. */
  type: unknown;
  /** Each type uses one of these: a level, departments or a person. */
  auth?: unknown;
  deptList?: unknown;
  user?: unknown;
}

/** Reads a scope from a list query, where its fields begin with the prefix. */
export const scopeIn = (query: Fields, prefix: 'houseRange' | 'custRange' | 'serviceRange'): Scope => ({
  type: query[`${prefix}Type`],
  auth: query[`${prefix}Auth`],
  deptList: query[`${prefix}DeptList`],
  user: query[`${prefix}User`],
});

/** The ids of the people within a scope; nothing for the whole company. */
export function peopleWithin(user: Staff, { type, auth, deptList, user: userId }: Scope): Set<number> | undefined {
  if (type === '按经纪人') return new Set([Number(userId)]);
  if (type === '按部门人员')
    return new Set(
      [deptList]
        .flat()
        .flatMap(String)
        .flatMap((ids) => ids.split(','))
        .flatMap(peopleOf),
    );
  if (Number(auth) === ownLevel.level && auth !== '') return new Set([user.userId]);
  const dept = deptsAbove(user.deptId).find(({ deptType }) => levels[deptType].level === Number(auth));
  return dept && dept.deptType !== '公司' ? new Set(peopleOf(dept.deptId)) : undefined;
}

/** One level of a range picker: a department, those directly below it with their counts, and its own people. */
export const rangeLevel = (dept: Department, peopleIn: (dept: Department) => Staff[]) => ({
  dept: deptWithLevel(dept),
  deptList: deptsBeneath(dept).map((lower) => ({ ...deptWithLevel(lower), count: deptsBeneath(lower).length + peopleIn(lower).length })),
  userList: peopleIn(dept).map(({ userId, userName, avatarUrl }) => ({ userId, userName, avatarUrl })),
});
