import { must, type Call } from '../../frame/endpoints';
import { custOf } from '../cust/custs';
import { leads, leadsOfCust } from './leads';

/** The leads that a call means: those who are linked to its `custId`, else the one with its `portalShareUserId`. */
export function visitorsOf({ data, user }: Call) {
  if (data.custId) return leadsOfCust(custOf(user, data.custId).custId);
  const lead = leads.get(data.portalShareUserId);
  return [must(lead?.corpId === user.corpId && lead, '线索不存在')];
}
