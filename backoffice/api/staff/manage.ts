/*
 * Lets managers browse and search their people, freeze or release accounts, unbind phones and
 * reset passwords. Browsing starts at the manager's department and searching covers teamOf. Each
 * change to a person goes through managed with the right addEditFreezeUser, so reach and right are
 * tested before anything is written.
 */
import { randomInt } from 'node:crypto';
import { endpoints, must, ok } from '../../frame/endpoints';
import { approvalsFor } from '../../world/audit/approvals';
import { isOn } from '../../world/corp/configs';
import { departments } from '../../world/staff/departments';
import { cardOf, cardsFound, deptWithin, levelOf, managed, mustManage } from '../../world/staff/directory';
import { may } from '../../world/staff/rights';
import { setPassword, teamOf } from '../../world/staff/staff';

/**
 * Goes out as the code of the refusal, so a client can tell this case from others.
 */
const isApprover = 102;

/** Managers manage the people of their own department and of those below it. */
export default endpoints({
  '/user/get-manage-init-data.json': ({ user }) => ok({ data: { addEditFreezeUser: may(user, 'addEditFreezeUser') } }),

  '/user/get-dept-org-for-manage.json': ({ data, user }) => {
    mustManage(user);
    return ok(levelOf(user, deptWithin(departments.get(user.deptId)!, data.deptId)));
  },

  '/user/search-user-for-manage.json': ({ data, user }) => {
    mustManage(user);
    return ok({ userList: cardsFound(user, teamOf(user), data.searchStr) });
  },

  '/user/get-user-info-for-manager.json': ({ data, user }) => ok({ userInfo: cardOf(user, managed(user, data.userId)) }),

  '/user/change-work-status.json': ({ data, user }) => {
    const person = managed(user, data.userId, 'addEditFreezeUser');
    // A missing or non-numeric value counts as 0, so it releases the account.
    const freeze = Number(data.freeze) ? 1 : 0;
    // Compares the records themselves, so it relies on managed returning the same object that
    // stands for the signed-in user.
    must(person !== user, '不能冻结自己的账号');
    // Only freezing is held back by approvals that name the person. Releasing skips the test.
    must(!freeze || !approvalsFor(person).length, '该人员为审批指定人', isApprover);
    person.freeze = freeze;
    return ok();
  },

  '/appDevice/clear-app-device.json': ({ data, user }) => {
    must(isOn(user.corpId, '启用APP手机锁'), '公司未启用APP手机锁');
    // With no deviceNo the account is free to sign in from another phone.
    managed(user, data.userId, 'addEditFreezeUser').deviceNo = undefined;
    return ok();
  },

  '/user/reset-password.json': ({ data, user }) => {
    // The upper bound is excluded, so the result runs from 10000000 to 99999999 and has eight
    // digits without padding.
    const password = String(randomInt(10_000_000, 100_000_000));
    setPassword(managed(user, data.userId, 'addEditFreezeUser'), password);
    return ok({ msg: `新密码为${password}，请告知本人登录后修改` });
  },
});
