/*
 * Reads and saves the title and description that a listing has on the company site, logging each
 * save.
 */
import { endpoints, must, ok, type Call } from '../../frame/endpoints';
import { houseOf } from '../../world/house/changes';
import { logHouse } from '../../world/house/logs';
import { houseRights } from '../../world/house/rights';
import { houses } from '../../world/house/houses';

/** How a listing presents itself on the company's own site. */
export default endpoints({
  '/house/get-house-portal-ext.json': ({ data, user }) => {
    const { portalTitle, portalDesc } = houseOf(user, data.houseId);
    // With neither text set, data is undefined rather than a pair of empty texts.
    return ok({ data: portalTitle || portalDesc ? { portalTitle, portalDesc } : undefined });
  },

  '/house/edit-house-portal-ext.json': ({ data, user }: Call<{ portalTitle?: string; portalDesc?: string }>) => {
    const house = houseOf(user, data.houseId);
    must(houseRights(user, house).editHouseOtherInfo, '你没有修改该房源标题的权限');
    // A field left out of the request is saved as empty, so the client has to send both to keep
    // both.
    const { portalTitle = '', portalDesc = '' } = data;
    // Exactly 50 and 3000 characters still pass.
    must(portalTitle.length <= 50 && portalDesc.length <= 3000, '标题或描述过长');
    houses.update(house.houseId, { portalTitle, portalDesc });
    logHouse(user, house.houseId, '编辑标题', `官网标题：${portalTitle || '无'}`);
    return ok();
  },
});
