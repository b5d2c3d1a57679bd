import { endpoints, ok } from '../../frame/endpoints';
import { may } from '../../world/staff/rights';

/** The customers tab. */
export default endpoints({
  '/cust/get-cust-list-init-data.json': ({ user }) =>
    ok({ visitCustBuy: may(user, 'visitCustBuy'), visitCustFindRent: may(user, 'visitCustFindRent') }),
});
