/*
 * Lists the requests left on the portal and the ranges by which a manager may narrow them. The
 * portal must be open for the list, its setup and the code picture. Two limits work together:
 * teamOf decides whose requests can be seen at all, and the department or person in the request
 * only narrows that.
 */
import { endpoints, must, ok, type Call, type Texts } from '../../frame/endpoints';
import { omit } from '../../frame/omit';
import { pageOf } from '../../frame/paging';
import { mustHavePortal } from '../../world/gain/portal';
import { wantKinds, wants } from '../../world/gain/wants';
import { codePicture, portalPage } from '../../world/share/links';
import { departments, deptTree, type Department } from '../../world/staff/departments';
import { deptWithin } from '../../world/staff/directory';
import { may } from '../../world/staff/rights';
import { deptWithLevel, rangeLevel } from '../../world/staff/scopes';
import { colleagues, teamOf, type Staff } from '../../world/staff/staff';

const ownDept = (user: Staff) => departments.get(user.deptId)!;
const seesOthers = (user: Staff) => may(user, 'visitRptList');
const peopleIn = (user: Staff, { deptId }: Department) => colleagues(user).filter((person) => person.deptId === deptId);

/** Requests that owners, buyers and tenants left on the portal. Managers see those of their whole team. */
export default endpoints({
  '/portal/init-for-list-want.json': ({ user }) => {
    mustHavePortal(user);
    // Sends the right as a number: 1 if the user may see others, 0 if not.
    return ok({ data: { dept: deptWithLevel(ownDept(user)), rptModel: Number(seesOthers(user)) } });
  },

  '/portal/list-want.json': ({ data, user }: Call<Texts<'bizType'>>) => {
    mustHavePortal(user);
    must(data.bizType in wantKinds, '委托类型不正确');
    // Includes the departments below the chosen one. Without a choice the user's own department is
    // the top.
    const depts = deptTree(data.deptId ?? user.deptId).map(({ deptId }) => deptId);
    // A chosen person takes precedence over the department. Asking for someone outside the team
    // gives an empty list and not a refusal, because the search starts from teamOf.
    const people = teamOf(user).filter(({ userId, deptId }) => (data.userId ? userId === Number(data.userId) : depts.includes(deptId)));
    const found = wants.find((want) => want.bizType === data.bizType && people.some(({ userId }) => userId === want.userId));
    // The userId is needed for the filter above and removed only now. The reversal acts on the
    // mapped copy, so the table keeps its order.
    return ok({ data: pageOf(found.map((want) => omit(want, 'userId')).reverse(), data) });
  },

  '/portal/get-want-qrCode.json': ({ user }) => {
    mustHavePortal(user);
    return ok({ data: codePicture(portalPage(user, '/want')) });
  },

  '/dept/list-want-range.json': ({ data, user }) => {
    must(seesOthers(user), '你没有切换范围的权限');
    // The user's own department is passed as the outer limit, next to the one asked for. Without a
    // choice both are the same.
    const dept = deptWithin(ownDept(user), data.deptId ?? user.deptId);
    return ok({ data: rangeLevel(dept, (one) => peopleIn(user, one)) });
  },
});
