/*
 * Supplies the staff form with a person's data and its choices of role, department and royalty
 * rate, and saves what is entered. A person is kept in two tables, the account in staff and the
 * rest in personnelFiles, both under the same userId. Saving passes the request through accountIn
 * and fileIn, which check it and pick out the fields to store, before either table is written.
 * Roles and departments on offer are limited to the tree that starts at the user's own department.
 */
import { fileTextNames } from '../../../src/services/staff/record';
import { endpoints, must, ok, type Call, type Fields } from '../../frame/endpoints';
import { omit } from '../../frame/omit';
import { pick } from '../../frame/pick';
import { textOf } from '../../frame/query';
import { isOn } from '../../world/corp/configs';
import { departments, deptTree, type Department } from '../../world/staff/departments';
import { companyOf, deptsBeneath, deptWithin, managed, mustManage } from '../../world/staff/directory';
import { dutyDeptsOf, personnelFiles, royaltyRates } from '../../world/staff/files';
import { may } from '../../world/staff/rights';
import { roles, type Role } from '../../world/staff/roles';
import { levelOfDept } from '../../world/staff/scopes';
import { addStaff, colleagues, demoPassword, profile, roleOf, staff, type Staff } from '../../world/staff/staff';

/**
 * Roles that serve others get -1 whatever their department type. The form receives this number
 * with a role and sends it back to list-by-level to find fitting departments.
 */
const levelOfRole = ({ servesOthers, deptType }: Role) => (servesOthers ? -1 : levelOfDept(deptType));

const ownDepts = (user: Staff) => deptTree(user.deptId);

/** Users can give only the roles that exist in their own department and below. */
const rolesOpenTo = (user: Staff) => roles.find((role) => ownDepts(user).some(({ deptType }) => deptType === role.deptType));

/**
 * The parent goes out as a name instead of an id. A department without a parent has no parentName.
 */
const described = (dept: Department) => ({
  ...omit(dept, 'corpId', 'parentId'),
  parentName: departments.get(dept.parentId)?.deptName,
  count: deptsBeneath(dept).length,
});

/**
 * Returns the number if it is well formed and no other colleague has it. The person being edited
 * is left out of the comparison, so an unchanged number passes. For a new person Number(userId) is
 * NaN, which equals no id, so everybody is compared.
 */
function freeTel(user: Staff, { tel, userId }: Fields) {
  // Both forms have eleven digits: 852 with eight more, or a 1, a digit from 3 to 9 and nine more.
  must(/^(852\d{8}|1[3-9]\d{9})$/.test(textOf(tel)), '请输入正确的手机号');
  const owner = colleagues(user).find((other) => other.tel === tel && other.userId !== Number(userId));
  // The message is built even when there is no owner, hence the optional access.
  must(!owner, `该手机号已被${owner?.userName}使用`);
  return String(tel);
}

/**
 * Checks the account part of the form. The corpId comes from the user, never from the request.
 */
function accountIn(user: Staff, data: Fields) {
  const role = must(
    rolesOpenTo(user).find(({ roleId }) => roleId === Number(data.roleId)),
    '请选择岗位',
  );
  // The department must lie in the user's tree and have the type the role belongs to, so a role
  // cannot be paired with a department of another type.
  const dept = ownDepts(user).find(({ deptId, deptType }) => deptId === Number(data.deptId) && deptType === role.deptType);
  must(!role.servesOthers || data.dutyScope, '请选择职责范围');
  return {
    userName: must(String(data.userName ?? '').trim(), '请输入名字'),
    tel: freeTel(user, data),
    corpId: user.corpId,
    roleId: role.roleId,
    deptId: must(dept, '请选择与岗位同级别的部门').deptId,
  };
}

/**
 * Only these names are copied from the request into the file, so other fields sent along are not
 * stored.
 */
const texts = [...fileTextNames, 'sex', 'certNo', 'userNo', 'birthday'];

function fileIn(user: Staff, data: Fields) {
  // A missing scope splits into one empty string, and flatMap drops empty parts: '4,,7' is looked
  // up as 4 and 7 and stored as '4,7'.
  const dutyIds = String(data.dutyScope ?? '').split(',');
  const fileUrls = textOf(data.urlList).split(',').filter(Boolean);
  // Accepts paths under /files/ and http or https addresses. An empty list passes, since
  // attachments are optional.
  must(
    fileUrls.every((url) => /^(\/files|https?:\/)\//.test(url)),
    '附件地址不正确',
  );
  // A blank or zero royaltyRateId is stored as undefined, while a hireDate in year-month-day form
  // is required.
  return {
    ...Object.fromEntries(texts.map((name) => [name, data[name]])),
    hireDate: must(/^\d{4}-\d\d-\d\d$/.test(textOf(data.hireDate)) && String(data.hireDate), '请选择入职日期'),
    royaltyRateId: Number(data.royaltyRateId) || undefined,
    dutyScope: dutyIds.flatMap((deptId) => (deptId ? deptWithin(companyOf(user), deptId).deptId : [])).join(','),
    fileUrls,
  };
}

/** The form with which staff are added and edited, and its pickers. */
export default endpoints({
  '/user/get-user-detail.json': ({ data, user }) => {
    const person = managed(user, data.userId);
    // These two are taken out because the form gets them resolved, as a rate record and as a list
    // of objects with a url. A person without a file yields an empty one.
    const { royaltyRateId, fileUrls = [], ...file } = personnelFiles.get(person.userId) ?? {};
    return ok({
      userDetail: {
        ...pick(profile(person), 'userName', 'avatarUrl', 'tel', 'roleId', 'deptId', 'deptName'),
        id: person.userId,
        level: levelOfRole(roleOf(person)),
        dutyScopeDeptList: dutyDeptsOf(person).map(described),
        royaltyRate: royaltyRates.find((rate) => rate.royaltyRateId === royaltyRateId),
        userFileList: fileUrls.map((url) => ({ url })),
        userDetail: { ...file, alternatePhone: person.alternatePhone },
      },
      addEditFreezeUser: may(user, 'addEditFreezeUser'),
      leaveDelUser: may(user, 'leaveDelUser'),
      enableAppDeviceLock: isOn(user.corpId, '启用APP手机锁'),
    });
  },

  '/org/get-role-list.json': ({ user }) =>
    rolesOpenTo(user).map((role) => ({ roleId: role.roleId, roleName: role.roleName, roleLevel: levelOfRole(role) })),

  '/financeRoyaltyRate/user-manage-choose-royalty-rate.json': () => ok({ royaltyRateList: royaltyRates }),

  '/user/check-tel-repeat.json': ({ data, user }) => {
    mustManage(user);
    // Called for its checks alone: a bad or taken number ends the request inside freeTel.
    freeTel(user, data);
    return ok();
  },

  // A new colleague signs in with the password of the demo accounts, or by a code.
  '/user/edit-user.json': ({ data, user }: Call<{ avatarUrl?: string; alternatePhone?: string }>) => {
    mustManage(user, 'addEditFreezeUser');
    const known = data.userId ? managed(user, data.userId) : undefined;
    // Both halves are checked before addStaff runs, so a faulty hire date cannot leave behind an
    // account without a file.
    const account = accountIn(user, data);
    const file = fileIn(user, data);
    const { userId } = known ?? addStaff(account, demoPassword);
    // Runs for new people too, because account carries neither avatarUrl nor alternatePhone.
    staff.update(userId, { ...account, avatarUrl: data.avatarUrl ?? '', alternatePhone: data.alternatePhone || undefined });
    // The file is built whole from the request, not merged with the old one, so a text the form
    // leaves out is passed on as undefined.
    personnelFiles.add({ ...file, userId });
    return ok({ userId });
  },

  '/dept/list-by-level.json': ({ data, user }) => {
    // Level -1 gathers the department types of all roles that serve others.
    const fitting = roles.find((role) => levelOfRole(role) === Number(data.level)).map(({ deptType }) => deptType);
    const found = ownDepts(user).filter(
      ({ deptType, deptName }) => fitting.includes(deptType) && deptName.includes(textOf(data.searchStr)),
    );
    return ok({ data: found.map(described) });
  },

  '/dept/list-dept-by-dept-id.json': ({ data, user }) => {
    // A duty must lie within the user's own department. A filter may name any store of the company.
    const isForDuty = String(data.showCurrentDept) === 'true';
    const company = departments.first(({ corpId, parentId }) => corpId === user.corpId && !parentId)!;
    // The starting point sets the reach: the user's department for a duty, the whole company for a
    // filter.
    const dept = deptWithin(isForDuty ? departments.get(user.deptId)! : company, data.deptId);
    return ok({ dept: isForDuty ? described(dept) : undefined, deptList: deptsBeneath(dept).map(described) });
  },
});
