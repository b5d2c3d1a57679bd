/*
 * Lists the departments beneath a chosen one in the user's company, each with a count of its own.
 */
import { endpoints, ok } from '../../frame/endpoints';
import { departments } from '../../world/staff/departments';
import { deptsBeneath } from '../../world/staff/directory';

export default endpoints({
  // Without a department id this is the top level, directly below the company.
  '/dept/list-org-by-dept-id.json': ({ data, user }) => {
    const own = departments.find(({ corpId }) => corpId === user.corpId);
    // Searched only among the company's departments, so an id from elsewhere finds no parent and
    // gives an empty list.
    const parent = own.find(({ deptId, parentId }) => (data.deptId ? deptId === Number(data.deptId) : !parentId));
    return ok({
      deptList: parent
        ? deptsBeneath(parent).map((dept) => ({ deptId: dept.deptId, deptName: dept.deptName, count: deptsBeneath(dept).length }))
        : [],
    });
  },
});
