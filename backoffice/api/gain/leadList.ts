/*
 * Finds the leads the user may list, pages them and only then describes them, so the work per lead
 * is limited to one page; the answer also tells whether the portal is open.
 */
import { endpoints, json, ok } from '../../frame/endpoints';
import { pageOf } from '../../frame/paging';
import { describeLead } from '../../world/gain/leads';
import { hasPortal } from '../../world/gain/portal';
import { findLeads } from '../../world/gain/query';

/** The leads of the customers tab. */
export default endpoints({
  '/portal-share-user/page.json': json(({ data, user }) => {
    const page = pageOf(findLeads(user, data), data);
    return ok({ open: hasPortal(user), page: { ...page, records: page.records.map((lead) => describeLead(user, lead)) } });
  }),
});
