import { must } from '../../frame/endpoints';
import { pick } from '../../frame/pick';
import { masked } from '../call/virtualCalls';
import { departments, deptTree, type Department } from './departments';
import { dutyDeptsOf } from './files';
import { may, type Right } from './rights';
import { colleagues, profile, roleOf, staff, teamOf, type Staff } from './staff';

export const companyOf = (user: Staff) => departments.first(({ corpId, parentId }) => corpId === user.corpId && !parentId)!;

export const deptsBeneath = ({ deptId }: Department) => departments.find(({ parentId }) => parentId === deptId);

/** The department whose id the call sends. It must be `root` or below it; without an id it is `root`. */
export const deptWithin = (root: Department, deptId: unknown) =>
  must(deptId ? deptTree(root.deptId).find((dept) => dept.deptId === Number(deptId)) : root, '部门不存在或无权查看');

/** Brokers see only the phone numbers of their own store. */
const maySeeTel = (user: Staff, colleague: Staff) => user.deptId === colleague.deptId || may(user, 'visitUserList');

/** A colleague as lists show them, with the number as the user may see it. */
export function cardOf(user: Staff, colleague: Staff) {
  const duties = roleOf(colleague).servesOthers ? dutyDeptsOf(colleague) : [];
  return {
    ...pick(profile(colleague), 'userId', 'userName', 'avatarUrl', 'roleName', 'deptName', 'stars', 'freeze', 'leaveOffice'),
    tel: maySeeTel(user, colleague) ? colleague.tel : masked(colleague.tel),
    dutyScopeStr: duties.map(({ deptName }) => deptName).join('、'),
  };
}

/** The whole card of a colleague. */
export function fullCardOf(user: Staff, colleague: Staff) {
  const { alternatePhone } = colleague;
  return {
    ...cardOf(user, colleague),
    ...pick(profile(colleague), 'storeName', 'districtName'),
    alternatePhone: alternatePhone && !maySeeTel(user, colleague) ? masked(alternatePhone) : alternatePhone,
  };
}

/** One level of the company: the departments directly below this one, and its own people. */
export const levelOf = (user: Staff, dept: Department) => ({
  deptList: deptsBeneath(dept).map(({ deptId, deptName, deptType }) => ({ deptId, deptName, deptType })),
  userList: colleagues(user)
    .filter(({ deptId }) => deptId === dept.deptId)
    .map((colleague) => cardOf(user, colleague)),
});

/** Those of `people` whose name, or whose number as the user may see it, holds the text. */
export function cardsFound(user: Staff, people: Staff[], searchStr: unknown) {
  const text = String(searchStr ?? '').trim();
  return people.map((person) => cardOf(user, person)).filter(({ userName, tel }) => userName.includes(text) || tel.includes(text));
}

export const mustManage = (user: Staff, right: Right = 'visitUserList') => must(may(user, right), '你没有管理人员的权限');

/** The member of the user's team whose id the call sends. */
export function managed(user: Staff, userId: unknown, right?: Right) {
  mustManage(user, right);
  const person = must(staff.get(userId), '该人员不存在');
  return must(teamOf(user).includes(person) && person, '该人员不在你的管理范围内');
}
