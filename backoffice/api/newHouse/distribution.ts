/*
 * Lists the distributors of the user's own company, a page at a time.
 */
import { endpoints, must, ok } from '../../frame/endpoints';
import { pageOf } from '../../frame/paging';
import { distributors } from '../../world/newHouse/distributors';
import { may } from '../../world/staff/rights';

export default endpoints({
  '/houseNewDistribution/list-corp.json': ({ data, user }) => {
    // The right is checked before any lookup, so a user without it gets the refusal instead of a
    // list.
    must(may(user, 'useHouseNewDistributionModule'), '你没有使用新房分销的权限');
    const own = distributors.find(({ corpId }) => corpId === user.corpId);
    return ok({ data: pageOf(own, data) });
  },
});
