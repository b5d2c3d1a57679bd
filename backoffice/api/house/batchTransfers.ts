/*
 * Supplies the page that a batch transfer message opens. One call gives the company's mode
 * switches and the field map for homes on sale, the other finds the transfer by its content id and
 * pages through its listings as rows.
 */
import { endpoints, must, ok } from '../../frame/endpoints';
import { pageOf } from '../../frame/paging';
import { batchTransfers } from '../../world/house/batchTransfers';
import { switchesOf } from '../../world/corp/configs';
import { fieldMapOf } from '../../world/house/fields';
import { houseRow } from '../../world/house/rows';
import { houses } from '../../world/house/houses';

/** The listings that one batch transfer brought to a broker. */
export default endpoints({
  '/house/init-for-batch-transfer-message.json': ({ user }) => {
    const { usePrivateMode, usePublicMode, useRushMode } = switchesOf(user.corpId);
    return ok({ data: { usePrivateMode, usePublicMode, useRushMode, fieldMap: fieldMapOf('sell', ['住宅']) } });
  },

  '/house/page-for-batch-transfer-message.json': ({ data, user }) => {
    // The company is part of the search, so a transfer of another company gets the same answer as
    // an unknown id.
    const transfer = must(
      batchTransfers.first(({ contentId, corpId }) => contentId === Number(data.contentId) && corpId === user.corpId),
      '消息不存在',
    );
    // Listings deleted since the transfer drop out before paging: with ids 5, 6 and 7 and 6 gone,
    // pageOf receives two rows.
    const moved = transfer.houseIds.flatMap((houseId) => houses.get(houseId) ?? []);
    return ok({ page: pageOf(moved.map(houseRow), data) });
  },
});
