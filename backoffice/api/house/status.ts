/*
 * Takes a listing off the market and lets the reason be corrected afterwards. `given` checks the
 * right and the reason for both calls; each call then requires the opposite status, so a reason
 * can be edited only on a listing that is already invalid.
 */
import { endpoints, must, ok, type Fields } from '../../frame/endpoints';
import { subStatuses } from '../../world/corp/subStatuses';
import { changeHouse, houseOf } from '../../world/house/changes';
import { logHouse } from '../../world/house/logs';
import { houseRights } from '../../world/house/rights';
import { houseRow } from '../../world/house/rows';
import { houses, type House } from '../../world/house/houses';
import { recordingOf } from '../../world/call/recordings';
import type { Staff } from '../../world/staff/staff';

function given(user: Staff, house: House, data: Fields) {
  must(houseRights(user, house).turnHouseToInvalid, '你没有把该房源转为无效的权限');
  // The reason has to be one of the known sub-statuses; the free text beside it may be empty.
  const subStatus = must(
    subStatuses.find((known) => known === data.subStatus),
    '请选择无效原因',
  );
  return { subStatus, invalidReason: String(data.reason ?? '').trim() };
}

/** Listings that are off the market, and why. */
export default endpoints({
  '/house/turn-house-to-invalid.json': ({ data, user }) => {
    const house = houseOf(user, data.houseId);
    const reason = given(user, house, data);
    must(house.status !== '无效', '该房源已是无效状态');
    // A sealed listing has to be unsealed first, so it cannot become invalid with a seal still on
    // it.
    must(!house.seal, '该房源已封盘，请先取消封盘');
    const recording = recordingOf(user, house.houseId, data);
    const isFiled = changeHouse(user, house, 'TurnInvalid', {
      auditData: { house: houseRow(house), turnInvalid: { subStatus: reason.subStatus, reason: reason.invalidReason }, recording },
      apply() {
        // Spreads `subStatus` and `invalidReason` into the listing and takes it off the top in the
        // same update.
        houses.update(house.houseId, { status: '无效', ...reason, top: 0, topUserId: undefined });
        logHouse(user, house.houseId, '转为无效', `转为无效，无效原因：${reason.subStatus}`, {
          extData: { recording, remark: reason.invalidReason },
        });
      },
    });
    // A truthy result means the change went for approval, so the answer says so and does not
    // report it as done.
    if (!isFiled) return ok();
    return ok({ houseToInvalidNeedAudit: true, title: '已提交审批', msg: '审批通过后，本房源将转为无效' });
  },

  '/house/edit-invalid-reason.json': ({ data, user }) => {
    const house = houseOf(user, data.houseId);
    const reason = given(user, house, data);
    must(house.status === '无效', '该房源不是无效状态');
    houses.update(house.houseId, reason);
    logHouse(user, house.houseId, '修改无效原因', `无效原因修改为${reason.subStatus}`, { extData: { remark: reason.invalidReason } });
    return ok();
  },
});
