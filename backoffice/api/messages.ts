/*
 * Tells the signed-in user whether their company has at least one batch transfer.
 */
import { endpoints, ok } from '../frame/endpoints';
import { batchTransfers } from '../world/batchTransfers';

export default endpoints({
  '/message/has-unread.json': ({ user }) => ok({ data: !!batchTransfers.first(({ corpId }) => corpId === user.corpId) }),
});
