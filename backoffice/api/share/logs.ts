/*
 * Records shares reported without a signed-in user, so the sharer is named by `shareUserId` in the
 * request. One call stores the share itself, the other writes a 分享 entry into the log of the
 * listing.
 */
import { now } from '../../frame/dates';
import { endpoints, must, open, type OpenCall, type Texts } from '../../frame/endpoints';
import { logHouse } from '../../world/house/logs';
import { houses } from '../../world/house/houses';
import { shareLogs } from '../../world/share/logs';
import { staff } from '../../world/staff/staff';

export default endpoints({
  '/anon/add-share-log.json': open(({ data }: OpenCall<Partial<Texts<'type' | 'title' | 'bizId' | 'url' | 'content'>>>) => {
    shareLogs.add({
      type: must(data.type, '缺少分享类型'),
      shareUserId: Number(data.shareUserId),
      title: data.title,
      bizId: data.bizId,
      url: data.url,
      description: data.content,
      createTime: now(),
    });
  }),

  '/anon/add-house-share-log.json': open(({ data }) => {
    const sharer = must(staff.get(data.shareUserId), '分享人不存在');
    // Leaves before the lookup below, which searches listings and would refuse a project's id.
    if (data.type === '新房') return;
    const house = must(houses.get(data.houseId), '房源不存在');
    logHouse(sharer, house.houseId, '分享', `分享${data.shareFrom}`);
  }),
});
