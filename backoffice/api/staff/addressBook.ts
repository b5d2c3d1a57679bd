/*
 * Lets users browse their company's departments, search its people and open one person's full
 * card. Each lookup starts from the user's own company.
 */
import { endpoints, must, ok } from '../../frame/endpoints';
import { pageOf } from '../../frame/paging';
import { cardsFound, companyOf, deptWithin, fullCardOf, levelOf } from '../../world/staff/directory';
import { colleagues, staff } from '../../world/staff/staff';

export default endpoints({
  '/user/get-dept-org.json': ({ data, user }) => ok(levelOf(user, deptWithin(companyOf(user), data.deptId))),

  '/user/get-user-by-condition.json': ({ data, user }) =>
    ok({ userList: pageOf(cardsFound(user, colleagues(user), data.searchStr), data).records }),

  '/user/get-user-info.json': ({ data, user }) => {
    const colleague = staff.get(data.userId);
    // The && hands must the record itself, or false. An unknown id and a person of another company
    // therefore get the same answer.
    return ok({ userInfo: fullCardOf(user, must(colleague?.corpId === user.corpId && colleague, '该人员不存在')) });
  },
});
