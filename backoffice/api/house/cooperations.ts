/*
 * Tracks in pushedHouses how far each listing has come on the platform. A push or a withdrawal
 * adds a record, the init call reads it back for the page, and the status query moves a record
 * from review to online.
 */
import { now } from '../../frame/dates';
import { endpoints, json, ok, refuse } from '../../frame/endpoints';
import { houseOf } from '../../world/house/changes';
import { pushedHouses } from '../../world/house/cooperations';
import { houseImages } from '../../world/house/images';
import { logHouse } from '../../world/house/logs';

const fewestPhotos = 3;

/** Puts listings on an outside platform, and takes them off again. */
export default endpoints({
  '/corp-cooperation/corp-coo-init-data': ({ data, user }) => {
    const { houseId } = houseOf(user, data.houseId);
    return ok({ cooList: [{ netId: 'xfl', opened: user.corpId === 1, pushDetail: pushedHouses.get(houseId) }] });
  },

  '/push-house/pushXfl': json(({ data, user }) => {
    const { houseId, status } = houseOf(user, data.houseId);
    // Withdrawal comes before the status check, so a listing that is no longer valid can still be
    // taken down.
    if (!data.push) {
      pushedHouses.add({ houseId, isPush: 0, claimTimeString: now(), status: 1, message: '已下架' });
      logHouse(user, houseId, '外网下架', '将房源从幸福里下架');
      return ok();
    }
    if (status !== '有效') return refuse('仅有效房源可以同步');
    const photos = houseImages.find((image) => image.houseId === houseId && image.imgType === '1');
    // With two indoor photos the record gets status -3 and no xflOnlineStatus. The call still
    // answers ok and is logged; the page learns of the shortage from the record's message.
    const done = photos.length >= fewestPhotos;
    pushedHouses.add({
      houseId,
      isPush: 1,
      claimTimeString: now(),
      ...(done
        ? { status: 30, message: '', xflOnlineStatus: 10, xflOnlineMsg: '审核中，请稍后刷新' }
        : { status: -3, message: `室内图少于${fewestPhotos}张，请补充后重新同步` }),
    });
    logHouse(user, houseId, '外网上架', '将房源同步至幸福里');
    return ok();
  }),

  '/push-house/query-house-status': ({ data, user }) => {
    // In this call the listing's id arrives under the name houseNo.
    const { houseId } = houseOf(user, data.houseNo);
    // Asking is what advances the state. Records without an xflOnlineStatus, such as one short of
    // photos, are left alone.
    if (pushedHouses.get(houseId)?.xflOnlineStatus) pushedHouses.update(houseId, { xflOnlineStatus: 30, xflOnlineMsg: '已上架' });
    return ok();
  },
});
