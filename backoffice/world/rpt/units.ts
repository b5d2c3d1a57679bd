import { departments, type Department } from '../staff/departments';
import { levelOfDept } from '../staff/scopes';
import type { Staff } from '../staff/staff';

/** The levels at which people's work is added up. */
export const unitLevels = [
  { name: '按人员', level: 0 },
  { name: '按门店', level: levelOfDept('门店') },
  { name: '按区域', level: levelOfDept('区域') },
];

function climb(dept: Department, level: number): Department {
  const above = departments.get(dept.parentId);
  return above && levelOfDept(above.deptType) <= level ? climb(above, level) : dept;
}

/** The unit for which somebody's work counts at a level. People who work above that level form a unit of their own. */
export function unitOf({ userId, userName, deptId }: Staff, level: number) {
  if (!level) return { id: userId, name: userName };
  const dept = climb(departments.get(deptId)!, level);
  return { id: dept.deptId, name: levelOfDept(dept.deptType) > level ? `${dept.deptName}（直属）` : dept.deptName };
}

/** People by their unit at a level. */
export function unitsOf(people: Staff[], level: number) {
  const units = new Map<number, { id: number; name: string; people: Staff[] }>();
  for (const person of people) {
    const unit = unitOf(person, level);
    units.set(unit.id, { ...unit, people: [...(units.get(unit.id)?.people ?? []), person] });
  }
  return [...units.values()];
}
