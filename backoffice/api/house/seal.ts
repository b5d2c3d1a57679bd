/*
 * Seals a listing and lifts the seal again. Both directions check the right, then the current
 * state, then the input, and only then write the listing and its log. Sealing goes through
 * `changeHouse`, with the write held in `apply`, while unsealing is written at once.
 */
import { now } from '../../frame/dates';
import { endpoints, must, ok, type Call, type Texts } from '../../frame/endpoints';
import { changeHouse, houseOf } from '../../world/house/changes';
import { logHouse } from '../../world/house/logs';
import { houseRights } from '../../world/house/rights';
import { houseRow } from '../../world/house/rows';
import { houses } from '../../world/house/houses';
import { colleagues } from '../../world/staff/staff';

const longestReason = 100;

/** A listing is sealed (封盘) until a date. One person is responsible for it. */
export default endpoints({
  '/houseSealLog/turn-house-to-seal.json': ({ data, user }: Call<Texts<'unsealTime'>>) => {
    const house = houseOf(user, data.houseId);
    must(houseRights(user, house).turnHouseToSeal, '你没有封盘的权限');
    must(!house.seal, '该房源已封盘');
    // The person in charge has to be a colleague whose account is not frozen. The id is converted
    // with `Number`, so text ids match too.
    const duty = must(
      colleagues(user).find(({ userId, freeze }) => userId === Number(data.dutyUserId) && !freeze),
      '请选择封盘负责人',
    );
    // Trimmed before it is cut to length, so a reason of spaces alone ends up empty and is
    // refused.
    const sealReason = must(
      String(data.reason ?? '')
        .trim()
        .slice(0, longestReason),
      '请填写封盘原因',
    );
    // Compares as text. Today's bare date is the beginning of `now()` and so sorts before it,
    // which refuses it.
    const unsealTime = must(data.unsealTime > now() && String(data.unsealTime), '解封时间须晚于今天');
    const imgs = String(data.imgs ?? '');
    changeHouse(user, house, 'Seal', {
      auditData: { house: houseRow(house), turnSeal: { dutyUserName: duty.userName, reason: sealReason, imgs, unsealTime } },
      apply() {
        houses.update(house.houseId, { seal: true, sealReason, unsealTime, dutyUserId: duty.userId });
        logHouse(user, house.houseId, '封盘', `${sealReason}，封盘后负责人：${duty.userName}|${imgs}`);
      },
    });
    return ok();
  },

  '/houseSealLog/turn-house-to-unseal.json': ({ data, user }) => {
    const house = houseOf(user, data.houseId);
    must(houseRights(user, house).turnHouseToUnseal, '你没有取消封盘的权限');
    must(house.seal, '该房源未封盘');
    const reason = must(
      String(data.reason ?? '')
        .trim()
        .slice(0, longestReason),
      '请填写解封原因',
    );
    // The details go together with the flag, so no old reason, date or person stays on an open
    // listing.
    houses.update(house.houseId, { seal: false, sealReason: undefined, unsealTime: undefined, dutyUserId: undefined });
    logHouse(user, house.houseId, '取消封盘', reason);
    return ok();
  },
});
