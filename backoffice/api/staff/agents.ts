/*
 * Finds colleagues by name and moves a listing to a new maintainer. Both searches share named for
 * matching and agentOf for the few fields they return. A move settles the listing, the new person
 * and the right to move before it compares maintainers, and writes the change and its log entry
 * last.
 */
import { endpoints, must, ok, refuse } from '../../frame/endpoints';
import { pageOf } from '../../frame/paging';
import { pick } from '../../frame/pick';
import { logHouse } from '../../world/house/logs';
import { houses } from '../../world/house/houses';
import { may } from '../../world/staff/rights';
import { colleagues, nameOf, profile, roleOf, type Staff } from '../../world/staff/staff';

/**
 * A missing or blank name becomes empty text, which every userName includes, so all colleagues are
 * returned.
 */
const named = (user: Staff, name: unknown) => {
  const text = String(name ?? '').trim();
  return colleagues(user).filter((colleague) => colleague.userName.includes(text));
};

const agentOf = (colleague: Staff) => pick(profile(colleague), 'userId', 'userName', 'avatarUrl', 'deptName');

/** Finding colleagues, and handing a listing over to one of them. */
export default endpoints({
  '/user/search-user-by-name.json': ({ data, user }) => {
    // Without freeze in the request, frozen and active colleagues are both listed.
    const found = named(user, data.searchStr).filter((colleague) => data.freeze === undefined || colleague.freeze === Number(data.freeze));
    // The size of 20 is only a default, as a size in the request is spread over it.
    return ok({ userList: pageOf(found, { size: 20, ...data }).records.map(agentOf) });
  },

  '/user/get-serving-user': ({ data, user }) =>
    ok({
      users: named(user, data.userName)
        .filter((colleague) => !colleague.freeze)
        .map(agentOf),
    }),

  '/house/moveHouse': ({ data, user }) => {
    const house = must(
      houses.first(({ houseId, corpId }) => houseId === Number(data.houseId) && corpId === user.corpId),
      '房源不存在',
    );
    const next = must(
      colleagues(user).find(({ userId, freeze }) => userId === Number(data.serviceUserId) && !freeze),
      '请选择在职人员',
    );
    must(may(user, 'editHouseServiceUser') || house.serviceUserId === user.userId, '你没有转移该房源的权限');
    // Guards against a stale page: if the form was opened under maintainer 3 and the listing has
    // since gone to 5, the move is refused. No maintainer counts as 0 on both sides.
    if ((house.serviceUserId ?? 0) !== Number(data.oldHouseServiceId ?? 0)) return refuse('房源维护人已变更，请刷新后重试');
    if (house.serviceUserId === next.userId) return refuse(`${next.userName}已是该房源维护人`);
    if (house.openType === '私盘' && roleOf(next).key === 'assistant') return refuse('助理不能维护私盘房源', 95);
    // Read before the update, while the listing still names the old maintainer.
    const former = nameOf(house.serviceUserId) ?? '无';
    houses.update(house.houseId, { serviceUserId: next.userId });
    logHouse(user, house.houseId, '变更维护人', `维护人由${former}变更为${next.userName}`);
    return ok();
  },
});
